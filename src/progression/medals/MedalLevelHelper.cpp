#include "progression/medals/MedalLevelHelper.h"

#include <algorithm>

#include "activities/welfare/ActivityWelFareHelper.h"
#include "app/bridge/JniSink.h"
#include "core/DateHelper.h"
#include "core/NotificationCenter.h"
#include "core/config/Settings.h"
#include "core/saved/Json.h"
#include "core/saved/Md5.h"
#include "core/texts/FileString.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/ranks/RankUpload.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/ServerConfig.h"

namespace {

// The medal score at which each level begins.
constexpr std::array<int32_t, 17> kLevels = {0,     600,   1500,  3200,  6600,  9900,  15600, 20800, 28800,
                                             36600, 44600, 53600, 63600, 73600, 84600, 96600, 116600};

enum Status : int32_t { kOpen = 0, kFinished = 1, kClaimed = 2 };

// Kinds of tasks with rules of their own.
constexpr uint8_t kFishMultiple = 1;
constexpr uint8_t kFishScore = 2;  // the gold of one net: every task up to it is finished
constexpr uint8_t kRaffle = 8;
constexpr uint8_t kShare = 10;
constexpr uint8_t kHundredOx = 22;
constexpr uint8_t kOxHand = 23;
constexpr uint8_t kMatchRank = 24;

struct Task {
  int32_t need;
  int32_t prize;
};
struct TasksOfKind {
  uint8_t kind;
  std::initializer_list<Task> tasks;
};

// The day's tasks.
std::array<MedalInfo, MedalLevelHelper::kTasks> g_MedalInfo = [] {
  const TasksOfKind kTable[] = {
      {kFishMultiple, {{10, 1},   {12, 2},   {15, 3},    {18, 4},    {20, 5},    {25, 6},    {35, 7},
                       {40, 8},   {50, 10},  {70, 20},   {90, 30},   {100, 50},  {200, 60},  {300, 70},
                       {400, 80}, {500, 90}, {600, 100}, {700, 150}, {800, 200}, {900, 250}, {1000, 300}}},
      {kFishScore,
       {{1000, 3},
        {5000, 5},
        {10000, 10},
        {50000, 25},
        {100000, 50},
        {500000, 75},
        {1000000, 100},
        {5000000, 200},
        {10000000, 300}}},
      // Money paid for gold, and for skills.
      {3, {{6, 30}, {12, 60}, {25, 160}, {68, 320}, {128, 640}, {268, 1280}, {588, 2560}}},
      {4, {{250, 30}}},
      {5, {{1, 2}}},   // a skill used
      {6, {{1, 10}}},  // the cannon ban used
      {7, {{1, 2}}},   // a timed bag
      {kRaffle, {{1, 2}}},
      {9, {{1, 2}}},  // signing in
      {kShare, {{1, 2}}},
      {16, {{1, 10}}},  // a day signed late
      {17, {{1, 20}}},  // the two rewards for signing in all month
      {18, {{1, 40}}},
      {19, {{1, 2}}},  // relief
      {20, {{1, 2}}},  // the next-day purse
      {21, {{1, 5}}},  // auto fire
      {kHundredOx, {{1, 5}}},
      // Special fish: the chain, three and four that die together, a bomb for one kind, a bomb for all.
      {11, {{1, 10}}},
      {12, {{1, 10}}},
      {13, {{1, 10}}},
      {14, {{1, 50}}},
      {15, {{1, 100}}},
      // The points of the hand; 11 for the fish that brings it.
      {kOxHand,
       {{11, 2},
        {0, 4},
        {1, 6},
        {2, 8},
        {3, 10},
        {4, 15},
        {5, 20},
        {6, 25},
        {7, 30},
        {8, 35},
        {9, 40},
        {10, 50}}},
      // Ten for each room above the first, and the place reached; 0 for taking part.
      {kMatchRank, {{0, 2},   {1, 10},  {2, 8},    {3, 6},    {4, 4},    {10, 5},  {11, 40},
                    {12, 30}, {13, 20}, {14, 10},  {20, 10},  {21, 80},  {22, 60}, {23, 40},
                    {24, 20}, {30, 20}, {31, 200}, {32, 150}, {33, 100}, {34, 50}}},
  };
  std::array<MedalInfo, MedalLevelHelper::kTasks> tasks{};
  size_t row = 0;
  for (const TasksOfKind& kind : kTable) {
    for (const Task& task : kind.tasks) tasks[row++] = {task.need, kOpen, kind.kind, task.prize};
  }
  return tasks;
}();

// The tabs of the achievement page.
bool isOnTab(uint8_t kind, int tab) {
  switch (tab) {
    case 0:
      return kind == kMatchRank;
    case 1:
      return kind == kFishMultiple;
    case 2:
      return kind == kFishScore;
    case 3:
      return kind != kFishMultiple && kind != kFishScore && kind != kOxHand && kind != kMatchRank;
    default:
      return kind == kOxHand;
  }
}

// Some tasks have no place in some builds.
bool isOffered(uint8_t kind) {
  constexpr int kChannelWithoutRaffle = 107;
  ServerConfig* config = ServerConfig::share();
  if (kind == kHundredOx) return false;
  if (kind == kRaffle) {
    return config->getSysCfg().bRaffle_BaiDu || FileString::getChannelByFile() != kChannelWithoutRaffle;
  }
  if (kind == kShare) return config->GetChannelCfg().bShare != 0 && config->GetChannelCfg().bAllOpen != 0;
  return true;
}

std::string chestKey(int chest) {
  return engine::format("m_iTodayTaskNum%d", chest);
}

int32_t webTime() {
  return static_cast<int32_t>(DateHelper::GetWebTime());
}

}  // namespace

MedalLevelHelper* MedalLevelHelper::share() {
  static MedalLevelHelper* helper = nullptr;
  if (!helper) {
    helper = new MedalLevelHelper;
    helper->retain();
    helper->load();
  }
  return helper;
}

MedalLevelHelper::MedalLevelHelper()
    : currenTime_(webTime()), firstTime_(webTime()), file_("MedalLevel.dat", [this] { return state(); }) {}

void MedalLevelHelper::load() {
  Json::Value saved = file_.load();
  medalScore_ = json::number32(saved, "m_lMedalScore");
  todayMedalScore_ = json::number32(saved, "m_lTodayMedalScore");
  todayFishScore_ = json::number32(saved, "m_lTodayFishScore");
  for (int chest = 0; chest < kChests; ++chest) {
    m_iTodayTaskNum[chest] = json::number32(saved, chestKey(chest).c_str());
  }
  currenTime_ = json::number32(saved, "m_lCurrenTime", currenTime_);
  firstTime_ = json::number32(saved, "m_lFirstTime", firstTime_);
  m_bSendFinish = json::flag(saved, "m_bSendFinish", true);
  std::array<int32_t, kTasks> statuses{};
  json::readRow(saved, "g_MedalInfo", statuses, "cbStatus");
  for (int row = 0; row < kTasks; ++row) g_MedalInfo[row].cbStatus = statuses[row];
  Sign_Medalcore();
  onTimer(0);
}

Json::Value MedalLevelHelper::state() const {
  Json::Value state;
  state["m_lMedalScore"] = medalScore_;
  state["m_lTodayMedalScore"] = todayMedalScore_;
  state["m_lTodayFishScore"] = todayFishScore_;
  for (int chest = 0; chest < kChests; ++chest) state[chestKey(chest)] = m_iTodayTaskNum[chest];
  state["m_lCurrenTime"] = currenTime_;
  state["m_lFirstTime"] = firstTime_;
  state["m_bSendFinish"] = m_bSendFinish;
  std::array<int32_t, kTasks> statuses;
  std::transform(g_MedalInfo.begin(), g_MedalInfo.end(), statuses.begin(),
                 [](const MedalInfo& task) { return task.cbStatus; });
  state["g_MedalInfo"] = json::row(statuses, "cbStatus");
  state["szSign_Medalscore"] = szSign_Medalscore;
  return state;
}

int MedalLevelHelper::getMedalLevel() const {
  auto next = std::upper_bound(kLevels.begin(), kLevels.end(), medalScore_);
  return std::max(0, static_cast<int>(next - kLevels.begin()) - 1);
}

int MedalLevelHelper::getNextMedalScore() const {
  size_t next = static_cast<size_t>(getMedalLevel()) + 1;
  return next < kLevels.size() ? kLevels[next] : 0;
}

int MedalLevelHelper::getMedalScore(uint16_t) const {
  return medalScore_;
}

int MedalLevelHelper::RandOtherMedalLevel(int vipLevel) {
  struct Range {
    int from;
    int count;
  };
  constexpr std::array<Range, VipLevelHelper::kHighestLevel + 1> kRanges = {
      {{0, 5}, {0, 6}, {1, 6}, {4, 4}, {4, 4}, {5, 5}, {7, 6}, {8, 6}, {9, 6}, {11, 5}, {12, 5}}};
  if (vipLevel < 0 || vipLevel > VipLevelHelper::kHighestLevel) return 0;
  return kRanges[vipLevel].from + engine::Random::below(kRanges[vipLevel].count);
}

bool MedalLevelHelper::changeMedalScore(int score) {
  if (!CheckSign_MedalScore()) {
    NotificationCenter::share()->postNotification("SIGNERROR");
    return false;
  }
  medalScore_ = score;
  Sign_Medalcore();
  return true;
}

void MedalLevelHelper::SetMedalScore(int score) {
  changeMedalScore(score);
}

void MedalLevelHelper::AddMedalScore(int n) {
  changeMedalScore(medalScore_ + n);
}

void MedalLevelHelper::AddTodayMedalScore(int n) {
  todayMedalScore_ += n;
  file_.save();
}

void MedalLevelHelper::Sign_Medalcore() {
  szSign_Medalscore = GetSignStr_Medalscore();
  file_.save();
}

bool MedalLevelHelper::CheckSign_MedalScore() const {
  return szSign_Medalscore == GetSignStr_Medalscore();
}

std::string MedalLevelHelper::GetSignStr_Medalscore() const {
  return md5_str(std::to_string(medalScore_) + '|' + Settings::text("data.salt"));
}

bool MedalLevelHelper::CheckRestFrutionLayer() const {
  return webTime() != 0 && currenTime_ != 0 && !DateHelper::CheckSameDate(currenTime_, webTime());
}

void MedalLevelHelper::RestFrutionTask() {
  todayMedalScore_ = 0;
  todayFishScore_ = 0;
  m_iTodayTaskNum.fill(0);
  for (MedalInfo& task : g_MedalInfo) task.cbStatus = kOpen;
  file_.save();
}

void MedalLevelHelper::checkMedal(uint8_t kind, int count) {
  if (CheckRestFrutionLayer()) RestFrutionTask();
  // What was done before the date was known was done today.
  if (currenTime_ == 0) currenTime_ = webTime();
  if (kind == kFishScore) {
    todayFishScore_ = count;
    file_.save();
  }
  for (MedalInfo& task : g_MedalInfo) {
    if (task.cbTaskType != kind || task.cbStatus != kOpen) continue;
    if (kind == kFishScore ? count >= task.lNeedCount : count == task.lNeedCount) finishTask(task);
  }
}

void MedalLevelHelper::finishTask(MedalInfo& task) {
  constexpr uint8_t kMedalTaskFinished = 7;
  MedalInfo finished = task;
  task.cbStatus = kFinished;
  if (webTime() != 0) currenTime_ = webTime();
  file_.save();
  NotificationCenter::share()->postNotification("MedalFinish", &finished);
  NotificationCenter::share()->postNotification("UpdateHint");
  NotificationCenter::share()->postNotification("UpdateSelectSceneHint");
  NewPlayerActiveHelper::share()->CheckNewPayerTask(kMedalTaskFinished, 1);
}

const MedalInfo* MedalLevelHelper::getMedalInfo(int row) const {
  return row >= 0 && row < kTasks ? &g_MedalInfo[row] : nullptr;
}

void MedalLevelHelper::FinishMedalTaskPrize(int row) {
  constexpr uint8_t kPrizeWithLevel = 12;
  constexpr int kDayOfIt = 4;
  if (row < 0 || row >= kTasks || g_MedalInfo[row].cbStatus != kFinished) return;
  int gain = g_MedalInfo[row].lMedalPrize * VipLevelHelper::share()->GetVipMedalTaskMultiple();
  if (!changeMedalScore(medalScore_ + gain)) return;
  g_MedalInfo[row].cbStatus = kClaimed;
  todayMedalScore_ += gain;
  markWelfareLevels();
  NewPlayerActiveHelper* newPlayer = NewPlayerActiveHelper::share();
  if (newPlayer->GetNewPlayerTaskTheDay() == kDayOfIt && getMedalLevel() >= 1) {
    newPlayer->CheckNewPayerTask(kPrizeWithLevel, 1);
  }
}

void MedalLevelHelper::markWelfareLevels() {
  constexpr int kMarkedLevels = 7;
  ActivityWelFareHelper* welfare = ActivityWelFareHelper::share();
  for (int level = 1; level <= std::min(getMedalLevel(), kMarkedLevels); ++level) {
    if (welfare->GetMedalStatus(level) == 0) welfare->SetMedalStatus(level, 1);
  }
  NotificationCenter::share()->postNotification("UpdateWelFareInfo");
}

bool MedalLevelHelper::CheckGetMedalTaskPrize(int tab) const {
  return std::any_of(g_MedalInfo.begin(), g_MedalInfo.end(), [tab](const MedalInfo& task) {
    return task.cbStatus == kFinished && isOnTab(task.cbTaskType, tab) && isOffered(task.cbTaskType);
  });
}

bool MedalLevelHelper::checkTodayMedal(int chest) const {
  return chest >= 0 && chest < kChests && m_iTodayTaskNum[chest] == 0 &&
         todayMedalScore_ >= ServerConfig::share()->GetScoreCfg().iTodayFrutionScore[chest];
}

bool MedalLevelHelper::CheckGetTodayTaskPrize(int chest) const {
  return chest >= 0 && chest < kChests && m_iTodayTaskNum[chest] >= 1;
}

void MedalLevelHelper::FinishTodayMedal(int chest) {
  if (chest < 0 || chest >= kChests) return;
  ++m_iTodayTaskNum[chest];
  file_.save();
}

void MedalLevelHelper::SetSendFinish(bool sent) {
  m_bSendFinish = sent;
  file_.save();
}

void MedalLevelHelper::onTimer(float) {
  if (!m_bSendFinish) upload_ = rankUpload(RankBoard::kMedal, JniSink::share()->getIDFA(), todayMedalScore_);
}
