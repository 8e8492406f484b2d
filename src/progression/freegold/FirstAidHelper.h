#pragma once

#include <cstdint>
#include <string>

#include "core/saved/StateFile.h"

// Relief for a player who has run out of gold: a little of it, three times a day.
class FirstAidHelper {
 public:
  static constexpr int kGold = 1000;  // each time, before what VIPs get more

  static FirstAidHelper* share();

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
  // Gives the gold, or 0 and a text that says why not.
  std::string receive(int& gold);

 private:
  FirstAidHelper();
  void startDay();

  int32_t m_iReceiveCount = 0;
  std::string m_strReceiveDay;
  StateFile file_;
};
