#pragma once

#include <vector>

#include "room/FactoryLayer.h"
#include "room/fish/FishSprite.h"

class FishCallback;

// All fish of a room as the player sees them. The server says which fish come and go; each gets a sprite from
// the pool, of its own type if there is one.
//
// live() are those in the sea, dying ones included: only a fish with checkValid() can still be hit.
class FishLayer : public FactoryLayer<FishSprite> {
 public:
  // The layer calls the room's freeFishCallback() for each fish that is about to go.
  static FishLayer* create(GameScene* scene, FishCallback* room);

  // Null when the fish has nothing to show.
  FishSprite* createFish(const FishSpace::FishBase& model);
  FishSprite* findFish(int mainId, int subId) const;
  std::vector<FishSprite*> findTaskFish(int kind) const;

  void bulletHit(FishSprite* fish) { fish->hitEffer(); }
  // Stops all fish, or lets them go on. Fish that come meanwhile stand still, too.
  void pauseAll(bool pause);

  // Removes the fish that have died or turned out broken.
  void freeFish();
  // Removes a fish that has left the server's sea. A dying one stays until its death has been played.
  void freeFish(const FishSpace::FishBase& model);
  void freeAllFish();
  // Hides all fish behind the tide's front, and removes each that is completely behind it.
  void tideFreeFish(float front);
  void tideOver() { tideFront_ = kNoTide; }

  // Shows lightning from the caught fish of a chain to all the others in it.
  void taskFinish(int kind, int mainId, int subId);

  void visit(engine::Painter& painter, const engine::Affine& parent) override;
  // Loads the sheet that all rooms need, and creates the sprites for a full sea, so that nothing stutters
  // later.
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
  Sprites leaving_;  // a member, so that iterating allocates nothing
};
