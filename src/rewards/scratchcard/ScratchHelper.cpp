#include "rewards/scratchcard/ScratchHelper.h"

#include "server/LobbyMessages.h"
#include "server/PanStatisticsHelper.h"
#include "server/player/UserClassHelper.h"

ScratchHelper* ScratchHelper::share() {
  static auto* helper = new ScratchHelper;
  return helper;
}

void ScratchHelper::netClosed() {
  constexpr int kClassWithCards = 2;
  constexpr int kUsage = 1109;
  if (UserClassHelper::share()->getTypeByLast() != kClassWithCards) return;
  SetShootCounts();
  if (!IsShowScratchDlg()) return;
  int32_t prize = GetScratchPrize();
  PanStatisticsHelper::share()->useFunction(kUsage, prize);
  sendLobbyData(LobbyAnswer::ScratchCardDue, &prize, sizeof prize);
  SetPlayTimes();
}

void ScratchHelper::SetShootCounts() {}

bool ScratchHelper::IsShowScratchDlg() const {
  return false;
}

int ScratchHelper::GetScratchPrize() {
  return 0;
}

void ScratchHelper::SetPlayTimes() {}
