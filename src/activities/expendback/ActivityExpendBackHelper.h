#pragma once

// The expend-back event: gold spent on shots earns some of it back.
//
// Not in the game yet: nothing of it is kept or given.
class ActivityExpendBackHelper {
 public:
  static ActivityExpendBackHelper* share();

  void CheckExpendBack(int spent);
};
