#include "progression/MorrowPurseHelper.h"

MorrowPurseHelper::MorrowPurseHelper() : file_("MorrowPurseHelper.dat", [] { return Json::Value(); }) {}

MorrowPurseHelper* MorrowPurseHelper::share() {
  static auto* helper = new MorrowPurseHelper;
  return helper;
}

void MorrowPurseHelper::AddTodayTotalScore(int) {}

bool MorrowPurseHelper::IsGetMorrowPurseScore() {
  return {};
}

int MorrowPurseHelper::IsMorrowPurseDate() const {
  return {};
}

void MorrowPurseHelper::RestMorrowPurse() {}

void MorrowPurseHelper::load() {}

Json::Value MorrowPurseHelper::state() const {
  return {};
}

void MorrowPurseHelper::closeYesterday() {}
