#pragma once

#include "engine/scene/Node.h"

class FishSprite;

namespace engine {
class DigitLabel;
}

// The pot that the boss of one room carries over his head. Each of the player's hits that doesn't catch the
// boss adds some gold, and the catch pays it all.
class BossPot : public engine::Node {
 public:
  static BossPot* create(FishSprite* boss) { return new BossPot(boss); }

  void enter() override;

 private:
  explicit BossPot(FishSprite* boss);
  void showGold();
  void follow(float);

  engine::Weak<FishSprite> boss_;
  engine::DigitLabel* gold_;
};
