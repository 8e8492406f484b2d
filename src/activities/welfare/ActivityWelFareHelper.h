#pragma once

#include <array>
#include <cstdint>

#include "activities/calendar/DatedEvent.h"

// The player takes the prize of a level.
struct WelFareRequest {
  static constexpr uint16_t kRequest = 92;
  int32_t level = 0;  // 1 to 7
};
struct WelFareAnswer {
  static constexpr uint16_t kAnswer = 92;
  SeaPrizeInfo won;
};

// Welfare: seven levels with three tasks each: a medal level, and matches and sign-ins during the event. The
// player stamps the tasks that are done, and three stamps bring the level's prize.
class ActivityWelFareHelper : public DatedEvent {
 public:
  static constexpr int kLevels = 7;  // from 1 on
  enum Task : int { kMedal, kMatch, kDaily, kTasks };
  enum Status : int32_t { kToCome = 0, kReached = 1, kStamped = 2 };

  static ActivityWelFareHelper* share();
  static void registerFeature();

  void AddMatchCount();
  // Counts the days signed since the event began, missed ones that were signed late included.
  void AddDailyCount();
  // Counts medals that were won before the event, too.
  void countMedals();

  // The level that the player works on: the first without its prize taken, 7 when all are.
  int level() const;
  int status(Task task, int level) const;
  void stamp(Task task);
  // How far the player is with a task, and how far he has to get.
  int count(Task task) const;
  static int need(Task task, int level);
  static SeaPrizeInfo GetPrizeWelFareInfo(int level);
  bool isPrizeDue(int level) const;
  bool isPrizeTaken(int level) const { return prizes_.at(level - 1) != 0; }

  bool IsGetActiveTaskPrize() override;

  // --- Nothing in the game calls these ---

  // The mark of medal level 1 to 7.
  int GetMedalStatus(int level) const { return status(kMedal, level); }
  void SetMedalStatus(int level, uint8_t mark);

 private:
  ActivityWelFareHelper();
  void begin() override;
  SeaPrizes takeRest() override;
  void reach(Task task);
  void take(int level);

  int32_t m_iMatchCount = 0;
  int32_t m_iDailyCount = 0;
  std::array<int32_t, kTasks * kLevels> tasks_{};
  std::array<int32_t, kLevels> prizes_{};  // 1 = taken
};
