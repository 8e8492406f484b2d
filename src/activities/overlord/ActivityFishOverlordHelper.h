#pragma once

#include <array>
#include <span>

#include "activities/calendar/DatedEvent.h"

namespace FishSpace {
class FishBase;
}

// The player opens the box of a step that is done; 9 is the great one.
struct OverlordBoxRequest {
  static constexpr uint16_t kRequest = 125;
  int32_t box = 0;
};
struct OverlordBoxAnswer {
  static constexpr uint16_t kAnswer = 136;
  SeaPrizeInfo won;
};
// The player pays raffle tickets instead of catching a fish.
struct OverlordFishRequest {
  static constexpr uint16_t kRequest = 413;
  int32_t slot = 0;
};
struct OverlordFishAnswer {
  static constexpr uint16_t kAnswer = 413;
  bool isPaid = false;
};

// The fish overlord: five steps, each of which asks for some of each of five special fish. Every step opens a
// box, and all five together the great one.
class ActivityFishOverlordHelper : public DatedEvent {
 public:
  static constexpr int kSlots = 5;  // kinds of fish
  static constexpr int kSteps = 5;
  static constexpr int kGreatBox = 9;
  enum Status : int32_t { kRunning = 0, kDone = 1, kOpened = 3 };

  static ActivityFishOverlordHelper* share();
  static void registerFeature();

  void fishCaught(const FishSpace::FishBase& fish);
  void AddHolidayFish(int kind, int n);

  int GetHolidayFish(int slot) const { return m_iHolidayFish.at(slot); }
  // What the present step asks for.
  int GetHolidayFishTaskCount(int slot) const;
  // Whether all fish of the present step are caught.
  bool CheckNextStep() const;
  Status GetFishTaskStatus(int step) const { return static_cast<Status>(status_.at(step)); }
  Status GetBigPrizeStatus() const;
  // The prizes that the box can hold. The player gets one of them.
  static std::span<const SeaPrizeInfo> prizesIn(int box);

  bool IsGetActiveTaskPrize() override;

 private:
  ActivityFishOverlordHelper();
  void begin() override;
  SeaPrizes takeRest() override;
  int step() const;
  // Draws what a box holds, and marks it as opened.
  SeaPrizeInfo openBox(int box);
  void takeBox(int box);
  bool buyFish(int slot);

  std::array<int32_t, kSlots> m_iHolidayFish{};  // caught in the present step
  std::array<int32_t, kSteps> status_{};
  int32_t m_iBigPrizeStatus = kRunning;
  int32_t m_iTickets = 0;  // paid for fish of the present step
};
