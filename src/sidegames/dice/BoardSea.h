#pragma once

#include <array>

#include "engine/scene/Sprite.h"

// The sea behind the dice board. Its three layers drift past, the nearer the faster, and the fish of the
// player's farm swim between them.
class BoardSea : public engine::Node {
 public:
  static BoardSea* create() { return engine::make<BoardSea>(); }
  BoardSea();

  void addFishAni(int id, int tag);
  void removeFishAniByTag(int tag);

 private:
  static constexpr int kLayers = 3;

  void autoMoveBg(float dt);
  void aotoMoveFishAni(engine::Node* fish);

  std::array<std::array<engine::Sprite*, 2>, kLayers> pictures_;  // two of each, side by side
  std::array<float, kLayers> gone_{};  // how far the first picture has moved from the middle, in points
  engine::Node* fish_;
};
