// The device's reports: short JSON texts, made and kept, but not sent yet. The answers to them are handled
// already.
#include "app/bridge/JniSink.h"
#include "core/CGlobalUnits.h"
#include "core/Days.h"
#include "core/Editions.h"
#include "core/saved/LocalDataHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/TextTools.h"
#include "engine/base/Text.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "server/player/UserScoreHelper.h"
#include "sidegames/boss/BossPropHelper.h"
#include "sidegames/yacht/YachtHelper.h"
#include "store/IDFAHelper.h"
#include "store/ReissueOrderHelper.h"

namespace {

constexpr const char* kReportFile = "IDFA.json";

// The ids of the answers. A daily report's answer has the report's kind plus 10.
constexpr int kAveragePayAnswer = 3;
constexpr int kUserInfoAnswer = 7;
constexpr int kFirstDailyAnswer = 10;
constexpr int kPlayerAnswer = 200;

bool isDailyReport(int kind) {
  return (kind >= 0 && kind <= 6) || (kind >= 10 && kind <= 12) || (kind >= 21 && kind <= 25) || kind == 99;
}

// What most reports begin with.
Json::Value fromDevice() {
  Json::Value report;
  report["imei"] = JniSink::share()->getIDFA();
  report["ichannel"] = FileString::getChannelByFile();
  return report;
}

}  // namespace

bool IDFAHelper::getIsQuorvel() const {
  return edition::isOverseas(FileString::getChannelByFile());
}

bool IDFAHelper::getIsLocalized() const {
  int country = FileString::getCountryByFile();
  return country == 0 || (country >= 2 && country <= 6) || country == 9;
}

void IDFAHelper::statisticAveragePay() {
  report_ = json::write(fromDevice());
}

bool IDFAHelper::CheckSendTruePlayTime() const {
  return Days::isOver(m_lSendTruePlayTime, DateHelper::now());
}

void IDFAHelper::statisticTruePlay(int kind) {
  constexpr int kGameSeen = 0, kGameSeenToo = 99;  // sent at the start, before the player has played
  m_bSendTruePlay = !CheckSendTruePlayTime();
  if (!m_bSendTruePlay) m_lSendTruePlayTime = DateHelper::now();
  Json::Value truePlay = fromDevice();
  truePlay["Type"] = engine::format("trueplay%d", kind);
  truePlay["fulltrueplay"] = kind != kGameSeen && kind != kGameSeenToo && !m_bSendTruePlay;
  truePlay["Version"] = JniSink::share()->getVersion();
  report_ = json::write(truePlay);
  file_.save();
}

void IDFAHelper::reportTruePlay(int kind) {
  if (DailyLandHelper::share()->CheckSendTruePlayTime(kind)) statisticTruePlay(kind);
}

bool IDFAHelper::CheckSendUserInfoTime() const {
  return Days::isOver(m_lSendUserInfoTime, DateHelper::now());
}

void IDFAHelper::SetSendUserInfoTime() {
  m_lSendUserInfoTime = DateHelper::now();
  file_.save();
}

void IDFAHelper::statisticUserInfo() {
  const SkillPropHelper* bag = SkillPropHelper::share();
  const VipLevelHelper* vip = VipLevelHelper::share();
  const YachtHelper* yachts = YachtHelper::share();
  Json::Value info;
  info["imei"] = JniSink::share()->getIDFA();
  info["iscore"] = std::to_string(ownGold());
  info["imedalscore"] = MedalLevelHelper::share()->getMedalScore(g_GlobalUnits.chair);
  info["imoney"] = vip->getPayMoney();
  info["irscore"] = ExchangeHelper::share()->getRScore();
  info["iskillfix"] = bag->GetSkillCount(SkillKind::kFreeze);
  info["iskilllock"] = bag->GetSkillCount(SkillKind::kLock);
  info["iskillstop"] = bag->GetSkillCount(SkillKind::kCannonBan);
  info["iskillspeed"] = bag->GetSkillCount(SkillKind::kFrenzy);
  auto addProps = [&](const char* name, PropType first, int kinds) {
    for (int i = 0; i < kinds; ++i) info[name + std::to_string(i)] = bag->GetPropCount(first + i);
  };
  addProps("iseabox", prop::kFirstBoxBomb, 4);
  info["ilotterysea"] = bag->GetPropCount(prop::kSeaLottery);
  addProps("idirll", prop::kFirstDrill, 4);
  info["ilottery"] = RaffleHelper::share()->getLottery();
  std::string cannons;
  for (int kind = 0; kind < CannonWardrobe::kCannonKinds; ++kind) {
    if (CannonWardrobe::share()->GetIsHaveNewGun(kind)) cannons += std::to_string(kind) + ",";
  }
  info["bossgun"] = cannons;
  info["bossprestige"] = BossPropHelper::share()->GetPrestige();
  addProps("isubmarine_", prop::kFirstSubmarine, 3);
  for (int i = 0; i < YachtHelper::kKinds; ++i)
    info["iyachtprop_" + std::to_string(i)] = yachts->GetYachtProp(i);
  info["iyacht_0"] = static_cast<int>(yachts->GetYachtNum(0, 1, -1).size());
  report_ = json::write(info);
}

void IDFAHelper::statisticGooglePay(int payType, int gems, const std::string& order) {
  Json::Value paid;
  paid["orderId"] = order;
  paid["userId"] = JniSink::share()->getIDFA();
  paid["contentId"] = gems;
  paid["payType"] = payType;
  paid["payTime"] = DateHelper::GetTime();
  paid["channelId"] = FileString::getChannelByFile();
  report_ = json::write(paid);
}

void IDFAHelper::statisticGooglePlayer(int loginType) {
  Json::Value player;
  player["userId"] = JniSink::share()->getIDFA();
  player["loginType"] = loginType;
  player["createDate"] = DateHelper::GetTime();
  player["createDateTime"] = DateHelper::GetTime();
  player["channelId"] = FileString::getChannelByFile();
  playerReport_ = json::write(player);
  ReissueOrderHelper::share()->startLanguageInfo();
}

void IDFAHelper::sendGooglePlayer() {
  ++m_iLanguageSendCount;
}

void IDFAHelper::writelog(const std::string& log) {
  Json::Value note = fromDevice();
  note["Type"] = "writelog";
  note["Log"] = log;
  report_ = json::write(note);
}

std::string IDFAHelper::load() {
  return LocalDataHelper::readFileByName(kReportFile);
}

void IDFAHelper::save(const std::string& report) {
  LocalDataHelper::writeFileByName(kReportFile, report);
}

void IDFAHelper::reportAnswered(const std::string& answer, int requestId) {
  save(report_);
  bool isTaken = answer == "success";
  int kind = requestId - kFirstDailyAnswer;
  if (requestId == kAveragePayAnswer) {
    m_iAveragePay = numberAt(answer);
    file_.save();
  } else if (requestId == kUserInfoAnswer && isTaken) {
    SetSendUserInfoTime();
  } else if (requestId == kPlayerAnswer && answer.find(":200") != std::string::npos) {
    DailyLandHelper::share()->SetSendTruePlayTime(1);
    m_iLanguageSendCount = -1;
  } else if (isDailyReport(kind) && isTaken) {
    DailyLandHelper::share()->SetSendTruePlayTime(kind);
  }
}
