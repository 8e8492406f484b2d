#pragma once

#include <cstdint>

#include "engine/scene/Node.h"

// Notified when coins arrive.
class GoldFlyCallback {
 public:
  virtual ~GoldFlyCallback() = default;
  virtual void goldArrived() = 0;     // the first
  virtual void allGoldArrived() = 0;  // the last
};

// Nothing in the game calls this: some coins or pearls that fly from one point to another, one after the
// other, such as from a prize to the score. The layer leaves when the last has arrived.
class GoldSimpleLayer : public engine::Node {
 public:
  static GoldSimpleLayer* create() { return new GoldSimpleLayer; }

  void initGold(int coins, engine::Vec2 from, engine::Vec2 to);
  void initPearl(int pearls, engine::Vec2 from, engine::Vec2 to);
  // `score` is added to the player's gold or pearls on the screen when the first one arrives.
  void setUpdateScore(int64_t score) { score_ = score; }
  void setCallback(GoldFlyCallback* callback) { callback_ = callback; }
  void setCallFunc(const engine::Handler<>& finished) { finished_ = finished; }

  void enter() override;

 private:
  GoldSimpleLayer() = default;
  void init(bool pearls, int count, engine::Vec2 from, engine::Vec2 to);
  void updateGold(float);
  void flyFinish();

  bool pearls_ = false;
  int waiting_ = 0;
  int flying_ = 0;
  bool arrived_ = false;
  engine::Vec2 from_;
  engine::Vec2 to_;
  int64_t score_ = 0;
  GoldFlyCallback* callback_ = nullptr;
  engine::Handler<> finished_;
};
