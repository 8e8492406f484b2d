#include "activities/fishoverlord/ActivityFishOverlordHelper.h"

#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

ActivityFishOverlordHelper* ActivityFishOverlordHelper::share() {
  static auto* helper = new ActivityFishOverlordHelper;
  return helper;
}

void ActivityFishOverlordHelper::AddHolidayFish(int, int) {}

void ActivityFishOverlordHelper::fishCaught(const FishSpace::FishBase& fish) {
  using FishSpace::FishTask;
  bool counts =
      fish.kind == FishTask::kChain || (fish.kind >= FishTask::kBigThree && fish.kind <= FishTask::kSameBomb);
  if (counts) AddHolidayFish(fish.kind, 1);
}
