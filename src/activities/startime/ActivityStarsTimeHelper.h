#pragma once

#include <array>

#include "activities/calendar/DatedEvent.h"

// The player exchanges stars for a prize: 0 = the small one, 1 = the great one.
struct StarsTimeRequest {
  static constexpr uint16_t kRequest = 94;
  int32_t prize = 0;
};
struct StarsTimeAnswer {
  static constexpr uint16_t kAnswer = 94;
  SeaPrizes won;
};

// Star time: whoever fires enough gold into the sea makes stars flare up, seven a night. They are caught in a
// jar, and exchanged for prizes.
class ActivityStarsTimeHelper : public DatedEvent {
 public:
  static constexpr int kStars = 7;                        // a day
  static constexpr int kNeed = 200'000;                   // gold for one
  static constexpr std::array<int, 2> kPrices = {8, 48};  // in stars
  enum Status : int32_t { kToCome = 0, kShining = 1, kCaught = 2 };

  static ActivityStarsTimeHelper* share();
  static void registerFeature();

  void CheckStarsTime(int spent);
  // The player has caught a star that shines.
  void catchStar(int star);

  Status GetStarsTimeStatus(int star) const { return static_cast<Status>(g_StarsTimePrizeStatus.at(star)); }
  // The gold fired so far for the next star.
  int GetExpendScore() const { return m_iExpendScore; }
  int GetCurrenStars() const { return m_iCurrenStars; }
  int GetChangeStars() const { return m_iChangeStars; }
  static SeaPrizes prizes(int prize);

  bool IsGetActiveTaskPrize() override;

 private:
  ActivityStarsTimeHelper();
  void begin() override;
  SeaPrizes takeRest() override;
  // Stars that still shine at midnight fall into the jar by themselves.
  void turnDay();
  void catchAll();
  void exchange(int prize);

  int32_t m_iExpendScore = 0;
  int32_t m_iCurrenStars = 0;  // stars in the jar
  int32_t m_iChangeStars = 0;  // stars exchanged so far
  std::array<int32_t, kStars> g_StarsTimePrizeStatus{};
  int32_t m_iDay = 0;  // the day of the event on which the present stars shine
};
