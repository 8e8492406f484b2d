#include "net/TimeStatisticsHelper.h"

#include "core/DateHelper.h"
#include "core/Json.h"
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
    : file_("TimeStatistics.dat", [this] {
        Json::Value state;
        state["m_iTime"] = m_iTime;
        state["m_strRegisteredTime"] = m_strRegisteredTime;
        return state;
      }) {
  Json::Value state = file_.load();
  m_iTime = json::number32(state, "m_iTime");
  m_strRegisteredTime = json::text(state, "m_strRegisteredTime", DateHelper::GetTime());
  engine::Scheduler::every({this, &TimeStatisticsHelper::onTimer}, kInterval);
}

void TimeStatisticsHelper::onTimer(float) {
  m_iTime += kInterval;
  file_.save();
}
