#include "rewards/goldfinger/GoldFingerHelper.h"

GoldFingerHelper* GoldFingerHelper::share() {
  static auto* helper = new GoldFingerHelper;
  return helper;
}

void GoldFingerHelper::SetShootTimes() {}

bool GoldFingerHelper::IsShowGoldFinger() const {
  return false;
}
