#include "progression/signin/DailyLandHelper.h"

#include <algorithm>
#include <chrono>
#include <ctime>

#include "core/DateHelper.h"
#include "core/saved/Json.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "server/ServerConfig.h"

namespace {

constexpr uint8_t kNotReached = 0;
constexpr uint8_t kReached = 1;

constexpr std::array<int32_t, DailyLandHelper::kContinuTasks> kContinuDays = {2, 3, 4, 5, 6, 7, 10};
constexpr int32_t kWholeMonth = 99;
constexpr std::array<int32_t, DailyLandHelper::kTotalTasks> kTotalDays = {15, kWholeMonth};

// Usage reports. Most kinds go out only on the player's first day, and only once.
constexpr int kDailyReport = 0;
constexpr int kPlayerReport = 98;
constexpr int kFirstDayReport = 99;
constexpr std::array<int, 17> kReports = {0, 1, 2, 3, 4, 5, 6, 10, 11, 12, 21, 22, 23, 24, 25, 98, 99};

bool isOfFirstDay(int kind) {
  bool isOther = kind == kDailyReport || kind == kPlayerReport || kind == kFirstDayReport;
  return !isOther && std::find(kReports.begin(), kReports.end(), kind) != kReports.end();
}

bool isMissed(const DailySignCell& cell) {
  return cell.cbStatus == DailyLandHelper::kPast && !cell.bFinish;
}

std::tm today() {
  return engine::Clock::local(DateHelper::GetWebTime());
}

int32_t monthOf(const std::tm& date) {
  return date.tm_year * 12 + date.tm_mon;
}

std::string roomKey(int room) {
  return room == 0 ? "m_lSendBigFishRoomTime" : engine::format("m_lSendBigFishRoomTime%d", room);
}

std::string reportKey(int kind) {
  return engine::format("m_lSendTruePlayTime%d", kind);
}

template <size_t N>
Json::Value statuses(const std::array<SignTaskInfo, N>& tasks) {
  std::array<int, N> values;
  std::transform(tasks.begin(), tasks.end(), values.begin(),
                 [](const SignTaskInfo& task) { return task.cbStatus; });
  return json::row(values, "cbStatus");
}

template <size_t N>
void readStatuses(const Json::Value& saved, const char* key, std::array<SignTaskInfo, N>& tasks) {
  std::array<int32_t, N> values{};
  json::readRow(saved, key, values, "cbStatus");
  for (size_t i = 0; i < N; ++i) tasks[i].cbStatus = static_cast<uint8_t>(values[i]);
}

template <size_t N>
bool isAnyReached(const std::array<SignTaskInfo, N>& tasks) {
  return std::any_of(tasks.begin(), tasks.end(),
                     [](const SignTaskInfo& task) { return task.cbStatus == kReached; });
}

template <size_t N>
SignTaskInfo taskAt(const std::array<SignTaskInfo, N>& tasks, int index) {
  return index >= 0 && index < static_cast<int>(N) ? tasks[index] : SignTaskInfo{};
}

}  // namespace

DailyLandHelper* DailyLandHelper::share() {
  static auto* helper = new DailyLandHelper;
  return helper;
}

DailyLandHelper::DailyLandHelper() : file_(saved::kDailyLand, [this] { return state(); }) {
  for (int i = 0; i < kContinuTasks; ++i) g_ContinuSignInfo[i].iNeedDay = kContinuDays[i];
  for (int i = 0; i < kTotalTasks; ++i) g_TotalSignInfo[i].iNeedDay = kTotalDays[i];
  RestDailyLand();
  load();
}

void DailyLandHelper::load() {
  Json::Value saved = file_.load();
  if (saved.isNull()) return;
  m_lSignTime = json::number32(saved, "m_lSignTime");
  month_ = json::number32(saved, "month", monthOf(engine::Clock::local(m_lSignTime)));
  for (int room = 0; room < kBigFishRooms; ++room) {
    m_lSendBigFishRoomTime[room] = json::number32(saved, roomKey(room).c_str());
  }
  for (int kind : kReports) m_lSendTruePlayTime[kind] = json::number32(saved, reportKey(kind).c_str());
  m_lAveragePay = json::number32(saved, "m_lAveragePay");
  m_bFirstJoinGame = json::flag(saved, "m_bFirstJoinGame", true);
  readStatuses(saved, "g_ContinuSignInfo[cbStatus]", g_ContinuSignInfo);
  readStatuses(saved, "g_TotalSignInfo[cbStatus]", g_TotalSignInfo);

  const Json::Value& status = json::list(saved, "g_DailySignInfo[cbStatus]");
  const Json::Value& date = json::list(saved, "g_DailySignInfo[iDate]");
  const Json::Value& finish = json::list(saved, "g_DailySignInfo[bFinish]");
  for (Json::ArrayIndex i = 0; i < kCells; ++i) {
    DailySignCell& cell = g_DailySignInfo[i];
    cell.cbStatus = static_cast<uint8_t>(json::number32(status[i], "cbStatus"));
    cell.iDate = json::number32(date[i], "iDate");
    cell.bFinish = json::flag(finish[i], "bFinish");
    // The day is also an index into the table of prizes, so it has to be valid.
    constexpr int kLongestMonth = 31;
    if (cell.iDate >= 1 && cell.iDate <= kLongestMonth) continue;
    return RestDailyLand();
  }
}

Json::Value DailyLandHelper::state() const {
  Json::Value state;
  state["m_lSignTime"] = m_lSignTime;
  state["month"] = month_;
  for (int room = 0; room < kBigFishRooms; ++room) state[roomKey(room)] = m_lSendBigFishRoomTime[room];
  for (int kind : kReports) state[reportKey(kind)] = reportTime(kind);
  state["m_lAveragePay"] = m_lAveragePay;
  state["m_bFirstJoinGame"] = m_bFirstJoinGame;
  state["g_ContinuSignInfo[cbStatus]"] = statuses(g_ContinuSignInfo);
  state["g_TotalSignInfo[cbStatus]"] = statuses(g_TotalSignInfo);
  std::array<int, kCells> status;
  std::array<int, kCells> date;
  std::array<bool, kCells> finish;
  for (int i = 0; i < kCells; ++i) {
    status[i] = g_DailySignInfo[i].cbStatus;
    date[i] = g_DailySignInfo[i].iDate;
    finish[i] = g_DailySignInfo[i].bFinish;
  }
  state["g_DailySignInfo[cbStatus]"] = json::row(status, "cbStatus");
  state["g_DailySignInfo[iDate]"] = json::row(date, "iDate");
  state["g_DailySignInfo[bFinish]"] = json::row(finish, "bFinish");
  return state;
}

void DailyLandHelper::RestDailyLand() {
  RestContinuSignTask();
  RestTotalSignTask();
  RestDailySignTask();
  month_ = monthOf(today());
}

void DailyLandHelper::RestContinuSignTask() {
  for (SignTaskInfo& task : g_ContinuSignInfo) task.cbStatus = kNotReached;
}

void DailyLandHelper::RestTotalSignTask() {
  for (SignTaskInfo& task : g_TotalSignInfo) task.cbStatus = kNotReached;
}

void DailyLandHelper::RestDailySignTask() {
  std::tm date = today();
  int year = date.tm_year + 1900;
  int month = date.tm_mon + 1;
  int daysBefore = GetMonthDay(year, month == 1 ? 12 : month - 1);
  int days = GetMonthDay(year, month);
  int day = 1 - GetPosFirstDayInWeek(year, month);
  for (DailySignCell& cell : g_DailySignInfo) {
    cell.bFinish = false;
    if (day < 1) {
      cell.cbStatus = kOtherMonth;
      cell.iDate = daysBefore + day;
    } else if (day > days) {
      cell.cbStatus = kOtherMonth;
      cell.iDate = day - days;
    } else {
      cell.cbStatus = day >= date.tm_mday ? kAhead : kPast;
      cell.iDate = day;
    }
    ++day;
  }
}

bool DailyLandHelper::CheckSignSameMonth() const {
  return DateHelper::GetWebTime() == 0 || month_ == monthOf(today());
}

// Goes by the calendar, not by the time of the last sign-in: in another time zone, that may lie on another
// day.
bool DailyLandHelper::CheckDailySign() const {
  if (DateHelper::GetWebTime() == 0) return false;
  auto isSignedToday = [today = GetTodayDate()](const DailySignCell& day) {
    return day.bFinish && day.iDate == today;
  };
  return !CheckSignSameMonth() || std::ranges::none_of(g_DailySignInfo, isSignedToday);
}

int DailyLandHelper::GetTodayDate() const {
  return today().tm_mday;
}

int DailyLandHelper::GetTodayMonth() const {
  return today().tm_mon + 1;
}

void DailyLandHelper::UpdateDailySignTask() {
  for (DailySignCell& cell : g_DailySignInfo) {
    if (cell.cbStatus == kOtherMonth || cell.iDate != GetTodayDate()) continue;
    cell.cbStatus = kTodaySigned;
    cell.bFinish = true;
  }
  file_.save();
}

void DailyLandHelper::SetSignTime() {
  if (DateHelper::GetWebTime() == 0) return;
  m_lSignTime = static_cast<int32_t>(DateHelper::GetWebTime());
  file_.save();
}

void DailyLandHelper::UpdateContinuSignTask() {
  int reached = GetMaxContinuDay();
  for (SignTaskInfo& task : g_ContinuSignInfo) {
    if (task.cbStatus == kNotReached && task.iNeedDay <= reached) task.cbStatus = kReached;
  }
  file_.save();
}

void DailyLandHelper::UpdateTotalSignTask() {
  std::tm date = today();
  int monthDays = GetMonthDay(date.tm_year + 1900, date.tm_mon + 1);
  for (SignTaskInfo& task : g_TotalSignInfo) {
    int need = task.iNeedDay == kWholeMonth ? monthDays : task.iNeedDay;
    if (task.cbStatus == kNotReached && GetMaxTotalDay() >= need) task.cbStatus = kReached;
  }
  file_.save();
}

int DailyLandHelper::GetMaxContinuDay() const {
  int longest = 0;
  int run = 0;
  for (const DailySignCell& cell : g_DailySignInfo) {
    run = cell.bFinish ? run + 1 : 0;
    longest = std::max(longest, run);
  }
  return longest;
}

int DailyLandHelper::GetMaxTotalDay() const {
  return static_cast<int>(std::count_if(g_DailySignInfo.begin(), g_DailySignInfo.end(),
                                        [](const DailySignCell& cell) { return cell.bFinish; }));
}

bool DailyLandHelper::CheckForgetSign() const {
  return std::any_of(g_DailySignInfo.begin(), g_DailySignInfo.end(), isMissed);
}

int DailyLandHelper::GetForgetDay() const {
  auto latest = std::find_if(g_DailySignInfo.rbegin(), g_DailySignInfo.rend(), isMissed);
  return latest == g_DailySignInfo.rend() ? 0 : latest->iDate;
}

int DailyLandHelper::FinishForgetSign() {
  auto latest = std::find_if(g_DailySignInfo.rbegin(), g_DailySignInfo.rend(), isMissed);
  if (latest == g_DailySignInfo.rend()) return 1;
  latest->bFinish = true;
  file_.save();
  return latest->iDate;
}

bool DailyLandHelper::CheckContinuSign() const {
  return isAnyReached(g_ContinuSignInfo);
}

bool DailyLandHelper::CheckTotalSign() const {
  return isAnyReached(g_TotalSignInfo);
}

SignTaskInfo DailyLandHelper::GetContinuSignTask(int index) const {
  return taskAt(g_ContinuSignInfo, index);
}

SignTaskInfo DailyLandHelper::GetTotalSignTask(int index) const {
  return taskAt(g_TotalSignInfo, index);
}

void DailyLandHelper::SetContinuSignTask(int index, uint8_t status) {
  if (index >= 0 && index < kContinuTasks) g_ContinuSignInfo[index].cbStatus = status;
  file_.save();
}

void DailyLandHelper::SetTotalSignTask(int index, uint8_t status) {
  if (index >= 0 && index < kTotalTasks) g_TotalSignInfo[index].cbStatus = status;
  file_.save();
}

DailySignCell DailyLandHelper::GetDailySignTask(int cell) const {
  return cell >= 0 && cell < kCells ? g_DailySignInfo[cell] : DailySignCell{};
}

void DailyLandHelper::SetDailySignStatus(int cell, uint8_t status) {
  bool isThisMonth = month_ == monthOf(today());  // another month's calendar stays as it is
  if (cell >= 0 && cell < kCells && isThisMonth) g_DailySignInfo[cell].cbStatus = status;
  file_.save();
}

std::pair<int, int> DailyLandHelper::GetNewSignPrizeInfo(int index) const {
  const ScoreConfig& config = ServerConfig::share()->GetScoreCfg();
  if (index < 0 || index >= static_cast<int>(std::size(config.iDailyNewSignPrizeType))) return {0, 0};
  return {config.iDailyNewSignPrizeType[index], config.iDailyNewSignPrizeCount[index]};
}

int DailyLandHelper::GetMonthDay(int year, int month) {
  if (month < 1 || month > 12) return 30;
  using namespace std::chrono;
  auto last = std::chrono::year(year) / std::chrono::month(static_cast<unsigned>(month)) / std::chrono::last;
  return static_cast<int>(static_cast<unsigned>(last.day()));
}

int DailyLandHelper::GetPosFirstDayInWeek(int year, int month) {
  using namespace std::chrono;
  sys_days first = std::chrono::year(year) / std::chrono::month(static_cast<unsigned>(month)) / 1;
  return static_cast<int>(weekday(first).c_encoding());
}

int32_t DailyLandHelper::reportTime(int kind) const {
  auto marker = m_lSendTruePlayTime.find(kind);
  return marker == m_lSendTruePlayTime.end() ? 0 : marker->second;
}

bool DailyLandHelper::CheckSendTruePlayTime(int kind) {
  if (kind == kDailyReport) return !DateHelper::CheckSameDate(reportTime(kind));
  if (kind == kFirstDayReport) return reportTime(kind) == 0;
  if (kind == kPlayerReport) {
    if (DateHelper::CheckSameDate(reportTime(kind))) return false;
    SetSendTruePlayTime(kind);
    return true;
  }
  return isOfFirstDay(kind) && reportTime(kind) == 0 &&
         DateHelper::CheckSameDate(reportTime(kFirstDayReport));
}

void DailyLandHelper::SetSendTruePlayTime(int kind) {
  if (isOfFirstDay(kind)) {
    m_lSendTruePlayTime[kind] = reportTime(kFirstDayReport);
  } else if (kind == kDailyReport || kind == kPlayerReport || kind == kFirstDayReport) {
    m_lSendTruePlayTime[kind] = DateHelper::now();
  }
  file_.save();
}

void DailyLandHelper::SetFirstJoinGame(bool first) {
  m_bFirstJoinGame = first;
  file_.save();
}
