#include "store/IDFAHelper.h"

IDFAHelper* IDFAHelper::share() {
  static auto* helper = new IDFAHelper;
  return helper;
}

void IDFAHelper::statisticAveragePay() {}
