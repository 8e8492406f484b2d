#pragma once

#include <string>

#include "activities/wheel/WheelPage.h"

struct LuckyWheelAnswer;

// The page of the lucky wheel: what the next spin costs and what it pays at least, and the cannon that comes
// with the seventh.
class ActivityZhuanPan : public WheelPage {
 public:
  static ActivityZhuanPan* create() { return engine::make<ActivityZhuanPan>(); }
  ActivityZhuanPan();

  void update() override;

 private:
  void start();
  void turned(const LuckyWheelAnswer& answer);
  void taken();
  // The gold in a short form, for the wheel's fields.
  static std::string GetScoreString(int64_t gold);

  bool hasSpun_ = false;  // the last spin's prize hasn't been taken yet
};
