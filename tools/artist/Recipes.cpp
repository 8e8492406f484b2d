#include "Recipes.h"

#include <map>

#include "Coins.h"
#include "Controls.h"
#include "Creature.h"
#include "Flags.h"
#include "Lettering.h"
#include "Sea.h"
#include "Treasure.h"
#include "Weapons.h"

Recipe findRecipe(const std::string& name) {
  static const std::map<std::string, Recipe> kRecipes = {
      // What the player presses, reads and wins.
      {"panel", drawPanel},
      {"button", drawButton},
      {"wheel", drawWheel},
      {"disc", drawDisc},
      {"title", drawTitle},
      {"flag", drawFlag},
      {"chest", drawChest},
      {"rays", drawRays},
      {"spark", drawSpark},
      {"bubble", drawBubble},
      {"emblem", drawEmblem},
      {"digits", drawDigits},
      {"bar", drawBar},
      {"coin", drawCoin},
      {"coinstack", drawCoinStack},
      {"gem", drawGem},
      // The sea, and what happens in it.
      {"creature", drawCreatureRecipe},
      {"sea", drawSea},
      {"lightnet", drawLightNet},
      {"ring", drawRing},
      {"cannon", drawCannon},
      {"stand", drawStand},
      {"bullet", drawBullet},
      {"net", drawNet},
      {"flash", drawFlash},
  };
  auto entry = kRecipes.find(name);
  return entry == kRecipes.end() ? nullptr : entry->second;
}
