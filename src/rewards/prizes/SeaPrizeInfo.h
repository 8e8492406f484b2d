#pragma once

#include <cstdint>

// One prize as the prize pop-up shows it: what it is, and how many.
struct SeaPrizeInfo {
  int32_t type = 0;
  int32_t count = 0;
};
