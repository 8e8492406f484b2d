#include "Recipes.h"

#include <map>

#include "Controls.h"
#include "Creature.h"
#include "Flags.h"
#include "Lettering.h"
#include "Treasure.h"

Recipe findRecipe(const std::string& name) {
  static const std::map<std::string, Recipe> kRecipes = {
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
      {"creature", drawCreatureRecipe},
  };
  auto entry = kRecipes.find(name);
  return entry == kRecipes.end() ? nullptr : entry->second;
}
