#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "rewards/prizes/SeaPrizeInfo.h"

namespace FishSpace {
class FishBase;
}

namespace notice {
inline Notice<> updateYachtMain;  // a trip has begun or ended, or the harbour has changed
}  // namespace notice

struct MyYachtInfo {
  int32_t iId = 0;          // unique among the yachts of all kinds
  int32_t iDurability = 0;  // one less with each trip; at 0 it stays in the harbour
  int32_t iStatus = 0;      // 1 = at sea
};

// A trip to one of the three bays.
struct GoSeaInfo {
  int32_t iGoSeaTime = 0;  // seconds left
  int32_t iGoSeaYacht = 0;
  int32_t iYachtId = 0;
  int32_t iGoSeaFishingRod = 0;
  int32_t iGoSeaStatus = 0;  // 0 = free, 1 = at sea, 2 = back, its prize waits
};

// What is needed to build a yacht.
struct YachtComposeInfo {
  int32_t parts[3];
  int32_t yachts[2];  // of the lower kinds, as good as new
};

// The player's yachts, their parts and rods, the hourglasses that shorten their trips, and the trips. Yachts,
// parts and rods are of three kinds each, 0 to 2, the better the higher; and there are three bays to go to.
//
// Trips go on while the game is closed.
class YachtHelper {
 public:
  static constexpr int kKinds = 3;
  static constexpr int kAsNew = 100;  // as a filter for durability
  enum TripStatus : int32_t { kFree = 0, kAtSea = 1, kBack = 2 };

  static YachtHelper* share();
  static void registerFeature();

  const std::vector<MyYachtInfo>& GetMyYachtInfo(int kind) const;
  // The yachts that pass both filters. Durability 100 = as good as new, 1 = seaworthy, 0 = worn out; status 1
  // = at sea, 0 = in the harbour; anything else = all.
  std::vector<MyYachtInfo> GetYachtNum(int kind, int durability, int status) const;
  void AddYachtNum(int kind, int n);
  // Removes n yachts: the one with that id, then others that are in the harbour.
  void ReduceYachtNum_Id(int kind, int id, int n);
  // Removes the first n yachts; with durability 100, only those that are as good as new.
  void ReduceYachtNum_Durability(int kind, int durability, int n);
  static int GetDurability_Max(int kind) { return 10 * kind + 10; }
  static int GetSaleYachtPrize(int kind);
  static YachtComposeInfo GetComposeInfo(int kind);
  bool IsCompose(int kind) const;

  int GetYachtProp(int kind) const;
  void AddYachtProp(int kind, int n);
  void ReduceYachtProp(int kind, int n) { AddYachtProp(kind, -n); }
  int GetFishingRod(int kind) const;
  void AddFishingRod(int kind, int n);
  void ReduceFishingRod(int kind, int n) { AddFishingRod(kind, -n); }
  int GetTimeHourGlass() const { return m_iTimeHourGlass; }
  void AddTimeHourGlass(int n);
  void ReduceTimeHourGlass(int n) { AddTimeHourGlass(-n); }

  // The trips.
  static int GetVipLevel(int room);  // the lowest VIP level to which the bay is open
  static bool IsLock(int room);
  int GetGoSeaStatus(int room);
  const GoSeaInfo& GetGoSeaInfo(int room) const;
  static int GetFishingRodTime(int rod);  // seconds that a trip takes
  // The gold that a trip always brings, and the number of random finds.
  struct TripPrize {
    SeaPrizeInfo gold;
    int finds = 0;
  };
  static TripPrize GetGoSeaPrize(int room, int kind);
  // Bay 1 needs a yacht of kind 1 or better, and bay 2 one of kind 2.
  static bool IsTooSmall(int room, int kind) { return kind < room; }
  // False when the bay is taken, or there is no such rod or no yacht that can sail.
  bool goToSea(int room, int kind, int rod);
  // Uses an hourglass: the trip gets two hours shorter.
  bool hurry(int room);
  // The yacht is back: gives what it has brought.
  SeaPrizes claim(int room);
  // Moves all trips on to the present time. A screen that shows them calls it each second.
  void countTrips();

  // The shipyard.
  bool compose(int kind);
  // Sells `count` yachts of that kind from the harbour, first the one with that id if it is there.
  SeaPrizes sell(int kind, int id, int count);

  // A big fish that was caught with a large cannon may drop a part or a rod.
  void fishCaught(const FishSpace::FishBase& fish, int cannon);
  // Draws a part (returns 10 to 12), a rod (13 to 15) or nothing (-1), and gives it to the player.
  int GetRandDropYachtPropInfo();

  // --- Nothing in the game calls these ---

  void ClearAllYachtNum(int kind);
  void SetYachtProp(int kind, int n);

 private:
  YachtHelper();
  void load();
  Json::Value state() const;
  void change(int32_t& counter, int n);
  int AutoGetGoSeaYachtId(int kind) const;
  MyYachtInfo* find(int kind, int id);
  // Draws what a trip has brought, and gives it.
  static SeaPrizes GetGoSeaPrizeInfo(int room, int kind, int rod);

  std::array<GoSeaInfo, kKinds> m_GoSeaInfo;
  std::array<std::vector<MyYachtInfo>, kKinds> yachts_;
  std::array<int32_t, kKinds> m_iDurability{};  // not used, but kept in the saved file
  std::array<int32_t, kKinds> m_iYachtProp{};
  std::array<int32_t, kKinds> m_iFishingRod{};
  int32_t m_iTimeHourGlass = 0;
  int32_t m_iYachtTime = 0;  // until when the trips were counted
  int32_t m_iYachtIDdex = 0;
  StateFile file_;
};
