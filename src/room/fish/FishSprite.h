#pragma once

#include <vector>

#include "engine/draw/FrameAnimation.h"
#include "engine/scene/Sprite.h"
#include "server/sea/FishBase.h"

// A fish as the player sees it: it swims its track with moving fins, throws a shadow on the ground, may carry
// a ring that marks it as special, flashes red when a net touches it, and dies in sight.
//
// It has a record of its own, a copy of the server's; the pair of main and sub id joins the two. The server
// forgets a caught fish at once, while its picture still plays the death.
class FishSprite : public engine::Sprite, public FishSpace::FishBase {
 public:
  static FishSprite* create();
  ~FishSprite() override;

  // Makes this the sprite of that fish, whatever it has shown before.
  void setFishInfo(const FishBase& model);
  // Sets out on the track. False, and the fish counts as broken, when there is nothing to show or no way.
  bool swimming();
  // Freezes the fish, or lets it go on from the same place.
  void pauseSwimming(bool pause);
  bool isPaused() const { return paused_; }
  // Whether half of its way is done: once it has left the screen, it doesn't come back.
  bool isOnWayOut() const;

  void hitEffer();
  // Caught: it struggles and fades, which takes 2 s.
  void SetFishDead() override;
  // What a caught fish pays, as a multiple of the cannon.
  void updateMulity(int multiple) { life = multiple; }

  // The circles that bullets hit, on the screen.
  const std::vector<FishSpace::CollisionPoint>& GetCurrentPoints() const;
  // Whether any of these circles comes within `radius` of the point.
  bool isWithin(engine::Vec2 point, float radius) const;

  // Larger fish swim below smaller ones, and special ones above all others.
  int getFishZOrder() const;
  // A ring that turns around the fish and goes with it. The fish layer has put both into the sea.
  void addTask(engine::Sprite* frame);
  engine::Sprite* task() const { return task_.get(); }
  engine::Sprite* shadow() const { return shadow_.get(); }
  // Whether its track leads from right to left.
  bool checkFlip() const;

  void setPosition(engine::Vec2 position) override;
  void setRotation(float degrees) override;
  void setScale(float x, float y) override;
  void setOpacity(uint8_t opacity) override;
  void setPicture(engine::Picture* picture) override;
  using Sprite::setPicture;
  using Sprite::setScale;
  void leave() override;

 protected:
  FishSprite();
  // The pictures that it shows while it swims; null when they are missing.
  virtual engine::FrameAnimation* animation() const;
  virtual engine::Vec2 shadowOffset() const;
  // Whether the fish turns its head to where it swims; and whether it fades in and out.
  virtual bool turns() const { return true; }
  virtual bool fades() const { return true; }

 private:
  class Swim;
  friend class Swim;

  void resetColor();
  void deadOver();

  engine::Ref<engine::FrameAnimation> frames_;  // of its type
  engine::Ref<Swim> swim_;
  engine::Ref<engine::Sprite> shadow_;
  engine::Ref<engine::Sprite> task_;
  bool paused_ = false;
  mutable std::vector<FishSpace::CollisionPoint> points_;
  mutable bool pointsKnown_ = false;
};

// A special fish that no swarm has: a boss, a bomb, a gift. It may stay upright.
class TaskSprite : public FishSprite {
 public:
  static TaskSprite* create();

 protected:
  engine::FrameAnimation* animation() const override;
  engine::Vec2 shadowOffset() const override { return {0, -30}; }
  bool turns() const override;
  bool fades() const override { return false; }
};
