#pragma once

#include "engine/scene/Sprite.h"

namespace KVSuperCarGame {

// The car on its track. It always sets off from the first lamp, races round, brakes, and creeps to a stop.
// Places on the track are counted in lamps and go on from lap to lap: 21.5 lies between lamps 1 and 2.
class RaceCar : public engine::Sprite {
 public:
  static RaceCar* create() { return engine::make<RaceCar>(); }
  bool init();

  // The place of a lamp, relative to the middle of the track.
  static engine::Vec2 placeOf(float lamp);

  void driveTo(int lamp, const engine::Handler<>& arrived);
  // Rolls up to the first lamp from behind it.
  void returnToStart();
  // The lamp at which the car is.
  int lamp() const;

 private:
  void stand(float place);
  void roll(float dt);
  void brake();

  engine::Handler<> arrived_;
  float place_ = 0;
  float way_ = 0;
  float seconds_ = 0;
};

}  // namespace KVSuperCarGame
