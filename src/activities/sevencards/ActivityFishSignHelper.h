#pragma once

#include <array>
#include <cstdint>

#include "activities/calendar/DatedEvent.h"

// The player takes the prize of a card.
struct FishSignRequest {
  static constexpr uint16_t kRequest = 93;
  int32_t card = 0;
};
struct FishSignAnswer {
  static constexpr uint16_t kAnswer = 93;
  int32_t card = 0;
};

// Seven cards: on each day on which the player signs in, the next card turns over, and its prize is his.
class ActivityFishSignHelper : public DatedEvent {
 public:
  static constexpr int kCards = 7;
  enum Status : int32_t { kClosed = 0, kTurned = 1, kTaken = 2 };

  static ActivityFishSignHelper* share();
  static void registerFeature();

  // Whether a card can be turned today.
  bool CheckFishSign();
  void sign();

  Status GetFishSignStatus(int card) const { return static_cast<Status>(g_FishSignPrizeInfo.at(card)); }
  static const SeaPrizeInfo& GetFishSignPrizeInfo(int card);
  // The first card in that state, kCards when there is none.
  int firstCard(Status status) const;

  bool IsGetActiveTaskPrize() override;

 private:
  ActivityFishSignHelper();
  void begin() override;
  SeaPrizes takeRest() override;
  void take(int card);

  int32_t m_lFishSignTime = 0;  // when the last card was turned
  std::array<int32_t, kCards> g_FishSignPrizeInfo{};
};
