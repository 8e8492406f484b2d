#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Geometry.h"
#include "server/SkillKind.h"

// What dialogs and the displays over the sea ask of the screen that is open now: a room, the lobby or the
// login.
class SocketSink {
 public:
  // The screen that is open; null before the first.
  static inline SocketSink* g_pSocketSink = nullptr;

  virtual ~SocketSink() {
    if (g_pSocketSink == this) g_pSocketSink = nullptr;
  }

  // Each screen answers what it has; the others do nothing.
  virtual bool SendLockCannon(uint16_t /*cannon*/, int /*pearls*/, uint8_t /*level*/, int /*score*/) {
    return true;
  }
  virtual void backLobby() {}
  virtual bool SendSkill(uint16_t /*from*/, uint16_t /*to*/, SkillKind) { return true; }
  // The player has shared the game: the server pays him for it.
  static void SendShare(uint8_t kind);
  virtual void SendMaryEnd() {}
  virtual void UpdateFreeFlag() {}
  virtual void LockFish() {}
  virtual void SetSmallGame(bool /*on*/) {}
  virtual void SendMatchEnd() {}
  virtual void SendMatchStart() {}

  // Only a room answers the rest.
  virtual int GetFreeTime() { return 0; }  // s until the next relief
  // The timed bag has paid, and the next one's time begins.
  virtual void CloseTimeRewardLayer() {}
  // From now on the room looks every so many seconds (0: each frame) whether to offer a player who can't pay
  // another shot more gold.
  virtual void UpdateShowQuickPayLayer(float /*interval*/) {}
  virtual void AutoLowConnon() {}  // to the cheapest cannon of the room
  virtual void ExitToll() {}       // leaves the room
  virtual void ShowTimePay() {}    // opens the free gold over the room
  // Whoever leads out of the room asks first; it says itself why not.
  virtual bool mayLeave() { return true; }
  // Where the player's own cannon stands: what he wins flies there.
  virtual engine::Vec2 GetSelfBasePoint() { return {}; }

  // --- Nothing in the game calls these ---

  // Some screens would answer.
  virtual void UpdateScore(uint16_t /*chair*/, bool /*rollScore*/, bool /*rollPearls*/, int, int /*score*/) {}
  virtual bool SendPaySuccess(const std::string& /*order*/, int, int, int, uint8_t /*kind*/) { return true; }
  static void SendReceiveLand();  // in ui/unused/SpareTools.cpp
  virtual void SendLockScene(uint16_t /*scene*/) {}
  virtual void SendFreeLockCannon(uint16_t /*cannon*/) {}
};
