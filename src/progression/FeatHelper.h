#pragma once

// The player's feat points, earned in matches.
class FeatHelper {
 public:
  static FeatHelper* share();

  void addFeat(int n);
};
