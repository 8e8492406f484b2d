// What the room shows of the server's answers.

#include <algorithm>

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "room/SingleGameLayer.h"
#include "room/cannon/GunLayer.h"
#include "room/coins/GoldIconLayer.h"
#include "room/display/UIGameLayer.h"
#include "room/fish/FishLayer.h"
#include "room/sea/BGLayer.h"
#include "room/sea/TideLayer.h"
#include "room/shots/BulletLayer.h"
#include "room/shots/NetLayer.h"
#include "room/skills/CannonBans.h"
#include "room/skills/NewSkillLayer.h"
#include "server/DropPrize.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "server/sea/FishTask.h"
#include "ui/GameScene.h"

using namespace engine;
using FishSpace::FishBase;
using FishSpace::FishTask;

namespace {

constexpr int kLockSkill = 1;
constexpr int kBanSkill = 6;
constexpr int kTideSound = 11;
constexpr int kTideZ = 5;

// Prizes that fly to the seat, as the display knows them.
enum Prize { kRaffleTicket = 0, kSeaLottery = 1, kFirecracker = 3, kFootball = 4, kGift = 5 };
constexpr int kBigCatch = 50;  // the multiple from which a fish drops a raffle ticket
constexpr int kManyFish = 12;  // in one catch

// Their prize is more than gold.
bool showsScore(int kind) {
  return kind != FishTask::kFirecracker && kind != FishTask::kFootball && kind != FishTask::kGift &&
         kind != FishTask::kScreenBomb && kind != FishTask::kBag;
}

}  // namespace

void SingleGameLayer::sendData(uint16_t id, uint16_t chair) {
  sendData(id, nullptr, 0, chair);
}

void SingleGameLayer::sendData(uint16_t id, const void* data, uint16_t size, uint16_t chair) {
  if (!left_) server_->OnGameNetMessage(id, data, size, chair);
}

void SingleGameLayer::onDataEvent(uint16_t id, const void* data, uint16_t size) {
  if (left_) return;
  ShotRecord shot;
  CannonChange change;
  SeatRecord seat;
  SkillRecord skill;
  TideRecord tide;
  NewSkillRecord newSkill;
  TaskNoticeRecord notice;
  UnlockRecord unlocked;
  uint16_t freed = 0;
  uint8_t kind = 0;
  switch (id) {
    case GameAnswer::Catch:
      return onCatch(*static_cast<const CatchResult*>(data));
    case GameAnswer::ShotEcho:
      if (takeRecord(data, size, shot)) onShot(shot);
      return;
    case GameAnswer::CannonChanged:
      if (!takeRecord(data, size, change)) return;
      guns_->changeCannon(change.chair, change.cannon);
      return guns_->updateCannon();
    case GameAnswer::Seat:
      if (takeRecord(data, size, seat)) onSeat(seat);
      return;
    case GameAnswer::CannonUnlocked:
      if (takeRecord(data, size, unlocked)) onUnlocked(unlocked.cannon);
      return;
    case GameAnswer::CannonFreed:
      if (takeRecord(data, size, freed)) onUnlocked(freed);
      return;
    case GameAnswer::SkillStart:
      if (takeRecord(data, size, skill)) onSkillStart(skill);
      return;
    case GameAnswer::SkillEnd:
      if (takeRecord(data, size, kind)) onSkillEnd(kind);
      return;
    case GameAnswer::Tide:
      if (takeRecord(data, size, tide)) onTide(tide);
      return;
    case GameAnswer::TaskNotice:
      if (takeRecord(data, size, notice)) display_->taskNotice(notice);
      return;
    case GameAnswer::SignatureBroken:
      return showSignatureError();
    case GameAnswer::ScoreTooLow:
      display_->UpdateAutoFire(false);
      return showQuickPay();
    case GameAnswer::RoomLimit:
      return onRoomLimit();
    case GameAnswer::NewSkillReady:
      return display_->openNewSkill();
    case GameAnswer::NewSkillShot:
      if (takeRecord(data, size, newSkill)) newSkill_->createSkill({newSkill.x, newSkill.y}, newSkill.angle);
      return;
    default:
      return;
  }
}

void SingleGameLayer::onScoreEvent(ChangeScore* change) {
  UserGameInfo* info = seat(change->chair);
  if (!info || left_) return;
  info->score = change->score;
  info->experience = change->experience;
  info->pearls = change->pearls;
  info->payMoney = change->payMoney;
}

void SingleGameLayer::onShot(const ShotRecord& shot) {
  bullets_->fire(shot.chair, {shot.x, shot.y}, shot.angle, shot.shotId, shot.cannon, shot.doubled != 0,
                 display_->getLockFish());
}

void SingleGameLayer::onSeat(const SeatRecord& record) {
  UserGameInfo info;
  info.experience = record.experience;
  info.score = info.firstScore = record.score;
  info.pearls = record.pearls;
  info.cannon = record.cannon;
  info.payMoney = record.payMoney;
  info.cannonLimit = FishSpace::FishesManageServer::kMaxFreeCannon;
  // A table-mate is awaited until he comes in.
  info.state = record.chair == g_GlobalUnits.chair ? kSeated : kEmptySeat;
  seatPlayer(record.chair, info);
  changeCannon(record.chair, record.cannon);
}

// --- Catches ---

void SingleGameLayer::onCatch(const CatchResult& result) {
  // The net still knows what the shot was worth.
  const FishNetSprite* net = nets_->findNet(result.shotId);
  uint16_t cannon = net ? static_cast<uint16_t>(net->cannon) : result.cannon;
  bool doubled = net && net->doubled;
  bool own = result.chair == g_GlobalUnits.chair;

  if (net && own) NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kCatch, 1);

  int unpaid = own ? result.total : 0;
  Vec2 place = offCenter(0, 0);
  int count = std::min<int>(result.count, kMaxFishInRecord);
  bool whole = isBomb(result);
  for (int i = 0; i < count; ++i) {
    FishSprite* fish = fish_->findFish(result.fish[i].main, result.fish[i].sub);
    if (!fish || !fish->checkValid()) continue;
    if (fish == display_->getLockFishSprite()) bullets_->LockFishDead();
    int taskScore = GetTaskScore(*fish, result);
    deadEffect(result.chair, fish, cannon, doubled, taskScore, whole);
    place = fish->position();
    if (own) flyCoins(*fish, cannon, doubled, count, unpaid);
    // Among many, the numbers of small fish would hide each other.
    if (showsScore(fish->kind) && (count <= kManyFish || fish->life >= kBigCatch)) {
      display_->addScoreNum(result.chair, fish->position(), fish->life, doubled,
                            fish->life * cannon * (doubled ? 2 : 1));
    }
    showCaughtPrizes(result, fish);
  }
  // The rest, such as the base sum of a bomb.
  if (unpaid > 0) coins_->flyScore(result.chair, place, unpaid);
  if (whole) display_->addRoundEffect(result.chair, -1, result.total, cannon, doubled, 0);
  if (own && result.total > 0 && cannon > 0) {
    display_->addGoldSuperposition(
        result.chair, static_cast<uint16_t>(std::min(result.total / cannon / 2, 0xFFFF)), result.total);
  }
  if (own && getSkillStatus(kLockSkill)) display_->restoreLockFish();
}

// It is celebrated as a whole.
bool SingleGameLayer::isBomb(const CatchResult& result) const {
  for (int i = 0; i < std::min<int>(result.count, kMaxFishInRecord); ++i) {
    const FishSprite* fish = fish_->findFish(result.fish[i].main, result.fish[i].sub);
    if (fish && fish->kind == FishTask::kScreenBomb) return true;
  }
  return result.round != 0;
}

void SingleGameLayer::showCaughtPrizes(const CatchResult& result, FishSprite* fish) {
  auto fly = [&](Prize prize) { display_->flyPrize(prize, result.chair, fish->position()); };
  switch (fish->kind) {
    case FishTask::kFirecracker:
      return fly(kFirecracker);
    case FishTask::kFootball:
      return fly(kFootball);
    case FishTask::kGift:
      if (result.chair == g_GlobalUnits.chair) fly(kGift);
      return;
    case FishTask::kCardFish:
      return catchCardFish(result.chair, fish, result.cannon);
    default:
      if (fish->kind >= FishTask::kCardFish && fish->kind <= FishTask::kBag) return;
      if (fish->life < kBigCatch || !ServerConfig::share()->getSysCfg().bRaffle) return;
      fly(kRaffleTicket);
      for (int i = 0; i < result.extraPrizes; ++i) fly(kSeaLottery);
  }
}

// What a special fish takes along: its formation, all fish of its type, or the whole catch.
int SingleGameLayer::GetTaskScore(const FishSprite& fish, const CatchResult& result) const {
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

// Something falls out of a caught fish. The catch itself shows the common prizes.
void SingleGameLayer::dropPrize(DropPrize dropped) {
  if (dropped.kind != DropPrize::RScore && dropped.kind < DropPrize::FirstYachtPart) return;
  if (const FishSprite* fish = fish_->findFish(dropped.fish.main, dropped.fish.sub))
    display_->flyPrize(dropped.kind, g_GlobalUnits.chair, fish->position());
}

// --- Skills ---

void SingleGameLayer::onSkillStart(const SkillRecord& skill) {
  bool own = skill.chair == g_GlobalUnits.chair;
  if (!own) {
    if (skill.kind == kBanSkill) return bans_->StartSklllJinPao(skill.chair, skill.target);
    setSkillStatus(skill.kind, true);
    return startSkill(skill.kind);
  }
  if (!skill.started) return;
  display_->skillStart(skill.kind);
  if (skill.kind == kBanSkill) {
    bans_->removeTargetRings();
    bans_->StartSklllJinPao(skill.chair, skill.target);
  } else {
    startSkill(skill.kind);
  }
  display_->UpdateFreeFlag();
}

// --- The tide ---

// A tide is announced with its sea, and comes some seconds later.
void SingleGameLayer::onTide(const TideRecord& tide) {
  if (tide.starts != 0) {
    display_->tideNotice();
    sea_->setPrepBG(tide.background);
    if (tide_) tide_->removeFromParent();
    tide_ = TideLayer::create(scene(), this);
    scene()->add(tide_.get(), kTideZ);
    return;
  }
  sea_->move();
  if (tide_) tide_->move();
  tideRuns_ = true;
  SoundHelper::sharedEngine()->playEffect(kTideSound);
}

void SingleGameLayer::tideOver() {
  tideRuns_ = false;
  tide_ = nullptr;
  sendData(GameRequest::ClearSea);
}
