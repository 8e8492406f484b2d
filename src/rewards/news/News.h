#pragma once

#include <string>

// The game's news, a text in the player's language. Where it isn't translated yet everybody reads the same.
class News {
 public:
  // Empty when there is nothing to tell.
  static std::string text();
  // Whether it is another text than the player has last seen. For who plays for the first time nothing is.
  static bool isUnread();
  static void setRead();
};
