#include "activities/firecracker/ActivityBangerHelper.h"

#include "server/payout/DropPrize.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

ActivityBangerHelper* ActivityBangerHelper::share() {
  static auto* helper = new ActivityBangerHelper;
  return helper;
}

void ActivityBangerHelper::AddBangerCount(int, int) {}

void ActivityBangerHelper::fishCaught(const FishSpace::FishBase& fish) {
  if (fish.kind != FishSpace::FishTask::kFirecracker) return;
  AddBangerCount(0, 1);
  DropPrize::from(fish, DropPrize::Firecracker);
}
