#pragma once

#include <string>

// The desktop in the phone's place: answers what the game asks of the phone. Gems cost no money, adverts are
// a short film of our own, and invitations go into the clipboard.
class DesktopShell {
 public:
  // `country`: the player's, two capital letters; empty = as the system is set.
  static void connect(const std::string& country);
};
