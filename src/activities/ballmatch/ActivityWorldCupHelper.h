#pragma once

namespace FishSpace {
class FishBase;
}

// The ball-match event: marked fish drop footballs to bet with.
//
// Not in the game yet: nothing of it is kept or given.
class ActivityWorldCupHelper {
 public:
  static ActivityWorldCupHelper* share();

  void fishCaught(const FishSpace::FishBase& fish);
  void AddFootBallCount(int kind, int n);
};
