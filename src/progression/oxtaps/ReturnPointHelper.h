#pragma once

#include <cstdint>

#include "core/saved/StateFile.h"

// How fast the player taps in the ox tap game, which decides how hard the next card fish is to catch. The
// return points that are kept here, too, have no use in the game.
class ReturnPointHelper {
 public:
  static ReturnPointHelper* share();

  void ChangeClickNum(int n);
  void ChangeClickTime(int n);
  // Taps per second.
  float GetOneClickNum() const;

  // --- Nothing in the game calls these ---

  int GetAllReturnPoint() const { return allPoints_; }
  int GetDayReturnPoint() const { return dayPoints_; }
  void ChangeAllReturnPoint(int n);
  void ChangeDayReturnPoint(int n);

 private:
  ReturnPointHelper();

  int32_t allPoints_ = 0;
  int32_t dayPoints_ = 0;
  int32_t dayTime_ = 0;  // network time of the last change of the day's points
  int32_t taps_ = 0;
  int32_t tapTime_ = 0;
  StateFile file_;
};
