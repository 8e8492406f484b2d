#pragma once

// The bless-bag event: gold spent on shots earns bags.
class ActivityBlessBagHelper {
 public:
  static ActivityBlessBagHelper* share();

  void CheckBlessBag(int spent);
};
