#pragma once

#include <array>

#include "GameView/SmallGame/slots/SlotsGameLogic.h"
#include "engine/scene/Sprite.h"

// One reel of the slot machine: its seven signs go round and round, always in the same order.
class Reel : public engine::Node {
 public:
  static constexpr float kRow = 104;  // points from sign to sign

  static Reel* create() { return engine::make<Reel>(); }
  bool init();

  // Runs some turns and stops with that sign in the middle.
  void spin(int sign, int turns, float seconds);
  // Makes the sign in the middle pulse after a win.
  void cheer();

 private:
  void step(float dt);
  void place(float rows);

  std::array<engine::Sprite*, SlotsGameLogic::kSigns> signs_{};
  float from_ = 0;  // rows that have gone by
  float to_ = 0;
  float elapsed_ = 0;
  float seconds_ = 0;
};
