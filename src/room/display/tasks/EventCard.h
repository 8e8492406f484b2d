#pragma once

#include "engine/base/Object.h"

class UIGameLayer;

// A card below the room's name: the event that has a prize for the player now. A tap opens it, and the card
// disappears once the prize is taken. Stages have none.
class EventCard : public engine::Object {
 public:
  static constexpr int kTag = 8;

  explicit EventCard(UIGameLayer* display);
  void update();

 private:
  UIGameLayer* display_;
  int event_;  // the event that it shows
};
