#pragma once

#include <vector>

#include "room/FactoryLayer.h"
#include "room/shots/FishNetSprite.h"

class FishBulletSprite;

// The nets that one bullet has opened: as many as the player's cannon shows barrels.
struct NetGroup {
  uint16_t chair = 0;
  int shotId = 0;
  bool checked = false;  // whether its fish have been marked
  std::vector<FishNetSprite*> nets;
};

// All open nets of a room. They only show where a bullet has hit; the bullet decides what is caught.
class NetLayer : public FactoryLayer<FishNetSprite> {
 public:
  static NetLayer* create(GameScene* scene);

  void bulletHit(const FishBulletSprite& bullet);
  std::vector<NetGroup>& groups() { return groups_; }
  // A net of that shot, which knows the shot's cannon; null when it has closed already.
  FishNetSprite* findNet(int shotId) const;
  // Removes the nets that have closed.
  void freeNet();

  void leave() override;

 private:
  explicit NetLayer(GameScene* scene) : FactoryLayer(scene) {}
  FishNetSprite* createNet(const FishBulletSprite& bullet, engine::Vec2 point);
  void allowSound(float) { soundReady_ = true; }

  std::vector<NetGroup> groups_;
  bool soundReady_ = true;
};
