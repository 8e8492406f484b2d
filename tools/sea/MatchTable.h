#pragma once

#include <array>
#include <string>

#include "StandIn.h"

// Four at a match, without a screen: the player in seat 0 and three rivals, who rest now and then.
class MatchTable : public StandIn {
 public:
  // From the fee to the prize. The player fires so many shots a second; answers what he has paid.
  int64_t play(int room, double pace);
  // How often he came in on each place.
  std::string places() const;

 private:
  std::array<int, 4> places_{};
};
