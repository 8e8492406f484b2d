#include "activities/seasons/ActivityNewActivityHelper.h"

ActivityNewActivityHelper* ActivityNewActivityHelper::share() {
  static auto* helper = new ActivityNewActivityHelper;
  return helper;
}

int ActivityNewActivityHelper::GetPropCount(int, int) const {
  return 0;
}

void ActivityNewActivityHelper::AddProp(int, int, int) {}
