#include "progression/WishDragonHelper.h"

WishDragonHelper::WishDragonHelper() : file_("WishDragonHelper.dat", [] { return Json::Value(); }) {}

WishDragonHelper* WishDragonHelper::share() {
  static auto* helper = new WishDragonHelper;
  return helper;
}

void WishDragonHelper::CheckAddShotCount(int) {}

void WishDragonHelper::InitWishDragonCount() {}

void WishDragonHelper::InitShotCount() {}

void WishDragonHelper::SetShowDragonBall(bool) {}

void WishDragonHelper::load() {}

Json::Value WishDragonHelper::state() const {
  return {};
}
