#include "server/PlayerHelper.h"

PlayerHelper* PlayerHelper::share() {
  static PlayerHelper* instance = nullptr;
  if (!instance) {
    instance = new PlayerHelper;
    instance->load();
  }
  return instance;
}

int PlayerHelper::randScore(int) {
  return 0;
}

int PlayerHelper::randComeInTime() {
  return 0;
}

int PlayerHelper::randCannon(int64_t) {
  return 1;
}

int PlayerHelper::randPayMoney(int) {
  return 0;
}

int PlayerHelper::randMedalScore(int) {
  return 0;
}

void PlayerHelper::load() {}

void PlayerHelper::save() {}
