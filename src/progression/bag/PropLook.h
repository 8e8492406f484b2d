#pragma once

#include "progression/bag/SkillPropHelper.h"

// How a thing looks in the player's bag, and the number of the text that tells what it is for.
struct PropLook {
  const char* picture = "";  // empty: the bag doesn't show it
  int text = 0;

  static PropLook of(PropType type);
  // Whether things of this type can be opened in the bag.
  static bool canBeOpened(PropType type);
};
