#pragma once

#include <cstdint>

#include "core/saved/StateFile.h"

// The player's gems, with which the store's goods are paid.
class GemHelper {
 public:
  static GemHelper* share();

  int getCount() const { return m_iGem; }
  void add(int64_t n);
  // The caller has seen that there are enough.
  void sub(int64_t n);

 private:
  GemHelper();

  int32_t m_iGem = 0;
  StateFile file_;
};
