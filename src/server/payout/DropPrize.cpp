#include "server/payout/DropPrize.h"

#include "server/sea/FishBase.h"

void DropPrize::from(const FishSpace::FishBase& fish, int32_t kind) {
  notice::dropprize.post(DropPrize{{fish.mainId, fish.subId}, kind});
}

bool DropPrize::hasTicket(int fishKind, int multiple) {
  return fishKind == FishSpace::FishBase::kOrdinary && multiple >= kDearFish;
}
