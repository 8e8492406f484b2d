#include "activities/ballmatch/ActivityWorldCupHelper.h"

ActivityWorldCupHelper* ActivityWorldCupHelper::share() {
  static auto* helper = new ActivityWorldCupHelper;
  return helper;
}

void ActivityWorldCupHelper::AddFootBallCount(int, int) {}
