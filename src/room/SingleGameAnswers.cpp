// What the room shows of the server's answers.

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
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
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "server/payout/DropPrize.h"
#include "server/sea/FishTask.h"
#include "ui/scene/GameScene.h"

using namespace engine;
using FishSpace::FishBase;
using FishSpace::FishTask;

namespace {

constexpr int kTideSound = 11;

constexpr Vec2 kBelowNumber = {0, -80};  // below the number that tells what the fish pays

}  // namespace

void SingleGameLayer::onDataEvent(uint16_t id, const void* data, uint16_t size) {
  if (isLeft()) return;
  SkillRecord skill;
  TideRecord tide;
  NewSkillRecord newSkill;
  TaskNoticeRecord notice;
  UnlockRecord unlocked;
  uint16_t freed = 0;
  SkillKind kind{};
  switch (id) {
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
      return SeaRoom::onDataEvent(id, data, size);
  }
}

// --- Catches ---

void SingleGameLayer::onCatch(const CatchResult& result) {
  bool own = result.chair == g_GlobalUnits.chair;
  lotteries_ = result.extraPrizes;
  SeaRoom::onCatch(result);
  if (own && getSkillStatus(SkillKind::kLock)) display_->restoreLockFish();
}

void SingleGameLayer::showCaughtPrizes(const CatchResult& result, FishSprite* fish) {
  auto fly = [&](DropPrize::Kind prize) {
    display_->flyPrize(prize, result.chair, fish->position() + kBelowNumber);
  };
  switch (fish->kind) {
    case FishTask::kFirecracker:
      return fly(DropPrize::Firecracker);
    case FishTask::kFootball:
      return fly(DropPrize::Football);
    case FishTask::kGift:
      if (result.chair == g_GlobalUnits.chair) fly(DropPrize::Gift);
      return;
    case FishTask::kCardFish:
      return catchCardFish(result.chair, fish, result.cannon);
    default:
      if (FishTask::carriesPrize(fish->kind) || !ServerConfig::share()->getSysCfg().bRaffle) return;
      if (DropPrize::hasTicket(fish->kind, fish->life)) fly(DropPrize::RaffleTicket);
      if (fish->life < DropPrize::kDearFish) return;
      for (; lotteries_ > 0; --lotteries_) fly(DropPrize::LotteryProp);
  }
}

// Something falls out of a caught fish. The catch itself shows the common prizes.
void SingleGameLayer::dropPrize(DropPrize dropped) {
  if (dropped.kind != DropPrize::RScore && dropped.kind < DropPrize::FirstYachtPart) return;
  if (const FishSprite* fish = fish_->findFish(dropped.fish.main, dropped.fish.sub))
    display_->flyPrize(dropped.kind, g_GlobalUnits.chair, fish->position() + kBelowNumber);
}

// --- Skills ---

void SingleGameLayer::onSkillStart(const SkillRecord& skill) {
  bool own = skill.chair == g_GlobalUnits.chair;
  if (!own) {
    if (skill.kind == SkillKind::kCannonBan) return bans_->StartSklllJinPao(skill.chair, skill.target);
    setSkillStatus(skill.kind, true);
    return startSkill(skill.kind);
  }
  if (!skill.started) return;
  display_->skillStart(skill.kind);
  if (skill.kind == SkillKind::kCannonBan) {
    bans_->removeTargetRings();
    bans_->StartSklllJinPao(skill.chair, skill.target);
  } else {
    startSkill(skill.kind);
  }
  display_->UpdateFreeFlag();
}

// --- The tide ---

// A tide is announced with its background, and comes some seconds later.
void SingleGameLayer::onTide(const TideRecord& tide) {
  if (tide.starts != 0) {
    display_->tideNotice();
    sea_->setPrepBG(tide.background);
    if (tide_) tide_->removeFromParent();
    tide_ = TideLayer::create(scene(), this);
    put(tide_.get(), kBelowBullets);
    return;
  }
  sea_->move();
  if (tide_) tide_->move();
  tideRuns_ = true;
  SoundHelper::sharedEngine()->playEffect(kTideSound);
}

void SingleGameLayer::tideOver() {
  tideRuns_ = false;
  fish_->tideOver();
  sendData(GameRequest::ClearSea);
}
