#pragma once

#include "rewards/prizes/SeaPrizeInfo.h"

// A missed day has been signed late.
struct LateSignInAnswer {
  static constexpr uint16_t kAnswer = 135;
  int32_t unused = 0;
  int32_t gold = 0;
  int32_t unused2 = 0;
  int32_t type = 0;
  int32_t count = 0;
};
static_assert(sizeof(LateSignInAnswer) == 20);

// A prize of the calendar; `type` is one of the numbers of PrizeNumbers::kSignIn.
SeaPrizeInfo signInPrize(int type, int count);
const char* GetIconImgName(int type);
