#include "server/specialrooms/FishManageBoss.h"

namespace FishSpace {

FishManageBoss* FishManageBoss::g_pFishManageBoss = nullptr;

FishManageBoss* FishManageBoss::share() {
  if (!g_pFishManageBoss) g_pFishManageBoss = new FishManageBoss;
  return g_pFishManageBoss;
}

void FishManageBoss::OnGameMsgShotReq(const ShotRecord& request) {
  if (server().AddShot(request.chair, request.shotId, request.cannon, request.doubled)) {
    sendData(GameAnswer::ShotEcho, &request, sizeof request);
  }
}

}  // namespace FishSpace
