#include "progression/signin/SignInPrize.h"

#include <iterator>

SeaPrizeInfo signInPrize(int type, int count) {
  constexpr int32_t kKinds[] = {7, 0, 1, 2, 27, 28, 60, 61, 62, 63, 64, 73};
  bool known = type >= 0 && type < static_cast<int>(std::size(kKinds));
  return {known ? kKinds[type] : kKinds[0], count};
}

const char* GetIconImgName(int type) {
  return SeaPrizeLook::of(signInPrize(type, 1).type).picture;
}
