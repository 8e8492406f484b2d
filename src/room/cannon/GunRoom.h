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

  // The seats in the order of their chairs.
  virtual std::vector<Seat> seats() const = 0;
  // The seconds from one shot to the next. 0: no finger fires here, the room itself decides on shots.
  virtual float fireInterval() const = 0;
  // One more than the barrels that a cannon of that value shows in this room: 2 to 4.
  virtual int barrels(uint16_t cannon) const { return GameHelper::GetBarrelCount(cannon); }
  // The simulated player for a chair other than the player's: a node in the cannon layer that plays through
  // it. Null = nobody.
  virtual engine::Node* tableMate(uint16_t /*chair*/) { return nullptr; }
};
