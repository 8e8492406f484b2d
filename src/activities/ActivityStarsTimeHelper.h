#pragma once

// The stars-time event: gold spent on shots earns stars.
class ActivityStarsTimeHelper {
 public:
  static ActivityStarsTimeHelper* share();

  void CheckStarsTime(int spent);
};
