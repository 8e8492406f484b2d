#pragma once

// Hands the desktop's mouse, touch screen and keys to the game as fingers and phone keys.
class DesktopInput {
 public:
  // What has come in since the last frame. False when the player has closed the window.
  static bool deliver();
  // For the game, a minimised window is the phone's home screen.
  static bool isWindowHidden();
};
