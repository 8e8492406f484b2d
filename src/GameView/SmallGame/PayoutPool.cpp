#include "GameView/SmallGame/PayoutPool.h"

#include <algorithm>

#include "engine/files/KeyValueStore.h"

using engine::KeyValueStore;

int32_t PayoutPool::gold() const {
  return KeyValueStore::number(key_, floor_);
}

bool PayoutPool::pay(int64_t amount) const {
  if (!canPay(amount)) return false;
  take(amount);
  return true;
}

void PayoutPool::feed(int64_t amount, float share) const {
  set(static_cast<int64_t>(static_cast<float>(amount) * share + static_cast<float>(gold())));
}

void PayoutPool::set(int64_t gold) const {
  KeyValueStore::setNumber(key_, static_cast<int32_t>(std::clamp<int64_t>(gold, INT32_MIN, INT32_MAX)));
}
