#pragma once

// The ball-match event: marked fish drop footballs to bet with.
class ActivityWorldCupHelper {
 public:
  static ActivityWorldCupHelper* share();

  void AddFootBallCount(int kind, int n);
};
