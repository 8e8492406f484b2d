#include "ui/GameHelper.h"

#include <algorithm>
#include <iterator>
#include <vector>

#include "core/CGlobalUnits.h"
#include "engine/base/Geometry.h"
#include "engine/base/Text.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/sea/FishConfInfo.h"
#include "server/specialrooms/MatchHelper.h"

namespace {

// The experience above which each level from 1 on begins, ten levels to a row.
constexpr int64_t kMillion = 1000000;
constexpr int64_t kBillion = 1000 * kMillion;
// clang-format off
constexpr int64_t kLevels[] = {
    0, 50, 100, 1600, 7000, 30000, 100000, 250000, 640000, 1400000,
    2200000, 3500000, 4000000, 5500000, 7000000, 8500000, 10000000, 11500000, 13000000, 14500000,
    170 * kMillion, 200 * kMillion, 230 * kMillion, 260 * kMillion, 290 * kMillion,
    320 * kMillion, 350 * kMillion, 380 * kMillion, 410 * kMillion, 440 * kMillion,
    5 * kBillion, 6 * kBillion, 7 * kBillion, 8 * kBillion, 9 * kBillion,
    10 * kBillion, 11 * kBillion, 12 * kBillion, 13 * kBillion, 14 * kBillion,
    160 * kBillion, 180 * kBillion, 200 * kBillion, 220 * kBillion, 240 * kBillion,
    260 * kBillion, 280 * kBillion, 300 * kBillion, 350 * kBillion, 500 * kBillion};
// clang-format on
static_assert(std::size(kLevels) == 50);

constexpr int kBossCannon = 99;
constexpr uint8_t kBosses[] = {6, 11, 12, 13, 19, 23};

const LockScene* currentRoom() {
  return g_GlobalUnits.getTollChest(g_GlobalUnits.room);
}

}  // namespace

int GameHelper::GetBarrelCount(uint16_t cannon) {
  return cannon < 50 ? 2 : cannon < 500 ? 3 : 4;
}

uint16_t GameHelper::GetUserLevel(int64_t experience) {
  auto passed = std::lower_bound(std::begin(kLevels), std::end(kLevels), experience) - std::begin(kLevels);
  return static_cast<uint16_t>(std::max<long>(passed, 1));
}

uint16_t GameHelper::GetVipLevel() {
  return static_cast<uint16_t>(VipLevelHelper::share()->getVipLevel());
}

bool GameHelper::checkBoss(uint8_t kind) {
  return std::find(std::begin(kBosses), std::end(kBosses), kind) != std::end(kBosses);
}

int GameHelper::GetCustomMinCannon() {
  const LockScene* room = currentRoom();
  return room ? static_cast<uint16_t>(room->minCannon) : 1;
}

int GameHelper::GetCustomMaxCannon() {
  const LockScene* room = currentRoom();
  return room ? static_cast<uint16_t>(room->maxCannon) : 1;
}

uint16_t GameHelper::GetNextCannon(bool up, uint16_t current, uint16_t highest) {
  int lowest = GetCustomMinCannon();
  std::vector<uint16_t> allowed;
  for (const UnLockCannon& each : g_GlobalUnits.cannons) {
    if (each.cannon >= lowest && each.cannon <= highest) allowed.push_back(each.cannon);
  }
  if (allowed.empty()) return current;
  auto here = std::find(allowed.begin(), allowed.end(), current);
  if (up) {
    auto next = here != allowed.end() ? here + 1
                                      : std::find_if(allowed.begin(), allowed.end(),
                                                     [&](uint16_t each) { return each > current; });
    return next == allowed.end() ? allowed.front() : *next;
  }
  auto next = here != allowed.end() ? std::make_reverse_iterator(here)
                                    : std::find_if(allowed.rbegin(), allowed.rend(),
                                                   [&](uint16_t each) { return each < current; });
  return next == allowed.rend() ? allowed.back() : *next;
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
