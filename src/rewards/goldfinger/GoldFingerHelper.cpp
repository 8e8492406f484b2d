#include "rewards/goldfinger/GoldFingerHelper.h"

#include "server/LobbyMessages.h"
#include "server/player/UserClassHelper.h"

GoldFingerHelper* GoldFingerHelper::share() {
  static auto* helper = new GoldFingerHelper;
  return helper;
}

void GoldFingerHelper::netClosed() {
  int playerClass = UserClassHelper::share()->getTypeByLast();
  if (playerClass != 3 && playerClass != 4) return;
  SetShootTimes();
  if (IsShowGoldFinger()) sendLobbyData(LobbyAnswer::GoldFingerDue);
}

void GoldFingerHelper::SetShootTimes() {}

bool GoldFingerHelper::IsShowGoldFinger() const {
  return false;
}
