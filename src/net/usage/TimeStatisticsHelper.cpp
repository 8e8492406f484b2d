#include "net/usage/TimeStatisticsHelper.h"

#include "core/DateHelper.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Scheduler.h"

namespace {

constexpr int kInterval = 10;  // seconds

}  // namespace

TimeStatisticsHelper* TimeStatisticsHelper::share() {
  static TimeStatisticsHelper* helper = nullptr;
  if (!helper) {
    helper = new TimeStatisticsHelper;
    helper->retain();
  }
  return helper;
}

TimeStatisticsHelper::TimeStatisticsHelper()
    : m_strRegisteredTime(DateHelper::GetTime()),
      file_(saved::kTimeStatistics, {{"m_iTime", &m_iTime}, {"m_strRegisteredTime", &m_strRegisteredTime}}) {
  file_.load();
  engine::Scheduler::every({this, &TimeStatisticsHelper::onTimer}, kInterval);
}

void TimeStatisticsHelper::onTimer(float) {
  m_iTime += kInterval;
  file_.save();
}
