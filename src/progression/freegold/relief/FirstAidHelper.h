#pragma once

#include <cstdint>
#include <string>

#include "core/saved/StateFile.h"
#include "rewards/prizes/SeaPrizeInfo.h"

struct ReliefRequest {
  static constexpr uint16_t kRequest = 20;
  enum Kind : int32_t { kInRoom = 2 };  // after a long wait in a room; all others only to who has nothing
  int32_t kind = 0;
  int32_t film = 0;  // 1 = the player has watched a film for it
};
static_assert(sizeof(ReliefRequest) == 8);

struct ReliefAnswer {
  static constexpr uint16_t kAnswer = 26;
  int32_t kind = 0;
  int32_t gold = 0;
  std::string text;  // for the player
};

// Relief for a player who has run out of gold: a little of it, three times a day.
class FirstAidHelper {
 public:
  static constexpr int kGold = 1000;  // each time, before what VIPs get more

  static FirstAidHelper* share();
  static void registerFeature();

  // Who has more gold than a few shots cost needs no relief.
  static bool isPoor();
  // The player is poor, and some of today's relief is left.
  bool isDue() { return isPoor() && getCount() > 0; }
  // Who watches a film may have it twice.
  bool mayDouble();
  // How often it can still be had today; 0 while the date is unknown.
  int getCount();
  // How long somebody without gold waits for it, in seconds: the fewer are left, the longer.
  int waitingTime();
  // What it is each time; VIPs get more.
  static SeaPrizes prizes();
  // Takes one of today's. Answers its gold, or 0 and a text that says why not.
  std::string receive(int& gold);

 private:
  FirstAidHelper();
  void startDay();

  int32_t m_iReceiveCount = 0;
  std::string m_strReceiveDay;
  StateFile file_;
};
