#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Geometry.h"
#include "server/cannons/CannonRules.h"
#include "server/player/VipLevels.h"

namespace engine {
class Layer;
}

namespace FishSpace {
struct SingleFishInfo;
}

// Questions about cannons, levels and fish that rooms and lobby share, and the names of the pictures that
// show them.
class GameHelper {
 public:
  // 2 to 4, by the cannon's multiple.
  static int GetBarrelCount(uint16_t cannon);
  static uint16_t GetUserLevel(int64_t experience) { return CannonRules::levelOf(experience); }
  static uint16_t GetVipLevel() { return static_cast<uint16_t>(VipLevels::own()); }

  // The cannons that the current room allows.
  static int GetCustomMinCannon() { return CannonRules::lowest(); }

  // What cannons and nets look like is in progression/vip/CannonLooks.h.
  static std::string GetBulletImgName(uint16_t cannon, uint8_t frame, bool special);
  static std::string GetBulletAniName(uint16_t cannon, uint8_t frame, bool special);

  // The sea behind login and lobby: two pictures, one over the other, the upper of which startWaves3D() makes
  // swell for ever. A ratio above 1 takes the wide one.
  static void addLobbyBG(engine::Layer* layer, float ratio, engine::Vec2 point);
  static void startWaves3D(engine::Layer* layer);

  // --- Nothing in the game calls these (ui/unused/SpareTools.cpp) ---

  static int GetBulletBarrelCount(uint16_t cannon) { return GetBarrelCount(cannon); }
  // By the fish's looks alone. A boss is who swims as FishTask::kBoss or kBigBoss.
  static bool checkBoss(uint8_t kind);
  static int GetCustomMaxCannon() { return CannonRules::highest(); }
  static uint16_t GetNextCannon(bool up, uint16_t current, uint16_t highest) {
    return CannonRules::next(up, current, highest);
  }
  static std::string getFishFrame(const FishSpace::SingleFishInfo& fish);
  static std::string ToPngName(const std::string& name);
  // How much something of that size shrinks to fit the screen; 1 when it fits.
  static float getScaleX(float width);
  static float getScaleY(float height);
};
