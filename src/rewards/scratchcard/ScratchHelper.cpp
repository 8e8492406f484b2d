#include "rewards/scratchcard/ScratchHelper.h"

ScratchHelper* ScratchHelper::share() {
  static auto* helper = new ScratchHelper;
  return helper;
}

void ScratchHelper::SetShootCounts() {}

bool ScratchHelper::IsShowScratchDlg() const {
  return false;
}

int ScratchHelper::GetScratchPrize() {
  return 0;
}

void ScratchHelper::SetPlayTimes() {}
