#pragma once

#include "engine/scene/Sprite.h"

class NewSkillLayer;

// One shot of the new skill: it spins slowly across the screen and strikes whatever it passes.
class SkillSprite : public engine::Sprite {
 public:
  static SkillSprite* create(NewSkillLayer* layer, int cannon);

  // Sets out from where it is after `delay` seconds, and disappears at the edge of the screen.
  void shoot(float angle, float delay);

  int getId() const { return id_; }
  int getCannon() const { return cannon_; }

  void leave() override;

 private:
  SkillSprite();

  static inline int m_indexId = 0;  // the last id given out
  int id_ = ++m_indexId;
  int cannon_ = 0;
  NewSkillLayer* layer_ = nullptr;
};
