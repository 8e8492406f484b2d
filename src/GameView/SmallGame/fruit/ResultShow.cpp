#include "GameView/SmallGame/fruit/ResultShow.h"

#include <string>

#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/scene/Sprite.h"

using namespace engine;

namespace Fruit {
namespace {

constexpr float kTime = 3;  // s
constexpr int kSilverPearl = 2;

}  // namespace

ResultShow* ResultShow::create(const Round& round, const Handler<>& over) {
  ResultShow* show = make<ResultShow>();
  show->over_ = over;
  if (round.luck == kNoLuck) {
    show->showFruit(round.lamp);
  } else if (round.luck == kMiss) {
    show->showMiss();
  } else {
    show->showLuck(round.luck);
  }
  show->run(sequence({delay(kTime), call({show, &ResultShow::finish})}));
  return show;
}

void ResultShow::showFruit(int lamp) {
  int picture = lamp == kSilverPearl ? kSlots : GameLogic::getWinBetId(lamp);
  play("putongjiesuan", "Animation2", 0);
  pop("Fruit_single" + std::to_string(picture) + ".png", {-70, 0}, 1, 0.2f, 1);
  pop("Fruit_x.png", {25, -4}, 1, 0.3f, 2);
  pop("Fruit_num_" + std::to_string(GameLogic::getWinMultiple(lamp)) + ".png", {105, 0}, 1.15f, 0.4f, 2);
  play("putongjiesuan", "Animation1", 3);
}

void ResultShow::showMiss() {
  play("jiesuanshibai", "Animation1", 0);
}

void ResultShow::showLuck(LuckKind kind) {
  play("luckjiesuantexiao", "Animation6", 0);
  pop("Fruit_luck" + std::to_string(kind) + ".png", {0, 0}, 1, 0.3f, 1);
  play("luckjiesuantexiao", "Animation1", 2);
}

void ResultShow::play(const char* armature, const char* movement, int z) {
  Armature* effect = Armature::create(armature);
  effect->play(movement);
  add(effect, z);
}

// Shows a picture that grows beyond its size and shrinks back to it.
Node* ResultShow::pop(const std::string& picture, Vec2 place, float scale, float seconds, int z) {
  Sprite* sprite = Sprite::create(picture);
  sprite->setPosition(place);
  sprite->setScale(0);
  sprite->run(sequence({scaleTo(seconds, 1.5f * scale), scaleTo(0.15f, scale)}));
  add(sprite, z);
  return sprite;
}

void ResultShow::finish() {
  over_();
  removeFromParent();
}

}  // namespace Fruit
