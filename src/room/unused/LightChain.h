#pragma once

#include "ui/scene/SubLayer.h"

class FishSprite;

namespace engine {
class Sprite;
}

// Nothing in the game shows this: a chain of lightning from the player's side to a fish. It freezes the fish,
// drags it in, and is gone.
class LightChain : public SubLayer {
 public:
  static LightChain* create();

  // After `delay` seconds the fish is dragged to that distance from the anchor; with a distance of 0 it comes
  // straight above the player's own anchor. Without a fish the chain lets go.
  void setBindFish(FishSprite* fish, float delay, engine::Vec2 anchor, float distance);
  FishSprite* getFish() const { return fish_.get(); }

  void enter() override;

 private:
  LightChain();
  void scaleEndPoint(float);
  void dragFish();
  void moveFinish();

  engine::Ref<FishSprite> fish_;
  engine::Vec2 anchor_;
  float length_ = 0;
  engine::Sprite* chain_ = nullptr;
};
