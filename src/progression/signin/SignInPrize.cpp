#include "progression/signin/SignInPrize.h"

#include "rewards/prizes/PrizeNumbers.h"

SeaPrizeInfo signInPrize(int type, int count) {
  int32_t prize = prizeOf(PrizeNumbers::kSignIn, type);
  return {prize < 0 ? kLastGoldPrize : prize, count};
}

const char* GetIconImgName(int type) {
  return SeaPrizeLook::of(signInPrize(type, 1).type).picture;
}
