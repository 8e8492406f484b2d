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

// What rooms and lobby need to know about cannons, levels and fish, and the names of the pictures that show
// them.
class GameHelper {
 public:
  // 2 to 4, depending on the cannon's multiple.
  static int GetBarrelCount(uint16_t cannon);
  static uint16_t GetUserLevel(int64_t experience) { return CannonRules::levelOf(experience); }
  static uint16_t GetVipLevel() { return static_cast<uint16_t>(VipLevels::own()); }

  // The smallest cannon that the current room allows.
  static int GetCustomMinCannon() { return CannonRules::lowest(); }

  // What cannons and nets look like is in progression/vip/CannonLooks.h.
  static std::string GetBulletImgName(uint16_t cannon, uint8_t frame, bool special);
  static std::string GetBulletAniName(uint16_t cannon, uint8_t frame, bool special);

  // The sea behind login and lobby: two equal pictures, one over the other. startWaves3D() makes the upper
  // one swell for ever. A ratio above 1 chooses the wide picture.
  static void addLobbyBG(engine::Layer* layer, float ratio, engine::Vec2 point);
  static void startWaves3D(engine::Layer* layer);

  // --- Nothing in the game calls these (ui/unused/SpareTools.cpp) ---

  static int GetBulletBarrelCount(uint16_t cannon) { return GetBarrelCount(cannon); }
  // Whether that type of fish looks like a boss. Real bosses are those whose FishBase::kind is
  // FishTask::kBoss or kBigBoss.
  static bool checkBoss(uint8_t kind);
  static int GetCustomMaxCannon() { return CannonRules::highest(); }
  static uint16_t GetNextCannon(bool up, uint16_t current, uint16_t highest) {
    return CannonRules::next(up, current, highest);
  }
  static std::string getFishFrame(const FishSpace::SingleFishInfo& fish);
  static std::string ToPngName(const std::string& name);
  // The scale at which something of that size fits the screen; 1 when it fits as it is.
  static float getScaleX(float width);
  static float getScaleY(float height);
};
