#include "room/display/RoomDisplay.h"

#include "core/CGlobalUnits.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/scene/DigitLabel.h"
#include "room/cannon/GunLayer.h"
#include "room/display/WinEffects.h"
#include "room/display/news/GameTips.h"
#include "room/fish/FishSprite.h"
#include "room/skills/LockFish.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

std::array<Vec2, RoomDisplay::kChairs> RoomDisplay::m_GoldIconPoint;

RoomDisplay* RoomDisplay::create(GameScene* scene) {
  return new RoomDisplay(scene);
}

RoomDisplay::RoomDisplay(GameScene* scene)
    : BaseViewLayer(scene), lock_(LockFish::create()), wins_(new WinEffects(this)) {
  constexpr float kFromSide = 104;
  constexpr float kFromEdge = 27;
  m_GoldIconPoint = {
      Vec2{offLeft(kFromSide), offBottom(kFromEdge)}, Vec2{offRight(-kFromSide), offBottom(kFromEdge)},
      Vec2{offRight(-kFromSide), offTop(-kFromEdge)}, Vec2{offLeft(kFromSide), offTop(-kFromEdge)}};
}

RoomDisplay::~RoomDisplay() = default;

void RoomDisplay::initInterface(FishCallback* room, SocketSink* sink, GunLayer* guns, FishLayer* fish) {
  room_ = room;
  sink_ = sink;
  guns_ = guns;
  fish_ = fish;
  guns->setDisplay(this);
  lock_->setGunLayer(guns);
}

void RoomDisplay::enter() {
  BaseViewLayer::enter();
  setTouchEnabled(true);  // before the buttons are made, so that they get each touch first
  add(lock_.get(), 100);
  drawScore(g_GlobalUnits.chair);
  drawGun(g_GlobalUnits.chair);
}

FishSprite* RoomDisplay::getLockFishSprite() const {
  return lock_->getLockFishSprite();
}

void RoomDisplay::freeFishCallback(const FishSprite* fish) {
  if (fish == lock_->getLockFishSprite()) lock_->lockRelease();
}

// --- What is celebrated ---

void RoomDisplay::addScoreNum(uint16_t chair, Vec2 point, int multiple, bool doubled, int score) {
  DigitLabel* label =
      NumberHelper::createFishScore(std::to_string(score), static_cast<uint16_t>(multiple), doubled);
  if (!label) return;
  if (chair != g_GlobalUnits.chair) {
    if (DigitLabel* others = NumberHelper::createNumberLabel("", "ScoreNumOther.png"))
      label->setCells(*others);
  }
  label->setAnchor({0.5f, 0.5f});
  label->setPosition(point);
  float scale = label->scale();
  label->run(sequence({scaleTo(0.2f, 1.5f * scale), scaleTo(0.2f, scale),
                       spawn({moveBy(0.5f, {0, 50}), engine::fadeOut(0.5f)}), engine::removeSelf()}));
  add(label, 10);
}

void RoomDisplay::addRoundEffect(uint16_t chair, int kind, int score, uint16_t cannon, bool doubled,
                                 int shown) {
  wins_->addRoundEffect(chair, kind, score, cannon, doubled, shown);
}

void RoomDisplay::addGoldSuperposition(uint16_t chair, uint16_t coins, int score) {
  wins_->addGoldSuperposition(chair, coins, score);
}

void RoomDisplay::AddBaoJiEffect(Vec2 point, bool critical) {
  wins_->AddBaoJiEffect(point, critical);
}

void RoomDisplay::addTip(Vec2 point, const std::string& text) {
  GameTips::tell(this, kTip, point, text);
}

void RoomDisplay::playOnce(const std::string& name, const std::string& movement, Vec2 place) {
  constexpr float kLongest = 5;  // s
  Armature* armature = Armature::create(name);
  armature->setPosition(place);
  armature->play(movement, Repeat::Once);
  armature->run(sequence({delay(kLongest), engine::removeSelf()}));
  add(armature, 100);
}
