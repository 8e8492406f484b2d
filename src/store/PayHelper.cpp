#include "store/PayHelper.h"

PayHelper* PayHelper::share() {
  static auto* helper = new PayHelper;
  return helper;
}

int64_t PayHelper::checkAndAddActive(int64_t) {
  return 0;
}
