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

  std::array<std::array<engine::Sprite*, 2>, kLayers> pictures_;  // one follows the other
  std::array<float, kLayers> gone_{};  // points since the first stood in the middle
  engine::Node* fish_;
};
