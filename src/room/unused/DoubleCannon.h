#pragma once

#include <array>

#include "ui/scene/SubLayer.h"

class FishCallback;
class GunLayer;

namespace engine {
class TextLabel;
}

// Nothing in the game calls this. It is for a double cannon: for some seconds every shot of a seat counts
// twice. Words spring together in the middle of the screen, and a number beside the cannon counts down.
class DoubleCannon : public SubLayer {
 public:
  static DoubleCannon* create(GunLayer* guns, FishCallback* room) { return new DoubleCannon(guns, room); }

  // A power-up has flown to that seat's cannon.
  void startPower(engine::Node* powerUp, uint16_t chair);
  void DoubleAnimStart();
  void startDoubleTime(uint16_t chair);
  void stopDoubleTime(uint16_t chair);

  void enter() override;

 private:
  struct Countdown {
    int seconds = 0;  // left
    engine::TextLabel* label = nullptr;
  };

  DoubleCannon(GunLayer* guns, FishCallback* room) : guns_(guns), room_(room) {}
  void changeDoubleCannon(uint16_t chair);
  void DoubleTime(float);
  void addStars();
  void DoubleAnimAllFinish();

  GunLayer* guns_;
  FishCallback* room_;
  std::array<Countdown, 4> seats_;  // by chair
};
