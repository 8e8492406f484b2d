#include "room/sea/BGLayer.h"

#include <vector>

#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Progress.h"

using namespace engine;

namespace {

constexpr int kUncoveredZ = 10;
constexpr int kShakeTag = 1;
constexpr float kShakeWay = 15;  // points; the pictures reach farther than the screen

}  // namespace

BGLayer* BGLayer::create(GameScene* scene) {
  return new BGLayer(scene);
}

std::string BGLayer::pictureOf(int id) {
  return format("toll_bg_%d.png", id);
}

void BGLayer::setNowBG(int id) {
  if (now_) now_->removeFromParent();
  nowId_ = id;
  now_ = Sprite::create(pictureOf(id));
  now_->setPosition(offCenter(0, 0));
  add(now_.get(), 0, id);
}

void BGLayer::setPrepBG(int id) {
  nextId_ = id;
  Textures::load(pictureOf(id), {});
}

void BGLayer::move() {
  Progress* next = Progress::create(pictureOf(nextId_));
  next->setKind(Progress::Kind::Bar);
  next->setMidpoint({1, 0});
  next->setChangeRate({1, 0});
  next->setPosition(offCenter(0, 0));
  add(next, kUncoveredZ, nextId_);
  next->run(
      sequence({delay(0.4f), progressTo(2, 100), call({this, &BGLayer::moveFinish}), engine::removeSelf()}));
}

void BGLayer::moveFinish() {
  int old = nowId_;
  setNowBG(nextId_);
  if (old != nowId_) Pictures::dropTexture(pictureOf(old));
}

void BGLayer::ShakeScreen() {
  if (!now_) return;
  constexpr float kStep = 0.035f;  // s
  constexpr int kPairs = 6;
  constexpr int kRounds = 4;
  Vec2 rest = offCenter(0, 0);
  now_->stopAction(kShakeTag);
  now_->setPosition(rest);
  auto offset = [] { return kShakeWay - static_cast<float>(Random::below(3)) * kShakeWay; };
  std::vector<Action*> moves;
  for (int i = 0; i < kPairs; ++i) {
    float x = offset();
    float y = offset();
    moves.push_back(moveTo(kStep, rest + Vec2{x, y}));
    moves.push_back(moveTo(kStep, rest - Vec2{x, y}));
  }
  Action* shake = sequence({repeat(sequence(moves), kRounds), moveTo(kStep, rest)});
  shake->setTag(kShakeTag);
  now_->run(shake);
}

void BGLayer::fixBombDown() {
  auto pulse = [](float scale) { return easeBounceOut(scaleTo(0.1f, scale)); };
  run(sequence({delay(0.1f), pulse(0.95f), pulse(1), pulse(0.95f), pulse(1)}));
}
