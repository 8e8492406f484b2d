#include "progression/FeatHelper.h"

FeatHelper* FeatHelper::share() {
  static auto* helper = new FeatHelper;
  return helper;
}

void FeatHelper::addFeat(int) {}
