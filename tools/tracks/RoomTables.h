#pragma once

#include <string>
#include <vector>

#include "Sea.h"
#include "Species.h"

// When a special fish comes, and of which types: one line of resources/tracks/special.txt.
struct Special {
  int kind = 0;
  std::string stages;
  int seconds = 0;
  int chance = 0;  // per cent
  std::vector<int> types;
};

// Ends the program at a line whose special fish could never come.
std::vector<Special> readSpecials(const std::string& path, const Sea& sea);

// The texts of "toll%d_fish.conf" and "toll%d_task.ini" for a room, or for a stage that is like it. One kind
// of special fish may be wanted, and comes much more often.
std::string fishTable(const std::vector<Species>& species, char stage);
std::string taskTable(const std::vector<Species>& species, const std::vector<Special>& specials, char stage,
                      int wanted = 0);
