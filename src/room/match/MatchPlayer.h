#pragma once

#include <cstdint>

#include "engine/scene/Node.h"

class FishSprite;
class GunLayer;

// A rival in a match. He comes within some seconds, and from the start on he fires at one fish after the
// other until his bullets are spent, with a short rest now and then. He hangs in the cannon layer and plays
// through it.
class MatchPlayer : public engine::Node {
 public:
  static MatchPlayer* create(uint16_t chair) { return new MatchPlayer(chair); }

  void enter() override;

 private:
  explicit MatchPlayer(uint16_t chair);
  static float randComeInTime();
  void updateComeIn(float);
  void onMatchStart();
  void onMatchStop();
  void updateFire(float);
  FishSprite* findTargetFish();

  uint16_t chair_;
  GunLayer* guns_ = nullptr;
  int fishMain_ = -1;  // the fish he shoots at
  int fishSub_ = -1;
};
