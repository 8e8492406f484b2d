#pragma once

#include <array>

#include "activities/calendar/DatedEvent.h"

struct Purchase;

// The player takes the prize of a day; 5 is the great one.
struct EveryDayPayRequest {
  static constexpr uint16_t kRequest = 85;
  int32_t day = 0;
};
struct EveryDayPayAnswer {
  static constexpr uint16_t kAnswer = 85;
  SeaPrizes won;
};

// "A pack a day": whoever buys something on each of five days gets a prize for each, and a great one in the
// end. The player can make up for a missed day with gems.
class ActivityEveryDayPayHelper : public DatedEvent {
 public:
  static constexpr int kDays = 5;
  static constexpr int kGreatPrize = kDays;
  enum Status : int32_t { kToCome = 0, kToday = 1, kTaken = 2, kMissed = 3, kPaid = 4 };

  static ActivityEveryDayPayHelper* share();
  static void registerFeature();

  Status GetStatus(int day) const { return static_cast<Status>(m_ActivityDayStatus.at(day)); }
  int GetDoneStatusCount() const;
  bool isGreatPrizeDue() const { return m_BigPrizeStatus == 0 && GetDoneStatusCount() == kDays; }
  bool isGreatPrizeTaken() const { return m_BigPrizeStatus != 0; }
  static SeaPrizes prizes(int day);
  // The missed day that the next purchase makes up for.
  void SetSaveIndex(int day) { mended_ = day; }

  bool IsGetActiveTaskPrize() override;

 private:
  ActivityEveryDayPayHelper();
  void begin() override;
  SeaPrizes takeRest() override;
  void Init();
  void onPurchased(const Purchase& purchase);
  bool markTaken(int day);
  void take(int day);

  std::array<int32_t, kDays> m_ActivityDayStatus{};
  int32_t m_BigPrizeStatus = 0;  // 1 = taken
  int mended_ = 0;
};
