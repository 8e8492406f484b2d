#include "activities/calendar/HolidayActiveHelper.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/Editions.h"
#include "core/config/IniStore.h"
#include "core/config/ReadIniHelper.h"
#include "core/saved/SavedFiles.h"
#include "core/texts/FileString.h"
#include "engine/base/Text.h"
#include "net/download/AsynDownloadHelper.h"
#include "server/ServerConfig.h"

namespace {

constexpr const char* kConfigFile = "HolidayActive_New.ini";

constexpr int kTurn = 12;  // days
constexpr int kWeek = 7;

int64_t today() {
  uint32_t now = DateHelper::GetWebTime();
  return now == 0 ? 0 : DateHelper::DayNumber(now);
}

// Some events are for certain versions of the game only.
bool isForThisGame(int activity) {
  if (activity == event::kBallMatch) return ServerConfig::share()->isShowExchange();
  if (activity == event::kPhonePrize) return FileString::getChannelByFile() == edition::kPhonePrize;
  return true;
}

std::vector<StateField> fieldsOf(int32_t& firstStart, int32_t& gunTime, auto& gunTasks, auto& files) {
  std::vector<StateField> fields = {{"m_lFirstInitTime", &firstStart}, {"m_lCurrenTime", &gunTime}};
  for (size_t i = 0; i < gunTasks.size(); ++i)
    fields.push_back({engine::format("m_iGunTaskStatus%zu", i), &gunTasks[i]});
  for (size_t i = 0; i < files.size(); ++i)
    fields.push_back({engine::format("strActiveFile%zu", i), &files[i]});
  return fields;
}

}  // namespace

HolidayActiveHelper* HolidayActiveHelper::share() {
  static auto* helper = new engine::Ref<HolidayActiveHelper>(new HolidayActiveHelper);
  return helper->get();
}

HolidayActiveHelper::HolidayActiveHelper()
    : file_(saved::kHolidayActive,
            fieldsOf(m_lFirstInitTime, m_lCurrenTime, m_iGunTaskStatus, strActiveFile)) {
  file_.load();
  loadConfig();
  loadConfigOnSeverCallBack();
  notice::UpdateCalendar.listen({this, &HolidayActiveHelper::loadConfigOnSeverCallBack});
  notice::DownloadFinish.listen({this, &HolidayActiveHelper::arrived});
}

void HolidayActiveHelper::arrived(const std::string&) {
  ClearConfInfo(kConfigFile);
  loadConfig();
}

void HolidayActiveHelper::loadConfig() {
  ReadIniHelper file;
  file.ReadFileData(kConfigFile);
  for (int activity = 0; activity < event::kNumbers; ++activity) {
    for (int i = 0; i < kPeriods; ++i)
      ActiveDate[activity][i] =
          Dates(file.GetValueStr(engine::format("ActiveDate_NEW%d_%d", activity, i), "0"));
    config_.ActiveSort[activity] = file.GetValueInt(engine::format("ActiveSort_%d", activity), "0");
  }
  config_.ActiveAgain = file.GetValueInt("ActiveAgain", "0");
}

void HolidayActiveHelper::loadConfigOnSeverCallBack() {
  uint32_t now = DateHelper::GetWebTime();
  if (now == 0) return;
  if (m_lFirstInitTime != 0) return void(Days::since(m_lFirstInitTime, now, file_));
  m_lFirstInitTime = static_cast<int32_t>(now);
  file_.save();
}

Period HolidayActiveHelper::turn(int first, int last, int64_t today) const {
  int64_t start = today - (today - DateHelper::DayNumber(m_lFirstInitTime)) % kTurn;
  return {start + first, start + last};
}

Period HolidayActiveHelper::ownPeriod(int activity, int64_t today) const {
  if (const Events::Entry* entry = Events::find(activity); entry && entry->days) return entry->days();
  switch (activity) {
    case event::kSevenCards: {
      int64_t start = DateHelper::DayNumber(m_lFirstInitTime);
      return {start, start + kWeek - 1};
    }
    case event::kPackADay:
    case event::kRedEnvelopes:
    case event::kLuckyWheel:
    case event::kLuckyEggs:
      return turn(0, 4, today);
    case event::kGoldBack:
    case event::kShotsPay:
    case event::kStarTime:
    case event::kCrazyWheel:
      return turn(5, 11, today);
    default:
      return {};
  }
}

Period HolidayActiveHelper::periodOf(int activity) const {
  int64_t day = today();
  if (day == 0 || !Events::find(activity) || !isForThisGame(activity)) return {};
  if (opened_[activity].holds(day)) return opened_[activity];
  if (Period own = ownPeriod(activity, day); own.holds(day)) return own;
  for (const Dates& dates : ActiveDate[activity]) {
    if (dates.on(day).holds(day)) return dates.on(day);
  }
  return {};
}

std::vector<int> HolidayActiveHelper::openEvents() const {
  std::vector<int> open;
  for (int activity = 0; activity < event::kNumbers; ++activity) {
    if (IsOpenHolidayActive(activity)) open.push_back(activity);
  }
  std::stable_sort(open.begin(), open.end(),
                   [&](int a, int b) { return config_.ActiveSort[a] < config_.ActiveSort[b]; });
  return open;
}

bool HolidayActiveHelper::IsGetActiveTaskPrize(int activity) const {
  const Events::Entry* entry = Events::find(activity);
  return entry && entry->waits() && IsOpenHolidayActive(activity);
}

int HolidayActiveHelper::waitingEvent() const {
  int first = kNoEvent;
  // Closed events are asked, too: they may still have to pay what was left over.
  for (int activity = 0; activity < event::kNumbers; ++activity) {
    bool comesFirst = first == kNoEvent || config_.ActiveSort[activity] < config_.ActiveSort[first];
    if (IsGetActiveTaskPrize(activity) && comesFirst) first = activity;
  }
  return first;
}

std::string HolidayActiveHelper::nameOf(int activity) {
  constexpr int kFirstNameText = 3320;
  return FileString::getStringByID(kFirstNameText + activity);
}

int HolidayActiveHelper::GetHolidayTaskTheDay(int activity) const {
  Period period = periodOf(activity);
  return period ? static_cast<int>(today() - period.first) : kUnknownDay;
}

int64_t HolidayActiveHelper::GetCountDown(int activity) const {
  return periodOf(activity).secondsLeft(DateHelper::GetWebTime());
}

std::string HolidayActiveHelper::timeLeft(int64_t seconds) {
  constexpr int64_t kDay = 24 * 3600;
  constexpr int kDaysText = 2600;
  constexpr int kHoursText = 2601;
  if (seconds >= 2 * kDay) return FileString::getStringByID(kDaysText, {seconds / kDay});
  return FileString::getStringByID(kHoursText, {DateHelper::FormatToHour(seconds)});
}

bool HolidayActiveHelper::IsOpenTomorrow(int activity) const {
  return periodOf(activity).last > today();
}

bool HolidayActiveHelper::IsGetPrizeDay(int activity) const {
  constexpr int kPrizeDays = 3;
  Period period = periodOf(activity);
  return period && today() > period.last - kPrizeDays;
}

std::string HolidayActiveHelper::GetActiveFile(int activity) const {
  return activity >= 0 && activity < event::kNumbers ? strActiveFile[activity] : "";
}

void HolidayActiveHelper::SetActiveFile(int activity, const std::string& name) {
  if (activity < 0 || activity >= event::kNumbers) return;
  strActiveFile[activity] = name;
  file_.save();
}

void HolidayActiveHelper::openToday(int activity) {
  if (activity >= 0 && activity < event::kNumbers) opened_[activity] = {today(), today() + kWeek - 1};
}

// --- The holiday cannon ---

int HolidayActiveHelper::GetGunTaskStatus(int task) const {
  return task >= 0 && task < static_cast<int>(m_iGunTaskStatus.size()) ? m_iGunTaskStatus[task] : kNotBegun;
}

void HolidayActiveHelper::SetGunTaskStatus(int task, int status) {
  if (task < 0 || task >= static_cast<int>(m_iGunTaskStatus.size())) return;
  if (task == 0 && status == kBegun) m_lCurrenTime = DateHelper::now();
  m_iGunTaskStatus[task] = status;
  file_.save();
  notice::SetGunTaskStatus.post();
}

bool HolidayActiveHelper::IsSetGunTaskStatus() {
  constexpr int64_t kLent = 24 * 3600;  // s
  if (m_iGunTaskStatus[0] != kDone) return false;
  if (Days::secondsSince(m_lCurrenTime, DateHelper::now(), file_) <= kLent) return false;
  SetGunTaskStatus(0, kOver);
  return m_iGunTaskStatus[1] == kNotBegun;
}
