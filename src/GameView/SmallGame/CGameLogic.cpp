#include "GameView/SmallGame/CGameLogic.h"

uint8_t CGameLogic::GetCardType(const uint8_t*, uint8_t) const {
  return {};
}

uint8_t CGameLogic::GetCardLogicValue(uint8_t) const {
  return {};
}

uint8_t CGameLogic::GetTimes(const uint8_t*, uint8_t) const {
  return {};
}

bool CGameLogic::GetOxCard(uint8_t*, uint8_t) const {
  return {};
}

bool CGameLogic::IsIntValue(const uint8_t*, uint8_t) const {
  return {};
}

void CGameLogic::SortCardList(uint8_t*, uint8_t) const {}

bool CGameLogic::CompareCard(const uint8_t*, const uint8_t*, uint8_t, bool, bool) const {
  return {};
}

bool CGameLogic::IsOrderOxCard(const uint8_t*, uint8_t) const {
  return {};
}

bool CGameLogic::IsColorOxCard(const uint8_t*, uint8_t) const {
  return {};
}

void CGameLogic::RandCardList(uint8_t*, uint8_t, bool) const {}

void CGameLogic::RandOrderCardList(uint8_t*, uint8_t, bool) const {}

void CGameLogic::RandColorCardList(uint8_t*, uint8_t, bool) const {}

void CGameLogic::RandCardOrder(uint8_t*, uint8_t) const {}

void CGameLogic::MathCardList(uint8_t*, uint8_t, const uint8_t*, uint8_t, const uint8_t*, uint8_t) const {}

uint8_t CGameLogic::MakeCard(uint8_t*, uint8_t) const {
  return {};
}

bool CGameLogic::check(uint8_t) const {
  return {};
}

void CGameLogic::RandDiceList(uint8_t*, uint8_t) const {}

int CGameLogic::GetDiceType(const uint8_t*, uint8_t) const {
  return {};
}

int CGameLogic::GetDiceTimes(int, const uint8_t*) const {
  return {};
}
