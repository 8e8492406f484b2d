#include "activities/expendback/ActivityExpendBackHelper.h"

ActivityExpendBackHelper* ActivityExpendBackHelper::share() {
  static auto* helper = new ActivityExpendBackHelper;
  return helper;
}

void ActivityExpendBackHelper::CheckExpendBack(int) {}
