#pragma once

#include "engine/scene/Node.h"

class FishSprite;

namespace engine {
class DigitLabel;
}

// The pot that a boss carries over his head, in the room that has one: the gold of all who have missed him,
// for whoever catches him.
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
