#pragma once

#include "activities/calendar/DatedEvent.h"

// The player turns the lucky wheel.
struct LuckyWheelRequest {
  static constexpr uint16_t kRequest = 86;
};
struct LuckyWheelAnswer {
  static constexpr uint16_t kAnswer = 86;
  enum Status : int32_t { kNoSpinLeft = 1, kTooPoor = 2, kSpun = 3 };
  Status status = kNoSpinLeft;
  int32_t slot = 0;  // 1 to 8
  SeaPrizes won;
};

// The lucky wheel: seven spins, each three times as dear as the last, and each pays more than it costs. The
// seventh brings a cannon, too.
class ActivityZhuanPanHelper : public DatedEvent {
 public:
  static constexpr int kSpins = 7;
  static constexpr int kCannon = 8;

  static ActivityZhuanPanHelper* share();
  static void registerFeature();

  int GetRemainTimes() const { return m_iRemainTimes; }
  // What the next spin costs, and what slot 0 to 7 pays for it; 0 when there is none left.
  int64_t GetZhuanPanNeedScore() const;
  int64_t GetZhuanPanReward(int slot) const;

  bool IsGetActiveTaskPrize() override;

 private:
  ActivityZhuanPanHelper();
  void begin() override { m_iRemainTimes = kSpins; }
  LuckyWheelAnswer spin();
  // Draws a slot from 1 to 8. The chances are better for a player who has paid more money.
  static int GetZhuanPanReasult(int paid);

  int32_t m_iRemainTimes = kSpins;
};
