#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "rewards/prizes/SeaPrizeInfo.h"

// Asks the game server for a prize that was exchanged.
struct ExchangeRequest {
  static constexpr uint16_t kRequest = 127;
  int32_t prize = 0;
};
struct ExchangeAnswer {
  static constexpr uint16_t kAnswer = 138;
  int32_t prize = 0;
};

// One prize of the exchange: what it costs in points, and what it is.
struct ExchangePrizeInfo {
  int32_t iID;
  int32_t iCost;   // points
  int32_t iValue;  // in money
  bool bSelling;   // has a mark that says it is popular
  int32_t iCount;
  int32_t prize;    // a SeaPrizeType
  int32_t strName;  // a text with a place for the count

  // The prizes to give; empty for gems, which are no prizes.
  SeaPrizes prizes() const;
};

// What the exchange offers.
inline constexpr std::array<ExchangePrizeInfo, 6> g_ExchangeScorePrize = {
    {{0, 3000, 30, true, 550000, 6, 2098},
     {1, 5000, 50, false, 1680, 33, 2099},
     {2, 6000, 60, false, 10, 69, 2100},
     {3, 7000, 70, false, 2500000, 7, 2098},
     {4, 8000, 80, false, 5000, 33, 2099},
     {5, 9000, 90, false, 10, 8, 2101}}};

// Physical prizes, which aren't offered at present. The first entry stands in for a prize that doesn't exist.
inline constexpr std::array<ExchangePrizeInfo, 6> g_ExchangePrize = {{{0, 3000, 30, true, 550000, 6, 2098},
                                                                      {1, 6000, 60, false, 0, 58, 2102},
                                                                      {2, 22000, 220, false, 0, 58, 2103},
                                                                      {3, 76000, 760, false, 0, 58, 2104},
                                                                      {4, 200000, 2000, false, 0, 58, 2004},
                                                                      {5, 200000, 2000, false, 0, 58, 2004}}};

// The name and the picture of anything that can be exchanged or ordered, the prizes for ranks included.
std::string GetPrzieName(int type);
const char* pictureOf(int type);
