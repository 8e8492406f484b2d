#pragma once

#include "activities/goldback/ActivityPayBackHelper.h"
#include "activities/ladder/LadderPage.h"

// The page of "gold back", with a way to the store.
class ActivityPayBack : public LadderPage {
 public:
  static ActivityPayBack* create() { return engine::make<ActivityPayBack>(); }
  ActivityPayBack();

  void update() override;

 private:
  void take(int step) override;
  void given(const PayBackAnswer& answer) { celebrateStep(answer.step); }
  void buy();
  void paid(int) { update(); }
};
