// How a catch looks: the fish die, numbers show what they pay, and coins bring it to the seat.

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "room/SeaRoom.h"
#include "room/coins/GoldIconLayer.h"
#include "room/display/RoomDisplay.h"
#include "room/fish/FishLayer.h"
#include "room/sea/BGLayer.h"
#include "room/shots/BulletLayer.h"
#include "room/shots/NetLayer.h"
#include "server/payout/NetJudge.h"
#include "server/sea/FishTask.h"

using namespace engine;
using FishSpace::FishBase;
using FishSpace::FishTask;

namespace {

constexpr int kBigWinSound = 20;
constexpr int kShakingCatch = 30;  // multiples
constexpr int kBigCatch = 50;
constexpr int kHugeCatch = 90;
constexpr int kManyFish = 12;  // in one catch

// Special fish that get a win effect whatever they pay.
bool isCelebrated(int kind) {
  return kind == FishTask::kChain || (kind >= FishTask::kBigThree && kind <= FishTask::kSameBomb) ||
         (kind >= FishTask::kFirstGem && kind <= FishTask::kLastGem);
}

// The screen bomb shows no number: its gold is that of all fish that it kills.
bool showsScore(int kind) {
  return FishSpace::NetJudge::paysGold(kind) && kind != FishTask::kScreenBomb;
}

}  // namespace

bool SeaRoom::showsCoins(uint16_t chair) const {
  return chair == g_GlobalUnits.chair;
}

void SeaRoom::onCatch(const CatchResult& result) {
  // The net still knows what the shot was worth.
  const FishNetSprite* net = nets_->findNet(result.shotId);
  uint16_t cannon = net ? static_cast<uint16_t>(net->cannon) : result.cannon;
  bool doubled = net && net->doubled;
  bool own = result.chair == g_GlobalUnits.chair;

  bool coinsFly = showsCoins(result.chair);
  int unpaid = coinsFly ? result.total : 0;
  Vec2 place = offCenter(0, 0);
  int count = std::min<int>(result.count, kMaxFishInRecord);
  bool whole = isBomb(result);
  for (int i = 0; i < count; ++i) {
    FishSprite* fish = fish_->findFish(result.fish[i].main, result.fish[i].sub);
    if (!fish || !fish->checkValid()) continue;
    if (fish == roomDisplay_->getLockFishSprite()) bullets_->LockFishDead();
    int taskScore = GetTaskScore(*fish, result);
    deadEffect(result.chair, fish, cannon, doubled, taskScore, whole);
    place = fish->position();
    if (coinsFly) flyCoins(result.chair, *fish, cannon, doubled, count, unpaid);
    // Among many, the numbers of small fish would hide each other.
    if (showsScore(fish->kind) && (count <= kManyFish || fish->life >= kBigCatch)) {
      roomDisplay_->addScoreNum(result.chair, fish->position(), fish->life, doubled,
                                fish->life * cannon * (doubled ? 2 : 1));
    }
    // Fish that a screen bomb kills drop nothing.
    if (!whole || result.round != 0) showCaughtPrizes(result, fish);
  }
  // Gold that comes from none of these fish, such as the base sum of a bomb.
  if (unpaid > 0) coins_->flyScore(result.chair, place, unpaid);
  if (whole) roomDisplay_->addRoundEffect(result.chair, -1, result.total, cannon, doubled, 0);
  if (own && result.total > 0 && cannon > 0) {
    roomDisplay_->addGoldSuperposition(
        result.chair, static_cast<uint16_t>(std::min(result.total / cannon / 2, 0xFFFF)), result.total);
  }
}

// Whether the catch is that of a bomb, which gets one win effect for all.
bool SeaRoom::isBomb(const CatchResult& result) const {
  for (int i = 0; i < std::min<int>(result.count, kMaxFishInRecord); ++i) {
    const FishSprite* fish = fish_->findFish(result.fish[i].main, result.fish[i].sub);
    if (fish && fish->kind == FishTask::kScreenBomb) return true;
  }
  return result.round != 0;
}

// The summed value of the fish that die with a special one, itself included: its formation, all fish of its
// type, or the whole catch.
int SeaRoom::GetTaskScore(const FishSprite& fish, const CatchResult& result) const {
  if (fish.kind == FishBase::kOrdinary) return 0;
  int sum = 0;
  for (int i = 0; i < std::min<int>(result.count, kMaxFishInRecord); ++i) {
    const FishSprite* other = fish_->findFish(result.fish[i].main, result.fish[i].sub);
    if (!other) continue;
    bool counts =
        fish.kind == FishTask::kScreenBomb ||
        (fish.kind == FishTask::kSameBomb ? other->fishType == fish.fishType : other->kind == fish.kind);
    if (counts) sum += other->life;
  }
  return sum;
}

void SeaRoom::deadEffect(uint16_t chair, FishSprite* fish, uint16_t cannon, bool doubled, int taskScore,
                         bool round) {
  int factor = cannon * (doubled ? 2 : 1);
  Vec2 place = fish->position();
  bool ordinary = fish->kind == FishBase::kOrdinary;
  bool boss = fish->kind == FishTask::kBoss;
  bool big = fish->life > kBigCatch || isCelebrated(fish->kind);
  fish->SetFishDead();
  if (fish->life >= kShakingCatch || big) sea_->ShakeScreen();
  if (big || boss || (ordinary && fish->life >= kShakingCatch)) roomDisplay_->AddBaoJiEffect(place, boss);
  if (ordinary && fish->life >= kHugeCatch) SoundHelper::sharedEngine()->playEffect(kBigWinSound);
  if (big && !round) {
    roomDisplay_->addRoundEffect(chair, fish->kind, fish->life * factor, cannon, doubled, taskScore * factor);
  }
  if (ordinary && chair == g_GlobalUnits.chair) SoundHelper::sharedEngine()->playFishDead(fish->fishType);
}

// The fish bursts into coins worth what it pays. The fewer fish the catch has, the more coins each may show;
// `unpaid` is what the whole catch has still to pay.
void SeaRoom::flyCoins(uint16_t chair, const FishSprite& fish, uint16_t cannon, bool doubled, int caught,
                       int& unpaid) {
  constexpr int kCoinsOfCatch = 240;
  if (cannon == 0 || !FishSpace::NetJudge::paysGold(fish.kind)) return;
  int count = std::min(fish.life * (doubled ? 2 : 1), unpaid / cannon);
  coins_->fly(chair, fish.position(), cannon, count, std::max(kCoinsOfCatch / caught, 1));
  unpaid -= count * cannon;
}
