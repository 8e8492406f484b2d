#include "progression/FirstAidHelper.h"

FirstAidHelper::FirstAidHelper() : file_("FirstAidHelper.dat", [] { return Json::Value(); }) {}

FirstAidHelper* FirstAidHelper::share() {
  static auto* helper = new FirstAidHelper;
  return helper;
}

int FirstAidHelper::getCount() {
  return {};
}

std::string FirstAidHelper::receive(int&) {
  return {};
}

void FirstAidHelper::load() {}

Json::Value FirstAidHelper::state() const {
  return {};
}

void FirstAidHelper::startDay() {}
