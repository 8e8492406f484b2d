#pragma once

// Counts the player's hits toward the gold-finger wheel.
//
// Not in the game yet: nothing of it is kept or given.
class GoldFingerHelper {
 public:
  static GoldFingerHelper* share();

  void SetShootTimes();
  bool IsShowGoldFinger() const;
};
