#pragma once

#include <cstdint>

#include "engine/base/Geometry.h"

namespace engine {
class Node;
}
namespace FishSpace {
class FishBase;
class FishGroup;
}  // namespace FishSpace

// What happens in the sea, told to the room that shows it. The server itself only reports fish that come and
// go; the layers of the room call the rest.
class FishCallback {
 public:
  FishCallback() = default;
  FishCallback(const FishCallback&) = delete;
  FishCallback& operator=(const FishCallback&) = delete;
  // The server forgets a room that is destroyed.
  virtual ~FishCallback();

  virtual void createFish(FishSpace::FishBase* fish, bool script) = 0;
  virtual void freeFish(FishSpace::FishBase* fish) = 0;

  virtual void createFishGroup(FishSpace::FishGroup*) {}
  // False when the room refuses the shot.
  virtual bool fire(uint16_t /*chair*/, engine::Vec2 /*from*/, float /*angle*/) { return false; }
  virtual void changeCannon(uint16_t /*chair*/, uint16_t /*cannon*/) {}
  virtual void flyOver(uint16_t /*chair*/, int /*score*/) {}
  virtual void freeFishCallback(FishSpace::FishBase*) {}
  virtual void startTimer(uint16_t /*chair*/) {}
  virtual FishSpace::FishBase* findLockFish(engine::Vec2) { return nullptr; }
  virtual FishSpace::FishBase* findLockFish(int /*main*/, int /*sub*/) { return nullptr; }
  virtual void flyCoin(uint16_t /*chair*/, engine::Vec2 /*from*/, int /*count*/, int /*score*/) {}
  virtual void tideOver() {}
  virtual void startSmallGame(engine::Node*) {}
  virtual void playerExit(uint16_t /*chair*/) {}
  virtual void SendGetMorrowPurseScore() {}
  virtual void SendGetFreeScoreScore() {}
  virtual void userNewSkill(engine::Vec2 /*from*/, float /*angle*/, int /*value*/) {}
};
