#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "activities/calendar/DatedEvent.h"

// A step of a ladder: the count has to reach `need` for its prize.
struct LadderStep {
  int32_t need = 0;
  SeaPrizeInfo prize;
};

// An event in which something is counted, shots or purchases, and each step of a ladder brings a prize. An
// event of this kind only has to name its steps, and to call add():
//
//   ActivityExpendBackHelper::ActivityExpendBackHelper()
//       : LadderEvent(event::kShotsPay, "ExpendBack", "m_iExpendScore", {{300'000, {kRaffleTicketPrize, 20}},
//       ...}) {}
//   void CheckExpendBack(int cost) { add(cost); }
class LadderEvent : public DatedEvent {
 public:
  static constexpr int kMostSteps = 7;
  enum Status : int32_t { kToCome = 0, kReached = 1, kTaken = 2 };

  const std::vector<LadderStep>& steps() const { return steps_; }
  int32_t counted() const { return counted_; }
  // A cannon that the player has already counts as taken.
  Status status(int step) const;
  // Gives the prize of a step that was reached; false when there is none to take.
  bool take(int step);

  bool IsGetActiveTaskPrize() override;

 protected:
  // `counts` is the name of the count in the file.
  LadderEvent(int number, const std::string& file, const char* counts, std::vector<LadderStep> steps);

  // Counts n more while the event is open.
  void add(int n);

 private:
  void begin() override;
  SeaPrizes takeRest() override;

  std::vector<LadderStep> steps_;
  std::array<int32_t, kMostSteps> status_{};
  int32_t counted_ = 0;
};
