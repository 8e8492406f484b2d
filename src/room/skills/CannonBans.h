#pragma once

#include <array>
#include <cstdint>

#include "engine/base/Scheduler.h"
#include "ui/scene/BaseViewLayer.h"

class GunLayer;
class UIGameLayer;

namespace engine {
class Armature;
class DigitLabel;
}  // namespace engine

// The cannon ban: one seat stops another one's cannon for ten seconds. A chain reaches from the one to the
// other, and a number counts down. A table-mate who is banned may strike back.
class CannonBans : public BaseViewLayer {
 public:
  static CannonBans* create(GameScene* scene, GunLayer* guns);
  void setDisplay(UIGameLayer* display) { display_ = display; }

  void StartSklllJinPao(uint16_t caster, uint16_t target);
  bool isBanned(uint16_t chair) const { return chair < kChairs && bans_[chair].seconds > 0; }
  // Called when somebody leaves his seat: drops the ban on his cannon.
  void forget(uint16_t chair);

  // Puts rings over all seats that the player can ban, so that he chooses one.
  void showTargetRings();
  void removeTargetRings();

  void enter() override;

 private:
  struct Ban {
    uint16_t caster = 0;
    float seconds = 0;  // left
    int rounds = 1;
    engine::DigitLabel* countdown = nullptr;
  };
  enum Tag { kMarks = 600, kRing = 800 };  // + chair

  CannonBans(GameScene* scene, GunLayer* guns) : BaseViewLayer(scene), guns_(guns) {}
  void hold(uint16_t chair, bool banned);
  void ReJinPao(uint16_t caster, uint16_t target);
  void addJinPaoEffect(uint16_t caster, uint16_t target);
  void showSeconds(uint16_t chair);
  void tick(float dt);
  void end(uint16_t chair);
  void ringsOver(float) { removeTargetRings(); }

  GunLayer* guns_;
  UIGameLayer* display_ = nullptr;
  std::array<Ban, kChairs> bans_;
};
