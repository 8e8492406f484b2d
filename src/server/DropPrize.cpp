#include "server/DropPrize.h"

#include "core/NotificationCenter.h"
#include "server/sea/FishBase.h"

void DropPrize::from(const FishSpace::FishBase& fish, int32_t kind) {
  DropPrize prize{{fish.mainId, fish.subId}, kind};
  NotificationCenter::share()->postNotification("dropprize", &prize);
}
