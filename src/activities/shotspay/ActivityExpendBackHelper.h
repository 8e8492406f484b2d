#pragma once

#include "activities/ladder/LadderEvent.h"

// The player takes the prize of a step.
struct ExpendBackRequest {
  static constexpr uint16_t kRequest = 126;
  int32_t step = 0;
};
struct ExpendBackAnswer {
  static constexpr uint16_t kAnswer = 137;
  int32_t step = 0;
};

// "Shots pay": whoever fires enough gold into the sea gets some of it back, on a ladder up to a cannon.
class ActivityExpendBackHelper : public LadderEvent {
 public:
  static ActivityExpendBackHelper* share();
  static void registerFeature();

  void CheckExpendBack(int spent) { add(spent); }

 private:
  ActivityExpendBackHelper();
};
