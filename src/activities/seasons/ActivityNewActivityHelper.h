#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>

#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "engine/base/Object.h"

namespace notice {
inline Notice<> UpdateNewHolidayUI;  // the state of a seasonal event has changed
}  // namespace notice

// The seasonal events (planting trees, labour day, mother's day, ...), which all work alike. The player uses
// things of four tiers: a pickaxe, a flower, a can of water. Each use lets something grow through five levels
// and brings the event's resource, which is exchanged for prizes. The cheaper things can be bought a number
// of times a day.
//
// Event numbers are 16 to 25, without 22, the ball match; tiers are 0 to 3, from the cheapest up.
class ActivityNewActivityHelper : public engine::Object {
 public:
  static constexpr int kFirst = 16;
  static constexpr int kLast = 25;
  static constexpr int kTiers = 4;
  static constexpr int kLevels = 5;
  static constexpr std::array<int32_t, kLevels> m_iGrowthLevel = {0, 200, 700, 1500,
                                                                  3000};  // growth at which each begins
  static constexpr std::array<int32_t, kLevels> m_iAwardCount = {0, 20, 30, 50,
                                                                 100};  // resource that each level brings

  static ActivityNewActivityHelper* share();

  int GetPropCount(int activity, int tier) const;
  void AddProp(int activity, int tier, int n);
  void SubProp(int activity, int tier, int n);
  // How many things of tier 0 or 1 can still be bought today.
  int GetPropTime(int activity, int tier) const;
  void SubGetPropTime(int activity, int tier, int n);

  int GetResCount(int activity) const;
  void AddRes(int activity, int n);
  void SubRes(int activity, int n);

  int GetGrowthValue(int activity) const;
  int GetLevel(int activity) const;  // 0 to 4
  // Returns the resource that a new level brings, otherwise 0; the caller adds it.
  int AddResGrowthValue(int activity, int n);

  // Whether the player has the resource for one of the prizes now.
  bool IsGetActiveTaskPrize(int activity) const;
  // Lets things be bought again when a new day has begun, and returns whether it has.
  bool isNewDay(int activity);
  // Whether the last period left tools, growth or resource that weren't paid out. No new day begins until the
  // caller has paid for them and called clear().
  bool isLeftOver(int activity) const;
  void clear(int activity);

 private:
  static constexpr int kBuyable = 2;

  struct Event {
    explicit Event(int activity);

    std::array<int32_t, kTiers> props{};
    std::array<int32_t, kBuyable> left{};  // how many can still be bought today
    int32_t resource = 0;
    int32_t growth = 0;
    std::string day = "2018-1-1 12:0:0";  // the day that `left` counts for
    StateFile file;
  };

  ActivityNewActivityHelper();
  void load();
  // Null for an event that doesn't exist.
  Event* find(int activity) const;
  static void changed(Event& event);

  std::array<std::unique_ptr<Event>, kLast - kFirst + 1> events_;
};
