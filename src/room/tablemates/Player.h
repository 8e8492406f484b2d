#pragma once

#include <cstdint>

#include "engine/scene/Node.h"

// A simulated table-mate: a node without a picture that hangs in the cannon layer and plays like a person on
// one of the other seats. It is not built yet: the seat stays empty.
class Player : public engine::Node {
 public:
  static Player* create(uint16_t chair) { return new Player(chair); }

  // Under a cannon ban it can't fire.
  void SetJinPao(bool banned) { banned_ = banned; }
  bool GetJinPao() const { return banned_; }
  // Whom it will ban in return, and when.
  void SetToChairID(uint16_t chair) { target_ = chair; }
  void ReJinPao(float /*seconds*/) {}
  void startOxGame() {}

 private:
  explicit Player(uint16_t chair) : chair_(chair) {}

  uint16_t chair_;
  uint16_t target_ = 0xFFFF;
  bool banned_ = false;
};
