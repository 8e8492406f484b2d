#pragma once

namespace engine {

// What the player does with fingers, mouse and keys, on a phone or a desktop. A mouse is one more finger, and
// Escape is the phone's back key.
class Input {
 public:
  // Hands the game what has come in since the last frame. False when the game shall end: the player has
  // closed its window, or the phone ends it.
  static bool deliver();
};

}  // namespace engine
