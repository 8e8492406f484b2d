#pragma once

#include <cstdint>

#include "engine/base/Object.h"

class RoomDisplay;

// Nothing in the game calls this; UIGameLayer::drawGun() makes the buttons that one sees. The small buttons
// that spring out of the player's cannon: a larger value, a smaller one, and, beyond the free ones, the way
// to unlock more.
class CannonController : public engine::Object {
 public:
  explicit CannonController(RoomDisplay* display) : display_(display) {}

  // Shows the buttons that go with that value, or takes them away.
  void changeCannon(bool hide, uint16_t cannon);
  void showMoreMulity(bool show, bool withLock);
  bool checkShow() const { return shown_; }

 private:
  RoomDisplay* display_;
  bool shown_ = false;
};
