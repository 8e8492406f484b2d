#pragma once

#include <string>
#include <vector>

#include "Bend.h"
#include "Figure.h"
#include "Request.h"

// A creature of the sea, by its name in the table of species.
struct Creature {
  std::string name;
  Stroke stroke;
  // Draws it lying straight. `phase` (0 to 1) is for what moves by itself: fins, arms, bells.
  void (*draw)(Figure& figure, double phase);
};

// The sheets of creatures.
std::vector<Creature> reefCreatures();
std::vector<Creature> openSeaCreatures();
std::vector<Creature> giants();
std::vector<Creature> whales();
std::vector<Creature> specialCreatures();
std::vector<Creature> bosses();

void drawCardFish(Figure& figure, double phase);

// species, length, across (both in points)
void drawCreatureRecipe(cairo_t* pen, const Request& request);
