#pragma once

#include <array>

#include "activities/calendar/DatedEvent.h"

struct Purchase;
namespace FishSpace {
class FishBase;
}

// The player lights firecrackers.
struct BangerRequest {
  static constexpr uint16_t kRequest = 414;
  int32_t count = 1;
};
struct BangerAnswer {
  static constexpr uint16_t kAnswer = 414;
  SeaPrizes won;  // none: he has too few
};

// Firecrackers: fish of this event carry them, and the store has packs. Each holds a prize, or better luck
// next time. Those that are left over are good at the next event.
class ActivityBangerHelper : public DatedEvent {
 public:
  static ActivityBangerHelper* share();
  static void registerFeature();

  void fishCaught(const FishSpace::FishBase& fish);
  // Whether fish with firecrackers may come: so many a day and no more.
  bool mayFishCome();
  // Kind 0 was caught, kind 1 bought.
  void AddBangerCount(int kind, int n);

  int GetHaveBangerCount() const { return m_iHaveBangerCount; }
  // All that the event has brought so far.
  SeaPrizes wonSoFar() const;

  bool IsGetActiveTaskPrize() override { return m_iHaveBangerCount > 0; }

 private:
  static constexpr int kKinds = 7;  // of prizes

  ActivityBangerHelper();
  void begin() override;
  void turnDay();
  SeaPrizes light(int count);
  void onPurchased(const Purchase& purchase);

  int32_t m_iBangerCount_0 = 0;  // caught today
  int32_t m_iRankPrizeTime = 0;  // that day
  std::array<int32_t, kKinds> won_{};
  int32_t m_iHaveBangerCount = 0;
  StateFile stock_;
};
