#include "News.h"

#include <bit>

#include "activities/calendar/HolidayActiveHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/titles/HonorHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "progression/vip/VipLevelHelper.h"
#include "sidegames/dice/GoldenFisheryHelper.h"
#include "sidegames/yacht/YachtHelper.h"

namespace {

// For how many of the numbers from 0 to `many` - 1 something holds.
template <class Holds>
int count(int many, Holds holds) {
  int all = 0;
  for (int i = 0; i < many; ++i) all += holds(i) ? 1 : 0;
  return all;
}

int highestStage() {
  int stage = ThroughTaskHelper::kStages;
  while (stage >= ThroughTaskHelper::kFirstOfMap && !ThroughTaskHelper::share()->IsTollOpen(stage)) --stage;
  return stage;
}

}  // namespace

int News::eventsSeen() {
  for (int event : HolidayActiveHelper::share()->openEvents()) events_ |= 1u << event;
  return std::popcount(events_);
}

bool News::hasCome(int room, int cannon) {
  std::array<int, kSubjects> now{};
  now[kRoom] = room;
  now[kCannon] = cannon;
  now[kLook] = count(CannonWardrobe::kCannonKinds,
                     [](int kind) { return CannonWardrobe::share()->GetIsHaveNewGun(kind); });
  now[kYacht] = count(YachtHelper::kKinds,
                      [](int kind) { return !YachtHelper::share()->GetMyYachtInfo(kind).empty(); });
  now[kIslands] = GoldenFisheryHelper::share()->getMaxPos();
  now[kStage] = highestStage();
  now[kEvent] = eventsSeen();
  now[kTitle] = count(HonorHelper::kTitles, [](int title) {
    return HonorHelper::share()->GetBtnStatus(title) != HonorHelper::kNotHeld;
  });
  now[kMedal] = MedalLevelHelper::share()->getMedalLevel();
  now[kBoard] = GoldenFisheryHelper::share()->getGoldenFisheryLevel();
  now[kVip] = VipLevelHelper::share()->getVipLevel();
  bool isNew = false;
  for (int i = 0; i < kSubjects; ++i) {
    if (now[i] <= furthest_[i]) continue;
    furthest_[i] = now[i];
    isNew = true;
  }
  return isNew;
}
