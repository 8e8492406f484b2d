#pragma once

#include <string>

// The title picture of this edition of the game: it depends on the player's language and on the channel that
// the game came through.
struct GameTitle {
  std::string picture;
  // Editions with a title of their own stand alone on the logo screen, without the maker's logo beside them.
  bool standsAlone = false;
  float scale = 0.5f;  // on the logo screen

  static GameTitle ofThisEdition();
};
