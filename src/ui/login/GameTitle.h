#pragma once

#include <string>

// Which title picture this edition of the game bears: it depends on the player's language and on the channel
// that the game came through.
struct GameTitle {
  std::string picture;
  // Editions with a title of their own stand alone on the logo screen, without the maker's sign beside it.
  bool standsAlone = false;
  float scale = 0.5f;  // on the logo screen

  static GameTitle ofThisEdition();
};
