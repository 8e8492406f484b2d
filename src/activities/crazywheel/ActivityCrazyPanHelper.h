#pragma once

#include "activities/calendar/DatedEvent.h"

struct Purchase;

// The player turns the crazy wheel.
struct CrazyWheelRequest {
  static constexpr uint16_t kRequest = 95;
};
struct CrazyWheelAnswer {
  static constexpr uint16_t kAnswer = 95;
  int32_t slot = 0;  // 1 to 8; 0 = no turn is left
  SeaPrizes won;
};

// The crazy wheel: one free turn a day, and more for whoever buys them. Its best fields double the player's
// gold, or give a cannon.
class ActivityCrazyPanHelper : public DatedEvent {
 public:
  static constexpr int kCannon = 11;

  static ActivityCrazyPanHelper* share();
  static void registerFeature();

  int GetRemainTimes_CrazyPanFree() const { return m_iRemainTimes_CrazyPanFree; }
  int GetRemainTimes_CrazyPanAll() const;
  // Bought turns outlive the event.
  void AddRemainTimes_CrazyPan(int n);

  // What a slot from 1 to 8 gives to somebody with that much gold.
  static SeaPrizeInfo GetCrazyPanReward(int slot, int64_t gold);

  bool IsGetActiveTaskPrize() override { return GetRemainTimes_CrazyPanAll() > 0; }

 private:
  ActivityCrazyPanHelper();
  void begin() override;
  void refill();
  void onPurchased(const Purchase& purchase);
  CrazyWheelAnswer spin();
  void StartOneCrazyPan();
  int GetCrazyPanReasult(bool isFree, int64_t gold);
  int paidSlot(int64_t gold);

  int32_t m_lCrazyPanTime = 0;  // the day of the last free turn
  int32_t m_iRemainTimes_CrazyPanFree = 0;

  // The bought turns that are left, and how many a rich player has used since the last one that was certain
  // to win.
  int32_t m_iRemainTimes_CrazyPan = 0;
  int32_t m_iChangeCount0 = 0;
  int32_t m_iChangeCount1 = 0;
  StateFile bought_;
};
