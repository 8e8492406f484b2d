#pragma once

#include "room/FactoryLayer.h"
#include "room/coins/GoldIconSprite.h"

class FishCallback;

// The coins that burst out of caught fish and fly to the seat. The first coin of each fish carries all that
// the fish pays: when that coin lands, the seat's number moves.
class GoldIconLayer : public FactoryLayer<GoldIconSprite> {
 public:
  static constexpr int kMostCoins = 80;  // out of one fish

  // The layer calls the room's flyOver() for every coin that lands.
  static GoldIconLayer* create(GameScene* scene, FishCallback* room);

  // Throws the coins of a fish that pays `count` times the cannon's value. The more it pays, the more coins,
  // up to `most`.
  void fly(uint16_t chair, engine::Vec2 from, uint16_t cannon, int count, int most = kMostCoins);
  void flyScore(uint16_t chair, engine::Vec2 from, int score);
  // The gold that still flies to that seat.
  int64_t getTotalScore(uint16_t chair) const;

  void coinLanded(GoldIconSprite* coin);

 private:
  GoldIconLayer(GameScene* scene, FishCallback* room) : FactoryLayer(scene), room_(room) {}
  GoldIconSprite* getFreeIcon();

  FishCallback* room_;
};
