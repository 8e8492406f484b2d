#pragma once

#include "activities/ladder/LadderPage.h"
#include "activities/shotspay/ActivityExpendBackHelper.h"

// The page of "shots pay".
class ActivityExpendBack : public LadderPage {
 public:
  static ActivityExpendBack* create() { return engine::make<ActivityExpendBack>(); }
  ActivityExpendBack();

 private:
  void take(int step) override;
  void given(const ExpendBackAnswer& answer) { celebrateStep(answer.step); }
};
