#pragma once

#include "server/CLobbyDataSink.h"

// Counts the player's hits toward the gold-finger wheel.
//
// Not in the game yet: nothing of it is kept or given.
class GoldFingerHelper : public LobbyServerHelper {
 public:
  static GoldFingerHelper* share();

  // Some classes of players are offered the wheel after so many hits.
  void netClosed();
  void SetShootTimes();
  bool IsShowGoldFinger() const;
};
