#pragma once

// The ball-match event: marked fish drop footballs to bet with.
//
// Not in the game yet: nothing of it is kept or given.
class ActivityWorldCupHelper {
 public:
  static ActivityWorldCupHelper* share();

  void AddFootBallCount(int kind, int n);
};
