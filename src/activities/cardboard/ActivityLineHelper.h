#pragma once

#include <array>
#include <vector>

#include "activities/calendar/DatedEvent.h"

struct Purchase;

// The player turns one of today's cards.
struct LineCardRequest {
  static constexpr uint16_t kRequest = 87;
  int32_t card = 0;  // 0 to 14
};
// The player takes what the best line is worth, or the whole board.
struct LinePrizeRequest {
  static constexpr uint16_t kRequest = 88;
};
struct LineAnswer {
  static constexpr uint16_t kAnswer = 88;
  SeaPrizeInfo won;
};

// The card board: fifteen cards, two of which can be turned each day. Each has a prize, and equal faces in a
// line bring gold. Whoever has missed a card, or wants another face, pays gems for it.
class ActivityLineHelper : public DatedEvent {
 public:
  static constexpr int kCards = 15;
  enum Status : int32_t { kMissed = 0, kOpen = 1, kTurned = 2, kToCome = 3, kPrized = 4 };

  static ActivityLineHelper* share();
  static void registerFeature();

  Status GetActivityLineStatus(int card) const { return static_cast<Status>(status_.at(card)); }
  // The card's face, from 1 to 9; 0 before it is turned.
  int GetActivityLineReasult(int card) const { return result_.at(card); }
  // The cards that make a line now, and the gold they are worth.
  std::vector<int> line() const;
  int64_t GetPrizeScore() const;
  // Chooses the card that the next purchase is for.
  void SetFreshDay(int card) { bought_ = card; }

  bool IsGetActiveTaskPrize() override;

 private:
  ActivityLineHelper();
  void begin() override;
  SeaPrizes takeRest() override;
  void Init();
  void turn(int card);
  // The kind of the present prize: 1 to 4 for a whole board, from the most valuable on; 5 to 7 for a line,
  // from the longest on.
  int GetPrizeType() const;
  SeaPrizeInfo takeLine();
  void onPurchased(const Purchase& purchase);
  static int RandActivityLineReasult();

  std::array<int32_t, kCards> status_{};
  std::array<int32_t, kCards> result_{};
  int bought_ = 0;
};
