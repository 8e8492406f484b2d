#include "sidegames/drill/Digger.h"

#include "engine/scene/Sprite.h"

using namespace engine;

namespace {

constexpr float kSize = 0.8f;
constexpr const char* kMetals[DrillHelper::kKinds] = {"_tongse", "_yinbaise", "_jinse", ""};

}  // namespace

Digger* Digger::create(int kind) {
  return new Digger(kind);
}

Digger::Digger(int kind) : kind_(kind) {
  init("qiehuandangtou");
  setScale(kSize);
  Sprite* light = Sprite::create("Glow_Gold.png");
  light->setBlend(Blend::Additive);
  light->setScale(3.4f);
  light->setOpacity(60);
  add(light, -1);
  stand();
}

void Digger::move(DrillDirection direction) {
  sideways_ = direction == DrillDirection::Left || direction == DrillDirection::Right;
  // On its way up the machine stands on its head; the driver doesn't.
  bool climbs = direction == DrillDirection::Up;
  setScale(direction == DrillDirection::Left ? -kSize : kSize, climbs ? -kSize : kSize);
  if (Bone* driver = bone("Driver")) driver->setPicture(climbs ? "Drill_Driver_Up.png" : "");
  play(true);
}

void Digger::stand() {
  play(false);
}

void Digger::play(bool moves) {
  std::string movement = sideways_ ? "hengzhezou" : "shuzhezou";
  if (!moves) movement += "_jingzhi";
  Armature::play(movement + kMetals[kind_]);
}
