#pragma once

#include "engine/ui/Widget.h"

// The red dots of the lobby, which say that something waits behind a button; and the moving parts of the
// lobby's sea.
class LobbyHints : public engine::Object {
 public:
  explicit LobbyHints(engine::Widget* layout);

  void update();
  void playSea();

 private:
  void updateAdvertising();
  // A dot is left as it is while its button takes no touch.
  void show(const char* hint, const char* button, bool waits, engine::Vec2 offset);

  engine::Widget* layout_;
};
