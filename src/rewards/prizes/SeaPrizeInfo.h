#pragma once

#include <cstdint>
#include <string>

// One prize as the prize pop-up shows it: what it is, and how many.
struct SeaPrizeInfo {
  int32_t type = 0;  // a SeaPrizeType
  int32_t count = 0;
};

// The kinds of prizes, 0 to 73. Those that some rule names have a name here; SeaPrizeInfo.cpp has them all.
enum SeaPrizeType : int32_t {
  kGoldPrize = 4,  // to 7: ever larger heaps
  kLastGoldPrize = 7,
  kFireSkillPrize = 30,
  kSmallGoldFinger = 31,
  kGoldFinger = 32,
  kBetterLuck = 55,
  kSeaPrizeTypes = 74,
};

// How a prize is shown, in the pop-up and wherever else one can be won.
struct SeaPrizeLook {
  const char* picture = "";  // empty: it has none, and what the layout shows stays
  float scale = 1;           // of the picture, in the pop-up
  bool isCounted = true;     // one doesn't count cannons

  // A kind that doesn't exist has no picture.
  static const SeaPrizeLook& of(int32_t type);
  // What the player calls it.
  static std::string nameOf(int32_t type);
};
