#pragma once

#include <string>
#include <vector>

// The names of those whom one meets in the sea: "PlayerTips.conf" lists them, and some come up more often
// than others.
class PlayerNames {
 public:
  PlayerNames();

  // Empty when the file lacks it.
  std::string draw() const;

 private:
  std::vector<std::string> names_;
};
