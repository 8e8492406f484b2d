#pragma once

#include <string>

#include "activities/wheel/WheelPage.h"

struct CrazyWheelAnswer;

// The page of the crazy wheel.
class ActivityCrazyPan : public WheelPage {
 public:
  static ActivityCrazyPan* create() { return engine::make<ActivityCrazyPan>(); }
  ActivityCrazyPan();

  void update() override;

 private:
  void buy();
  void paySuccess(const std::string& order) override;
  void start();
  void turned(const CrazyWheelAnswer& answer);
};
