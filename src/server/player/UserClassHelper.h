#pragma once

#include <cstdint>

#include "core/saved/SavedFiles.h"
#include "core/saved/StateFile.h"
#include "engine/base/Object.h"

// Finds out what kind of player somebody is: how fast and how long he plays, what he pays, and how much gold
// he brings. The payout control treats each class in its own way.
class UserClassHelper : public engine::Object {
 public:
  enum Class : int {
    kShortPlay = 0,    // shoots fast, plays less than 7 minutes a day
    kMiddlePlay = 1,   // shoots fast, plays up to 25 minutes a day
    kLongPlay = 2,     // shoots fast, plays longer
    kPaysLittle = 3,   // shoots fast, has paid within 4 days
    kPaysMuch = 4,     // the same, and pays 200 a day or more
    kSlowAndPoor = 5,  // shoots slowly, brings little gold
    kSlowAndRich = 6,  // shoots slowly, brings much gold
    kSlowAndPays = 7,  // shoots slowly, has paid within a week
    kNewPlayer = 8,    // has only just begun
    kNotComputed = 10
  };

  static UserClassHelper* share();

  // The time from startGame() to stopGame() counts as play time.
  void startGame() { playing_ = true; }
  void stopGame();

  void fire(int cannon, int64_t score);
  void payMoney(int money);
  // Once a day, works out the class from the period that has just ended.
  void setLastClass(int64_t score);

  // The player's class by all that he has done since his first game.
  Class getTypeBySum() const;
  // His class by the last period; it stays the same all day.
  Class getTypeByLast() const;
  // Calendar days from one time to another; 10000 when the first is 0.
  static int getDay(int from, int to);

  void load();
  void save();

  static inline UserClassHelper* g_pUserClassHelper = nullptr;

  // --- Nothing in the game calls these (server/unused/SpareServer.cpp) ---

  void changeCannon();
  void fishDead(int value);

 private:
  // The same ten counters are kept twice: since the first game, and for the current period.
  struct History {
    int32_t playTime = 0;  // seconds
    int32_t payMoney = 0;
    int32_t lastPayTime = 0;  // 0 = never paid
    int32_t playDays = 0;
    // In `total_`: the first shot of the last day played. In `period_`: when the class was last worked out.
    int32_t lastPlayTime = 0;
    int32_t cannonChanges = 0;
    int32_t shots = 0;
    int32_t fishValue = 0;
    int32_t fish = 0;
    int32_t firstTime = 0;  // the first shot ever
  };

  struct Key {
    const char* name;
    int32_t History::* counter;
  };
  static const Key kKeys[];

  UserClassHelper();
  void countTime(float seconds);
  void count(int32_t History::* counter, int amount);
  void beginDay(int64_t score);
  Json::Value state() const;

  History total_;
  History period_;
  int64_t scoreSum_ = 0;  // the gold at the first shot of each day, added up; not saved
  int64_t dayScore_ = 0;  // the gold at the first shot of this day
  bool playing_ = false;
  int periodClass_ = kNotComputed;
  StateFile file_{saved::kUserClass, [this] { return state(); }};
};
