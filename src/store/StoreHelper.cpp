#include "store/StoreHelper.h"

StoreHelper* StoreHelper::share() {
  static auto* helper = new StoreHelper;
  return helper;
}

bool StoreHelper::getIsShowStoreHint(int) const {
  return false;
}
