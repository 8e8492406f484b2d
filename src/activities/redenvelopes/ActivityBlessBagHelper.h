#pragma once

#include "activities/calendar/DatedEvent.h"

// The player opens an envelope.
struct BlessBagRequest {
  static constexpr uint16_t kRequest = 130;
};
struct BlessBagAnswer {
  static constexpr uint16_t kAnswer = 140;
  SeaPrizeInfo prize;
};

// Red envelopes: whoever fires enough gold into the sea earns one after the other, up to ten a day, and each
// holds a prize. What isn't opened by midnight opens by itself.
class ActivityBlessBagHelper : public DatedEvent {
 public:
  static constexpr int kMostADay = 10;
  static constexpr int kNeed = 1'500'000;  // gold for one

  static ActivityBlessBagHelper* share();
  static void registerFeature();

  void CheckBlessBag(int spent);

  // The gold fired so far for the next envelope.
  int GetBlessBagExpendScore() const { return m_iBlessBagExpendScore; }
  // How many of today's ten the player has earned, and opened.
  int GetTotalBagCount() const { return m_iTotalBagCount; }
  int GetOpenBagCont() const { return m_iOpenBagCont; }

  bool IsGetActiveTaskPrize() override { return m_iTotalBagCount > m_iOpenBagCont; }

 private:
  ActivityBlessBagHelper();
  void begin() override;
  SeaPrizes takeRest() override;
  void UpdateActiveInit();
  void openOne();
  static SeaPrizeInfo GetRandBlessBagPrize();

  int32_t m_iBlessBagExpendScore = 0;
  int32_t m_iTotalBagCount = 0;
  int32_t m_iOpenBagCont = 0;
  int32_t m_iDate = 0;  // the day that all these counts belong to
};
