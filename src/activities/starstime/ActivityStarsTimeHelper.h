#pragma once

// The stars-time event: gold spent on shots earns stars.
//
// Not in the game yet: nothing of it is kept or given.
class ActivityStarsTimeHelper {
 public:
  static ActivityStarsTimeHelper* share();

  void CheckStarsTime(int spent);
};
