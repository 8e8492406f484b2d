#pragma once

#include <string>

// The game's news: the text in the player's language, or the common one when there is no translation.
class News {
 public:
  // Empty when there is nothing to tell.
  static std::string text();
  // Whether the text has changed since the player last saw it; false for a new player.
  static bool isUnread();
  static void setRead();
};
