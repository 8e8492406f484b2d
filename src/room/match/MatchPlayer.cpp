#include "room/match/MatchPlayer.h"

#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "room/cannon/GunLayer.h"
#include "room/display/RoomDisplay.h"
#include "room/fish/FishLayer.h"
#include "server/Notices.h"
#include "server/specialrooms/MatchHelper.h"

using namespace engine;

namespace {

// A random number from 0 to just below 1.
float share() {
  return static_cast<float>(Random::next()) * 0x1p-31f;
}

}  // namespace

MatchPlayer::MatchPlayer(uint16_t chair) : chair_(chair) {
  notice::MatchStart.listen({this, &MatchPlayer::onMatchStart});
  notice::MatchStop.listen({this, &MatchPlayer::onMatchStop});
}

void MatchPlayer::enter() {
  Node::enter();
  guns_ = dynamic_cast<GunLayer*>(parent());
  if (guns_) Scheduler::once({this, &MatchPlayer::updateComeIn}, randComeInTime());
}

// Most rivals come at once.
float MatchPlayer::randComeInTime() {
  float drawn = share();
  if (drawn < 0.7f) return 0.01f;
  if (drawn < 0.833f) return static_cast<float>(2 + Random::below(2));
  return static_cast<float>(4 + Random::below(3));
}

void MatchPlayer::updateComeIn(float) {
  if (guns_->display()) guns_->display()->comeIn(chair_);
}

void MatchPlayer::onMatchStart() {
  Scheduler::once({this, &MatchPlayer::updateFire}, 4 + 2 * share());
}

void MatchPlayer::onMatchStop() {
  Scheduler::stop({this, &MatchPlayer::updateFire});
}

void MatchPlayer::updateFire(float) {
  constexpr int kGivesUp = 30000;  // once in that many shots
  constexpr int kRests = 2;        // times in a hundred
  if (MatchHelper::share()->getBulletCount(chair_) < 1 || Random::below(kGivesUp) == 0) return;
  bool rests = Random::below(100) < kRests;
  Scheduler::once({this, &MatchPlayer::updateFire}, rests ? 0.5f + 4 * share() : guns_->fireInterval());
  if (FishSprite* fish = findTargetFish()) guns_->fire(chair_, fish->position());
}

// The same fish as before while it is in sight.
FishSprite* MatchPlayer::findTargetFish() {
  constexpr float kEdge = 30;
  const Rect kSight = {0, kEdge, kDesignWidth, kDesignHeight - 2 * kEdge};
  std::vector<FishSprite*> inSight;
  for (const auto& sprite : guns_->display()->fishLayer()->live()) {
    FishSprite* fish = sprite.get();
    if (!fish->checkValid() || !kSight.contains(fish->position())) continue;
    if (fish->mainId == fishMain_ && fish->subId == fishSub_) return fish;
    inSight.push_back(fish);
  }
  if (inSight.empty()) return nullptr;
  FishSprite* chosen = inSight[Random::below(static_cast<int64_t>(inSight.size()))];
  fishMain_ = chosen->mainId;
  fishSub_ = chosen->subId;
  return chosen;
}
