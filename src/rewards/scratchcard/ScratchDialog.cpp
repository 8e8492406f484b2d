#include "rewards/scratchcard/ScratchDialog.h"

#include "core/Notices.h"
#include "server/FishesManageServer.h"

void ScratchDialog::closed() {
  FishSpace::FishesManageServer::share(true)->UpdateServerScore(gold_, true);
  notice::AutoFire.post(false);
}
