// What the four seats show: plate, gold, badges and cannon.
#include <algorithm>
#include <cmath>

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Label.h"
#include "engine/scene/Menu.h"
#include "engine/scene/Sprite.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "progression/vip/VipLevelHelper.h"
#include "room/cannon/GunLayer.h"
#include "room/display/RoomDisplay.h"
#include "server/cannons/CannonRules.h"
#include "server/messages/FishCallback.h"
#include "ui/GameTools.h"
#include "ui/numbers/GameScoreProxy.h"
#include "ui/numbers/NumberHelper.h"
#include "ui/numbers/NumberScroll.h"

using namespace engine;

namespace {

constexpr float kRollTime = 0.4f;  // s
constexpr int kStepSound = 19;
constexpr int kFirstKindWithFace = 15;  // of cannons
constexpr int kHighestMedal = 16;
constexpr Color kInk = {10, 33, 69};

bool isAbove(uint16_t chair) {
  return chair >= 2;
}
bool isRight(uint16_t chair) {
  return chair == 1 || chair == 2;
}

// Places on a plate are given for the seat at the lower left; the others mirror them.
Vec2 onPlate(uint16_t chair, float outward, float up) {
  return {isRight(chair) ? -outward : outward, isAbove(chair) ? -up : up};
}

int vipLevelOf(uint16_t chair) {
  if (chair == g_GlobalUnits.chair) return VipLevelHelper::share()->getVipLevel();
  const UserGameInfo* seat = Table::seat(chair);
  return seat ? VipLevelHelper::getVipLevel(seat->payMoney) : 0;
}

}  // namespace

Vec2 RoomDisplay::platePoint(uint16_t chair) const {
  constexpr float kFromCannon = 236;
  constexpr float kFromEdge = 27;
  return {guns_->GetBasePoint(chair).x + (isRight(chair) ? kFromCannon : -kFromCannon),
          isAbove(chair) ? offTop(-kFromEdge) : offBottom(kFromEdge)};
}

void RoomDisplay::drawScore(uint16_t chair) {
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
  updateVip(chair);
  updateMedal(chair);
}

void RoomDisplay::removeScore(uint16_t chair) {
  if (chair >= kChairs) return;
  for (int tag : {kPlate, kScore, kVip, kMedal, kMedalName}) removeByTag(tag + chair);
  rolls_[chair] = nullptr;
}

void RoomDisplay::showScore(uint16_t chair, int64_t score) {
  score = std::max<int64_t>(score, 0);
  if (!rolls_[chair] || rolls_[chair]->getEndScore() == score) return;
  rolls_[chair]->reInit(score);
  rolls_[chair]->run();
}

void RoomDisplay::drawGun(uint16_t chair) {
  if (chair >= kChairs) return;
  int kind = gunKind(chair);
  removeByTag(kFace + chair);
  bool special = kind >= kFirstKindWithFace;
  std::string look = special ? std::to_string(kind) : chair == g_GlobalUnits.chair ? "_Player" : "1";
  Sprite* face = Sprite::create("Img_GameView_GunFaceBg" + look + ".png");
  float toSea = special ? 2 : 11;
  face->setPosition(guns_->GetBasePoint(chair) + Vec2{0, isAbove(chair) ? -toSea : toSea});
  face->setFlipped(false, isAbove(chair));
  add(face, 1, kFace + chair);
  if (chair != g_GlobalUnits.chair) return;
  face->setPosition(face->position() + Vec2{-3, 0});
  guns_->addGun(chair, kind);
}

int RoomDisplay::gunKind(uint16_t chair) const {
  return CannonWardrobe::share()->GetCurrenCannonLevel(chair);
}

void RoomDisplay::comeIn(uint16_t chair) {
  if (!seat(chair)) return;
  setState(chair, kSeated);
  guns_->addGun(chair, gunKind(chair));
  drawScore(chair);
  drawGun(chair);
  guns_->updateCannon();
  guns_->ChangeCannonAni(chair);
}

void RoomDisplay::exitGame(uint16_t chair) {
  setState(chair, kEmptySeat);
  guns_->removeGun(chair);
  removeScore(chair);
  removeByTag(kFace + chair);
  guns_->updateCannon();
  room_->playerExit(chair);
  guns_->ChangeCannonAni(chair);
  guns_->SetPlayerJinPao(chair, false);
}

void RoomDisplay::changeCannon(uint16_t chair, bool up, uint16_t cannon) {
  if (chair >= kChairs || m_cbDouble[chair]) return;
  if (cannon == 0) {
    cannon = CannonRules::next(up, getCannon(chair), static_cast<uint16_t>(CannonRules::highest()));
  }
  room_->changeCannon(chair, cannon);
  SoundHelper::sharedEngine()->playEffect(kStepSound);
}

bool RoomDisplay::CheckTouchGun(uint16_t chair, Vec2 point) const {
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

bool RoomDisplay::isOnSeat(Vec2 point) const {
  for (uint16_t chair = 0; chair < kChairs; ++chair) {
    if (CheckTouchGun(chair, point)) return true;
    const Node* plate = child(kPlate + chair);
    if (!plate) continue;
    Vec2 from = point - plate->position();
    if (std::abs(from.x) < plate->size().width / 2 && std::abs(from.y) < plate->size().height / 2)
      return true;
  }
  return false;
}

void RoomDisplay::updateVip(uint16_t chair) {
  if (chair >= kChairs || !seat(chair)) return;
  removeByTag(kVip + chair);
  Sprite* badge = Sprite::create("Img_Public_Vip" + std::to_string(vipLevelOf(chair)) + ".png");
  badge->setScale(0.6f);
  badge->setPosition(platePoint(chair) + onPlate(chair, -11, 21));
  add(badge, 20, kVip + chair);
}

void RoomDisplay::updateMedal(uint16_t chair) {
  if (chair >= kChairs || !seat(chair)) return;
  int level = chair == g_GlobalUnits.chair ? MedalLevelHelper::share()->getMedalLevel()
                                           : MedalLevelHelper::RandOtherMedalLevel(vipLevelOf(chair));
  if (level > kHighestMedal) return;
  removeByTag(kMedal + chair);
  removeByTag(kMedalName + chair);
  Sprite* medal = Sprite::create("Medal" + std::to_string(level) + ".png");
  medal->setScale(0.36f);
  medal->setPosition(platePoint(chair) + onPlate(chair, -76, isAbove(chair) ? -9 : -12));
  add(medal, 20, kMedal + chair);
  Label* name = GameTools::createLabel(FileString::getStringByID(text::kFirstMedalName + level), 14,
                                       {255, 255, 255}, true);
  name->setOutline(kInk);
  name->setWidest(77);
  name->setPosition(platePoint(chair) + onPlate(chair, -66, 21));
  add(name, 20, kMedalName + chair);
}

void RoomDisplay::showOwnSeat() {
  constexpr float kAboveCannon = 180;
  constexpr float kBob = 30;
  constexpr float kSwing = 0.2f;  // s, down or up
  constexpr int kTimes = 20;
  removeByTag(kOwnArrow);
  Sprite* arrow = Sprite::create("SelfSign.png");
  arrow->setPosition(guns_->GetSelfBasePoint() + Vec2{0, kAboveCannon});
  arrow->run(sequence({repeat(sequence({moveBy(kSwing, {0, -kBob}), moveBy(kSwing, {0, kBob})}), kTimes),
                       engine::removeSelf()}));
  add(arrow, 30, kOwnArrow);
}
