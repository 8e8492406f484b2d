#include "activities/ScratchHelper.h"

ScratchHelper* ScratchHelper::share() {
  static auto* helper = new ScratchHelper;
  return helper;
}

void ScratchHelper::SetShootCounts() {}

bool ScratchHelper::IsShowScratchDlg() const {
  return {};
}

int ScratchHelper::GetScratchPrize() {
  return {};
}

void ScratchHelper::SetPlayTimes() {}
