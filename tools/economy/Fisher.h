#pragma once

#include <map>

#include "StandIn.h"

// A player alone at his table. He also fires the shots that table-mates would: he plays three seconds while
// the sea moves for one, so it is as full as with them. A player who shoots at bags fires only his own shots,
// or he would get all the bags.
class Fisher : public StandIn {
 public:
  static constexpr double kLook = 3;  // s

  explicit Fisher(bool wantsBags) : wantsBags_(wantsBags) {}

  // He shoots at fish of that type whenever he sees one.
  static constexpr int kAnyFish = -1;
  void lookFor(int type) { wanted_ = type; }
  // Plays for kLook, until he looks up from the sea.
  void look();
  // The largest cannon of the room up to `wanted`.
  void takeCannon(double wanted);
  // How many special fish of that kind he has caught since he was last asked.
  int newlyCaught(int kind);
  // A submarine sweeps up the fish in the middle of the sea.
  void sendSubmarine(int level);

 private:
  const FishSpace::FishBase* chooseFish() override;

  bool wantsBags_;
  int wanted_ = kAnyFish;
  std::map<int, int64_t> told_;  // catches, by kind
};
