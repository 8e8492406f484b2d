#pragma once

namespace FishSpace {
class FishBase;
}

// The player's yachts, their parts and rods, and the hourglasses that shorten their trips.
//
// Not in the game yet: nothing of it is kept or given.
class YachtHelper {
 public:
  static YachtHelper* share();

  int GetTimeHourGlass() const;
  void AddTimeHourGlass(int n);

  // A big fish may drop a part or a rod, for a large cannon.
  void fishCaught(const FishSpace::FishBase& fish, int cannon);
  // Which one, or -1 for none.
  int GetRandDropYachtPropInfo();
};
