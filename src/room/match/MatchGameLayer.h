#pragma once

#include <array>

#include "room/SeaRoom.h"

class MatchUIGameLayer;

// The match room: the player and three rivals have the same number of bullets and the same time, and whoever
// catches most wins. Its sea lives only while the match runs.
class MatchGameLayer : public SeaRoom {
 public:
  static MatchGameLayer* create(GameScene* scene) { return new MatchGameLayer(scene); }

  float fireInterval() const override { return 1.0f / 6; }
  // The cannon shows one barrel at first, and three at the end, when the bullets run out.
  int barrels(uint16_t cannon) const override { return 1 + cannon / 10; }
  engine::Node* tableMate(uint16_t chair) override;

  // Ask the server to take the fee, and to pay the prize.
  void SendMatchStart() override;
  void SendMatchEnd() override;

  void enter() override;

 private:
  explicit MatchGameLayer(GameScene* scene);

  RoomDisplay* createDisplay() override;
  int usageNumber() const override;
  bool isSeaMoving() const override;
  bool mayShoot(uint16_t chair) override;
  void onShot(const ShotRecord& shot) override;
  void onCatch(const CatchResult& result) override;
  bool showsCoins(uint16_t) const override { return true; }
  void onSeat(const SeatRecord& record) override;
  void onCannonChanged(const CannonChange& change) override;
  void freeObject() override;
  void onMatchBulletEmpty();
  void checkBulletEmpty(float);

  MatchUIGameLayer* display_ = nullptr;
  std::array<int, kSeats> pauses_{};  // steps until a new cannon may fire
};
