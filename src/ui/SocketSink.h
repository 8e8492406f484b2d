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

  // Each screen overrides what it supports. The rest does nothing.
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

  // Only rooms support the rest.
  virtual int GetFreeTime() { return 0; }  // s until the next relief
  // Called when the timed bag has paid. Starts the countdown to the next one.
  virtual void CloseTimeRewardLayer() {}
  // Starts the wait for relief: the player can't pay for a shot, and has turned down an offer of gold.
  virtual void UpdateShowQuickPayLayer(float /*interval*/) {}
  virtual void AutoLowConnon() {}  // changes to the room's cheapest cannon
  virtual void ExitToll() {}       // leaves the room
  virtual void ShowTimePay() {}    // opens the dialog of free gold
  // Call this before anything that leaves the room. If it returns false, it has told the player why.
  virtual bool mayLeave() { return true; }
  // Where the player's own cannon stands: what he wins flies there.
  virtual engine::Vec2 GetSelfBasePoint() { return {}; }

  // --- Nothing in the game calls these ---

  // Some screens override UpdateScore(), SendLockScene() and SendFreeLockCannon().
  virtual void UpdateScore(uint16_t /*chair*/, bool /*rollScore*/, bool /*rollPearls*/, int, int /*score*/) {}
  virtual bool SendPaySuccess(const std::string& /*order*/, int, int, int, uint8_t /*kind*/) { return true; }
  static void SendReceiveLand();  // in ui/unused/SpareTools.cpp
  virtual void SendLockScene(uint16_t /*scene*/) {}
  virtual void SendFreeLockCannon(uint16_t /*cannon*/) {}
};
