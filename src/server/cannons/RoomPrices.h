#pragma once

#include <cstdint>
#include <vector>

// What a cannon above the free ones would cost.
struct UnLockCannon {
  uint16_t cannon = 0;  // its multiple
  uint8_t level = 0;    // player level needed
  int32_t pearls = 0;
  int32_t gold = 0;
  int32_t unused = 0;
};

// The cannons that a room allows. The price in pearls isn't charged: a player with enough gold may enter
// (ThroughTaskHelper).
struct LockScene {
  uint8_t scene = 0;  // from 1
  int32_t pearls = 0;
  int32_t minCannon = 0;
  int32_t maxCannon = 0;
};

// The prices of rooms and cannons, as "LockInfo.ini" has them.
class RoomPrices {
 public:
  static void loadLockInfo();  // reads the file at the first call only

  // Both in the order of the file.
  static inline std::vector<UnLockCannon> cannons;
  static inline std::vector<LockScene> scenes;

  // Null when there is no such entry.
  static const UnLockCannon* getLockCannon(uint16_t cannon);
  static const UnLockCannon* getNextLockCannon(uint16_t cannon);
  static const LockScene* getTollChest(uint8_t scene);
};
