#include "server/specialrooms/FishManageVariant.h"

#include "server/player/UserScoreStatus.h"

namespace FishSpace {

bool FishManageVariant::OnGameNetMessage(uint16_t id, const void* data, uint16_t size, uint16_t) {
  if (id == GameRequest::Shot) {
    ShotRecord request;
    if (takeRecord(data, size, request) && request.chair < kSeats) OnGameMsgShotReq(request);
    return true;
  }
  if (id == GameRequest::Impact) {
    ImpactRecord impact;
    if (takeRecord(data, size, impact))
      OnGameMsgImpact(impact, takeFishIds(data, size, sizeof impact, impact.count));
    return true;
  }
  return false;
}

void FishManageVariant::OnGameMsgImpact(const ImpactRecord& impact, const std::vector<FishId>& ids) {
  const FishesManageServer::Shot* shot = server().GetShotInfo(impact.chair, impact.shotId);
  if (!shot) return;
  if (!ids.empty() && shot->value() != 0) {
    CallBackJudgeFishInNetFromClient(*shot, server().findFish(ids), static_cast<int>(ids.size()));
  }
  server().RemoveShot(impact.chair, impact.shotId, false);
}

void FishManageVariant::sendData(uint16_t id) {
  server().sendData(id);
}

void FishManageVariant::sendData(uint16_t id, const void* data, uint16_t size) {
  server().sendData(id, data, size);
}

int FishManageVariant::getCannon(uint16_t chair) {
  const UserScoreStatus* status = server().scoreOf(chair);
  return status ? status->wCannon : 0;
}

}  // namespace FishSpace
