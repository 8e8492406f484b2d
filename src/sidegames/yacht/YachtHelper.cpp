#include "sidegames/yacht/YachtHelper.h"

#include "server/DropPrize.h"
#include "server/sea/FishBase.h"

YachtHelper* YachtHelper::share() {
  static auto* helper = new YachtHelper;
  return helper;
}

int YachtHelper::GetTimeHourGlass() const {
  return 0;
}

void YachtHelper::AddTimeHourGlass(int) {}

int YachtHelper::GetRandDropYachtPropInfo() {
  return -1;
}

void YachtHelper::fishCaught(const FishSpace::FishBase& fish, int cannon) {
  constexpr int kBigFish = 100;
  constexpr int kLargeCannon = 50;  // from above it on
  if (fish.life < kBigFish || cannon <= kLargeCannon) return;
  int part = GetRandDropYachtPropInfo();
  if (part >= 0) DropPrize::from(fish, part);
}
