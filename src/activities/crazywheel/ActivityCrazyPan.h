#pragma once

#include "activities/wheel/WheelPage.h"

struct CrazyWheelAnswer;

// The page of the crazy wheel.
class ActivityCrazyPan : public WheelPage {
 public:
  static ActivityCrazyPan* create() { return engine::make<ActivityCrazyPan>(); }
  ActivityCrazyPan();

  void update() override;

 private:
  void start();
  void turned(const CrazyWheelAnswer& answer);
};
