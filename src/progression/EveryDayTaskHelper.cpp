#include "progression/EveryDayTaskHelper.h"

EveryDayTaskHelper* EveryDayTaskHelper::share() {
  static auto* helper = new EveryDayTaskHelper;
  return helper;
}

void EveryDayTaskHelper::init(int) {}
