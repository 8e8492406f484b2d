#pragma once

#include <cstdint>

#include "rewards/prizes/SeaPrizeInfo.h"

struct RedBagRequest {
  static constexpr uint16_t kRequest = 89;
};
// How many of each thing were in the red bag: all are 0 but one.
struct RedBagAnswer {
  static constexpr uint16_t kAnswer = 89;
  int32_t unused = 0;
  int32_t prop19 = 0;
  int32_t prop20 = 0;
  int32_t prop21 = 0;
  int32_t prop57 = 0;
  int32_t prop58 = 0;
  int32_t skill3 = 0;
  int32_t yachtProp0 = 0;
  int32_t yachtProp1 = 0;

  SeaPrizes prizes() const;
};
static_assert(sizeof(RedBagAnswer) == 36);

// The red bag that a caught bag fish leaves behind: one small thing, with odds that depend on the room.
namespace RedBag {

void registerFeature();

}  // namespace RedBag
