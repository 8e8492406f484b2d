#pragma once

// The fish-overlord event: catches of certain kinds complete its steps.
class ActivityFishOverlordHelper {
 public:
  static ActivityFishOverlordHelper* share();

  void AddHolidayFish(int kind, int n);
};
