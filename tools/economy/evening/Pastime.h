#pragma once

#include <utility>

#include "Life.h"
#include "engine/base/Object.h"

// Something that a player does of an evening beside shooting, for the gold that it brings. Each feature has a
// file of its own here, which ends with the function that begins it, and a line in the list in Evening.cpp.
class Pastime : public engine::Object {
 public:
  // What it earns is added up.
  Pastime(Life& life, double& earned) : life_(life), earned_(earned) {}

  // Before he plays, and once more afterwards.
  virtual void inLobby() {}
  // Whenever he looks up from the sea.
  virtual void atTable() {}

 protected:
  // Whether he hasn't asked yet today.
  bool isNewDay() { return std::exchange(lastDay_, life_.day()) != life_.day(); }
  // All gold that comes to him meanwhile.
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
