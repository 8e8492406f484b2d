#include "activities/unused/fishpond/ActivityFishpondOverlordHelper.h"

#include <algorithm>

#include "activities/calendar/Events.h"
#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/unused/fishpond/ActiveFishpondOverlord.h"
#include "activities/unused/fishpond/FishpondMessages.h"
#include "app/bridge/JniSink.h"
#include "core/DateHelper.h"
#include "core/config/Settings.h"
#include "core/saved/Json.h"
#include "core/texts/FileString.h"
#include "core/texts/TextTools.h"
#include "core/texts/Texts.h"
#include "engine/base/Text.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/profile/UserInfoHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "ui/PopDialog.h"

namespace {

constexpr int kCycle = 3;  // days
constexpr int kStakeRequest = 130;
constexpr int kDrawRequest = 131;
constexpr int kFirstUse = 1970;  // in the usage counters: the stake, then a prize of each choice
constexpr int kStakedText = 2750;
constexpr int kTooLateText = 2751;

}  // namespace

const ActivityFishpondOverlordHelper::Stake& ActivityFishpondOverlordHelper::stakeOf(int choice) {
  static constexpr Stake kStakes[kChoices] = {{30, 450'000}, {50, 800'000}, {80, 1'300'000}};
  return kStakes[std::clamp(choice, 1, kChoices) - 1];
}

ActivityFishpondOverlordHelper* ActivityFishpondOverlordHelper::share() {
  static auto* event = new ActivityFishpondOverlordHelper;
  event->look();
  event->turnCycle();
  return event;
}

void ActivityFishpondOverlordHelper::registerFeature() {
  Events::add<ActivityFishpondOverlordHelper, ActiveFishpondOverlord>(event::kFishpond);
  Requests::lobby().answer<FishpondStakeRequest>(
      [](const FishpondStakeRequest& request) { share()->SetInvestInfo(request.pond, request.choice); });
  Requests::lobby().answer<FishpondPrizeRequest>(
      [](const FishpondPrizeRequest&) { share()->GetPrzieFinish(); });
}

ActivityFishpondOverlordHelper::ActivityFishpondOverlordHelper()
    : DatedEvent(event::kFishpond, "FishpondOverlord",
                 {{"m_ActiveID", &m_ActiveID},
                  {"m_iFishpondID", &m_iFishpondID},
                  {"m_iTicketCount", &m_iTicketCount},
                  {"m_iGetPrize", &m_iGetPrize},
                  {"m_iPrizeID", &m_iPrizeID},
                  {"m_bSendFinish", &m_bSendFinish},
                  {"m_bIsGetPrizeFishpondID", &m_bIsGetPrizeFishpondID}}) {}

void ActivityFishpondOverlordHelper::begin() {
  m_ActiveID = m_iFishpondID = m_iTicketCount = m_iPrizeID = 0;
  m_iGetPrize = kNotDrawn;
  m_bSendFinish = m_bIsGetPrizeFishpondID = false;
}

// Every three days a new round begins. On the day of the draw the service is asked until it has answered.
void ActivityFishpondOverlordHelper::turnCycle() {
  if (!isOpen()) return;
  int cycle = day() / kCycle + 1;
  if (m_ActiveID != cycle) {
    begin();
    m_ActiveID = cycle;
    changed();
  }
  if (GetIsGetPrizeTime() && !m_bIsGetPrizeFishpondID)
    request_ = query("lastLog", m_iFishpondID, m_iTicketCount);
}

int ActivityFishpondOverlordHelper::GetFishTicketCount() {
  return SkillPropHelper::share()->GetPropCount(prop::kSeaLottery);
}

bool ActivityFishpondOverlordHelper::GetIsGetPrizeTime() const {
  return isOpen() && day() % kCycle == kCycle - 1;
}

int64_t ActivityFishpondOverlordHelper::GetCountDown() const {
  constexpr int64_t kDay = 24 * 3600;
  if (!isOpen()) return 0;
  int64_t leftToday = (HolidayActiveHelper::share()->GetCountDown(event::kFishpond) - 1) % kDay;
  return leftToday + (day() % kCycle == 0 ? kDay : 0);
}

std::string ActivityFishpondOverlordHelper::query(const std::string& type, int pond, int choice) {
  UserInfoHelper* user = UserInfoHelper::share();
  return Settings::text("web.rankBase") +
         engine::format(
             "/fishPool/api?type=%s&userId=%s&channelId=%d&nickName=%s&head=%d&poolId=%d&ticketNum=%d",
             type.c_str(), percentEncoded(JniSink::share()->getIDFA()).c_str(),
             FileString::getChannelByFile(), percentEncoded(user->GetNickName()).c_str(), user->look(), pond,
             choice);
}

void ActivityFishpondOverlordHelper::SetInvestInfo(int pond, int choice) {
  bool exists = pond >= 1 && pond <= kPonds && choice >= 1 && choice <= kChoices;
  if (!exists || !isOpen() || GetIsGetPrizeTime() || m_bSendFinish) return;
  if (GetFishTicketCount() < stakeOf(choice).tickets) return;
  m_iFishpondID = pond;
  m_iTicketCount = choice;
  request_ = query("insertData", pond, choice);
}

void ActivityFishpondOverlordHelper::CallBackAsyncHttpRes(const std::string& data, const std::string&,
                                                          int requestId, int code) {
  if (requestId == kStakeRequest && !m_bSendFinish && m_iTicketCount != 0) {
    if (code == 0) return stakeAnswered(data);
    dropStake();
    PopDialog::say(text::kNoConnection);
  }
  if (requestId == kDrawRequest && code == 0 && !m_bIsGetPrizeFishpondID) drawn(data);
}

void ActivityFishpondOverlordHelper::stakeAnswered(const std::string& answer) {
  if (answer.find("success") != std::string::npos) {
    int tickets = stakeOf(m_iTicketCount).tickets;
    SkillPropHelper::share()->AddProp(prop::kSeaLottery, -std::min(tickets, GetFishTicketCount()));
    m_bSendFinish = true;
    changed();
    PopDialog::say(kStakedText);
    PanStatisticsHelper::share()->useFunction(kFirstUse, tickets);
  } else if (answer.find("outOfActive") != std::string::npos) {
    dropStake();
    PopDialog::say(kTooLateText);
  }
}

void ActivityFishpondOverlordHelper::dropStake() {
  m_iFishpondID = m_iTicketCount = 0;
  changed();
}

// Only a stake that was paid can win, and only today's draw counts.
void ActivityFishpondOverlordHelper::drawn(const std::string& answer) {
  Json::Value draw = json::parse(answer);
  if (!GetIsGetPrizeTime() || !DateHelper::CheckSameDate(DateHelper::StrToTime(json::text(draw, "awardDate")),
                                                         DateHelper::GetWebTime())) {
    return;
  }
  m_iPrizeID = json::number32(draw, "poolId");
  m_iGetPrize = m_bSendFinish && m_iPrizeID == m_iFishpondID ? kWon : kLost;
  m_bIsGetPrizeFishpondID = true;
  changed();
}

void ActivityFishpondOverlordHelper::GetPrzieFinish() {
  SeaPrizes prize = takeRest();
  if (prize.empty()) return;
  changed();
  Prizes::give(prize);
  int gold = stakeOf(m_iTicketCount).gold;
  tell(FishpondPrizeAnswer{gold});
  PanStatisticsHelper::share()->useFunction(kFirstUse + m_iTicketCount, gold);
}

SeaPrizes ActivityFishpondOverlordHelper::takeRest() {
  if (m_iGetPrize != kWon) return {};
  m_iGetPrize = kTaken;
  return {{kLastGoldPrize, stakeOf(m_iTicketCount).gold}};
}
