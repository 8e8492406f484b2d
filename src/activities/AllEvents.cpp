#include "activities/AllEvents.h"

#include <algorithm>

#include "activities/blessbag/ActivityBlessBagHelper.h"
#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/crazywheel/ActivityCrazyPanHelper.h"
#include "activities/expendback/ActivityExpendBackHelper.h"
#include "activities/luckywheel/ActivityZhuanPanHelper.h"
#include "activities/seasons/SeasonPlay.h"
#include "activities/sevencards/ActivityFishSignHelper.h"
#include "activities/starstime/ActivityStarsTimeHelper.h"
#include "core/ScriptWords.h"
#include "server/Features.h"

// One line for each event, below its number. Events.h tells how one is written.
void registerEvents() {
  // 0: first week
  // 1: festival
  // 2: pack a day
  // 3: gold back
  // 4: shots pay
  ActivityExpendBackHelper::registerFeature();
  // 5: red envelopes
  ActivityBlessBagHelper::registerFeature();
  // 6: lucky wheel
  ActivityZhuanPanHelper::registerFeature();
  // 7: overlord
  // 9: card board
  // 10: welfare
  // 11: seven cards
  ActivityFishSignHelper::registerFeature();
  // 12: star time
  ActivityStarsTimeHelper::registerFeature();
  // 13: crazy wheel
  ActivityCrazyPanHelper::registerFeature();
  // 14: firecrackers
  // 15: fishpond
  // 16 to 21, 23, 24: the seasons
  registerSeasons();
  // 22: ball match
  // 25: phone prize
  // 26: lucky eggs

  // `give event 11`: a week of seven cards begins today.
  ScriptWords::give("event", [](const ScriptValues& values) {
    HolidayActiveHelper::share()->openToday(static_cast<int>(values.number(0)));
  });
  // `give spent 300000`: as if so much gold had been fired into the sea.
  ScriptWords::give("spent", [](const ScriptValues& values) {
    constexpr int64_t kShot = 10'000;
    for (int64_t left = values.number(0); left > 0; left -= kShot)
      Features::share().shotFired(static_cast<int>(std::min(left, kShot)));
  });
}
