#pragma once

#include <cstdint>
#include <string>

// The pictures of the cannons and nets that a player earns by VIP levels or buys.
class CannonLooks {
 public:
  // `kind`: 0 plain, 1 to 24 earned or bought, 99 the boss room's.
  static std::string GetCannonImgName(uint16_t chair, uint8_t barrels, int kind);
  static std::string GetFishNetName(uint16_t chair, bool special);
};
