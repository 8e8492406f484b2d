#include "activities/AllEvents.h"

#include <algorithm>

#include "activities/ballmatch/ActivityWorldCupHelper.h"
#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/cardboard/ActivityLineHelper.h"
#include "activities/crazywheel/ActivityCrazyPanHelper.h"
#include "activities/festival/ActivityFestivalHelper.h"
#include "activities/firecrackers/ActivityBangerHelper.h"
#include "activities/firstweek/ActivityNewPlay.h"
#include "activities/goldback/ActivityPayBackHelper.h"
#include "activities/luckyeggs/ActivityLuckyEggHelper.h"
#include "activities/luckywheel/ActivityZhuanPanHelper.h"
#include "activities/overlord/ActivityFishOverlordHelper.h"
#include "activities/packaday/ActivityEveryDayPayHelper.h"
#include "activities/redenvelopes/ActivityBlessBagHelper.h"
#include "activities/seasons/SeasonPlay.h"
#include "activities/sevencards/ActivityFishSignHelper.h"
#include "activities/shotspay/ActivityExpendBackHelper.h"
#include "activities/startime/ActivityStarsTimeHelper.h"
#include "activities/welfare/ActivityWelFareHelper.h"
#include "core/ScriptWords.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "server/Features.h"

// One line for each event, below its number. Events.h tells how one is written.
void registerEvents() {
  // 0: first week
  Events::add(event::kFirstWeek, {[]() -> EventPage* { return ActivityNewPlay::create(); },
                                  [] {
                                    NewPlayerActiveHelper::share()->payLate();
                                    return NewPlayerActiveHelper::share()->IsGetActiveTaskPrize();
                                  },
                                  [] { return NewPlayerActiveHelper::share()->days(); }});
  // 1: festival
  ActivityFestivalHelper::registerFeature();
  // 2: pack a day
  ActivityEveryDayPayHelper::registerFeature();
  // 3: gold back
  ActivityPayBackHelper::registerFeature();
  // 4: shots pay
  ActivityExpendBackHelper::registerFeature();
  // 5: red envelopes
  ActivityBlessBagHelper::registerFeature();
  // 6: lucky wheel
  ActivityZhuanPanHelper::registerFeature();
  // 7: overlord
  ActivityFishOverlordHelper::registerFeature();
  // 9: card board
  ActivityLineHelper::registerFeature();
  // 10: welfare
  ActivityWelFareHelper::registerFeature();
  // 11: seven cards
  ActivityFishSignHelper::registerFeature();
  // 12: star time
  ActivityStarsTimeHelper::registerFeature();
  // 13: crazy wheel
  ActivityCrazyPanHelper::registerFeature();
  // 14: firecrackers
  ActivityBangerHelper::registerFeature();
  // 15: fishpond
  // 16 to 21, 23, 24: the seasons
  registerSeasons();
  // 22: ball match
  ActivityWorldCupHelper::registerFeature();
  // 25: phone prize
  // 26: lucky eggs
  ActivityLuckyEggHelper::registerFeature();

  // `give event 11`: a week of seven cards begins today.
  ScriptWords::give("event", [](const ScriptValues& values) {
    HolidayActiveHelper::share()->openToday(static_cast<int>(values.number(0)));
  });
  // `give spent 300000`: as if that much gold had been fired into the sea.
  ScriptWords::give("spent", [](const ScriptValues& values) {
    constexpr int64_t kShot = 10'000;
    for (int64_t left = values.number(0); left > 0; left -= kShot)
      Features::share().shotFired(static_cast<int>(std::min(left, kShot)));
  });
}
