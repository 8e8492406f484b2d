#pragma once

namespace FishSpace {
class FishBase;
}

// The firecracker event: marked fish drop firecrackers.
//
// Not in the game yet: nothing of it is kept or given.
class ActivityBangerHelper {
 public:
  static ActivityBangerHelper* share();

  void fishCaught(const FishSpace::FishBase& fish);
  // Kind 0 was caught, kind 1 bought.
  void AddBangerCount(int kind, int n);
};
