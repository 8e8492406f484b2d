#pragma once

#include <array>
#include <memory>
#include <vector>

#include "Fisher.h"
#include "News.h"
#include "engine/base/Object.h"

class Pastime;

// How a player plays.
struct Habits {
  const char* name;
  double cannon;          // times the one that the game suggests
  double caution;         // he enters a room with this many times the gold that it asks for
  double taps;            // a second, on the cards of a card fish
  bool wantsBags;         // and shoots at every bag he sees
  bool buysGems = false;  // the smallest pack, once a week; nobody else pays anything
  // He plays a short evening and a long one in turn: the wish dragon comes only after a day on which the
  // player played little, and grants all seven wishes only to a player who stays long. Two of the wishes pay
  // him back a part of his gold.
  bool wantsWishes = false;
};

// What has become of a player. Plain numbers, which one process can leave for another.
struct Diary {
  static constexpr int kRooms = 5;
  static constexpr int kMonths = 3;
  static constexpr int kMostPastimes = 60;

  struct Shots {
    double cost = 0;
    double paid = 0;
    double promised = 0;  // by the odds, whatever luck made of them
  };

  std::array<int, kRooms + 1> reached{};  // on which day, from 1; 0 = never
  double goldFromShots = 0;
  std::array<double, kMostPastimes> gold{};  // from each thing that he does apart from shooting (Evening.h)
  std::array<Shots, kMonths> shots;
  double bestFish = 0;  // the most that a kind of fish has promised on a day, as a part of its cost
  int bestKind = 0;
  double longestPoverty = 0;  // s without gold
  double poverty = 0;
  double firstDaysPoverty = 0;
  int longestRoutine = 0;   // days in a row on which nothing was new
  double greatestLeap = 0;  // an evening's gold, as a multiple of the most that he had ever had before
  double vouchers = 0;      // gold that his free drills would have cost, without those from events and films
  double filmVouchers = 0;  // the same for the drills that he has watched a film for
  int64_t left = 0;
  bool lived = false;
};

// Three months of a player who has just begun: each day a visit to the lobby and one to the rooms. He takes
// all gold that is offered for nothing, tries whatever else there is (Evening.h), and shares nothing. He may
// watch all adverts that pay, or none.
class Life {
 public:
  static constexpr int kDays = 90;

  Life(const Habits& habits, int minutesADay, bool likesAdverts, Diary& diary);
  ~Life();
  void live();

  // Some minutes of the day in a sea of the dice board, or until he has the fish that it asks for.
  void visitStage(int stage);

  int64_t gold() const;
  // Whether he can't pay the smallest shot.
  bool isPoor() const;
  // Whether he watches an advert for more gold.
  bool watches() const;
  const Habits& habits() const { return habits_; }
  Diary& diary() { return diary_; }
  int day() const { return day_; }
  Fisher& table() { return *table_; }
  double secondsInRoom() const { return played_; }

 private:
  double secondsToday() const;  // how long he plays today
  void visitLobby();
  int roomFor(int64_t gold) const;
  void visitRoom(double time);
  bool looksForAnotherRoom() const;
  void chooseCannon();
  void endPoverty();
  void sleep();
  void countShots();
  void countNews();
  void countGold();

  const Habits& habits_;
  double minutesADay_;
  bool likesAdverts_;
  Diary& diary_;
  std::vector<engine::Ref<Pastime>> evening_;
  std::unique_ptr<Fisher> table_;
  int day_ = 0;
  int room_ = 0;
  double inStages_ = 0;           // s, today
  double played_ = 0;             // s in this room
  int64_t cannonChosenWith_ = 0;  // gold
  int largestCannon_ = 0;
  bool hasTapped_ = false;
  double poorFor_ = 0;  // s
  News news_;
  int routine_ = 0;       // days without news
  int64_t mostEver_ = 0;  // gold, until yesterday
  int64_t mostToday_ = 0;
};
