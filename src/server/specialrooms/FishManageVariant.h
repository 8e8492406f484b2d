#pragma once

#include <cstdint>
#include <vector>

#include "server/FishesManageServer.h"

namespace FishSpace {

// A room with rules of its own for shots and catches. It sees the room's messages before the game server
// does, and answers through it.
class FishManageVariant {
 public:
  virtual ~FishManageVariant() = default;

  // True when it has handled the message, and the server has no more to do.
  bool OnGameNetMessage(uint16_t id, const void* data, uint16_t size, uint16_t chair);

  virtual void sendData(uint16_t id);
  virtual void sendData(uint16_t id, const void* data, uint16_t size);
  // The cannon that a seat fires with.
  static int getCannon(uint16_t chair);

 protected:
  virtual void OnGameMsgShotReq(const ShotRecord& request) = 0;
  virtual void CallBackJudgeFishInNetFromClient(const FishesManageServer::Shot& shot,
                                                const std::vector<FishBase*>& fish, int count) = 0;

  static FishesManageServer& server() { return *FishesManageServer::share(true); }

 private:
  void OnGameMsgImpact(const ImpactRecord& impact, const std::vector<FishId>& ids);
};

}  // namespace FishSpace
