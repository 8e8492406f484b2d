#pragma once

#include <array>
#include <memory>

#include "Fisher.h"
#include "engine/base/Object.h"
#include "server/CLobbyDataSink.h"

// How a player goes about it.
struct Habits {
  const char* name;
  double cannon;          // times the one that the game suggests
  double caution;         // he enters a room with so many times the gold that it asks for
  double taps;            // a second, on the cards of a card fish
  bool wantsBags;         // and shoots at every bag he sees
  bool buysGems = false;  // the smallest pack, once a week; nobody else pays anything
};

enum Source {
  kShots,
  kSubmarines,
  kTimedBags,
  kWishes,
  kScratchCards,
  kSignIn,
  kMedals,
  kFirstWeek,
  kRelief,
  kAdverts,
  kAdvertFish,
  kDrills,
  kTrips,
  kPurchases,
  kSources
};

// What has become of a player. Plain numbers, which one process can leave for another.
struct Diary {
  static constexpr int kRooms = 5;
  static constexpr int kMonths = 2;

  struct Shots {
    double cost = 0;
    double paid = 0;
    double promised = 0;  // by the odds, whatever luck made of them
  };

  std::array<int, kRooms + 1> reached{};  // on which day, from 1; 0 = never
  std::array<double, kSources> gold{};
  std::array<Shots, kMonths> shots;
  double bestFish = 0;  // the most that a kind of fish has promised on a day, as a part of its cost
  int bestKind = 0;
  double longestPoverty = 0;  // s without gold
  double poverty = 0;
  double firstDaysPoverty = 0;
  double vouchers = 0;  // gold that the drills would have cost for which he had one
  int64_t left = 0;
  bool lived = false;
};

// Two months of a player who has just begun: each day a visit to the lobby and one to the rooms. He takes all
// gold that is offered for nothing, but shares nothing, and turns no wheel. He may watch all
// adverts that pay, or none.
class Life : public engine::Object, public CLobbyDataSink {
 public:
  static constexpr int kDays = 60;

  Life(const Habits& habits, int minutesADay, bool likesAdverts, Diary& diary);
  void live();

  // Scratch cards come unasked.
  int onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) override;

 private:
  int64_t gold() const;
  // Whether he watches an advert for more gold.
  bool watches() const;
  template <class Action>
  void earn(Source source, Action action);
  template <class Record>
  void ask(uint16_t request, const Record& record);

  // In the lobby.
  void collect();
  void signIn();
  void takeMedals();
  void takeFirstWeeksPrizes();
  bool watchAdvert();

  // The side games (SideGames.cpp).
  void dig();
  void sail();

  // In the store (Shopping.cpp).
  void shop();

  // In a room.
  int roomFor(int64_t gold) const;
  double visitRoom(double time);
  void chooseCannon();
  void openTimedBag();
  void openBags();
  void watchForFish();
  void makeWish();
  // False when nothing comes to somebody without gold in this room.
  bool waitForGold();
  void endPoverty();

  void sleep();
  void countShots();

  const Habits& habits_;
  double minutesADay_;
  bool likesAdverts_;
  Diary& diary_;
  std::unique_ptr<Fisher> table_;
  int day_ = 0;
  int room_ = 0;
  int64_t cannonChosenWith_ = 0;  // gold
  bool hasTapped_ = false;
  double untilBag_ = 0;   // s
  double poorFor_ = 0;    // s
  double waitedFor_ = 0;  // relief, s
};
