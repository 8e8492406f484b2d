#include "Recipes.h"

#include <map>

#include "Controls.h"
#include "Creature.h"

Recipe findRecipe(const std::string& name) {
  static const std::map<std::string, Recipe> kRecipes = {
      {"panel", drawPanel}, {"button", drawButton}, {"creature", drawCreatureRecipe}};
  auto entry = kRecipes.find(name);
  return entry == kRecipes.end() ? nullptr : entry->second;
}
