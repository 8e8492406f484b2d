#pragma once

#include <string>

#include "engine/scene/Sprite.h"
#include "server/cannons/ShotInfo.h"

// One net: it bursts open, breathes twice and is gone.
class FishNetSprite : public engine::Sprite, public FishSpace::ShotNetInfo {
 public:
  static FishNetSprite* create(const std::string& picture);

  // Set the net info first.
  void play(uint8_t opacity);
  // The full size, even while the net is still growing: it marks all fish that it is going to cover.
  float scale() const override { return ShotNetInfo::scale; }

 private:
  void finish() { state = kFinished; }
};
