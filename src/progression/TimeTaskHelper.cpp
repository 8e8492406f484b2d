#include "progression/TimeTaskHelper.h"

TimeTaskHelper* TimeTaskHelper::share() {
  static auto* helper = new TimeTaskHelper;
  return helper;
}

void TimeTaskHelper::start(int) {}

void TimeTaskHelper::updateTime(float) {}
