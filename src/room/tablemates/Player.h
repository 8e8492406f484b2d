#pragma once

#include <cstdint>

#include "engine/scene/Node.h"

class FishSprite;
class GunLayer;
class SocketSink;
class RoomDisplay;

// A simulated table-mate. He comes after a while, aims at one fish until it is gone, changes his cannon, uses
// a skill now and then, buys gold when he runs short, and leaves when he is broke or has had enough; soon
// somebody else takes the seat. He is a node without a picture that hangs in the cannon layer and plays
// through it.
class Player : public engine::Node {
 public:
  static Player* create(uint16_t chair) { return new Player(chair); }

  // Under a cannon ban he can't fire.
  void SetJinPao(bool banned);
  bool GetJinPao() const { return banned_; }
  // Whose cannon he will ban in return, and after how many seconds.
  void SetToChairID(uint16_t chair) { target_ = chair; }
  void ReJinPao(float seconds);

  // The card fish came to him: he plays with its hand for a while, and wins.
  void startOxGame();

  void enter() override;

 private:
  explicit Player(uint16_t chair) : chair_(chair) {}

  void updateComeIn(float);
  void startFire(float = 0);
  void updateFire(float);
  void outOfGold();
  void shoot();
  FishSprite* findTargetFish();
  void useSkill(float);
  void useStopSkill(uint16_t target);
  void UpdateReJinPao(float) { useStopSkill(target_); }
  void updateChangeCannon(float);
  void delayChangeCannon(float);
  void updatePay(float);
  void updateExit(float);
  void onTimeOxGame(float);

  bool isSeated() const;
  void planCannonChange();
  // Schedules one of his steps; the same step isn't scheduled twice.
  void plan(void (Player::*step)(float), float seconds);
  void stopPlaying();

  uint16_t chair_;
  GunLayer* guns_ = nullptr;
  RoomDisplay* display_ = nullptr;
  int fishMain_ = -1;  // the fish he shoots at
  int fishSub_ = -1;
  uint16_t cannon_ = 0;  // the cannon that he is changing to, step by step
  int cannonSteps_ = 0;  // steps so far; he gives up after a round
  uint16_t target_ = 0xFFFF;
  bool firesAtOnce_ = false;
  bool banned_ = false;
  bool playsOx_ = false;
};
