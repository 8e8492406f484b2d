#include "room/unused/DoubleCannon.h"

#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/TextLabel.h"
#include "room/cannon/GunLayer.h"
#include "server/messages/FishCallback.h"
#include "ui/GameTools.h"
#include "ui/Table.h"

using namespace engine;

namespace {

constexpr int kSeconds = 16;
constexpr int kHintTag = 111;
constexpr int kPowerText = 3014;
constexpr int kStars = 10;
constexpr float kShown = 3;  // s

}  // namespace

void DoubleCannon::enter() {
  SubLayer::enter();
  Scheduler::every({this, &DoubleCannon::DoubleTime}, 1);
}

void DoubleCannon::startPower(Node* powerUp, uint16_t chair) {
  powerUp->removeFromParent();
  if (chair >= seats_.size()) return;
  guns_->ChangeCannonAni(chair);
  changeDoubleCannon(chair);
}

void DoubleCannon::changeDoubleCannon(uint16_t chair) {
  room_->startTimer(chair);
  startDoubleTime(chair);
  Table::m_cbDouble[chair] = true;
}

// --- The countdown ---

void DoubleCannon::startDoubleTime(uint16_t chair) {
  if (chair >= seats_.size()) return;
  stopDoubleTime(chair);
  TextLabel* label = TextLabel::create(std::to_string(kSeconds), 35);
  label->setColor({255, 0, 0});
  label->setPosition(guns_->GetBasePoint(chair) + Vec2{130, chair < 2 ? 78.0f : -78.0f});
  add(label);
  seats_[chair] = {kSeconds, label};
}

void DoubleCannon::stopDoubleTime(uint16_t chair) {
  if (chair >= seats_.size() || !seats_[chair].label) return;
  seats_[chair].label->removeFromParent();
  seats_[chair] = {};
  Table::m_cbDouble[chair] = false;
}

void DoubleCannon::DoubleTime(float) {
  for (uint16_t chair = 0; chair < seats_.size(); ++chair) {
    Countdown& seat = seats_[chair];
    if (!seat.label) continue;
    if (--seat.seconds == 0) {
      stopDoubleTime(chair);
      continue;
    }
    seat.label->setText(std::to_string(seat.seconds));
    seat.label->setScale(1.5f);
    seat.label->run(scaleTo(0.5f, 1));
  }
}

// --- What announces it ---

void DoubleCannon::DoubleAnimStart() {
  removeByTag(kHintTag);
  Node* words = Node::create();
  words->setPosition({offCenterX(0), offCenterY(0)});
  Label* power = GameTools::createWords(kPowerText, 64, {255, 192, 46}, 700);
  power->setPosition({0, -70});
  power->setOpacity(0);
  power->run(easeExponentialIn(spawn({moveTo(0.5f, {}), engine::fadeIn(0.5f)})));
  words->add(power);
  words->run(sequence({delay(0.8f), jumpBy(0.3f, {}, -3, 2), call({this, &DoubleCannon::addStars}),
                       delay(kShown), call({this, &DoubleCannon::DoubleAnimAllFinish})}));
  add(words, 2, kHintTag);
}

void DoubleCannon::addStars() {
  Node* words = child(kHintTag);
  for (int i = 0; i < kStars; ++i) {
    Sprite* star = Sprite::create("Double_Light.png");
    auto x = static_cast<float>(26 * i + Random::below(26) - 130);
    star->setPosition({x, static_cast<float>(Random::below(50) - 50)});
    star->setScale(static_cast<float>(1 + Random::below(10)) / 10);
    star->setOpacity(0);
    Action* twinkle = sequence({engine::fadeIn(0.2f), engine::fadeOut(0.2f)});
    star->run(sequence({delay(static_cast<float>(Random::below(100)) / 100), repeat(twinkle, 10)}));
    words->add(star, 1);
  }
}

void DoubleCannon::DoubleAnimAllFinish() {
  removeByTag(kHintTag);
}
