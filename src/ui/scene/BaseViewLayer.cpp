#include "ui/scene/BaseViewLayer.h"

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/scene/Menu.h"
#include "ui/GameHelper.h"
#include "ui/GameTools.h"
#include "ui/PopDialog.h"
#include "ui/scene/GameScene.h"
#include "ui/scene/SubLayer.h"

namespace {

constexpr int kCannonChanges = 6;

// A value of a seat, or 0 when nobody sits there.
template <class T>
T read(const UserGameInfo* seat, T UserGameInfo::* member) {
  return seat ? seat->*member : T{};
}

template <class T>
void write(UserGameInfo* seat, T UserGameInfo::* member, T value) {
  if (seat) seat->*member = value;
}

}  // namespace

uint16_t BaseViewLayer::getCannon() const {
  return read(ownSeat(), &UserGameInfo::cannon);
}
uint16_t BaseViewLayer::getCannon(uint16_t chair) const {
  return read(seat(chair), &UserGameInfo::cannon);
}
void BaseViewLayer::setCannon(uint16_t cannon) {
  setCannon(g_GlobalUnits.chair, cannon);
}

void BaseViewLayer::setCannon(uint16_t chair, uint16_t cannon) {
  UserGameInfo* info = seat(chair);
  if (!info) return;
  info->cannon = cannon;
  info->cannonChanges = (info->cannonChanges + 1) % kCannonChanges;
}

int64_t BaseViewLayer::getScore() const {
  return read(ownSeat(), &UserGameInfo::score);
}
int64_t BaseViewLayer::getScore(uint16_t chair) const {
  return read(seat(chair), &UserGameInfo::score);
}
void BaseViewLayer::setScore(int64_t score) {
  write(ownSeat(), &UserGameInfo::score, score);
}
void BaseViewLayer::setScore(uint16_t chair, int64_t score) {
  write(seat(chair), &UserGameInfo::score, score);
}
UserState BaseViewLayer::getState(uint16_t chair) const {
  return read(seat(chair), &UserGameInfo::state);
}
void BaseViewLayer::setState(uint16_t chair, UserState state) {
  write(seat(chair), &UserGameInfo::state, state);
}
int64_t BaseViewLayer::getExpression() const {
  return read(ownSeat(), &UserGameInfo::experience);
}
void BaseViewLayer::setExpression(int64_t value) {
  write(ownSeat(), &UserGameInfo::experience, value);
}
int64_t BaseViewLayer::getPearl() const {
  return read(ownSeat(), &UserGameInfo::pearls);
}
void BaseViewLayer::setPearl(int64_t pearls) {
  write(ownSeat(), &UserGameInfo::pearls, pearls);
}
int32_t BaseViewLayer::GetPayMoney() const {
  return read(ownSeat(), &UserGameInfo::payMoney);
}
uint16_t BaseViewLayer::GetVipLevel() const {
  return GameHelper::GetVipLevel();
}
uint16_t BaseViewLayer::getLevel() const {
  return GameHelper::GetUserLevel(getExpression());
}
int BaseViewLayer::getPipeCount() const {
  return GameHelper::GetBarrelCount(getCannon());
}

bool BaseViewLayer::getSkillStatus(SkillKind skill) const {
  const UserGameInfo* info = ownSeat();
  size_t place = placeOf(skill);
  return info && place < info->skills.size() && info->skills[place];
}

bool BaseViewLayer::setSkillStatus(SkillKind skill, bool on) {
  UserGameInfo* info = ownSeat();
  size_t place = placeOf(skill);
  if (!info || place >= info->skills.size()) return false;
  info->skills[place] = on;
  return true;
}

void BaseViewLayer::alertMessage(const std::string& text) {
  PopDialog::createSimpleMsg(text);
}

void BaseViewLayer::showSignatureError() {
  scene()->showSignatureError();
}

engine::Menu* BaseViewLayer::CustomButton(const std::string& frame, engine::Vec2 point, int tag) {
  void (BaseViewLayer::*clicked)(engine::Node*) = &BaseViewLayer::callbackBt;
  engine::Menu* button = GameTools::Button(frame, point, {this, clicked}, tag);
  button->setTag(tag);
  return button;
}

void BaseViewLayer::callbackBt(engine::Node* sender) {
  SoundHelper::sharedEngine()->playClick();
  callbackBt(sender->tag());
}

void BaseViewLayer::fade(engine::Node* node, float seconds, bool out) {
  for (const auto& child : node->children()) {
    if (child->hasColor()) {
      child->run(out ? engine::fadeOut(seconds) : engine::fadeIn(seconds));
    } else if (auto* layer = dynamic_cast<SubLayer*>(child.get())) {
      out ? layer->fadeOut(layer, seconds) : layer->fadeIn(layer, seconds);
    } else {
      fade(child.get(), seconds, out);
    }
  }
}

void BaseViewLayer::pauseSchedulerAndActions(engine::Node* node) {
  node->pauseTime();
  for (const auto& child : node->children()) pauseSchedulerAndActions(child.get());
}

void BaseViewLayer::resumeSchedulerAndActions(engine::Node* node) {
  node->resumeTime();
  for (const auto& child : node->children()) resumeSchedulerAndActions(child.get());
}

void BaseViewLayer::enter() {
  GameLayer::enter();
  setTouchPriority(kTouchPriority);
}
