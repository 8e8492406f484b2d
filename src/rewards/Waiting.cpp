#include "rewards/Waiting.h"

#include "activities/calendar/HolidayActiveHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "sidegames/yacht/YachtHelper.h"
#include "store/StoreHelper.h"

namespace {

constexpr int kStoreTabs = 4;

template <class Check>
bool anyOf(int count, Check check) {
  for (int i = 0; i < count; ++i) {
    if (check(i)) return true;
  }
  return false;
}

}  // namespace

bool Waiting::signIn() {
  DailyLandHelper* days = DailyLandHelper::share();
  return days->CheckDailySign() || days->CheckContinuSign() || days->CheckTotalSign();
}

bool Waiting::medal() {
  return MedalLevelHelper::share()->isPrizeWaiting();
}

bool Waiting::event() {
  return HolidayActiveHelper::share()->waitingEvent() != HolidayActiveHelper::kNoEvent;
}

bool Waiting::offer() {
  return anyOf(kStoreTabs, [](int tab) { return StoreHelper::share()->getIsShowStoreHint(tab); });
}

bool Waiting::yacht() {
  YachtHelper* yachts = YachtHelper::share();
  return anyOf(YachtHelper::kKinds,
               [=](int bay) { return yachts->GetGoSeaStatus(bay) == YachtHelper::kBack; });
}
