#include "ui/GameHelper.h"

#include "engine/action/Action.h"
#include "engine/base/Geometry.h"
#include "engine/base/Text.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Waves.h"

namespace {

constexpr int kWavesTag = 1234;
constexpr int kSeaZ = -100;

}  // namespace

int GameHelper::GetBarrelCount(uint16_t cannon) {
  return cannon < 50 ? 2 : cannon < 500 ? 3 : 4;
}

std::string GameHelper::GetBulletImgName(uint16_t cannon, uint8_t frame, bool special) {
  int barrels = GetBarrelCount(cannon);
  if (special) return engine::format("bullet1%d_01.png", barrels);
  return engine::format("bullet0%d_%02d.png", barrels, 2 * frame + 1);
}

std::string GameHelper::GetBulletAniName(uint16_t cannon, uint8_t frame, bool special) {
  int barrels = GetBarrelCount(cannon);
  return special ? engine::format("Bullet1%d1", barrels) : engine::format("Bullet0%d%d", barrels, frame + 1);
}

void GameHelper::addLobbyBG(engine::Layer* layer, float ratio, engine::Vec2 point) {
  const char* name = ratio > 1 ? "LoginBGW.jpg" : "LoginBGL.jpg";
  if (!engine::Pictures::find(name)) return;
  for (int tag : {engine::Node::kNoTag, kWavesTag}) {
    engine::Sprite* sea = engine::Sprite::create(name);
    sea->setPosition(point);
    layer->add(sea, kSeaZ, tag);
  }
}

void GameHelper::startWaves3D(engine::Layer* layer) {
  constexpr float kSeconds = 10;
  constexpr int kGrid = 8;
  constexpr int kWaves = 5;
  constexpr float kHeight = 6;
  engine::Node* sea = layer->child(kWavesTag);
  if (sea) sea->run(engine::forever(engine::waves(kSeconds, kGrid, kGrid, kWaves, kHeight)));
}
