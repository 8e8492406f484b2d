#pragma once

#include <string>
#include <vector>

// One line of resources/art/species.txt.
struct Species {
  bool special = false;  // `type` is then its kind
  int type = 0;
  std::string name;
  std::string stages;  // the digits of the rooms that have it
  int life = 0;
  std::string sheet;
  std::string prefix;
  std::string anim;
  int length = 0;
  int width = 0;
};

std::vector<Species> readSpecies(const std::string& path);
