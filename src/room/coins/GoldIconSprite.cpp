#include "room/coins/GoldIconSprite.h"

#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/draw/FrameAnimation.h"
#include "room/coins/GoldIconLayer.h"
#include "room/display/RoomDisplay.h"
#include "ui/GameTools.h"

using namespace engine;

namespace {

constexpr float kSpeed = 600;        // points a second, on the way to the seat
constexpr float kFrameTime = 0.05f;  // s, of the spin
constexpr float kRise = 0.29f;       // s
constexpr float kTurn = 0.042f;      // s from one coin of a row to the next

// A random number from -1 to 1.
float either() {
  return 2 * static_cast<float>(Random::next()) / 2147483648.0f - 1;
}

}  // namespace

GoldIconSprite* GoldIconSprite::create(GoldIconLayer* layer) {
  auto* coin = new GoldIconSprite;
  coin->init(Pictures::findOrPlaceholder("GoldIcon1.png"));
  coin->layer_ = layer;
  return coin;
}

void GoldIconSprite::start(uint16_t chair, Vec2 from, int score, float secondsPerFrame) {
  chair_ = chair;
  score_ = score;
  stopAllActions();
  setPosition(from);
  setOpacity(255);
  if (FrameAnimation* spin = GameTools::GetAnimationByName("AniGoldIcon")) {
    run(forever(animate(FrameAnimation::create(spin->frames, secondsPerFrame))));
  }
}

Action* GoldIconSprite::home(Vec2 from) {
  Vec2 seat = RoomDisplay::m_GoldIconPoint[chair_];
  return sequence({moveTo(distance(from, seat) / kSpeed, seat), call({this, &GoldIconSprite::flyFinish})});
}

void GoldIconSprite::scatter(uint16_t chair, Vec2 from, Vec2 to, int score) {
  start(chair, from, score, kFrameTime + either() * 0.02f);
  run(sequence({easeExponentialOut(moveTo(0.7f, to)), delay(1), home(from)}));
}

void GoldIconSprite::bounce(uint16_t chair, Vec2 from, int score, int index) {
  start(chair, from, score, kFrameTime + static_cast<float>(index % 3) * 0.01f);
  setOpacity(0);
  run(sequence({delay(static_cast<float>(index) * kTurn),
                spawn({easeOut(moveBy(kRise, {0, 112}), 3), engine::fadeIn(0.2f)}),
                easeIn(moveBy(kRise, {0, -92}), 3), jumpBy(0.492f, {}, 37, 1), jumpBy(0.283f, {0, 22}, 22, 1),
                home(from)}));
}

void GoldIconSprite::simplefly(uint16_t chair, Vec2 from, int score) {
  start(chair, from, score, kFrameTime);
  setOpacity(0);
  run(sequence({spawn({easeOut(moveBy(kRise, {10, 110}), 3), engine::fadeIn(0.2f)}),
                easeIn(moveBy(kRise, {10, -90}), 3), home(from)}));
}

void GoldIconSprite::flyFinish() {
  layer_->coinLanded(this);
}
