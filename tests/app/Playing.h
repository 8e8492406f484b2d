#pragma once

#include <gtest/gtest.h>

#include <cstdint>
#include <functional>
#include <map>
#include <string>

#include "support/TemporaryFolder.h"

// What the player has, and what is counted for him, by name.
using Belongings = std::map<std::string, int64_t>;

// Somebody plays the whole game, from its start on, as the program runs it without a window.
class Playing : public testing::Test {
 protected:
  // One evening, on Monday the 2nd of March 2026. What he has when he stops, he has at the next start.
  void play(const std::function<void()>& evening) const;

  // What he does, in lines of a script (README.md, "How to look at a change").
  static void act(const std::string& lines);
  static Belongings belongings();
  // What it has changed.
  static Belongings changedBy(const std::string& lines);

 private:
  void start() const;

  TemporaryFolder folder_;
};
