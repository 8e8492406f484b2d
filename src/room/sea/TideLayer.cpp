#include "room/sea/TideLayer.h"

#include "engine/action/Action.h"
#include "engine/scene/Director.h"
#include "server/messages/FishCallback.h"

using namespace engine;

namespace {

constexpr float kSweep = 2.8f;               // s
constexpr float kBeyond = kDesignWidth / 5;  // points outside the screen, where it starts and ends
constexpr float kFoam = 50;                  // points that the foam reaches before the front
constexpr int kWaves = 2;
constexpr float kSeaFills = 6;  // s, until there is something to shoot at again

}  // namespace

TideLayer* TideLayer::create(GameScene* scene, FishCallback* room) {
  return new TideLayer(scene, room);
}

const TideLayer* TideLayer::present() {
  return Director::runningScene()->find<TideLayer>();
}

void TideLayer::move() {
  for (int i = 0; i < kWaves; ++i) {
    Particles* foam = Particles::create("Tide.plist");
    foam->setGrouped(true);
    foam->setPosition({kDesignWidth + kBeyond, offCenterY(0)});
    foam->run(moveBy(kSweep, {-(kDesignWidth + 2 * kBeyond), 0}));
    add(foam, 0, 0);
    front_ = foam;
  }
  run(sequence({delay(kSweep), call({this, &TideLayer::moveFinish})}));
}

float TideLayer::getTidePosition() const {
  return front_ ? front_->position().x + kFoam : kDesignWidth;
}

void TideLayer::moveFinish() {
  room_->tideOver();
  run(sequence({delay(kSeaFills), engine::removeSelf()}));
}
