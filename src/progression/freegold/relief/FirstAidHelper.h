#pragma once

#include <cstdint>
#include <string>

#include "core/saved/StateFile.h"
#include "rewards/prizes/SeaPrizeInfo.h"

struct ReliefRequest {
  static constexpr uint16_t kRequest = 20;
  enum Kind : int32_t { kInRoom = 2 };  // after a long wait in a room; all others are for poor players
  int32_t kind = 0;
  int32_t film = 0;  // 1 = the player has watched an advert for it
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
  static constexpr int kGold = 1000;  // each time; VIPs get a multiple of it

  static FirstAidHelper* share();
  static void registerFeature();

  // Whether the player has hardly any gold left.
  static bool isPoor();
  // The player is poor, and some of today's relief is left.
  bool isDue() { return isPoor() && getCount() > 0; }
  // Whether relief is due, and can be doubled by watching an advert.
  bool mayDouble();
  // How often the player can still get relief today; 0 while the date is unknown.
  int getCount();
  // How many seconds a poor player waits for relief: the fewer times are left today, the longer.
  int waitingTime();
  // What one relief pays; VIPs get more.
  static SeaPrizes prizes();
  // Counts one relief as taken and sets `gold`. When there is none, `gold` is 0 and the returned text says
  // why.
  std::string receive(int& gold);

 private:
  FirstAidHelper();
  void startDay();

  int32_t m_iReceiveCount = 0;
  std::string m_strReceiveDay;
  StateFile file_;
};
