#include "room/cannon/DoubleCannon.h"

#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/TextLabel.h"
#include "room/cannon/GunLayer.h"
#include "server/messages/FishCallback.h"
#include "ui/Table.h"

using namespace engine;

namespace {

constexpr int kSeconds = 16;
constexpr int kHintTag = 111;
constexpr int kStars = 10;
constexpr float kShown = 3;  // s

// The letters and the word, from where they come and where they meet.
struct Piece {
  Vec2 from;
  Vec2 to;
  float after;  // s
};
constexpr Piece kPieces[] = {{{-300, -30}, {-110, -30}, 0.3f}, {{-200, -30}, {-55, -30}, 0.15f},
                             {{0, -70}, {0, -30}, 0},          {{200, -30}, {55, -30}, 0.15f},
                             {{300, -30}, {110, -30}, 0.3f},   {{0, 100}, {0, 25}, 0.5f}};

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

// --- The words ---

void DoubleCannon::DoubleAnimStart() {
  removeByTag(kHintTag);
  Node* words = Node::create();
  words->setPosition({offCenterX(0), offCenterY(0)});
  for (size_t i = 0; i < std::size(kPieces); ++i) {
    const Piece& piece = kPieces[i];
    Sprite* picture = Sprite::create(format("Anim_DoubleHint_Font_%d.png", static_cast<int>(i)));
    picture->setPosition(piece.from);
    picture->setOpacity(0);
    picture->run(sequence(
        {delay(piece.after), easeExponentialIn(spawn({moveTo(0.5f, piece.to), engine::fadeIn(0.5f)}))}));
    words->add(picture);
  }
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
