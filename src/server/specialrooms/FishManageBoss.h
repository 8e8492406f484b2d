#pragma once

#include "server/specialrooms/FishManageVariant.h"

namespace FishSpace {

// The boss room: shots cost nothing here, and the room itself decides what they hit.
class FishManageBoss : public FishManageVariant {
 public:
  static FishManageBoss* share();
  static FishManageBoss* g_pFishManageBoss;

 private:
  void OnGameMsgShotReq(const ShotRecord& request) override;
  void CallBackJudgeFishInNetFromClient(const FishesManageServer::Shot&, const std::vector<FishBase*>&,
                                        int) override {}
};

}  // namespace FishSpace
