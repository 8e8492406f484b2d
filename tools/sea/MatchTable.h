#pragma once

#include <array>
#include <string>

#include "StandIn.h"

// A match of four without a screen: the player in seat 0 and three rivals, who rest now and then.
class MatchTable : public StandIn {
 public:
  // Plays a match from the fee to the prize, in which the player fires `pace` shots a second. Returns what he
  // has paid.
  int64_t play(int room, double pace);
  // How often he came in on each place.
  std::string places() const;

 private:
  std::array<int, 4> places_{};
};
