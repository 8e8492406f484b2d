#include "activities/unused/phoneprize/ActivityYarvelHelper.h"

#include <algorithm>
#include <cstdio>

#include "activities/calendar/Events.h"
#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/unused/phoneprize/ActivityYarvel.h"
#include "activities/unused/phoneprize/YarvelMessages.h"
#include "activities/unused/phoneprize/YarvelPlaces.h"
#include "app/bridge/JniSink.h"
#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/config/ReadIniHelper.h"
#include "core/config/Settings.h"
#include "core/saved/Json.h"
#include "core/saved/SavedFiles.h"
#include "core/texts/FileString.h"
#include "core/texts/TextTools.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "progression/profile/UserInfoHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"
#include "ui/PopDialog.h"

namespace {

constexpr int kFewShells = 6;
constexpr int kManyShells = 75;
constexpr int kPastRankRequest = 100;
constexpr int kCountRequest = 123;
constexpr int kSuccess = 200;
constexpr int kPastRankFailedText = 2770;

// Numbers in the usage counters.
constexpr int kDrawUse = 311;
constexpr int kOpenUse = 1961;
constexpr int kGoldUse = 1962;

// What is in a shell; `below` is the cumulative chance in ten thousand.
constexpr struct {
  int below;
  SeaPrizeInfo prize;
  int worth;
} kPrizes[] = {{684, {kGoldPrize + 2, 500}, 500},    {1197, {kGoldPrize + 2, 800}, 800},
               {1624, {kGoldPrize + 2, 1000}, 1000}, {2906, {kCannonBanPrize, 1}, 0},
               {4188, {kLockPrize, 1}, 0},           {5470, {kFreezePrize, 1}, 0},
               {7179, {kRaffleTicketPrize, 2}, 0},   {8034, {kSeaLotteryPrize, 2}, 0},
               {8461, {kSkillPackPrize, 2}, 0},      {9145, {kFirstDrillPrize + 1, 2}, 20'000},
               {10'000, {kBetterLuck, 1}, 0}};

// The kinds of prizes that are counted; gold is counted separately.
constexpr int32_t kCounted[] = {kCannonBanPrize,  kLockPrize,      kFreezePrize,         kRaffleTicketPrize,
                                kSeaLotteryPrize, kSkillPackPrize, kFirstDrillPrize + 1, kBetterLuck};

SeaPrizeInfo draw() {
  int drawn = engine::Random::below(10'000);
  const auto* prize = kPrizes;
  while (drawn >= prize->below) ++prize;
  PanStatisticsHelper::share()->useFunction(kDrawUse, prize->worth);
  return prize->prize;
}

// Players can sign up for the event that many days before it.
constexpr int kSignDays = 8;
// The days of the event: the present ones, or the next.
Period announced() {
  ReadIniHelper file;
  file.ReadFileData("HolidayActive_New.ini");
  std::string dates = file.GetValueStr(engine::format("ActiveDate_NEW%d_0", event::kPhonePrize), "0");
  return Period::of(dates, DateHelper::DayNumber(DateHelper::GetWebTime()));
}

std::string fileOf(const std::string& date) {
  return "YarvelPastRank" + date + ".date";
}

}  // namespace

ActivityYarvelHelper* ActivityYarvelHelper::share() {
  static auto* event = new ActivityYarvelHelper;
  event->look();
  event->turnDay();
  return event;
}

void ActivityYarvelHelper::registerFeature() {
  Events::add<ActivityYarvelHelper, ActivityYarvel>(event::kPhonePrize);
  Requests::lobby().answer<YarvelRequest>(
      [](const YarvelRequest& request) { tell(YarvelAnswer{share()->open(request.count)}); });
  Requests::lobby().answer<YarvelPlaceRequest>(
      [](const YarvelPlaceRequest& request) { share()->payPlace(request.board, request.place); });
}

ActivityYarvelHelper::ActivityYarvelHelper()
    : DatedEvent(event::kPhonePrize, "Yarvel",
                 {{"m_iYarvelCount_0", &m_iYarvelCount_0},
                  {"m_iYarvelCount_1", &m_iYarvelCount_1},
                  {"m_iRankPrizeTime", &m_iRankPrizeTime},
                  {"m_bSendFinish", &m_bSendFinish},
                  {"m_bGetYarvelPrize", &m_bGetYarvelPrize},
                  {"m_bGetYarvelPrize_1", &m_bGetYarvelPrize_1},
                  {"m_HavePropInfo", m_HavePropInfo},
                  {"m_lHaveScore", &m_lHaveScore}}),
      stock_(saved::kActivityYarvel,
             {{"m_iHaveYarvelCount", &m_iHaveYarvelCount}, {"m_bIsSign", &m_bIsSign}}) {
  stock_.load();
  notice::Purchased.listen({this, &ActivityYarvelHelper::onPurchased});
  notice::ShowPrizeInfo.listen({this, &ActivityYarvelHelper::ordered});
}

void ActivityYarvelHelper::begin() {
  m_iYarvelCount_0 = m_iYarvelCount_1 = m_iRankPrizeTime = 0;
  m_bSendFinish = m_bGetYarvelPrize = m_bGetYarvelPrize_1 = true;
  m_HavePropInfo.fill(0);
  m_lHaveScore = "0";
}

// A new day is ranked anew, and yesterday's place can be paid. In the last days the counts aren't reset.
void ActivityYarvelHelper::turnDay() {
  if (!isOpen() || HolidayActiveHelper::share()->IsGetPrizeDay(event::kPhonePrize)) return;
  if (!Days::hasBegun(m_iRankPrizeTime, DateHelper::GetWebTime(), file())) return;
  m_iYarvelCount_0 = m_iYarvelCount_1 = 0;
  m_bGetYarvelPrize = true;
  changed();
}

void ActivityYarvelHelper::AddYarvelCount(int kind, int n) {
  if (kind == 1) {
    addTo(m_iYarvelCount_1, n);
    addTo(m_iHaveYarvelCount, n);
  } else if (kind == 0) {
    addTo(m_iYarvelCount_0, n);
    if (m_iYarvelCount_0 <= kMostFound) addTo(m_iHaveYarvelCount, n);
    m_iYarvelCount_0 = std::min(m_iYarvelCount_0, kMostFound);
  }
  m_bSendFinish = false;
  stock_.save();
  changed();
  postCount();
}

void ActivityYarvelHelper::onPurchased(const Purchase& purchase) {
  int shells = purchase.payId == PayId::PhonePrizeFew    ? kFewShells
               : purchase.payId == PayId::PhonePrizeMany ? kManyShells
                                                         : 0;
  if (shells == 0) return;
  AsyncPostAddYarvelCount(shells);
  AddYarvelCount(1, shells);
  notice::AddYarvel.post(shells);
}

// Signs the request, so that the service trusts it. Without the secret word it can't be signed.
void ActivityYarvelHelper::AsyncPostAddYarvelCount(int n) {
  std::string word = Settings::text("web.phonePrizeWord");
  if (word.empty()) return;
  std::string product = n == kManyShells ? "com.ovandra.tea" : "com.ovandra.milk";
  std::string offset = JniSink::share()->getOffset();
  Json::Value purchase;
  purchase["validateVal"] = JniSink::getMD5(product + word + offset);
  purchase["validatePrefix"] = product;
  purchase["valudateSuffix"] = offset;
  purchase["userId"] = JniSink::share()->getIDFA();
  purchaseRequest_ = json::write(purchase);
}

void ActivityYarvelHelper::postCount() {
  UserInfoHelper* user = UserInfoHelper::share();
  Json::Value count;
  count["nickName"] = user->GetNickName();
  count["userId"] = JniSink::share()->getIDFA();
  count["integral"] = m_iYarvelCount_0;
  count["extendOne"] = user->look();
  request_ = json::write(count);
}

SeaPrizes ActivityYarvelHelper::open(int count) {
  constexpr int kMost = 10;
  if (!isOpen() || count < 1 || count > kMost || m_iHaveYarvelCount < count) return {};
  m_iHaveYarvelCount -= count;
  SeaPrizes won;
  for (int i = 0; i < count; ++i) {
    SeaPrizeInfo prize = draw();
    note(prize);
    Prizes::add(won, prize);
  }
  stock_.save();
  changed();
  Prizes::give(won);
  PanStatisticsHelper::share()->useFunction(kOpenUse, count);
  if (int64_t gold = goldIn(won); gold > 0)
    PanStatisticsHelper::share()->useFunction(kGoldUse, static_cast<int>(gold));
  return won;
}

void ActivityYarvelHelper::note(const SeaPrizeInfo& prize) {
  if (isGold(prize.type)) {
    m_lHaveScore = std::to_string(GetHaveScore() + prize.count);
    return;
  }
  const int32_t* kind = std::find(std::begin(kCounted), std::end(kCounted), prize.type);
  if (kind != std::end(kCounted)) addTo(m_HavePropInfo[kind - kCounted], prize.count);
}

int ActivityYarvelHelper::GetHavePropCount(int type) const {
  const int32_t* kind = std::find(std::begin(kCounted), std::end(kCounted), type);
  return kind == std::end(kCounted) ? 0 : m_HavePropInfo[kind - kCounted];
}

int64_t ActivityYarvelHelper::GetHaveScore() const {
  return longNumberAt(m_lHaveScore);
}

void ActivityYarvelHelper::SetGetYarvelPrize(int board, bool waits) {
  (board == kYear ? m_bGetYarvelPrize_1 : m_bGetYarvelPrize) = waits;
  changed();
}

// A physical prize was ordered.
void ActivityYarvelHelper::ordered(int type) {
  for (int board : {kDay, kYear}) {
    for (const YarvelPlace& place : YarvelPlace::of(board)) {
      if (place.goods != 0 && place.goods == type) SetGetYarvelPrize(board, false);
    }
  }
}

void ActivityYarvelHelper::payPlace(int board, int place) {
  const YarvelPlace* prize = YarvelPlace::of(board, place);
  if (!prize || prize->gold == 0 || !isOpen() || !GetYarvelPrize(board)) return;
  if (board == kYear && !HolidayActiveHelper::share()->IsGetPrizeDay(event::kPhonePrize)) return;
  SetGetYarvelPrize(board, false);
  Prizes::give({{kGoldPrize + 2, prize->gold}});
  tell(YarvelPlaceAnswer{prize->gold});
}

void ActivityYarvelHelper::Sign() {
  m_bIsSign = true;
  stock_.save();
}

bool ActivityYarvelHelper::IsShowPopDialog() const {
  constexpr int kChannel = 101;
  int64_t now = DateHelper::GetWebTime();
  if (now == 0 || FileString::getChannelByFile() != kChannel) return false;
  Period event = announced();
  int64_t today = DateHelper::DayNumber(now);
  return event && today >= event.first - kSignDays && today < event.last;
}

int ActivityYarvelHelper::GetSignCount() const {
  constexpr int kAtFirst = 80'613;
  constexpr int kStep = 800;
  constexpr int kMinutesADay = 1440;
  int64_t now = DateHelper::GetWebTime();
  Period event = announced();
  if (now == 0 || !event) return 0;
  int steps = 10;
  int64_t count = kAtFirst;
  for (int64_t day = event.first - kSignDays; day <= DateHelper::DayNumber(now) && day <= event.last - 3;
       ++day) {
    count += steps++ * kStep;
  }
  int64_t minutes = (now - DateHelper::StrToTime(DateHelper::FormatToDay(now))) / 60;
  count += minutes * (steps + 1) * kStep / kMinutesADay;
  return static_cast<int>(count) + (m_bIsSign ? 1 : 0);
}

int ActivityYarvelHelper::GetPastRankCount() const {
  return isOpen() ? day() : 0;
}

std::string ActivityYarvelHelper::GetDateByDex(int day) const {
  int64_t date = HolidayActiveHelper::share()->periodOf(event::kPhonePrize).first + day;
  int year = 0, month = 0, dayOfMonth = 0;
  std::sscanf(Period{date, date}.text().c_str(), "%d.%d.%d", &year, &month, &dayOfMonth);
  return engine::format("%d-%02d-%02d", year, month, dayOfMonth);
}

Json::Value ActivityYarvelHelper::pastRank(int day) const {
  return json::loadState(fileOf(GetDateByDex(day)));
}

void ActivityYarvelHelper::AsyncGetPastRank(int day) {
  Json::Value query;
  query["date"] = GetDateByDex(day);
  query["userId"] = JniSink::share()->getIDFA();
  request_ = json::write(query);
}

void ActivityYarvelHelper::CallBackAsyncHttpRes(const std::string& data, const std::string&, int requestId,
                                                int code) {
  Json::Value answer = code == 0 ? json::parse(data) : Json::Value();
  if (requestId == kPastRankRequest) {
    if (answer.isObject()) return keepPastRank(answer);
    PopDialog::say(kPastRankFailedText);
  }
  if (requestId == kCountRequest && json::number(answer, "code") == kSuccess) {
    m_bSendFinish = true;
    changed();
  }
}

// Keeps the answer under the date that it names, if that is one of the event's.
void ActivityYarvelHelper::keepPastRank(const Json::Value& answer) {
  std::string date = json::text(answer["data"], "ts");
  for (int day = 0; day < GetPastRankCount(); ++day) {
    if (GetDateByDex(day) != date) continue;
    json::saveState(fileOf(date), [answer] { return answer; });
    notice::UpdateYarvelPastRank.post();
  }
}
