#pragma once

#include "progression/vip/VipFile.h"
#include "rewards/prizes/SeaPrizeInfo.h"

// The kinds of cannon that the player has, by his VIP level, from events or bought, and which one each seat
// of the room shows. Kind 0 is plain, 1 to 5 come with VIP levels, 6 with a holiday's tasks, 7 to 24 are
// bought or won.
class CannonWardrobe {
 public:
  static constexpr int kCannonKinds = VipFile::kCannonKinds;

  static CannonWardrobe* share();
  static void registerFeature();

  bool GetIsHaveNewGun(int kind) const;
  // Whether the prize is a cannon that the player has already.
  bool has(const SeaPrizeInfo& prize) const;
  void GetNewGun(int kind);
  // Whether the player may use that kind here and now.
  bool CheckChangeCannonVip(int kind) const;
  // The kind of cannon on a seat, 0 when it has none of its own.
  int GetCurrenCannonLevel(uint16_t chair) const;
  void SetCurrenCannonLevel(uint16_t chair, int kind);
  // The kind to enter a room with. A newly unlocked one is put on automatically, once.
  int GetInitCannonLevel();

  // The best VIP cannon that goes with a VIP level.
  static int GetCannonLevel(int level);
  // Draws the kind of cannon for a simulated table-mate of that VIP level.
  static int GetRandCannon(int level);

 private:
  static constexpr int kSeats = 4;

  VipFile& kept_ = VipFile::share();
  std::array<int, kSeats> otherCannons_{};  // of the table-mates, for this run only
};
