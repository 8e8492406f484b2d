#pragma once

#include "engine/base/Object.h"

class UIGameLayer;

// Below the room's name: the event that has a prize for the player now. A tap opens it, and the card goes
// with the prize. Stages have none.
class EventCard : public engine::Object {
 public:
  static constexpr int kTag = 8;

  explicit EventCard(UIGameLayer* display);
  void update();

 private:
  UIGameLayer* display_;
  int event_;  // that it shows
};
