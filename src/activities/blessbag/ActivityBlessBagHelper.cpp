#include "activities/blessbag/ActivityBlessBagHelper.h"

ActivityBlessBagHelper* ActivityBlessBagHelper::share() {
  static auto* helper = new ActivityBlessBagHelper;
  return helper;
}

void ActivityBlessBagHelper::CheckBlessBag(int) {}
