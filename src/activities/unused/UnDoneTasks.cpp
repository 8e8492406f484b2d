#include "activities/unused/UnDoneTasks.h"

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/cardboard/ActivityLineHelper.h"
#include "activities/crazywheel/ActivityCrazyPanHelper.h"
#include "activities/festival/ActivityFestivalHelper.h"
#include "activities/firecrackers/ActivityBangerHelper.h"
#include "activities/goldback/ActivityPayBackHelper.h"
#include "activities/luckywheel/ActivityZhuanPanHelper.h"
#include "activities/overlord/ActivityFishOverlordHelper.h"
#include "activities/packaday/ActivityEveryDayPayHelper.h"
#include "activities/redenvelopes/ActivityBlessBagHelper.h"
#include "activities/sevencards/ActivityFishSignHelper.h"
#include "activities/shotspay/ActivityExpendBackHelper.h"
#include "activities/startime/ActivityStarsTimeHelper.h"
#include "activities/welfare/ActivityWelFareHelper.h"

namespace {

constexpr int kNothing = -1;
constexpr int kTenThousand = 10'000;

int toNextStep(const LadderEvent& ladder) {
  for (const LadderStep& step : ladder.steps()) {
    if (step.need > ladder.counted()) return step.need - ladder.counted();
  }
  return kNothing;
}

// 0 while today's pack is still to be bought, and after the last one.
int packsToday() {
  using Packs = ActivityEveryDayPayHelper;
  int day = HolidayActiveHelper::share()->GetHolidayTaskTheDay(event::kPackADay);
  return day >= Packs::kDays || Packs::share()->GetStatus(day) == Packs::kToday ? 0 : kNothing;
}

int stepOfTheOverlord() {
  using Overlord = ActivityFishOverlordHelper;
  for (int step = 0; step < Overlord::kSteps; ++step) {
    if (Overlord::share()->GetFishTaskStatus(step) == Overlord::kRunning) return step;
  }
  return kNothing;
}

int cardsToTurn() {
  using Board = ActivityLineHelper;
  int cards = 0;
  for (int card = 0; card < Board::kCards; ++card)
    cards += Board::share()->GetActivityLineStatus(card) != Board::kTurned;
  return cards > 0 ? cards : kNothing;
}

int cardsTaken() {
  using Cards = ActivityFishSignHelper;
  int cards = 0;
  for (int card = 0; card < Cards::kCards; ++card)
    cards += Cards::share()->GetFishSignStatus(card) == Cards::kTaken;
  return cards;
}

// The highest level whose three tasks are stamped.
int welfareLevel() {
  using Welfare = ActivityWelFareHelper;
  auto isStamped = [](int level, int task) {
    return Welfare::share()->status(static_cast<Welfare::Task>(task), level) == Welfare::kStamped;
  };
  int level = Welfare::kLevels;
  while (level > 0 && !(isStamped(level, 0) && isStamped(level, 1) && isStamped(level, 2))) --level;
  return level;
}

}  // namespace

int GetActiveTaskUnDoneNum(int activity) {
  switch (activity) {
    case event::kFestival: {
      auto* festival = ActivityFestivalHelper::share();
      return festival->IsGetFreeFestivalScore() || festival->GetFestivalScore() > 0 ? 1 : kNothing;
    }
    case event::kPackADay:
      return packsToday();
    case event::kGoldBack:
      return toNextStep(*ActivityPayBackHelper::share());
    case event::kShotsPay: {
      int gold = toNextStep(*ActivityExpendBackHelper::share());
      return gold < 0 ? gold : gold / kTenThousand;
    }
    case event::kRedEnvelopes: {
      auto* envelopes = ActivityBlessBagHelper::share();
      return (ActivityBlessBagHelper::kNeed - envelopes->GetBlessBagExpendScore()) / kTenThousand;
    }
    case event::kLuckyWheel:
      return ActivityZhuanPanHelper::share()->GetRemainTimes();
    case event::kOverlord:
      return stepOfTheOverlord();
    case event::kCardBoard:
      return cardsToTurn();
    case event::kWelfare:
      return welfareLevel();
    case event::kSevenCards:
      return cardsTaken();
    case event::kStarTime:
      return ActivityStarsTimeHelper::share()->GetCurrenStars();
    case event::kCrazyWheel:
      return ActivityCrazyPanHelper::share()->GetRemainTimes_CrazyPanAll();
    case event::kFirecrackers:
      return ActivityBangerHelper::share()->GetHaveBangerCount();
    case event::kPlantATree:
    case event::kDigForGems:
    case event::kFlowers:
      return 0;
    default:
      return kNothing;
  }
}
