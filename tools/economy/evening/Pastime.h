#pragma once

#include <utility>

#include "Life.h"
#include "engine/base/Object.h"

// Something that a player does of an evening apart from shooting, for the gold that it brings. Each feature
// has a file of its own here, which ends with the function that begins it, and a line in the list in
// Evening.cpp.
class Pastime : public engine::Object {
 public:
  // All that the pastime earns is added to `earned`.
  Pastime(Life& life, double& earned) : life_(life), earned_(earned) {}

  // Called before he plays, and once more afterwards.
  virtual void inLobby() {}
  // Called whenever he looks up from the sea.
  virtual void atTable() {}

 protected:
  // True when it is called for the first time on a day.
  bool isNewDay() { return std::exchange(lastDay_, life_.day()) != life_.day(); }
  // Does something, and counts all gold that it brings.
  template <class Action>
  void earn(Action action) {
    int64_t before = life_.gold();
    action();
    earned_ += static_cast<double>(life_.gold() - before);
  }
  void add(double gold) { earned_ += gold; }

  Life& life_;

 private:
  double& earned_;
  int lastDay_ = 0;
};
