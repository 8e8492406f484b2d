#include "rewards/scratchcard/ScratchDialog.h"

#include "core/NotificationCenter.h"
#include "server/FishesManageServer.h"

void ScratchDialog::closed() {
  FishSpace::FishesManageServer::share(true)->UpdateServerScore(gold_, true);
  NotificationCenter::share()->postNotification("AutoFire");
}
