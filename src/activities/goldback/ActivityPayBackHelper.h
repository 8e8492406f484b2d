#pragma once

#include "activities/ladder/LadderEvent.h"

struct Purchase;

// The player takes the prize of a step.
struct PayBackRequest {
  static constexpr uint16_t kRequest = 412;
  int32_t step = 0;
};
struct PayBackAnswer {
  static constexpr uint16_t kAnswer = 412;
  int32_t step = 0;
};

// "Gold back": gems that are spent in the store count toward a ladder of prizes.
class ActivityPayBackHelper : public LadderEvent {
 public:
  static ActivityPayBackHelper* share();
  static void registerFeature();

 private:
  ActivityPayBackHelper();
  void onPurchased(const Purchase& purchase);
};
