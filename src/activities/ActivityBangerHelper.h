#pragma once

// The firecracker event: marked fish drop firecrackers.
class ActivityBangerHelper {
 public:
  static ActivityBangerHelper* share();

  // Kind 0 was caught, kind 1 bought.
  void AddBangerCount(int kind, int n);
};
