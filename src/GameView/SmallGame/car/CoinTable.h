#pragma once

#include <array>
#include <vector>

#include "GameView/SmallGame/car/SuperCarGameLogic.h"
#include "engine/scene/Sprite.h"

namespace KVSuperCarGame {

// The coins that fly onto the signs, lie there during a round, and then fly to the winners or the bank.
class CoinTable : public engine::Node {
 public:
  static CoinTable* create() { return engine::make<CoinTable>(); }

  // Where a sign's coins lie.
  void setPlace(int sign, engine::Vec2 place) { places_[sign] = place; }
  // Throws coins from a point onto a sign, until it has a dozen.
  void lay(int sign, engine::Vec2 from, int count);
  void sweep(int sign, engine::Vec2 to);

 private:
  std::array<engine::Vec2, kSigns> places_;
  std::array<std::vector<engine::Sprite*>, kSigns> coins_;
};

}  // namespace KVSuperCarGame
