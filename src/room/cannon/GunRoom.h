#pragma once

#include <vector>

#include "server/messages/FishCallback.h"
#include "ui/GameHelper.h"

// A room as its cannons know it: it says where they stand, how fast one fires, and who sits behind them, and
// it gets their shots.
class GunRoom : public FishCallback {
 public:
  struct Seat {
    engine::Vec2 place;
    bool above = false;  // at the upper edge: its cannon points down
  };

  // By chair.
  virtual std::vector<Seat> seats() const = 0;
  // The seconds from one shot to the next. 0: no finger fires here, the room itself decides on shots.
  virtual float fireInterval() const = 0;
  // 2 to 4, as a cannon of that value looks here.
  virtual int barrels(uint16_t cannon) const { return GameHelper::GetBarrelCount(cannon); }
  // Who takes another chair than the player's: a node that hangs in the cannon layer and plays through it.
  // Null = nobody.
  virtual engine::Node* tableMate(uint16_t /*chair*/) { return nullptr; }
};
