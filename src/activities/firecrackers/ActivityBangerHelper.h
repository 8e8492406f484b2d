#pragma once

#include <array>

#include "activities/calendar/DatedEvent.h"
#include "progression/ranks/RankUpload.h"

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
  SeaPrizes won;  // empty when the player has too few
};

// The player takes the prize for his place of the day.
struct BangerRankRequest {
  static constexpr uint16_t kRequest = 431;
  int32_t place = 0;
};
struct BangerRankAnswer {
  static constexpr uint16_t kAnswer = 431;
  SeaPrizeInfo prize;
};

// Firecrackers: fish of this event carry them, and the store has packs. Each holds a prize, or better luck
// next time. Those that are left over can be lit at the next event.
//
// A web service would rank the players by what they gather. There is none yet, so nobody has a place.
class ActivityBangerHelper : public DatedEvent {
 public:
  enum Rank { kDayRank = 0, kTotalRank = 1 };

  static ActivityBangerHelper* share();
  static void registerFeature();

  void fishCaught(const FishSpace::FishBase& fish);
  // Whether fish with firecrackers may come: only a limited number come each day.
  bool mayFishCome();
  // Kind 0 was caught, kind 1 bought.
  void AddBangerCount(int kind, int n);

  int GetHaveBangerCount() const { return m_iHaveBangerCount; }
  // Firecrackers caught and bought today, by which players are ranked. The last days, when places are paid,
  // count as one.
  int GetBangerCount() const { return m_iBangerCount_0 + m_iBangerCount_1; }
  // All that the event has brought so far.
  SeaPrizes wonSoFar() const;

  // Whether the prize for a rank is still to be taken.
  bool GetBangerPrize(int rank) const { return rank == kTotalRank ? m_bGetBangerPrize_1 : m_bGetBangerPrize; }

  bool IsGetActiveTaskPrize() override { return m_iHaveBangerCount > 0; }

 private:
  static constexpr int kKinds = 7;  // of prizes

  ActivityBangerHelper();
  void begin() override;
  void turnDay();
  SeaPrizes light(int count);
  void onPurchased(const Purchase& purchase);
  void takeDayPrize(int place);
  void ordered(int type);

  int32_t m_iBangerCount_0 = 0;     // caught today
  int32_t m_iBangerCount_1 = 0;     // bought today
  int32_t caughtToday_ = 0;         // caught since midnight; the two above run on through the last days
  int32_t m_iRankPrizeTime = 0;     // the day that these counts belong to
  bool m_bGetPrizeDate = false;     // the last days have begun
  bool m_bGetBangerPrize = true;    // the day's prize is still to be taken
  bool m_bGetBangerPrize_1 = true;  // the same for the whole event's prize
  std::array<int32_t, kKinds> won_{};
  int32_t m_iHaveBangerCount = 0;
  StateFile stock_;
  engine::Ref<RankUpload> upload_;
};
