#include "progression/newplayer/NewPlayerActiveHelper.h"

#include <algorithm>

#include "activities/calendar/HolidayActiveHelper.h"
#include "core/CGlobalUnits.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/Json.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Random.h"
#include "server/PanStatisticsHelper.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

namespace {

constexpr int kNumbers = 10;
constexpr int32_t kNoBall = 99;
constexpr int kLeastDaysForPrize = 3;
constexpr int kLastDay = NewPlayerActiveHelper::kDays - 1;

// What each day asks for.
struct Wish {
  NewPlayerTask kind;
  int count = 1;
  int which = NewPlayerActiveHelper::kAny;  // the room, the rod, or the bag of the store
};
using WishesOfDay = std::array<Wish, NewPlayerActiveHelper::kTasksADay>;
constexpr std::array<WishesOfDay, NewPlayerActiveHelper::kDays> kWishes = [] {
  using enum NewPlayerTask;
  // clang-format off
  return std::array<WishesOfDay, NewPlayerActiveHelper::kDays>{{
      {{{kSignIn},             {kCatch, 100},      {kSkill, 3},        {kYachtSent, 1, 0}}},
      {{{kMedalTask, 10},      {kDaysBag, 1, 0},   {kTimedBag, 3},     {kPaymentToo}}},
      {{{kMedalTask, 20},      {kTimedBag, 5},     {kRaffle},          {kPayment}}},
      {{{kMedalTask, 30},      {kCatch, 300},      {kMatch},           {kPayment}}},
      {{{kYachtsVisited},      {kMedalLevel},      {kBoss, 1, 2},      {kPayment}}},
      {{{kCatchInRoom, 20, 3}, {kYachtSent, 1, 1}, {kDaysBag, 1, 1},   {kPayment}}},
      {{{kMedalTask, 40},      {kBoss, 1, 3},      {kSecondYachtSent}, {kPayment}}},
  }};
  // clang-format on
}();

// The tasks as they are at the start.
constexpr std::array<NewPlayerInfo, NewPlayerActiveHelper::kTasks> kInitialTasks = [] {
  std::array<NewPlayerInfo, NewPlayerActiveHelper::kTasks> tasks{};
  size_t slot = 0;
  for (int day = 0; day < NewPlayerActiveHelper::kDays; ++day) {
    for (const Wish& wish : kWishes[day])
      tasks[slot++] = {static_cast<int32_t>(wish.kind), kTaskRunning, wish.count, day + 1, kNoBall};
  }
  return tasks;
}();

constexpr std::array<NewPlayerPrize, 5> g_NewPlayerPrize = {
    {{3, 20000}, {4, 80000}, {5, 200000}, {6, 800000}, {7, 2000000}}};

int32_t webTime() {
  return static_cast<int32_t>(DateHelper::GetWebTime());
}

bool isTask(int slot) {
  return slot >= 0 && slot < NewPlayerActiveHelper::kTasks;
}

bool isDay(int day) {
  return day >= 0 && day < NewPlayerActiveHelper::kDays;
}

int firstTaskOf(int day) {
  return day * NewPlayerActiveHelper::kTasksADay;
}

}  // namespace

NewPlayerActiveHelper* NewPlayerActiveHelper::share() {
  static NewPlayerActiveHelper* helper = nullptr;
  if (!helper) {
    helper = new NewPlayerActiveHelper;
    helper->retain();
    helper->load();
  }
  return helper;
}

NewPlayerActiveHelper::NewPlayerActiveHelper()
    : g_NewPlayerInfo(kInitialTasks), file_(saved::kNewPlayerActive, [this] { return state(); }) {}

void NewPlayerActiveHelper::load() {
  notice::NetTimeFinish.listen({this, &NewPlayerActiveHelper::onNetTimeFinish});
  Json::Value saved = file_.load();
  m_lNewPlayerTime = json::number32(saved, "m_lNewPlayerTime");
  m_iNewPlayerMark = json::number32(saved, "m_iNewPlayerMark");
  m_cbDayDex = static_cast<uint8_t>(std::clamp(json::number32(saved, "m_cbDayDex"), 0, kLastDay));
  m_cbPayMoney = static_cast<uint8_t>(json::number32(saved, "m_cbPayMoney"));
  m_cbTaskFinish = static_cast<uint8_t>(json::number32(saved, "m_cbTaskFinish"));
  json::readRow(saved, "m_bSkillTask", m_bSkillTask, "Finish");
  const Json::Value& tasks = json::list(saved, "g_NewPlayerInfo");
  for (int i = 0; i < kTasks; ++i) {
    NewPlayerInfo& task = g_NewPlayerInfo[i];
    task.iCount = std::clamp(json::number32(tasks[i], "iCount", task.iCount), 0, task.iCount);
    task.cbStatus = json::number32(tasks[i], "cbStatus", task.cbStatus);
    task.iPrizeNum = json::number32(tasks[i], "iPrizeNum", task.iPrizeNum);
  }
  SetNewPlayerTime();
}

Json::Value NewPlayerActiveHelper::state() const {
  Json::Value state;
  state["m_lNewPlayerTime"] = m_lNewPlayerTime;
  state["m_iNewPlayerMark"] = m_iNewPlayerMark;
  state["m_cbDayDex"] = m_cbDayDex;
  state["m_cbPayMoney"] = m_cbPayMoney;
  state["m_cbTaskFinish"] = m_cbTaskFinish;
  Json::Value& tasks = state["g_NewPlayerInfo"] = Json::Value(Json::arrayValue);
  for (const NewPlayerInfo& task : g_NewPlayerInfo) {
    Json::Value entry;
    entry["iCount"] = task.iCount;
    entry["cbStatus"] = task.cbStatus;
    entry["iPrizeNum"] = task.iPrizeNum;
    tasks.append(std::move(entry));
  }
  state["m_bSkillTask"] = json::row(m_bSkillTask, "Finish");
  return state;
}

void NewPlayerActiveHelper::onNetTimeFinish() {
  SetNewPlayerTime();
}

void NewPlayerActiveHelper::SetNewPlayerTime() {
  if (webTime() == 0) return;
  Days::since(m_lNewPlayerTime, webTime(), file_);  // a start in the future becomes today
  payLate();
  int32_t mark = HolidayActiveHelper::share()->GetHolidayActiveCfg().ActiveAgain;
  bool isNew = m_lNewPlayerTime == 0;
  if (!isNew && !IsNewPlayerDay() && IsActiveAgain(mark)) {
    isNew = true;
    m_cbDayDex = 0;
    m_cbPayMoney = 0;
    m_cbTaskFinish = 0;
    m_bSkillTask.fill(false);
    g_NewPlayerInfo = kInitialTasks;
  }
  if (!isNew) return;
  m_lNewPlayerTime = webTime();
  m_iNewPlayerMark = mark;
  file_.save();
}

int NewPlayerActiveHelper::GetNewPlayerTaskTheDay() const {
  if (webTime() == 0) return kUnknownDay;
  int64_t days = DateHelper::DayNumber(webTime()) - DateHelper::DayNumber(m_lNewPlayerTime);
  return days < 0 ? kUnknownDay : static_cast<int>(days);
}

bool NewPlayerActiveHelper::IsNewPlayerDay() const {
  return webTime() != 0 && webTime() >= m_lNewPlayerTime && GetNewPlayerTaskTheDay() <= kLastDay;
}

Period NewPlayerActiveHelper::days() const {
  if (!IsNewPlayerDay()) return {};
  int64_t first = DateHelper::DayNumber(m_lNewPlayerTime);
  return {first, first + kLastDay};
}

void NewPlayerActiveHelper::CheckNewPayerTask(NewPlayerTask kind, int count, int which) {
  int today = GetNewPlayerTaskTheDay();
  if (!isDay(today)) return;
  const WishesOfDay& wishes = kWishes[today];
  auto wish = std::find_if(wishes.begin(), wishes.end(), [=](const Wish& one) {
    return one.kind == kind && (one.which == kAny || which == kAny || one.which == which);
  });
  if (wish == wishes.end()) return;
  NewPlayerInfo* task = &g_NewPlayerInfo[firstTaskOf(today) + (wish - wishes.begin())];
  if (task->iCount == 0) return;
  task->iCount -= count;
  file_.save();
  if (task->iCount > 0 || task->cbStatus != kTaskRunning) return;
  task->iCount = 0;
  task->cbStatus = kTaskFinished;
  if (kind == NewPlayerTask::kPayment || kind == NewPlayerTask::kPaymentToo) notice::NewPlayer_PayAny.post();
  CheckTaskFinish();
}

void NewPlayerActiveHelper::skillUsed(SkillKind skill) {
  constexpr SkillKind kSkills[kSkillTasks] = {SkillKind::kFreeze, SkillKind::kLock, SkillKind::kFrenzy};
  for (int task = 0; task < kSkillTasks; ++task) {
    if (kSkills[task] != skill || GetSkillTaskFinish(task)) continue;
    SetSkillTaskFinish(task, true);
    CheckNewPayerTask(NewPlayerTask::kSkill, 1);
  }
}

void NewPlayerActiveHelper::fishCaught(const FishSpace::FishBase& fish) {
  using FishSpace::FishTask;
  int room = g_GlobalUnits.room;
  if (fish.kind == FishTask::kBoss || fish.kind == FishTask::kBigBoss)
    CheckNewPayerTask(NewPlayerTask::kBoss, 1, room);
  if (fish.kind == FishTask::kCardFish) CheckNewPayerTask(NewPlayerTask::kCardFish, 1);
  CheckNewPayerTask(NewPlayerTask::kCatchInRoom, 1, room);
}

const NewPlayerInfo* NewPlayerActiveHelper::getNewPlayerInfo(int slot) const {
  return isTask(slot) ? &g_NewPlayerInfo[slot] : nullptr;
}

const NewPlayerInfo* NewPlayerActiveHelper::getNewPlayerInitInfo(int slot) {
  return isTask(slot) ? &kInitialTasks[slot] : nullptr;
}

const NewPlayerPrize* NewPlayerActiveHelper::getNewPlayerPrize(int i) {
  return i >= 0 && i < static_cast<int>(g_NewPlayerPrize.size()) ? &g_NewPlayerPrize[i] : nullptr;
}

void NewPlayerActiveHelper::setNewPlayerInfoStatus(int slot, int status) {
  if (!isTask(slot)) return;
  g_NewPlayerInfo[slot].cbStatus = status;
  file_.save();
}

void NewPlayerActiveHelper::setNewPlayerBall(int slot) {
  if (!isTask(slot)) return;
  g_NewPlayerInfo[slot].iPrizeNum = engine::Random::below(kNumbers);
  file_.save();
}

std::array<int, 10> NewPlayerActiveHelper::daysOfNumbers() const {
  std::array<int, kNumbers> days{};
  for (int number = 0; number < kNumbers; ++number) {
    for (int day = 0; day < kDays; ++day) {
      auto first = g_NewPlayerInfo.begin() + firstTaskOf(day);
      days[number] += std::any_of(first, first + kTasksADay,
                                  [number](const NewPlayerInfo& task) { return task.iPrizeNum == number; });
    }
  }
  return days;
}

int NewPlayerActiveHelper::GetMaxSameNum() const {
  std::array<int, kNumbers> days = daysOfNumbers();
  // In a tie the higher number counts.
  return static_cast<int>(days.rend() - std::max_element(days.rbegin(), days.rend())) - 1;
}

int NewPlayerActiveHelper::GetMaxNumCount() const {
  std::array<int, kNumbers> days = daysOfNumbers();
  return *std::max_element(days.begin(), days.end());
}

void NewPlayerActiveHelper::CheckTaskFinish() {
  if (GetNewPlayerTaskTheDay() == kLastDay && m_cbTaskFinish == kFinalRunning &&
      GetMaxNumCount() >= kLeastDaysForPrize) {
    SetTaskFinish(kFinalDue);
  }
}

void NewPlayerActiveHelper::SetTaskFinish(int state) {
  m_cbTaskFinish = static_cast<uint8_t>(state);
  file_.save();
}

void NewPlayerActiveHelper::RetroActiveFinish(int day) {
  constexpr int kUsage = 1630;
  if (!isDay(day)) return;
  for (int slot = firstTaskOf(day); slot < firstTaskOf(day + 1); ++slot) {
    if (g_NewPlayerInfo[slot].cbStatus == kTaskClaimed) continue;
    setNewPlayerInfoStatus(slot, kTaskClaimed);
    setNewPlayerBall(slot);
  }
  PanStatisticsHelper::share()->useFunction(kUsage, 0);
  CheckTaskFinish();
}

void NewPlayerActiveHelper::FreshenFinish(int day) {
  constexpr int kUsage = 1631;
  if (!isDay(day)) return;
  for (int slot = firstTaskOf(day); slot < firstTaskOf(day + 1); ++slot) setNewPlayerBall(slot);
  PanStatisticsHelper::share()->useFunction(kUsage, 0);
}

void NewPlayerActiveHelper::SetDayDex(int day) {
  if (!isDay(day)) return;
  m_cbDayDex = static_cast<uint8_t>(day);
  file_.save();
}

bool NewPlayerActiveHelper::isAllTaken(int day) const {
  auto first = g_NewPlayerInfo.begin() + firstTaskOf(day);
  return std::all_of(first, first + kTasksADay,
                     [](const NewPlayerInfo& task) { return task.cbStatus == kTaskClaimed; });
}

bool NewPlayerActiveHelper::IsRetroActive(int day) const {
  int today = GetNewPlayerTaskTheDay();
  return today != kUnknownDay && day < today && !isAllTaken(day);
}

bool NewPlayerActiveHelper::IsGetActiveTaskPrize() const {
  if (m_cbTaskFinish == kFinalDue && GetMaxNumCount() >= kLeastDaysForPrize) return true;
  int today = GetNewPlayerTaskTheDay();
  if (!isDay(today)) return false;
  auto first = g_NewPlayerInfo.begin() + firstTaskOf(today);
  return std::any_of(first, first + kTasksADay,
                     [](const NewPlayerInfo& task) { return task.cbStatus == kTaskFinished; });
}

int NewPlayerActiveHelper::GetDexTasking() const {
  int today = GetNewPlayerTaskTheDay();
  if (!isDay(today)) return -1;
  for (int slot = firstTaskOf(today); slot < firstTaskOf(today + 1); ++slot) {
    if (g_NewPlayerInfo[slot].cbStatus != kTaskClaimed) return slot;
  }
  return -1;
}

void NewPlayerActiveHelper::SetPayMoney(int money) {
  m_cbPayMoney = static_cast<uint8_t>(money);
  file_.save();
}

bool NewPlayerActiveHelper::GetSkillTaskFinish(int index) const {
  return index >= 0 && index < kSkillTasks && m_bSkillTask[index];
}

void NewPlayerActiveHelper::SetSkillTaskFinish(int index, bool done) {
  if (index < 0 || index >= kSkillTasks) return;
  m_bSkillTask[index] = done;
  file_.save();
}

void NewPlayerActiveHelper::SetNewPlayerMark(int mark) {
  m_iNewPlayerMark = mark;
  file_.save();
}
