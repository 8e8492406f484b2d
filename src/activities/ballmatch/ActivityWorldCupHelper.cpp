#include "activities/ballmatch/ActivityWorldCupHelper.h"

#include "server/payout/DropPrize.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

ActivityWorldCupHelper* ActivityWorldCupHelper::share() {
  static auto* helper = new ActivityWorldCupHelper;
  return helper;
}

void ActivityWorldCupHelper::AddFootBallCount(int, int) {}

void ActivityWorldCupHelper::fishCaught(const FishSpace::FishBase& fish) {
  if (fish.kind != FishSpace::FishTask::kFootball) return;
  AddFootBallCount(0, 1);
  DropPrize::from(fish, DropPrize::Football);
}
