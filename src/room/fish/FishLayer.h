#pragma once

#include <vector>

#include "room/FactoryLayer.h"
#include "room/fish/FishSprite.h"

class FishCallback;

// All fish of a room as the player sees them. The server says which fish come and go; each gets a sprite that
// has shown another fish before, of its own type if one waits.
//
// live() are those in the sea, dying ones included: only a fish with checkValid() can still be hit.
class FishLayer : public FactoryLayer<FishSprite> {
 public:
  // The room is told of every fish that goes, before it does.
  static FishLayer* create(GameScene* scene, FishCallback* room);

  // Null when the fish has nothing to show.
  FishSprite* createFish(const FishSpace::FishBase& model);
  FishSprite* findFish(int mainId, int subId) const;
  std::vector<FishSprite*> findTaskFish(int kind) const;

  void bulletHit(FishSprite* fish) { fish->hitEffer(); }
  // The sea stands still, or goes on; who comes meanwhile stands still, too.
  void pauseAll(bool pause);

  // Takes away those that have died or turned out broken.
  void freeFish();
  // The server has let go of this one; a dying fish finishes its death.
  void freeFish(const FishSpace::FishBase& model);
  void freeAllFish();
  // The tide takes all fish from its front on: none is seen behind it, and each goes once it is covered
  // whole.
  void tideFreeFish(float front);
  void tideOver() { tideFront_ = kNoTide; }

  // Lightning from a caught fish of a chain to all others of it.
  void taskFinish(int kind, int mainId, int subId);

  void visit(engine::Painter& painter, const engine::Affine& parent) override;
  // A sheet that all rooms need is loaded, and fish wait for a full sea, so that nothing stutters.
  void enter() override;

 protected:
  explicit FishLayer(GameScene* scene, FishCallback* room) : FactoryLayer(scene), room_(room) {}

 private:
  FishSprite* getFreeFish(const FishSpace::FishBase& model);
  void addFishTask(FishSprite* fish);
  void remove(FishSprite* fish);
  void shiftFish(const FishSpace::FishBase& model);
  void startLightning(engine::Vec2 from, engine::Vec2 to);
  using FactoryLayer::remove;

  static constexpr float kNoTide = -1;
  FishCallback* room_;
  float tideFront_ = kNoTide;
  bool paused_ = false;
  Sprites leaving_;  // kept so that walking costs no memory
};
