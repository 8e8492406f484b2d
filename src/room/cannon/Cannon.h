#pragma once

#include <string>

#include "engine/scene/Sprite.h"

namespace engine {
class DigitLabel;
}

// One cannon at its seat: barrels that turn, kick back and flash, on a stand that shows the value of a shot.
// An empty seat shows a sign that a player is awaited.
//
// Angles are radians, clockwise from up.
class Cannon : public engine::Node {
 public:
  // A seat at the upper edge points down.
  static Cannon* create(engine::Vec2 seat, bool above);
  // The stand of the player's own cannon has another colour.
  void drawStand(bool own);

  void showGun(const std::string& picture, int barrels);
  void removeGun();
  bool hasGun() const { return gun_ != nullptr; }
  void showValue(int value, bool seated);

  void aim(float angle);
  float angle() const;
  // Shows a shot: the recoil and the fire at the muzzle.
  void fire();
  // Flashes behind the cannon: it has changed, or somebody has come or gone.
  void flash();

  // Shows the new skill spinning on the barrels, until unloadSkill().
  void loadSkill();
  bool hasSkill() const;
  void unloadSkill();

 private:
  explicit Cannon(bool above) : up_(above ? -1.0f : 1.0f) {}
  void kickBack();
  void addFire();

  float up_;  // the way from the seat's edge into the sea: 1 up, -1 down
  engine::Vec2 rest_;
  engine::Ref<engine::Sprite> gun_;
  engine::DigitLabel* value_ = nullptr;
};
