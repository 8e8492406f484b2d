#include "rewards/exchange/ExchangeHelper.h"

#include <algorithm>
#include <array>

#include "core/CGlobalUnits.h"
#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Notices.h"
#include "core/saved/SavedFiles.h"
#include "core/saved/Signature.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "server/payout/DropPrize.h"
#include "server/sea/FishBase.h"

namespace {

// The parts of the task: how many bullets, and the points for them.
struct BulletTask {
  int needed;
  int prize;
};
constexpr std::array<BulletTask, 10> kTasks = {{{20, 20},
                                                {40, 30},
                                                {60, 50},
                                                {80, 50},
                                                {100, 50},
                                                {120, 50},
                                                {150, 50},
                                                {180, 50},
                                                {220, 50},
                                                {300, 100}}};

// Whether shots count for the task to fire bullets. The task begins only where they do.
bool doShotsCount() {
  constexpr int kLastRoom = 5;
  int room = g_GlobalUnits.room;
  return ServerConfig::share()->GetChannelCfg().bExChangeTel_HW == 1 && room >= 1 && room <= kLastRoom;
}

// The chance that is left when the player has gathered that many points; 0 at the limit.
float shareLeft(int points, int limit) {
  return std::max(0.0f, 1 - static_cast<float>(points) / static_cast<float>(limit));
}

}  // namespace

ExchangeHelper* ExchangeHelper::share() {
  static auto* helper = new ExchangeHelper;
  return helper;
}

ExchangeHelper::ExchangeHelper()
    : file_(saved::kExchangeInfo, [this] { return state(); }),
      taskFile_(saved::kExchangeTaskInfo,
                {{"iTaskID", &iTaskID}, {"iBulletCount", &iBulletCount}, {"bIsOpenTask", &bIsOpenTask}}) {
  load();
  taskFile_.load();
  // Whatever the file says, the task is over after its last part.
  if (iTaskID < 0 || iTaskID >= static_cast<int>(kTasks.size())) bIsOpenTask = false;
}

void ExchangeHelper::load() {
  Json::Value saved = file_.load();
  for (const Json::Value& entry : json::list(saved, "ExchangeRecord")) {
    records_.push_back({json::text(entry, "strTime"), json::number32(entry, "iType"),
                        json::text(entry, "strNum"), json::number32(entry, "iState"),
                        json::text(entry, "strTel"), json::number32(entry, "ExchangeType")});
  }
  m_iRScore = json::number32(saved, "m_iRScore");
  m_bFirstGetRB = json::flag(saved, "m_bFirstGetRB", true);
  m_iPayMoney = json::number32(saved, "m_iPayMoney");
  szSign_Rscore = GetSignStr_Rscore();
  file_.save();
}

Json::Value ExchangeHelper::state() const {
  Json::Value state;
  state["ExchangeRecord"] = Json::arrayValue;
  for (const ExchangeRecord& record : records_) {
    Json::Value entry;
    entry["strTime"] = record.strTime;
    entry["iType"] = record.iType;
    entry["strNum"] = record.strNum;
    entry["iState"] = record.iState;
    entry["strTel"] = record.strTel;
    entry["ExchangeType"] = record.ExchangeType;
    state["ExchangeRecord"].append(entry);
  }
  state["m_iRScore"] = m_iRScore;
  state["m_iPayMoney"] = m_iPayMoney;
  state["m_bFirstGetRB"] = m_bFirstGetRB;
  state["szSign_Rscore"] = szSign_Rscore;
  return state;
}

std::string ExchangeHelper::GetSignStr_Rscore() const {
  return signatureOf(m_iRScore);
}

bool ExchangeHelper::changeRScore(int score) {
  if (!CheckSign_RScore()) {
    notice::SIGNERROR.post();
    return false;
  }
  m_iRScore = std::max(score, 0);
  szSign_Rscore = GetSignStr_Rscore();
  file_.save();
  notice::onChangeRCount.post();
  return true;
}

void ExchangeHelper::addRScore(int n) {
  int32_t score = m_iRScore;
  addTo(score, n);
  if (changeRScore(score)) {
    NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kGems, 1);
  }
}

void ExchangeHelper::subRScore(int n) {
  changeRScore(m_iRScore - n);
}

void ExchangeHelper::addPayMoney(int n) {
  addTo(m_iPayMoney, n);
  file_.save();
}

void ExchangeHelper::subPayMoney(int n) {
  takeFrom(m_iPayMoney, n);
  file_.save();
}

void ExchangeHelper::fishCaught(const FishSpace::FishBase& fish) {
  if (!FishSpace::FishesManageServer::isRScore(fish.kind)) return;
  if (CheckFirstGet() && doShotsCount()) {
    SetFirstGet(false);
    setIsOpenTask(true);
    notice::FirstGetRB.post();
  }
  addRScore(fish.life / 10);
  DropPrize::from(fish, DropPrize::RScore);
}

float ExchangeHelper::getRate(int n) const {
  constexpr int kFewPoints = 3000;
  constexpr int kHasPaid = 60;
  constexpr int kFreePointsForMoney = 50;
  int points = m_iRScore + n;
  if (n < 1) return 1;
  if (m_iRScore < kFewPoints) {
    if (m_iPayMoney >= kHasPaid) return 1;
    constexpr int kStillFree = 200;
    int limit = m_iPayMoney < 6 ? 1666 : m_iPayMoney < 30 ? 2254 : 2753;
    return points < limit - kStillFree ? 1 : shareLeft(points, limit);
  }
  if (m_iPayMoney < kHasPaid) return 0;
  if (points <= int64_t{kFreePointsForMoney} * m_iPayMoney) return 1;
  for (int limit : {5000, 6000, 10000}) {
    if (m_iRScore < limit) return shareLeft(points, limit);
  }
  return 0;
}

void ExchangeHelper::SetFirstGet(bool first) {
  m_bFirstGetRB = first;
  file_.save();
}

void ExchangeHelper::setIsOpenTask(bool open) {
  bIsOpenTask = open && iTaskID < static_cast<int>(kTasks.size());
  taskFile_.save();
  notice::UpdateRoomNameInfo.post();
}

void ExchangeHelper::shotFired() {
  if (doShotsCount()) addBullet(1);
}

// Finishes one part of the task at most; surplus bullets count for the next one.
void ExchangeHelper::addBullet(int n) {
  if (!bIsOpenTask) return;
  iBulletCount += n;
  const BulletTask& task = kTasks[iTaskID];
  if (iBulletCount >= task.needed) {
    iBulletCount -= task.needed;
    ++iTaskID;
    bIsOpenTask = iTaskID < static_cast<int>(kTasks.size());
    addRScore(task.prize);
    notice::RTaskFinish.post();
  }
  taskFile_.save();
  notice::UpdateRoomNameInfo.post();
}

void ExchangeHelper::getTaskInfo(int& fired, int& needed, int& prize) const {
  fired = iBulletCount;
  needed = bIsOpenTask ? kTasks[iTaskID].needed : 0;
  prize = bIsOpenTask ? kTasks[iTaskID].prize : 0;
}

int ExchangeHelper::getDoneTaskPrizeCount() const {
  return iTaskID >= 1 && iTaskID <= static_cast<int>(kTasks.size()) ? kTasks[iTaskID - 1].prize : 0;
}

const ExchangePrizeInfo& ExchangeHelper::getExchangePrize(int id) {
  bool known = id >= 0 && id < static_cast<int>(g_ExchangeScorePrize.size());
  return known ? g_ExchangeScorePrize[id] : g_ExchangePrize.front();
}

bool ExchangeHelper::exchangeScore(int id) {
  const ExchangePrizeInfo& prize = getExchangePrize(id);
  if (prize.iID != id || !checkExchange(id) || !changeRScore(m_iRScore - prize.iCost)) return false;
  subPayMoney(2 * prize.iValue);
  ExchangeRecord record;
  record.strTime = DateHelper::FormatToDay(DateHelper::now());
  record.iType = id;
  record.strNum = std::to_string(12345678 + engine::Random::below(100000));
  record.iState = ExchangeRecord::kCompleted;
  records_.push_back(record);
  file_.save();
  return true;
}
