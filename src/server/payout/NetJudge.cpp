#include "server/payout/NetJudge.h"

#include <algorithm>

#include "server/FishesManageServer.h"
#include "server/Talk.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

namespace FishSpace {

namespace {

constexpr int kMaxValue = 65535;   // the highest value that the odds take into account
constexpr float kCertain = 30000;  // of 10,000 draws: certain even when a double shot halves it

}  // namespace

NetJudge::NetJudge(FishesManageServer& server, const Impact& impact) : server_(server), impact_(impact) {
  result_.shotId = impact.shotId;
  result_.doubled = impact.doubled;
  result_.chair = impact.chair;
  result_.cannon = impact.cannon;
  result_.round = impact.boxBomb >= 0;
}

int NetJudge::chance(float rate, int fishInNet, int value) {
  float draws = rate * static_cast<float>(10000 / std::max(fishInNet, 1) / std::max(value, 1));
  return static_cast<int>(std::clamp(draws, 0.0f, kCertain));
}

bool NetJudge::isFormation(int kind) {
  return kind == FishTask::kChain || kind == FishTask::kBigThree || kind == FishTask::kBigFour;
}

bool NetJudge::paysGold(int kind) {
  return kind != FishTask::kFirecracker && kind != FishTask::kFootball && kind != FishTask::kGift &&
         kind < FishTask::kBag;
}

void NetJudge::judge(const std::vector<FishBase*>& fish) {
  for (FishBase* one : fish) {
    // The fish may have died with a bomb or formation of the same net.
    if (!one->checkValid() || !canBeCaught(*one)) continue;
    if (!isCaught(*one, std::min(server_.GetCatchValue(*one), kMaxValue))) {
      missed(*one);
      continue;
    }
    bool last = one->kind == FishTask::kScreenBomb;
    caught(*one);
    take(*one);
    if (last) break;
  }
  settle();
}

// Adds what the fish pays, and lists it with all fish that die with it.
void NetJudge::take(FishBase& fish) {
  int64_t cannon = impact_.cannon;
  if (fish.kind == FishTask::kScreenBomb) {
    // The bomb's gold replaces that of the fish caught before it.
    total_ = server_.GetAllFishScore() * cannon;
    for (FishBase* other : server_.getVCFish()) {
      if (!FishesManageServer::isSafeFromScreenBomb(other->kind)) list(*other);
    }
    FishTask::share()->EraseVCFish();
  } else if (fish.kind == FishTask::kSameBomb) {
    total_ += server_.GetSameBombScore(fish.fishType) * cannon;
    for (FishBase* other : server_.getVCFish()) {
      if (other->fishType == fish.fishType) list(*other);
    }
    FishTask::share()->EraseVCFish();
  } else if (isFormation(fish.kind)) {
    std::vector<FishBase*> formation;
    total_ += FishTask::share()->fishDead(impact_.chair, 0, fish.kind, impact_.cannon, formation);
    tell(TaskGroupRecord{7, fish.mainId, fish.subId});
    for (FishBase* member : formation) list(*member);
  } else {
    total_ += payOf(fish);
    list(fish);
  }
}

int64_t NetJudge::payOf(const FishBase& fish) {
  if (fish.kind == FishBase::kOrdinary) return static_cast<int64_t>(fish.life) * impact_.cannon;
  if (!paysGold(fish.kind)) return 0;
  std::vector<FishBase*> nobody;
  return FishTask::share()->fishDead(impact_.chair, 0, fish.kind, impact_.cannon, nobody);
}

// A full list only means that the room doesn't show the death; the next step takes the fish out of the sea.
void NetJudge::list(FishBase& fish) {
  if (!fish.checkValid()) return;
  if (result_.count < kMaxFishInRecord) result_.fish[result_.count++] = {fish.mainId, fish.subId};
  fish.SetFishDead();
}

void NetJudge::sendResult() {
  result_.total = static_cast<int32_t>(std::clamp<int64_t>(total_, INT32_MIN, INT32_MAX));
  server_.sendData(GameAnswer::Catch, &result_, result_.size());
}

}  // namespace FishSpace
