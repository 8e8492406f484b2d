#pragma once

#include <cstdint>

#include "rewards/prizes/SeaPrizeInfo.h"

// What a gift code brings: how many of each thing. The game server gives the things, and answers with the
// same record.
struct GiftPrizeInfo {
  static constexpr uint16_t kRequest = 10;
  static constexpr uint16_t kAnswer = 14;
  static constexpr int kThings = 27;

  int32_t iScore = 0;
  int32_t iMoney = 0;  // counts as paid by the player
  int32_t iDiamond = 0;
  int32_t iMedalScore = 0;
  int32_t iSkillBag = 0;
  int32_t iSeaLottery = 0;
  int32_t iLottery = 0;
  int32_t iTimeHourGlass = 0;
  int32_t iDrill[4] = {};
  int32_t iBoxBomb[4] = {};
  int32_t iSubmarine[3] = {};
  int32_t iYachtProp[3] = {};
  int32_t iYacht[1] = {};
  int32_t iGunStore[4] = {};

  // Everything but the gems, the medal points and the money.
  SeaPrizes prizes() const;
};
static_assert(sizeof(GiftPrizeInfo) == 4 * GiftPrizeInfo::kThings);
