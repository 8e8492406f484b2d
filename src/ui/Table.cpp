#include "ui/Table.h"

#include "core/CGlobalUnits.h"

UserGameInfo* Table::ownSeat() {
  return m_pUserGameInfo ? &*m_pUserGameInfo : nullptr;
}

UserGameInfo* Table::getOtherUserGameInfo(uint16_t chair) {
  return chair < kChairs && m_pOtherUserGameInfo[chair] ? &*m_pOtherUserGameInfo[chair] : nullptr;
}

UserGameInfo* Table::seat(uint16_t chair) {
  return chair == g_GlobalUnits.chair ? ownSeat() : getOtherUserGameInfo(chair);
}

void Table::seatPlayer(uint16_t chair, const UserGameInfo& info) {
  if (chair == g_GlobalUnits.chair) {
    m_pUserGameInfo = info;
  } else if (chair < kChairs) {
    m_pOtherUserGameInfo[chair] = info;
  }
}

void Table::resetStatus() {
  m_cbDouble = {};
  m_bLevelup = false;
  m_bMary = m_bOx = m_bPdl = m_bWishDragon = false;
}
