#pragma once

// The bless-bag event: gold spent on shots earns bags.
//
// Not in the game yet: nothing of it is kept or given.
class ActivityBlessBagHelper {
 public:
  static ActivityBlessBagHelper* share();

  void CheckBlessBag(int spent);
};
