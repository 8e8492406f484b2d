#pragma once

// Counts the player's hits toward the gold-finger wheel.
class GoldFingerHelper {
 public:
  static GoldFingerHelper* share();

  void SetShootTimes();
  bool IsShowGoldFinger() const;
};
