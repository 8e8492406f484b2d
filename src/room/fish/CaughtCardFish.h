#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"
#include "engine/scene/Sprite.h"

class FishSprite;

// A card fish that somebody has caught. To the player it comes with a flourish, and its game begins; beside a
// table-mate it stays as long as he plays with its cards.
class CaughtCardFish : public engine::Sprite {
 public:
  // Takes the place of the fish in the sea.
  static CaughtCardFish* create(const FishSprite& fish);

  // The fish flies to the middle of the screen, rests there for a moment, and leaves upwards.
  void comeToPlayer(const engine::Handler<>& gone);
  void goToSeat(engine::Vec2 seat);
};
