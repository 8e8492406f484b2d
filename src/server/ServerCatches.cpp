// Impacts in the game server: which fish a net, bomb, skill or submarine has touched.

#include <set>

#include "core/CGlobalUnits.h"
#include "server/Features.h"
#include "server/FishesManageServer.h"
#include "server/Notices.h"
#include "server/Requests.h"
#include "server/payout/RoomJudge.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

namespace FishSpace {

namespace {

constexpr int kSubmarineShot = 99;  // the shot id in the submarine's answer

// The submarine is for gold: it leaves alone the fish that carry prizes, and the chain and the screen bomb,
// which kill many fish at once.
bool isSafeFromSubmarine(int kind) {
  return kind == FishTask::kChain || kind == FishTask::kScreenBomb || FishTask::carriesPrize(kind);
}

}  // namespace

std::vector<FishBase*> FishesManageServer::findFish(const std::vector<FishId>& ids) const {
  std::vector<FishBase*> found;
  for (const FishId& id : ids) {
    if (FishBase* fish = GetFishInfo(id.main, id.sub)) found.push_back(fish);
  }
  return found;
}

void FishesManageServer::OnGameMsgImpact(const ImpactRecord& record, const Request& request) {
  if (record.chair >= kSeats) return;
  std::vector<FishId> ids = takeFishIds(request.data, request.size, sizeof record, record.count);
  bool boxBomb = record.kind >= ImpactKind::FirstBoxBomb && record.kind <= ImpactKind::LastBoxBomb;
  if (boxBomb) {
    std::vector<FishBase*> fish = findFish(ids);
    Impact impact;
    impact.chair = record.chair;
    impact.shotId = -1;
    impact.cannon = 1;
    impact.count = static_cast<int>(fish.size());
    impact.boxBomb = record.kind - ImpactKind::FirstBoxBomb;
    RoomJudge(*this, impact).judge(fish);
    return;
  }
  const Shot* shot = GetShotInfo(record.chair, record.shotId);
  if (!shot) return;
  if (!ids.empty() && shot->value() != 0) {
    CallBackJudgeFishInNetFromClient(record.chair, record.shotId, findFish(ids), shot->value(), shot->doubled,
                                     static_cast<uint16_t>(ids.size()));
    if (record.chair == g_GlobalUnits.chair) Features::share().netClosed();
  }
  RemoveShot(record.chair, record.shotId, false);
}

void FishesManageServer::CallBackJudgeFishInNetFromClient(uint16_t chair, int shotId,
                                                          const std::vector<FishBase*>& fish, uint16_t cannon,
                                                          bool doubled, uint16_t count) {
  Impact impact;
  impact.chair = chair;
  impact.shotId = shotId;
  impact.cannon = cannon;
  impact.doubled = doubled;
  impact.count = count;
  RoomJudge(*this, impact).judge(fish);
}

void FishesManageServer::OnGameMsgSkillImpact(const SkillImpactRecord& record, const Request& request) {
  if (request.chair >= kSeats) return;
  std::vector<FishId> ids = takeFishIds(request.data, request.size, sizeof record, record.count);
  if (ids.empty()) return;
  CallBackJudgeFishInNetFromClient(request.chair, 0, findFish(ids), static_cast<uint16_t>(record.cannon),
                                   false, static_cast<uint16_t>(ids.size()));
}

void FishesManageServer::OnGameMsgSubmarineImpact(const SubmarineRecord& record, const Request& request) {
  if (request.chair >= kSeats) return;
  if (record.cannon < 1 || record.cannon > UINT16_MAX) return;
  // The submarine takes fish as long as its budget lasts; of each formation one fish stands for all.
  std::vector<FishBase*> taken;
  std::set<int> formations;
  int64_t used = record.used;
  for (FishBase* fish : findFish(takeFishIds(request.data, request.size, sizeof record, record.count))) {
    if (isSafeFromSubmarine(fish->kind)) continue;
    if (NetJudge::isFormation(fish->kind) && !formations.insert(fish->kind).second) continue;
    int64_t after = used + int64_t{GetCatchValue(*fish)} * record.cannon;
    if (after > record.budget) {
      notice::SetSubmarineValid.post();
      continue;
    }
    used = after;
    taken.push_back(fish);
  }
  Impact impact;
  impact.chair = request.chair;
  impact.shotId = kSubmarineShot;
  impact.cannon = static_cast<uint16_t>(record.cannon);
  impact.count = static_cast<int>(taken.size());
  impact.submarine = true;
  RoomJudge(*this, impact).judge(taken);
}

void FishesManageServer::DeadScore(uint16_t chair, int64_t score) {
  if (chair == g_GlobalUnits.chair) {
    moveOwnGold(score, 0);
  } else {
    addScore(chair, score);
  }
}

}  // namespace FishSpace
