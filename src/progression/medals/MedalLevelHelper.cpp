#include "progression/medals/MedalLevelHelper.h"

#include <algorithm>

#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/Editions.h"
#include "core/Notices.h"
#include "core/saved/Json.h"
#include "core/saved/SavedFiles.h"
#include "core/saved/Signature.h"
#include "core/texts/FileString.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/Features.h"
#include "server/ServerConfig.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

namespace {

// The medal score at which each level begins.
constexpr std::array<int32_t, 17> kLevels = {0,     600,   1500,  3200,  6600,  9900,  15600, 20800, 28800,
                                             36600, 44600, 53600, 63600, 73600, 84600, 96600, 116600};

enum Status : int32_t { kOpen = 0, kFinished = 1, kClaimed = 2 };

struct Task {
  int32_t need;
  int32_t prize;
};
struct TasksOfKind {
  Medal kind;
  std::initializer_list<Task> tasks;
};

// The day's tasks.
std::array<MedalInfo, MedalLevelHelper::kTasks> g_MedalInfo = [] {
  using enum Medal;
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
      {kGoldBought, {{6, 30}, {12, 60}, {25, 160}, {68, 320}, {128, 640}, {268, 1280}, {588, 2560}}},
      {kSkillsBought, {{250, 30}}},
      {kSkill, {{1, 2}}},
      {kCannonBan, {{1, 10}}},
      {kTimedBag, {{1, 2}}},
      {kRaffle, {{1, 2}}},
      {kSignIn, {{1, 2}}},
      {kShare, {{1, 2}}},
      {kSignedLate, {{1, 10}}},
      {kMonthsFirstReward, {{1, 20}}},
      {kMonthsSecondReward, {{1, 40}}},
      {kRelief, {{1, 2}}},
      {kMorrowPurse, {{1, 2}}},
      {kAutoFire, {{1, 5}}},
      {kHundredOx, {{1, 5}}},
      {kChain, {{1, 10}}},
      {kBigThree, {{1, 10}}},
      {kBigFour, {{1, 10}}},
      {kSameBomb, {{1, 50}}},
      {kScreenBomb, {{1, 100}}},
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
      {kMatchRank, {{0, 2},   {1, 10},  {2, 8},    {3, 6},    {4, 4},    {10, 5},  {11, 40},
                    {12, 30}, {13, 20}, {14, 10},  {20, 10},  {21, 80},  {22, 60}, {23, 40},
                    {24, 20}, {30, 20}, {31, 200}, {32, 150}, {33, 100}, {34, 50}}},
  };
  std::array<MedalInfo, MedalLevelHelper::kTasks> tasks{};
  size_t row = 0;
  for (const TasksOfKind& kind : kTable) {
    for (const Task& task : kind.tasks)
      tasks[row++] = {task.need, kOpen, static_cast<uint8_t>(kind.kind), task.prize};
  }
  return tasks;
}();

Medal kindOf(const MedalInfo& task) {
  return static_cast<Medal>(task.cbTaskType);
}

// The tabs of the achievement page.
bool isOnTab(Medal kind, int tab) {
  using enum Medal;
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

// Some builds leave out some tasks.
bool isOffered(Medal kind) {
  ServerConfig* config = ServerConfig::share();
  if (kind == Medal::kHundredOx) return false;
  if (kind == Medal::kRaffle) {
    return config->getSysCfg().bRaffle_BaiDu || FileString::getChannelByFile() != edition::kMayLackRaffle;
  }
  if (kind == Medal::kShare)
    return config->GetChannelCfg().bShare != 0 && config->GetChannelCfg().bAllOpen != 0;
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
    : currenTime_(webTime()), firstTime_(webTime()), file_(saved::kMedalLevel, [this] { return state(); }) {
  upload_ =
      new RankUpload(RankBoard::kMedal, [this] { return todayMedalScore_; }, [this] { SetSendFinish(true); });
}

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
  if (!m_bSendFinish) upload_->start();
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
    notice::SIGNERROR.post();
    return false;
  }
  int level = getMedalLevel();
  medalScore_ = score;
  Sign_Medalcore();
  if (getMedalLevel() != level) notice::onMedalLevelUp.post();
  return true;
}

bool MedalLevelHelper::gainMedalScore(int n) {
  int32_t score = medalScore_;
  addTo(score, n);
  return changeMedalScore(score);
}

void MedalLevelHelper::SetMedalScore(int score) {
  changeMedalScore(score);
}

void MedalLevelHelper::AddMedalScore(int n) {
  gainMedalScore(n);
}

void MedalLevelHelper::AddTodayMedalScore(int n) {
  addTo(todayMedalScore_, n);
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
  return signatureOf(medalScore_);
}

bool MedalLevelHelper::CheckRestFrutionLayer() {
  return currenTime_ != 0 && Days::isOver(currenTime_, webTime());
}

void MedalLevelHelper::RestFrutionTask() {
  currenTime_ = webTime();
  todayMedalScore_ = 0;
  todayFishScore_ = 0;
  m_iTodayTaskNum.fill(0);
  for (MedalInfo& task : g_MedalInfo) task.cbStatus = kOpen;
  file_.save();
}

void MedalLevelHelper::checkMedal(Medal kind, int count) {
  turnToToday();
  // What was done before the date was known counts for today.
  if (currenTime_ == 0) currenTime_ = webTime();
  if (kind == Medal::kFishScore) {
    todayFishScore_ = count;
    file_.save();
  }
  for (MedalInfo& task : g_MedalInfo) {
    if (kindOf(task) != kind || task.cbStatus != kOpen) continue;
    if (kind == Medal::kFishScore ? count >= task.lNeedCount : count == task.lNeedCount) finishTask(task);
  }
}

void MedalLevelHelper::fishCaught(const FishSpace::FishBase& fish) {
  using FishSpace::FishTask;
  constexpr struct {
    int kind;
    Medal medal;
    int count;
  } kSpecialFish[] = {
      {FishTask::kChain, Medal::kChain, 1},       {FishTask::kBigThree, Medal::kBigThree, 1},
      {FishTask::kBigFour, Medal::kBigFour, 1},   {FishTask::kScreenBomb, Medal::kScreenBomb, 1},
      {FishTask::kSameBomb, Medal::kSameBomb, 1}, {FishTask::kCardFish, Medal::kOxHand, 11}};
  for (const auto& special : kSpecialFish) {
    if (special.kind == fish.kind) checkMedal(special.medal, special.count);
  }
  checkMedal(Medal::kFishMultiple, fish.life);
}

void MedalLevelHelper::finishTask(MedalInfo& task) {
  MedalInfo before = task;
  task.cbStatus = kFinished;
  if (webTime() != 0) currenTime_ = webTime();
  file_.save();
  notice::MedalFinish.post(before);
  NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kMedalTask, 1);
}

const MedalInfo* MedalLevelHelper::getMedalInfo(int row) const {
  return row >= 0 && row < kTasks ? &g_MedalInfo[row] : nullptr;
}

bool MedalLevelHelper::isOffered(int row) const {
  return row >= 0 && row < kTasks && ::isOffered(kindOf(g_MedalInfo[row]));
}

bool MedalLevelHelper::isListed(int row, int tab) const {
  constexpr int kDearestFish = 300;  // times the shot; tasks for dearer fish aren't listed
  if (!isOffered(row)) return false;
  Medal kind = kindOf(g_MedalInfo[row]);
  if (kind == Medal::kFishMultiple && g_MedalInfo[row].lNeedCount > kDearestFish) return false;
  return kind != Medal::kSkillsBought && isOnTab(kind, tab);
}

void MedalLevelHelper::FinishMedalTaskPrize(int row) {
  if (row < 0 || row >= kTasks || g_MedalInfo[row].cbStatus != kFinished) return;
  int gain = g_MedalInfo[row].lMedalPrize * VipLevelHelper::share()->GetVipMedalTaskMultiple();
  if (!gainMedalScore(gain)) return;
  g_MedalInfo[row].cbStatus = kClaimed;
  addTo(todayMedalScore_, gain);
  Features::share().medalPrizeTaken(getMedalLevel());
}

bool MedalLevelHelper::isPrizeWaiting() {
  turnToToday();
  for (int chest = 0; chest < kChests; ++chest) {
    if (checkTodayMedal(chest)) return true;
  }
  return std::any_of(g_MedalInfo.begin(), g_MedalInfo.end(), [](const MedalInfo& task) {
    return task.cbStatus == kFinished && ::isOffered(kindOf(task));
  });
}

bool MedalLevelHelper::CheckGetMedalTaskPrize(int tab) const {
  return std::any_of(g_MedalInfo.begin(), g_MedalInfo.end(), [tab](const MedalInfo& task) {
    return task.cbStatus == kFinished && isOnTab(kindOf(task), tab) && ::isOffered(kindOf(task));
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
  if (!sent) upload_->start();
}
