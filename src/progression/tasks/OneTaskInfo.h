#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

// A task to catch fish of one kind, as it is sent to the screens.
struct OneTaskInfo {
  uint8_t bFinish = 0;
  uint8_t unused[3] = {};
  int32_t iFishType = 0;  // -1 = the stage has no fish for it
  int32_t iTotalCount = 0;
  int32_t iReward = 0;
  int32_t iDiamond = 0;
  int32_t iCount = 0;
  int32_t iSeconds = 0;  // seconds left, for a task against the clock
};
static_assert(sizeof(OneTaskInfo) == 28 && offsetof(OneTaskInfo, iFishType) == 4);

// Draws three kinds of fish of a stage, from easy to hard; -1 where none fits.
std::array<int32_t, 3> drawTaskFish(int stage);
