#include "room/skills/Skill.h"

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Menu.h"
#include "engine/scene/Progress.h"
#include "engine/scene/Sprite.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "room/Notices.h"
#include "server/ServerConfig.h"
#include "ui/GameTools.h"
#include "ui/PopDialog.h"
#include "ui/SocketSink.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

namespace {

constexpr float kSize = 0.7f;  // of the picture
constexpr uint16_t kNobody = 0xFFFF;
constexpr float kChoice = 6;  // s, to choose whose cannon to ban

// The VIP levels from which using a skill makes no flash over its button.
struct Free {
  SkillKind type;
  int level;
};
constexpr Free kFree[] = {{SkillKind::kFrenzy, 3}, {SkillKind::kFreeze, 5}, {SkillKind::kLock, 7}};

}  // namespace

Skill* Skill::create(Node* display, SocketSink* room, SkillKind type, Vec2 place) {
  Skill* skill = engine::make<Skill>();
  skill->room_ = room;
  skill->type_ = type;
  skill->base_ = place;
  skill->addButton();
  display->add(skill, 3, kFirstTag + skill->number());
  return skill;
}

int Skill::seconds() const {
  return ServerConfig::sharedCfg().skills[placeOf(type_)].SkillTime *
         VipLevelHelper::share()->GetVipSkillTimeMultiple(type_);
}

void Skill::addButton() {
  std::string picture = "Btn_Public_Skill_" + std::to_string(number()) + ".png";
  void (Skill::*pressed)(Node*) = &Skill::buttonCallback;
  Menu* button = GameTools::Button(picture, base_, {this, pressed}, number());
  Node* item = button->child(number());
  item->setScale(kSize);
  // Leaves out the picture's clear rim, which would take touches from the buttons beside it.
  constexpr float kClearRim = 15;
  Size whole = item->size();
  for (const auto& look : item->children()) look->setPosition({-kClearRim, -kClearRim});
  item->setSize({whole.width - 2 * kClearRim, whole.height - 2 * kClearRim});
  add(button, 0, kButton);
  Sprite* gleam = Sprite::create("SkillShine_01.png");
  gleam->setScale(kSize);
  gleam->setPosition(base_);
  gleam->setVisible(false);
  gleam->run(forever(sequence({delay(static_cast<float>(number()) * 1.5f), show(),
                               orNothing(animate(FrameAnimations::find("SkillAni"))), hide(), delay(8)})));
  add(gleam, 1, kGleam);
  UpdateFreeFlag();
}

void Skill::UpdateFreeFlag() {
  while (Node* old = child(kCount)) remove(old);
  if (running_) return;
  Vec2 corner = base_ + Vec2{26, 24};
  Sprite* badge = Sprite::create("SkillNumBG.png");
  badge->setPosition(corner);
  add(badge, 11, kCount);
  DigitLabel* count =
      NumberHelper::createNumberLabel(SkillPropHelper::share()->GetSkillCount(type_), "skillNum.png");
  if (!count) return;
  count->setAnchor({0.5f, 0.5f});
  count->setScale(0.7f);
  count->setPosition(corner);
  add(count, 11, kCount);
}

bool Skill::SkillFree(SkillKind type) {
  for (const Free& free : kFree) {
    if (free.type == type) return VipLevelHelper::share()->getVipLevel() >= free.level;
  }
  return false;
}

void Skill::buttonCallback(Node*) {
  SoundHelper::sharedEngine()->playClick();
  if (SkillPropHelper::share()->GetSkillCount(type_) < 1) return PopDialog::say(text::kNoneLeft);
  if (type_ != SkillKind::kCannonBan) {
    room_->SendSkill(g_GlobalUnits.chair, kNobody, type_);
    return;
  }
  start();
  awaitsTarget_ = true;
  notice::ClickSkillStop.post(number());
  Scheduler::once({this, &Skill::noTarget}, kChoice);
}

void Skill::noTarget(float) {
  awaitsTarget_ = false;
  SkillTimeUp();
}

void Skill::SendSkillStop(uint16_t target) {
  if (!awaitsTarget_) return;
  Scheduler::stop({this, &Skill::noTarget});
  awaitsTarget_ = false;
  room_->SendSkill(g_GlobalUnits.chair, target, type_);
  SkillTimeUp();
}

void Skill::start() {
  if (running_) return;
  running_ = true;
  removeByTag(kGleam);
  static_cast<Menu*>(child(kButton))->setEnabled(false);  // it still keeps taps from the sea
  UpdateFreeFlag();
  Sprite* pressed = Sprite::create("Btn_Public_Skill_" + std::to_string(number()) + ".png");
  pressed->setScale(kSize);
  pressed->setPosition(base_);
  add(pressed, 1, kPressed);
  Sprite* shine = Sprite::create("skill_mask_nlight.png");
  shine->setScale(kSize);
  shine->setPosition(base_);
  shine->run(forever(sequence({fadeTo(0.5f, 120), fadeTo(0.5f, 255)})));
  add(shine, 10, kShine);
  if (type_ == SkillKind::kCannonBan) return;
  Progress* ring = Progress::create("skill_mask.png");
  ring->setReversed(true);
  ring->setScale(kSize);
  ring->setAnchor({0.5f, 0.5f});
  ring->setPosition(base_);
  ring->setPercent(100);
  ring->run(progressTo(static_cast<float>(seconds()), 0));
  add(ring, 2, kRing);

  // A light runs round with the ring's edge, like the hand of a clock.
  Node* hand = Node::create();
  hand->setPosition(base_);
  Sprite* ray = Sprite::create("skill_light_line.png");
  ray->setRotation(-90);
  ray->setScale(kSize);
  ray->setPosition({0, 20});
  hand->add(ray);
  Sprite* light = Sprite::create("skill_light.png");
  light->setPosition({0, 42});
  light->setScale(0.8f);
  hand->add(light);
  hand->run(rotateBy(static_cast<float>(seconds()), 360));
  add(hand, 11, kHand);
}

void Skill::SkillTimeUp() {
  Node* pressed = child(kPressed);
  if (!running_ || !pressed) return;
  for (int part : {kRing, kShine, kHand}) removeByTag(part);
  pressed->run(
      sequence({repeat(sequence({easeBackOut(scaleTo(0.15f, kSize + 0.05f)), scaleTo(0.15f, kSize)}), 4),
                call({this, &Skill::timeup})}));
}

void Skill::timeup() {
  running_ = false;
  for (int part : {kPressed, kButton}) removeByTag(part);
  addButton();
}

void Skill::slide(bool out, float way) {
  constexpr float kTime = 0.5f;  // s
  setVisible(true);
  Vec2 place = out ? Vec2{way, 0} : Vec2{};
  run(out ? easeBackOut(moveTo(kTime, place)) : sequence({easeBackIn(moveTo(kTime, place)), hide()}));
}
