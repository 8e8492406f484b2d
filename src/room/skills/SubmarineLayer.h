#pragma once

#include <vector>

#include "engine/scene/Layer.h"

namespace engine {
class Sprite;
}

// The submarine that sweeps fish up for the player. It is not built yet: it never comes.
class SubmarineLayer : public engine::Layer {
 public:
  static SubmarineLayer* create() { return new SubmarineLayer; }

  // The places that catch fish now, as invisible circles.
  const std::vector<engine::Sprite*>& circles() const { return circles_; }
  int getSkillLevel() const { return 0; }
  int getShootCannon() const { return 0; }
  // The most it may pay, and what it has paid.
  int getMaxScore() const { return 0; }
  int getHaveScore() const { return 0; }
  bool getValid() const { return false; }

 private:
  std::vector<engine::Sprite*> circles_;
};
