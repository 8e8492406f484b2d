#include "progression/HonorHelper.h"

HonorHelper::HonorHelper() : file_("HonorHelper.dat", [] { return Json::Value(); }) {}

HonorHelper* HonorHelper::share() {
  static HonorHelper* helper = nullptr;
  if (!helper) {
    helper = new HonorHelper;
    helper->retain();
  }
  return helper;
}

void HonorHelper::CheckFourSea(int) {}

void HonorHelper::CheckRichMan(int) {}

void HonorHelper::CheckCatchFish(int) {}

void HonorHelper::CheckMatchRank(int) {}

void HonorHelper::CheckFireSurprise(int) {}

void HonorHelper::CheckFishRank(int) {}

void HonorHelper::CheckZhuanPan() {}

void HonorHelper::CheckAllHonor() {}

int HonorHelper::GetBtnStatus(int) const {
  return {};
}

void HonorHelper::SetBtnStatus(int, int) {}

void HonorHelper::SetBtnTime(int, int) {}

int HonorHelper::GetBtnLeaveTime(int) const {
  return {};
}

void HonorHelper::SetHonorRank(int, int, int) {}

int HonorHelper::GetHonorRank(int) const {
  return {};
}

int HonorHelper::GetHonorRankScore(int) const {
  return {};
}

void HonorHelper::UpdateHonor(float) {}

void HonorHelper::load() {}

Json::Value HonorHelper::state() const {
  return {};
}

void HonorHelper::grant(int) {}

void HonorHelper::count(int, int32_t&, int, int32_t) {}
