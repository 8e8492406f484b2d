#include "room/boss/BossGameLayer.h"

#include "core/CGlobalUnits.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "room/boss/BossGameFishSprite.h"
#include "room/boss/BossUIGameLayer.h"
#include "room/boss/Notices.h"
#include "room/cannon/GunLayer.h"
#include "room/sea/BGLayer.h"
#include "room/sea/RippleLayer.h"
#include "server/CLobbyDataSink.h"
#include "server/FishesManageServer.h"
#include "server/player/UserScoreHelper.h"
#include "server/specialrooms/MatchHelper.h"
#include "sidegames/boss/BossHelper.h"
#include "ui/Ways.h"
#include "ui/scene/GameScene.h"

using namespace engine;
using FishSpace::FishesManageServer;

namespace {

constexpr int kLair = 6;  // the background that only the boss has
constexpr int kKeySound = 63;
constexpr uint8_t kRoomMode = 0;
constexpr uint16_t kChair = 0;

enum Floor { kSea, kBoss = 2, kRipples = 60, kDisplay = 70, kGuns = 80 };

}  // namespace

BossGameLayer* BossGameLayer::create(GameScene* scene) {
  return new BossGameLayer(scene);
}

BossGameLayer::BossGameLayer(GameScene* scene) : BaseViewLayer(scene) {
  g_pSocketSink = this;
  notice::ExitBossGame.listen({this, &BossGameLayer::onExitBossGame});
  notice::UpdateBossStatus.listen({this, &BossGameLayer::onUpdateBossStatus});
  notice::TollSucess.listen({this, &BossGameLayer::onTollSucess});
  notice::SkillShoot.listen({this, &BossGameLayer::onSkillShoot});
  notice::SkillShoot_Finish.listen({this, &BossGameLayer::onSkillShoot_Finish});
  notice::ShakeScreen.listen({this, &BossGameLayer::onShakeScreen});
}

void BossGameLayer::enter() {
  if (isRunning()) return;
  BaseViewLayer::enter();
  FishesManageServer::share(true)->setMode(kRoomMode);
  FishesManageServer::share(true)->Init(nullptr, nullptr);
  g_GlobalUnits.chair = kChair;
  auto put = [this](auto* layer, int floor) {
    scene()->add(layer, floor);
    return layer;
  };
  m_pBGLayer = put(BGLayer::create(scene()), kSea);
  m_pBGLayer->setNowBG(kLair);
  m_pBossFish = put(BossGameFishSprite::create(), kBoss);
  put(RippleLayer::create(scene()), kRipples);
  GunLayer* guns = put(GunLayer::create(scene(), this), kGuns);
  put(BossUIGameLayer::create(scene(), guns), kDisplay);
  Scheduler::once({this, &BossGameLayer::playWaveEffect}, static_cast<float>(5 + Random::below(30)));
  setKeysEnabled(true);
}

void BossGameLayer::leave() {
  if (!isRunning()) return;
  MatchHelper::share()->setRoom(0);  // the next room will be a fishing room
  SoundHelper::sharedEngine()->stopBackMusic();
  SoundHelper::sharedEngine()->stopAllEffects();
  BaseViewLayer::leave();
}

void BossGameLayer::playWaveEffect(float) {
  SoundHelper::sharedEngine()->playWave();
  Scheduler::once({this, &BossGameLayer::playWaveEffect}, static_cast<float>(5 + Random::below(30)));
}

void BossGameLayer::keyPressed(Key key) {
  if (key == Key::Back) SoundHelper::sharedEngine()->playEffect(kKeySound);
}

std::vector<GunRoom::Seat> BossGameLayer::seats() const {
  return GunLayer::seats_BossGame();
}

// --- Leaving ---

void BossGameLayer::onExitBossGame() {
  int64_t gold = ownGold();
  Ways::straightToRoom(ThroughTaskHelper::share()->bestRoom(gold));
}

// --- The boss ---

void BossGameLayer::onUpdateBossStatus() {
  constexpr float kWait = 1;
  Scheduler::once({this, &BossGameLayer::updateBossAppear}, kWait);
}

void BossGameLayer::updateBossAppear(float) {
  BossHelper* bosses = BossHelper::share();
  m_pBossFish->creatBossFish(bosses->GetSingleBossInfo(bosses->GetBossGameToll()).iBossType + 1);
  m_pBossFish->AppearEffer();
}

void BossGameLayer::onTollSucess() {
  m_pBossFish->DeadEffer();
}

void BossGameLayer::onSkillShoot() {
  m_pBossFish->hitEffer();
}

void BossGameLayer::onSkillShoot_Finish() {
  m_pBossFish->reset();
}

void BossGameLayer::onShakeScreen() {
  m_pBGLayer->fixBombDown();
}
