#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>

#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "engine/base/Object.h"

namespace notice {
inline Notice<> UpdateNewHolidayUI;  // something of a seasonal event has changed
}  // namespace notice

// The seasonal events (planting trees, labour day, mother's day, ...), which all work alike. The player uses
// things of four tiers: a pickaxe, a flower, a can of water. Each use lets something grow through five levels
// and brings the event's resource, which is exchanged for prizes. The cheaper things can be bought a number
// of times a day.
//
// Events are 16 to 25, but for 22, which is the ball match; tiers are 0 to 3, from the cheapest up.
class ActivityNewActivityHelper : public engine::Object {
 public:
  static constexpr int kFirst = 16;
  static constexpr int kLast = 25;
  static constexpr int kTiers = 4;
  static constexpr int kLevels = 5;
  static constexpr std::array<int32_t, kLevels> m_iGrowthLevel = {0, 200, 700, 1500,
                                                                  3000};  // where each begins
  static constexpr std::array<int32_t, kLevels> m_iAwardCount = {0, 20, 30, 50,
                                                                 100};  // the resource it brings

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
  // Answers the resource that a new level brings; the caller adds it.
  int AddResGrowthValue(int activity, int n);

  // Whether the player has the resource for one of the prizes now.
  bool IsGetActiveTaskPrize(int activity) const;
  // On a new day things can be bought again. The pages ask every second; true when it was a new day.
  bool isNewDay(int activity);
  // Whether a period has ended that left something behind: tools, or what they have brought. As long as it is
  // there, no new day begins. Who has paid the player for it clears it away.
  bool isLeftOver(int activity) const;
  void clear(int activity);

 private:
  static constexpr int kBuyable = 2;

  struct Event {
    explicit Event(int activity);

    std::array<int32_t, kTiers> props{};
    std::array<int32_t, kBuyable> left{};  // to be bought today
    int32_t resource = 0;
    int32_t growth = 0;
    std::string day = "2018-1-1 12:0:0";  // that `left` counts for
    StateFile file;
  };

  ActivityNewActivityHelper();
  void load();
  // Null for an event there is none of.
  Event* find(int activity) const;
  static void changed(Event& event);

  std::array<std::unique_ptr<Event>, kLast - kFirst + 1> events_;
};
