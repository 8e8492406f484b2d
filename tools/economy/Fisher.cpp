#include "Fisher.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "core/CGlobalUnits.h"
#include "engine/base/Random.h"
#include "server/CLobbyDataSink.h"
#include "server/ServerConfig.h"
#include "server/cannons/CannonRules.h"
#include "server/cannons/RoomPrices.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

using FishSpace::FishBase;
using FishSpace::FishesManageServer;
using FishSpace::FishTask;

namespace {

// The heights between which a submarine touches fish, from the screen's lower edge.
constexpr float kSweepFrom = 200;
constexpr float kSweepTo = 440;

}  // namespace

void Fisher::look() {
  double hurry = wantsBags_ ? 1 : 3;
  int steps = static_cast<int>(std::lround(kLook / (kStep * hurry)));
  for (int i = 0; i < steps; ++i) step(kStep * hurry);
}

void Fisher::takeCannon(double wanted) {
  int taken = CannonRules::lowest();
  for (const UnLockCannon& each : RoomPrices::cannons) {
    if (each.cannon <= wanted && each.cannon <= CannonRules::highest())
      taken = std::max<int>(taken, each.cannon);
  }
  CannonChange change{g_GlobalUnits.chair, static_cast<uint16_t>(taken), 0};
  sendData(GameRequest::ChangeCannon, &change, sizeof change, kOwnChair);
}

int Fisher::newlyCaught(int kind) {
  const Counts& all = counts(g_GlobalUnits.chair);
  auto count = all.find(kSpecial + kind);
  if (count == all.end()) return 0;
  int64_t caught = count->second.catches;
  return static_cast<int>(caught - std::exchange(told_[kind], caught));
}

void Fisher::sendSubmarine(int level) {
  const MiniGameConfig& config = ServerConfig::share()->getMiniGameCfg();
  struct {
    SubmarineRecord header;
    FishId fish[kMaxFishInRecord];
  } sweep;
  sweep.header.level = level;
  sweep.header.cannon = config.Submarine_Mulity[level];
  sweep.header.budget = config.Submarine_Score[level];
  for (const FishBase* fish : FishesManageServer::share(true)->getVCFish()) {
    bool touched = fish->checkValid() && isOnScreen(*fish, kSweepFrom, kSweepTo);
    if (touched && sweep.header.count < kMaxFishInRecord)
      sweep.fish[sweep.header.count++] = {fish->mainId, fish->subId};
  }
  sendData(GameRequest::SubmarineImpact, &sweep, sizeof sweep, g_GlobalUnits.chair);
}

const FishBase* Fisher::chooseFish() {
  constexpr int kTries = 50;
  const auto& fish = FishesManageServer::share(true)->getVCFish();
  if (wantsBags_) {
    auto bag = std::find_if(fish.begin(), fish.end(), [](const FishBase* one) {
      return one->kind == FishTask::kBag && one->checkValid() && isOnScreen(*one);
    });
    if (bag != fish.end()) return *bag;
  }
  const FishBase* other = nullptr;
  for (int i = 0; i < kTries && !fish.empty(); ++i) {
    const FishBase* one = fish[engine::Random::below(static_cast<int64_t>(fish.size()))];
    if (!one->checkValid() || !isOnScreen(*one)) continue;
    if (wanted_ == kAnyFish || (one->kind == FishBase::kOrdinary && one->fishType == wanted_)) return one;
    other = one;
  }
  return other;
}
