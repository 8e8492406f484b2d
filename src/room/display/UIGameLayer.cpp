#include "room/display/UIGameLayer.h"

#include <algorithm>

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Menu.h"
#include "engine/scene/Particles.h"
#include "engine/scene/Sprite.h"
#include "progression/vip/VipLevelHelper.h"
#include "room/cannon/GunLayer.h"
#include "room/skills/LockFish.h"
#include "server/FishCallback.h"
#include "ui/GameHelper.h"
#include "ui/numbers/GameScoreProxy.h"
#include "ui/numbers/NumberHelper.h"
#include "ui/numbers/NumberScroll.h"

using namespace engine;

namespace {

constexpr int kAutoFireSkill = 2;
constexpr float kRollTime = 0.4f;  // s
constexpr int kStepSound = 19;
constexpr int kFirstKindWithFace = 15;  // of cannons

bool isAbove(uint16_t chair) {
  return chair >= 2;
}
bool isRight(uint16_t chair) {
  return chair == 1 || chair == 2;
}

}  // namespace

std::array<Vec2, UIGameLayer::kChairs> UIGameLayer::m_GoldIconPoint;

UIGameLayer* UIGameLayer::create(GameScene* scene) {
  return new UIGameLayer(scene);
}

UIGameLayer::UIGameLayer(GameScene* scene) : BaseViewLayer(scene), lock_(LockFish::create()) {
  constexpr float kFromSide = 104;
  constexpr float kFromEdge = 27;
  m_GoldIconPoint = {
      Vec2{offLeft(kFromSide), offBottom(kFromEdge)}, Vec2{offRight(-kFromSide), offBottom(kFromEdge)},
      Vec2{offRight(-kFromSide), offTop(-kFromEdge)}, Vec2{offLeft(kFromSide), offTop(-kFromEdge)}};
}

void UIGameLayer::initInterface(FishCallback* room, SocketSink* sink, GunLayer* guns,
                                SubmarineLayer* submarine) {
  room_ = room;
  sink_ = sink;
  guns_ = guns;
  submarine_ = submarine;
  guns->setDisplay(this);
  lock_->setGunLayer(guns);
}

void UIGameLayer::enter() {
  BaseViewLayer::enter();
  setTouchEnabled(true);
  drawScore(g_GlobalUnits.chair);
  drawGun(g_GlobalUnits.chair);
}

// --- Seats ---

Vec2 UIGameLayer::platePoint(uint16_t chair) const {
  constexpr float kFromCannon = 236;
  constexpr float kFromEdge = 27;
  return {guns_->GetBasePoint(chair).x + (isRight(chair) ? kFromCannon : -kFromCannon),
          isAbove(chair) ? offTop(-kFromEdge) : offBottom(kFromEdge)};
}

void UIGameLayer::drawScore(uint16_t chair) {
  if (chair >= kChairs) return;
  removeScore(chair);
  Vec2 place = platePoint(chair);
  Sprite* plate = Sprite::create(chair == g_GlobalUnits.chair ? "Score_BG_Player.png" : "Score_BG.png");
  plate->setScale(1.1f, 1);
  plate->setFlipped(isRight(chair), isAbove(chair));
  plate->setPosition(place);
  add(plate, 10, kPlate + chair);
  if (!seat(chair)) return;
  DigitLabel* score =
      NumberHelper::createNumberLabel(std::max<int64_t>(getScore(chair), 0), "Num_GameView_Score.png");
  if (!score) return;
  score->setScale(0.9f, 1);
  score->setAnchor({isRight(chair) ? 0.0f : 1.0f, 0.5f});
  score->setPosition(place + Vec2{isRight(chair) ? -100.0f : 100.0f, isAbove(chair) ? 7.0f : -12.0f});
  add(score, 20, kScore + chair);
  GameScoreProxy::share()->addLabelAtlas(emType(kSeatScore + chair), score);
  rolls_[chair] = score->find<NumberScroll>();
  rolls_[chair]->setRollTime(kRollTime);
}

void UIGameLayer::removeScore(uint16_t chair) {
  if (chair >= kChairs) return;
  removeByTag(kPlate + chair);
  removeByTag(kScore + chair);
  rolls_[chair] = nullptr;
}

void UIGameLayer::showScore(uint16_t chair, int64_t score) {
  score = std::max<int64_t>(score, 0);
  if (!rolls_[chair] || rolls_[chair]->getEndScore() == score) return;
  rolls_[chair]->reInit(score);
  rolls_[chair]->run();
}

void UIGameLayer::drawGun(uint16_t chair) {
  if (chair >= kChairs) return;
  int kind = VipLevelHelper::share()->GetCurrenCannonLevel(chair);
  removeByTag(kFace + chair);
  bool special = kind >= kFirstKindWithFace;
  Sprite* face = Sprite::create("Img_GameView_GunFaceBg" + std::to_string(special ? kind : 1) + ".png");
  float toSea = special ? 2 : 11;
  face->setPosition(guns_->GetBasePoint(chair) + Vec2{0, isAbove(chair) ? -toSea : toSea});
  face->setFlipped(false, isAbove(chair));
  add(face, 1, kFace + chair);
  if (chair != g_GlobalUnits.chair) return;
  Vec2 base = guns_->GetBasePoint(chair);
  face->setPosition(face->position() + Vec2{-3, 0});
  removeByTag(kCannonUp);
  removeByTag(kCannonDown);
  add(CustomButton("Btn_CannonBG.png", {base.x + 62.5f, offBottom(23.2f)}, kCannonUp), 20, kCannonUp);
  add(CustomButton("Btn_SubCannonBG.png", {base.x - 69.5f, offBottom(24)}, kCannonDown), 20, kCannonDown);
  guns_->addGun(chair, kind);
}

void UIGameLayer::comeIn(uint16_t chair) {
  if (!seat(chair)) return;
  setState(chair, kSeated);
  VipLevelHelper* vip = VipLevelHelper::share();
  vip->SetCurrenCannonLevel(
      chair, VipLevelHelper::GetRandCannon(VipLevelHelper::getVipLevel(seat(chair)->payMoney)));
  guns_->addGun(chair, vip->GetCurrenCannonLevel(chair));
  drawScore(chair);
  drawGun(chair);
  guns_->updateCannon();
  guns_->ChangeCannonAni(chair);
}

void UIGameLayer::exitGame(uint16_t chair) {
  setState(chair, kEmptySeat);
  guns_->removeGun(chair);
  removeScore(chair);
  removeByTag(kFace + chair);
  guns_->updateCannon();
  room_->playerExit(chair);
  guns_->ChangeCannonAni(chair);
  guns_->SetPlayerJinPao(chair, false);
}

void UIGameLayer::changeCannon(uint16_t chair, bool up, uint16_t cannon) {
  if (chair >= kChairs || m_cbDouble[chair]) return;
  if (cannon == 0) {
    cannon = GameHelper::GetNextCannon(up, getCannon(chair),
                                       static_cast<uint16_t>(GameHelper::GetCustomMaxCannon()));
  }
  room_->changeCannon(chair, cannon);
  SoundHelper::sharedEngine()->playEffect(kStepSound);
}

bool UIGameLayer::CheckTouchGun(uint16_t chair, Vec2 point) const {
  constexpr float kToSea = 50;
  const Node* face = child(kFace + chair);
  if (!face) return false;
  Size half = {face->size().width / 2, face->size().height / 2};
  Vec2 middle = face->position();
  int left = static_cast<int>(middle.x - half.width);
  int right = static_cast<int>(middle.x + half.width);
  int bottom = static_cast<int>(middle.y - half.height - (isAbove(chair) ? kToSea : 0));
  int top = static_cast<int>(middle.y + half.height + (isAbove(chair) ? 0 : kToSea));
  return point.x > left && point.x < right && point.y > bottom && point.y < top;
}

void UIGameLayer::callbackBt(int tag) {
  if (tag == kCannonUp || tag == kCannonDown) changeCannon(g_GlobalUnits.chair, tag == kCannonUp, 0);
}

// --- What the player's cannon may do ---

void UIGameLayer::UpdateAutoFire(bool on) {
  autoFire_ = on;
  on ? guns_->startauto() : guns_->stopauto();
}

void UIGameLayer::SetJinPao(bool banned) {
  banned_ = banned;
  if (!banned && autoFire_) guns_->startauto();
}

void UIGameLayer::startFreeTime(int seconds) {
  if (!Scheduler::isRunning({this, &UIGameLayer::giveFreeScore}))
    Scheduler::once({this, &UIGameLayer::giveFreeScore}, static_cast<float>(seconds));
}

void UIGameLayer::giveFreeScore(float) {
  room_->SendGetFreeScoreScore();
}

// --- Skills and the lock ---

FishSprite* UIGameLayer::getLockFishSprite() const {
  return lock_->getLockFishSprite();
}

void UIGameLayer::skillStart(uint8_t skill) {
  setSkillStatus(skill, true);
  if (skill == kAutoFireSkill) guns_->startauto();
}

void UIGameLayer::skillTimeup(uint8_t skill) {
  setSkillStatus(skill, false);
  if (skill == kAutoFireSkill) guns_->stopauto();
}

// --- What is celebrated and announced ---

void UIGameLayer::addScoreNum(uint16_t chair, Vec2 point, int multiple, bool doubled, int score) {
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

void UIGameLayer::AddBaoJiEffect(Vec2 point, bool critical) {
  Particles* burst = Particles::create(critical ? "baoji.plist" : "baozha.plist");
  burst->setPosition(point);
  burst->keepSize();
  burst->setRemovesItself(true);
  add(burst);
}
