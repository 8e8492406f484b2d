#pragma once

#include "activities/expendback/ActivityExpendBackHelper.h"
#include "activities/ladder/LadderPage.h"

// The page of "shots pay".
class ActivityExpendBack : public LadderPage {
 public:
  static ActivityExpendBack* create() { return engine::make<ActivityExpendBack>(); }
  ActivityExpendBack();

 private:
  void take(int step) override;
  void given(const ExpendBackAnswer& answer) { celebrateStep(answer.step); }
};
