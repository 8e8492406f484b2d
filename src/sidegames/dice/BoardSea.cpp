#include "sidegames/dice/BoardSea.h"

#include <cmath>

#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/FrameAnimation.h"
#include "sidegames/dice/GoldenFisheryHelper.h"
#include "ui/GameTools.h"

using namespace engine;

namespace {

constexpr const char* kPictures[] = {"GoldenFisheryDialog_Bg_Back.png", "GoldenFisheryDialog_Bg_Mid.png",
                                     "GoldenFisheryDialog_Bg_Front.png"};
constexpr float kPaces[] = {3, 6, 12};  // points a second
constexpr int kFishLayer = 2;           // the fish swim behind the nearest layer

constexpr Vec2 kMiddle = {kDesignWidth / 2, kDesignHeight / 2};

// A random height between the stages' windows and the islands, where fish can be seen.
float height() {
  return 185.0f + static_cast<float>(Random::below(110));
}

}  // namespace

BoardSea::BoardSea() : fish_(Node::create()) {
  for (int layer = 0; layer < kLayers; ++layer) {
    if (layer == kFishLayer) add(fish_);
    for (Sprite*& picture : pictures_[layer]) {
      picture = Sprite::create(kPictures[layer]);
      add(picture);
    }
  }
  autoMoveBg(0);
  Scheduler::every({this, &BoardSea::autoMoveBg});
}

void BoardSea::autoMoveBg(float dt) {
  constexpr float kOverlap = 1;
  for (int layer = 0; layer < kLayers; ++layer) {
    auto [first, second] = pictures_[layer];
    float way = first->size().width - kOverlap;
    if (way <= 0) continue;
    gone_[layer] = std::fmod(gone_[layer] + kPaces[layer] * dt, way);
    first->setPosition(kMiddle - Vec2{gone_[layer], 0});
    second->setPosition(first->position() + Vec2{way, 0});
  }
}

void BoardSea::addFishAni(int id, int tag) {
  const GoldenFisheryHelper* board = GoldenFisheryHelper::share();
  FrameAnimation* strokes = GameTools::GetAnimationByName(board->getFishInfoById(id).animName);
  if (!strokes || tag == 0) return;
  Sprite* fish = Sprite::create(board->getIconNameById(id, false));
  fish->setPosition({50.0f + static_cast<float>(Random::below(1036)), height()});
  fish->setRotation(-90);
  fish->run(forever(animate(strokes)));
  fish_->add(fish, 0, tag);
  aotoMoveFishAni(fish);
}

// The fish swims to the other side, then back, and so on.
void BoardSea::aotoMoveFishAni(Node* node) {
  constexpr float kPace = 80;  // points a second
  auto* fish = static_cast<Sprite*>(node);
  bool toRight = fish->position().x < kDesignWidth / 2;
  Vec2 to = {toRight ? kDesignWidth - 50.0f : 50.0f, height()};
  fish->setFlipped(false, !toRight);
  float way = std::abs(to.x - fish->position().x);
  fish->run(sequence({moveTo(way / kPace, to), call(Handler<Node*>{this, &BoardSea::aotoMoveFishAni})}));
}

void BoardSea::removeFishAniByTag(int tag) {
  fish_->removeByTag(tag);
}
