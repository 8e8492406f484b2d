#pragma once

#include "engine/scene/Sprite.h"

// The boss as he hovers in the middle of his sea. There are three creatures, 1 to 3.
class BossGameFishSprite : public engine::Node {
 public:
  static BossGameFishSprite* create() { return new BossGameFishSprite; }

  // Shows another boss in place of the old one.
  void creatBossFish(int kind);
  // The boss drops in from above, and the sea shakes.
  void AppearEffer();
  void hitEffer();
  void reset();
  void DeadEffer();

 private:
  void AppearBossFish();

  int m_iBossKind = 0;
  engine::Weak<engine::Sprite> m_pBossSprite;
};
