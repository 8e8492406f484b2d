#pragma once

#include "ui/StudioLayer.h"

// How a casino table celebrates: the gold that was won counts up and, the more times the stake it is, the
// louder it gets, from a few sparks to "Huge win!" under fountains of coins. It leaves by itself, and touches
// go through it.
class Feast : public Fruit::StudioLayer {
 public:
  // `title` is the number of a text that takes the place of the usual words.
  static Feast* create(int64_t win, int64_t stake, engine::Vec2 middle, int title = 0);
  Feast() : StudioLayer("Feast.json") {}

  float seconds() const;
  // Whether the win is so large that the table shakes.
  bool isHuge() const;

 private:
  struct Grade;
  static const Grade kGrades[];

  void fill() override;
  void play(const char* armature, const char* movement);
  void throwCoins(float);

  const Grade* grade_ = nullptr;
  int64_t win_ = 0;
  int title_ = 0;
  engine::Vec2 middle_;
  int fountains_ = 0;  // how many have sprung up already
};
