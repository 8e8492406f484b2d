#include "room/fish/CaughtCardFish.h"

#include "engine/action/Action.h"
#include "room/fish/FishSprite.h"
#include "ui/GameTools.h"

using namespace engine;

CaughtCardFish* CaughtCardFish::create(const FishSprite& fish) {
  auto* caught = engine::make<CaughtCardFish>();
  caught->setPicture(fish.picture());
  caught->setPosition(fish.position());
  caught->setRotation(fish.checkFlip() ? 90 : 270);  // its back is above
  caught->setFlipped(fish.checkFlip(), false);
  caught->run(forever(orNothing(animate(GameTools::GetAnimationByName(fish.fishInfo->animName)))));
  return caught;
}

void CaughtCardFish::comeToPlayer(const Handler<>& gone) {
  constexpr float kFlight = 0.5f;
  constexpr float kAboveTheScreen = 1000;
  run(sequence({spawn({scaleTo(kFlight, 1.5f), rotateBy(kFlight, 360),
                       easeOut(moveTo(kFlight, {kDesignWidth / 2, kDesignHeight / 2}), 2)}),
                scaleBy(1, 1.05f), easeBackIn(moveBy(0.2f, {0, kAboveTheScreen})), call(gone),
                removeSelf()}));
}

void CaughtCardFish::goToSeat(Vec2 seat) {
  constexpr float kFlight = 0.68f;
  run(spawn({scaleTo(kFlight, 0.65f), easeInOut(moveTo(kFlight, seat), 2)}));
}
