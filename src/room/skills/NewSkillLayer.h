#pragma once

#include <vector>

#include "engine/scene/Layer.h"

class FishCallback;
class SkillSprite;

// The new skill: once it is ready, the next touch sends a fan of three slow shots from the player's cannon,
// and each strikes every fish on its way.
class NewSkillLayer : public engine::Layer {
 public:
  static NewSkillLayer* create(FishCallback* room) { return new NewSkillLayer(room); }

  // Where the player's cannon stands.
  void setBasePoint(engine::Vec2 point) { base_ = point; }
  void readyUseSkill(int cannon);
  void createSkill(engine::Vec2 from, float angle);

  const std::vector<SkillSprite*>& shots() const { return shots_; }
  void removeSkill(SkillSprite* shot);

  bool touchBegan(const engine::Touch& touch) override;
  void enter() override;

 private:
  explicit NewSkillLayer(FishCallback* room) : room_(room) {}

  FishCallback* room_;
  engine::Vec2 base_;
  std::vector<SkillSprite*> shots_;
  int cannon_ = 0;
  bool ready_ = false;
};
