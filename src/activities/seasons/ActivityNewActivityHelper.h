#pragma once

// The things that the seasonal events hand out: four slots for each of the events 16 to 21, 23 and 24.
//
// Not in the game yet: nothing of it is kept or given.
class ActivityNewActivityHelper {
 public:
  static ActivityNewActivityHelper* share();

  int GetPropCount(int activity, int slot) const;
  void AddProp(int activity, int slot, int n);
};
