#pragma once

namespace FishSpace {
class FishBase;
}

// The fish-overlord event: catches of certain kinds complete its steps.
//
// Not in the game yet: nothing of it is kept or given.
class ActivityFishOverlordHelper {
 public:
  static ActivityFishOverlordHelper* share();

  void fishCaught(const FishSpace::FishBase& fish);
  void AddHolidayFish(int kind, int n);
};
