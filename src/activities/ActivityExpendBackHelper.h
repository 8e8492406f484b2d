#pragma once

// The expend-back event: gold spent on shots earns some of it back.
class ActivityExpendBackHelper {
 public:
  static ActivityExpendBackHelper* share();

  void CheckExpendBack(int spent);
};
