#pragma once

#include <cstdint>

#include "server/SkillKind.h"

namespace FishSpace {
class FishBase;
}

// What the sea tells the player's features, and what it asks them: tasks, medals, events, the bag and all
// else that follows from shots and catches. It is about the player's own seat only.
//
// One class above the server answers, app/PlayerFeatures, at the very moment and in the order in which the
// sea calls: what is won in a catch, and each draw of the random source, is part of the game. Without it the
// server plays for somebody who has no features.
class Features {
 public:
  virtual ~Features() = default;

  static Features& share();
  static void set(Features* features);

  // --- What happens ---

  // A room is made ready, or the lobby before the first one.
  virtual void roomOpened() {}
  virtual void seated() {}
  // Before its price is taken.
  virtual void shotFired(int /*cost*/) {}
  virtual void fishMissed(const FishSpace::FishBase&, int /*cannon*/) {}
  // What a caught fish brings on top of its own gold.
  struct Extra {
    int gold = 0;
    int prizes = 0;  // tickets of the sea lottery
  };
  virtual Extra fishCaught(const FishSpace::FishBase&, int /*cannon*/) { return {}; }
  // A net, bomb or skill has caught some of the fish in it, and the gold is about to be paid.
  virtual void catchPaid(int /*gold*/, int /*caught*/, int /*inNet*/) {}
  // Whether it has caught something or not.
  virtual void netClosed() {}
  virtual void skillUsed(SkillKind) {}
  // The player has tapped a card fish's hand for gold.
  virtual void cardsTapped(int /*taps*/, int /*seconds*/) {}
  virtual void matchEntered(int /*room*/) {}
  virtual void matchEnded(int /*room*/, int /*place*/, int /*feat*/) {}
  // All that the player has paid in his life.
  virtual void moneyPaid(int /*total*/) {}
  // In a room, also while the sea stands still; from FishesManageServer::startTaskClock() on.
  virtual void secondPassed() {}
  virtual void minutePassed() {}

  // --- What the player does elsewhere, and several features count ---

  virtual void signedIn() {}
  // The prize of a medal task; it may have brought him another medal.
  virtual void medalPrizeTaken(int /*medal*/) {}

  // --- What the sea wants to know ---

  // Whether somebody with that much gold may go on in a room.
  virtual bool mayStay(int /*room*/, int64_t /*gold*/) { return true; }
  virtual int skillsLeft(SkillKind) { return 0; }
  // How many times its usual time a skill lasts.
  virtual int skillLasts(SkillKind) { return 1; }
  // The faster somebody taps, the harder the card fish is to catch. Taps for each unit of time.
  virtual float tapping() { return 2; }
  // What the odds are multiplied with for a fish that carries so many gems.
  virtual float luckWithGems(int /*gems*/) { return 1; }
  // What the player pays on an average day. Only the house's ledger asks, which decides nothing.
  virtual int64_t paidADay() { return 0; }
  virtual bool mayGiftFishCome() { return false; }
  virtual bool mayFirecrackerFishCome() { return false; }
  virtual bool mayFootballFishCome() { return false; }
  // Catches until the room's task is done.
  virtual int fishStillNeeded(int /*room*/) { return 0; }
};
