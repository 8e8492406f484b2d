#pragma once

#include <string>
#include <vector>

// The names of simulated players: "PlayerTips.conf" lists them, and some come up more often than others.
class PlayerNames {
 public:
  PlayerNames();

  // Draws a name; empty when the file has too few.
  std::string draw() const;

 private:
  std::vector<std::string> names_;
};
