#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "core/saved/StateFile.h"

namespace FishSpace {
class FishBase;
}

struct MyYachtInfo {
  int32_t iId = 0;          // its own, whatever the kind
  int32_t iDurability = 0;  // one less after each trip; at 0 it stays in the harbour
  int32_t iStatus = 0;      // 1 = at sea
};

// A trip to one of the three rooms.
struct GoSeaInfo {
  int32_t iGoSeaTime = 0;  // seconds left
  int32_t iGoSeaYacht = 0;
  int32_t iYachtId = 0;
  int32_t iGoSeaFishingRod = 0;
  int32_t iGoSeaStatus = 0;  // 0 = free, 1 = at sea, 2 = back, its prize waits
};

// What composing a yacht takes.
struct YachtComposeInfo {
  int32_t parts[3];
  int32_t yachts[2];  // of the lower kinds, as good as new
};

// The player's yachts, their parts and rods, and the hourglasses that shorten their trips. Yachts, parts and
// rods are of three kinds each, 0 to 2, the better the higher. The trips themselves are not in the game yet.
class YachtHelper {
 public:
  static constexpr int kKinds = 3;

  static YachtHelper* share();

  const std::vector<MyYachtInfo>& GetMyYachtInfo(int kind) const;
  // The yachts that pass both filters. Durability 100 = as good as new, 1 = seaworthy, 0 = worn out; status 1
  // = at sea, 0 = in the harbour; anything else = all.
  std::vector<MyYachtInfo> GetYachtNum(int kind, int durability, int status) const;
  void AddYachtNum(int kind, int n);
  // The one with that id, then others in the harbour.
  void ReduceYachtNum_Id(int kind, int id, int n);
  // The first ones; with durability 100 only those as good as new.
  void ReduceYachtNum_Durability(int kind, int durability, int n);
  void ClearAllYachtNum(int kind);
  static int GetDurability_Max(int kind) { return 10 * kind + 10; }
  static int GetSaleYachtPrize(int kind);
  static YachtComposeInfo GetComposeInfo(int kind);
  bool IsCompose(int kind) const;

  int GetYachtProp(int kind) const;
  void AddYachtProp(int kind, int n);
  void ReduceYachtProp(int kind, int n) { AddYachtProp(kind, -n); }
  void SetYachtProp(int kind, int n);
  int GetFishingRod(int kind) const;
  void AddFishingRod(int kind, int n);
  void ReduceFishingRod(int kind, int n) { AddFishingRod(kind, -n); }
  int GetTimeHourGlass() const { return m_iTimeHourGlass; }
  void AddTimeHourGlass(int n);
  void ReduceTimeHourGlass(int n) { AddTimeHourGlass(-n); }

  int GetGoSeaStatus(int room) const;

  // A big fish may drop a part or a rod, for a large cannon.
  void fishCaught(const FishSpace::FishBase& fish, int cannon);
  // Draws it and gives it to the player: 10 to 12 for a part, 13 to 15 for a rod, -1 for nothing.
  int GetRandDropYachtPropInfo();

 private:
  YachtHelper();
  void load();
  Json::Value state() const;
  void change(int32_t& counter, int n);

  std::array<GoSeaInfo, kKinds> m_GoSeaInfo;
  std::array<std::vector<MyYachtInfo>, kKinds> yachts_;
  std::array<int32_t, kKinds> m_iDurability{};  // only kept
  std::array<int32_t, kKinds> m_iYachtProp{};
  std::array<int32_t, kKinds> m_iFishingRod{};
  int32_t m_iTimeHourGlass = 0;
  int32_t m_iYachtTime = 0;  // when the trips were last counted down
  int32_t m_iYachtIDdex = 0;
  StateFile file_;
};
