#include "activities/ballmatch/ActivityWorldCupHelper.h"

#include <algorithm>

#include "activities/ballmatch/ActivityWorldCup.h"
#include "activities/calendar/Events.h"
#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/rankboard/DayPrizes.h"
#include "core/DateHelper.h"
#include "engine/base/Random.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/payout/DropPrize.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

namespace {

constexpr int kHour = 3600;  // s
constexpr int kDay = 24 * kHour;

// What a kick brings, and the chance of it in per cent.
struct KickPrize {
  SeaPrizeInfo prize;
  int chance;
};
constexpr KickPrize g_WorldCupPrizeInfo[] = {{{kSkillPackPrize, 1}, 11},    {{kCannonBanPrize, 1}, 11},
                                             {{kLockPrize, 1}, 15},         {{kFreezePrize, 1}, 15},
                                             {{kGoldPrize + 2, 1000}, 8},   {{kGoldPrize + 2, 5000}, 6},
                                             {{kRaffleTicketPrize, 1}, 11}, {{kGoldenBallPrize, 50}, 23}};
constexpr int kWithoutGoldenBalls = 77;

int32_t lastNoon(int64_t now) {
  constexpr int64_t kHalfDay = 12 * kHour;
  return static_cast<int32_t>(DateHelper::StrToTime(DateHelper::FormatToDay(now - kHalfDay)) + kHalfDay);
}

}  // namespace

ActivityWorldCupHelper* ActivityWorldCupHelper::share() {
  static auto* event = new ActivityWorldCupHelper;
  event->look();
  event->UpdateWorldHelper();
  return event;
}

void ActivityWorldCupHelper::registerFeature() {
  Events::add<ActivityWorldCupHelper, ActivityWorldCup>(event::kBallMatch);
  Requests::lobby().answer<FootballRequest>([](const FootballRequest&) { share()->kick(); });
  Requests::lobby().answer<BallRankRequest>(
      [](const BallRankRequest& request) { share()->takeDayPrize(request.place); });
}

ActivityWorldCupHelper::ActivityWorldCupHelper()
    : DatedEvent(event::kBallMatch, "ActivityWorldCup",
                 {{"m_iFootBallCount_0", &m_iFootBallCount_0},
                  {"m_iGoldBallCount_0", &m_iGoldBallCount_0},
                  {"m_iHaveFootBallCount", &m_iHaveFootBallCount},
                  {"m_strDate", &m_strDate},
                  {"m_iRankPrizeTime", &m_iRankPrizeTime},
                  {"m_bGetBangerPrize", &m_bGetBangerPrize},
                  {"m_bGetBangerPrize_1", &m_bGetBangerPrize_1}}) {
  notice::ShowPrizeInfo.listen({this, &ActivityWorldCupHelper::ordered});
}

void ActivityWorldCupHelper::begin() {
  m_iFootBallCount_0 = m_iGoldBallCount_0 = m_iHaveFootBallCount = m_iRankPrizeTime = 0;
  m_strDate = "2018-1-1 12:0:0";
  m_bGetBangerPrize = false;
  m_bGetBangerPrize_1 = true;
}

// At the end of the event, the balls that the player hasn't kicked are kicked for him.
SeaPrizes ActivityWorldCupHelper::takeRest() {
  constexpr int kMost = 10'000;  // more than anybody catches; a damaged file may say anything
  SeaPrizes rest;
  for (int i = std::min(m_iHaveFootBallCount, kMost); i > 0; --i) Prizes::add(rest, PlayFootball(false));
  m_iHaveFootBallCount = 0;
  return rest;
}

void ActivityWorldCupHelper::fishCaught(const FishSpace::FishBase& fish) {
  if (fish.kind != FishSpace::FishTask::kFootball) return;
  AddFootBallCount(0, 1);
  DropPrize::from(fish, DropPrize::Football);
}

void ActivityWorldCupHelper::AddFootBallCount(int kind, int n) {
  constexpr int kMostADay = 180;
  if (!isOpen() || kind != 0 || m_iFootBallCount_0 + n > kMostADay) return;
  m_iFootBallCount_0 += n;
  m_iHaveFootBallCount += n;
  changed();
}

bool ActivityWorldCupHelper::IsGetPrizeDay() {
  constexpr int64_t kPrizeTime = (60 + 24) * kHour;  // to the end of the last day
  int64_t left = HolidayActiveHelper::share()->GetCountDown(event::kBallMatch);
  return left > 0 && left <= kPrizeTime;
}

void ActivityWorldCupHelper::UpdateWorldHelper() {
  if (!isOpen()) return;
  if (IsGetPrizeDay()) {
    // The prize for the total rank replaces the day's.
    if (m_bGetBangerPrize_1 && m_bGetBangerPrize) SetGetWorldCupPrize(kDayRank, false);
    return;
  }
  int32_t noon = lastNoon(DateHelper::GetWebTime());
  if (noon == m_iRankPrizeTime) return;
  m_iRankPrizeTime = noon;
  m_iFootBallCount_0 = m_iGoldBallCount_0 = 0;
  SetGetWorldCupPrize(kDayRank, true);
  AsyncGetGameInfo(kAllMatches);
}

bool ActivityWorldCupHelper::IsNewDay() {
  int64_t now = DateHelper::GetWebTime();
  if (now == 0 || lastNoon(now) == static_cast<int64_t>(DateHelper::StrToTime(m_strDate))) return false;
  m_strDate = DateHelper::FormatToDay(lastNoon(now)) + " 12:0:0";
  m_iFootBallCount_0 = m_iGoldBallCount_0 = 0;
  changed();
  return true;
}

bool ActivityWorldCupHelper::IsFreshenBangerRank(int rank) const {
  return rank == kDayRank && static_cast<int64_t>(DateHelper::GetWebTime()) - m_iRankPrizeTime >= kDay;
}

void ActivityWorldCupHelper::SetGetWorldCupPrize(int rank, bool waits) {
  (rank == kTotalRank ? m_bGetBangerPrize_1 : m_bGetBangerPrize) = waits;
  changed();
  notice::UpdateWorldCupUI.post();
}

void ActivityWorldCupHelper::kick() {
  if (!isOpen() || m_iHaveFootBallCount < 1 || isDrawing_) return;
  --m_iHaveFootBallCount;
  changed();
  SeaPrizeInfo prize = PlayFootball(!IsGetPrizeDay());
  if (prize.type != kGoldenBallPrize) return give(prize);
  // Golden balls come from the service. If it refuses or can't be asked, the player gets another prize.
  isDrawing_ = AsyncPostGoldBallRequest();
  if (!isDrawing_) give(PlayFootball(false));
}

SeaPrizeInfo ActivityWorldCupHelper::PlayFootball(bool withGoldenBalls) const {
  int drawn = engine::Random::below(withGoldenBalls ? 100 : kWithoutGoldenBalls);
  const KickPrize* kick = g_WorldCupPrizeInfo;
  while (drawn >= kick->chance) drawn -= (kick++)->chance;
  return kick->prize;
}

void ActivityWorldCupHelper::give(const SeaPrizeInfo& prize) {
  Prizes::give({prize});
  tell(FootballAnswer{prize});
}

void ActivityWorldCupHelper::drawInstead() {
  if (!isDrawing_) return;
  isDrawing_ = false;
  give(PlayFootball(false));
}

int64_t ActivityWorldCupHelper::secondsToClaim(int rank) const {
  if (rank == kTotalRank) return HolidayActiveHelper::share()->GetCountDown(event::kBallMatch);
  return m_iRankPrizeTime + kDay - 1 - static_cast<int64_t>(DateHelper::GetWebTime());
}

void ActivityWorldCupHelper::takeDayPrize(int place) {
  SeaPrizeInfo prize = dayPrize(place);
  if (prize.count == 0 || !m_bGetBangerPrize) return;
  SetGetWorldCupPrize(kDayRank, false);
  Prizes::give({prize});
  tell(BallRankAnswer{prize});
}

// The prizes for the total rank are ordered with a phone number.
void ActivityWorldCupHelper::ordered(int type) {
  constexpr int kFirstOrder = 16;
  constexpr int kLastOrder = 21;
  if (type >= kFirstOrder && type <= kLastOrder) SetGetWorldCupPrize(kTotalRank, false);
}
