#pragma once

#include <gtest/gtest.h>

#include <cstdint>
#include <functional>
#include <map>
#include <string>

#include "support/TemporaryFolder.h"

// What the player has, and what is counted for him, by name.
using Belongings = std::map<std::string, int64_t>;

// Plays the whole game, from its start on, as the program runs it without a window.
class Playing : public testing::Test {
 protected:
  // Plays one evening, Monday 2 March 2026, and checks that the next start finds all that the player had.
  void play(const std::function<void()>& evening) const;

  // Plays the lines of a script (tests/README.md).
  static void act(const std::string& lines);
  static Belongings belongings();
  // Runs the lines, and returns what they have changed.
  static Belongings changedBy(const std::string& lines);

 private:
  void start() const;

  TemporaryFolder folder_;
};
