#include "ui/GameHelper.h"

#include <algorithm>
#include <iterator>

#include "core/CGlobalUnits.h"
#include "engine/base/Geometry.h"
#include "engine/base/Text.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/sea/FishConfInfo.h"
#include "server/specialrooms/MatchHelper.h"

namespace {

constexpr int kBossCannon = 99;
constexpr uint8_t kBosses[] = {6, 11, 12, 13, 19, 23};

}  // namespace

int GameHelper::GetBarrelCount(uint16_t cannon) {
  return cannon < 50 ? 2 : cannon < 500 ? 3 : 4;
}

bool GameHelper::checkBoss(uint8_t kind) {
  return std::find(std::begin(kBosses), std::end(kBosses), kind) != std::end(kBosses);
}

std::string GameHelper::GetCannonImgName(uint16_t chair, uint8_t barrels, int kind) {
  if (kind == kBossCannon && MatchHelper::share()->getRoom() == MatchHelper::kBossRoom) {
    return "Img_BossUIGameLayer_36.png";
  }
  bool known = kind >= 0 && kind < VipLevelHelper::kCannonKinds && barrels >= 1 && barrels <= 3;
  bool own = chair == g_GlobalUnits.chair;
  if (!known || (own && !VipLevelHelper::share()->CheckChangeCannonVip(kind))) kind = 0;
  return engine::format("GunVip_%d_%d.png", kind, barrels);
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

std::string GameHelper::GetFishNetName(uint16_t chair, bool special) {
  int net = special ? 1 : 0;
  if (MatchHelper::share()->getRoom() == 0) {
    int kind = VipLevelHelper::share()->GetCurrenCannonLevel(chair);
    if (kind == 6) net = special ? 3 : 2;
    if (kind >= 7) net = kind;
  }
  return engine::format("net%d.png", net);
}

std::string GameHelper::getFishFrame(const FishSpace::SingleFishInfo& fish) {
  return fish.framePrefix + (fish.animName.empty() ? ".png" : "_01.png");
}

std::string GameHelper::ToPngName(const std::string& name) {
  return name.substr(0, name.find('.')) + ".png";
}

float GameHelper::getScaleX(float width) {
  return width > engine::kDesignWidth ? engine::kDesignWidth / width : 1;
}

float GameHelper::getScaleY(float height) {
  return height > engine::kDesignHeight ? engine::kDesignHeight / height : 1;
}
