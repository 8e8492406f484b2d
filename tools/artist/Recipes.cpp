#include "Recipes.h"

#include <map>

#include "Controls.h"

Recipe findRecipe(const std::string& name) {
  static const std::map<std::string, Recipe> kRecipes = {{"panel", drawPanel}, {"button", drawButton}};
  auto entry = kRecipes.find(name);
  return entry == kRecipes.end() ? nullptr : entry->second;
}
