#pragma once

#include <cstdint>

#include "core/saved/StateFile.h"

// The player's gems, the currency of the store.
class GemHelper {
 public:
  static GemHelper* share();

  int getCount() const { return m_iGem; }
  void add(int64_t n);
  // Doesn't check that there are enough gems; the caller does.
  void sub(int64_t n);

 private:
  GemHelper();

  int32_t m_iGem = 0;
  StateFile file_;
};
