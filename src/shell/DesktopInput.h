#pragma once

// Hands the desktop's mouse, touch screen and keys to the game as fingers and phone keys, and tells when the
// window goes away and comes back.
class DesktopInput {
 public:
  // What has happened to the window since the last frame.
  struct Change {
    bool hidden = false;  // minimised: for the game, the phone's home screen
    bool shown = false;
    bool closed = false;
  };

  static Change deliver();
};
