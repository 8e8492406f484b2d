#pragma once

#include <cstdint>

#include "server/SkillKind.h"

namespace FishSpace {
class FishBase;
}

// What the sea tells the player's features, and what it asks them: tasks, medals, events, the bag and all
// else that follows from shots and catches. It is about the player's own seat only.
//
// app/PlayerFeatures, a class above the server, implements this. It has to act at once and in the order of
// the calls: what a catch wins and every random draw depend on it. Without it the player has no features.
class Features {
 public:
  virtual ~Features() = default;

  static Features& share();
  static void set(Features* features);

  // --- What happens ---

  // The server is prepared for a room, or started with the game.
  virtual void roomOpened() {}
  virtual void seated() {}
  // Called before the shot is paid for.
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
  // Called whether or not the net has caught anything.
  virtual void netClosed() {}
  virtual void skillUsed(SkillKind) {}
  // The player has tapped a card fish's hand for gold.
  virtual void cardsTapped(int /*taps*/, int /*seconds*/) {}
  virtual void matchEntered(int /*room*/) {}
  virtual void matchEnded(int /*room*/, int /*place*/, int /*feat*/) {}
  // The player has paid money; `total` is all that he has ever paid.
  virtual void moneyPaid(int /*total*/) {}
  // Called each second in a room, even while the sea is frozen, once startTaskClock() has been called.
  virtual void secondPassed() {}
  virtual void minutePassed() {}

  // --- What the player does elsewhere, and what several features count ---

  virtual void signedIn() {}
  // The player has taken the prize of a medal task; `medal` is the level that his medals have now.
  virtual void medalPrizeTaken(int /*medal*/) {}

  // --- What the sea wants to know ---

  // Whether somebody with that much gold may stay in the room.
  virtual bool mayStay(int /*room*/, int64_t /*gold*/) { return true; }
  virtual int skillsLeft(SkillKind) { return 0; }
  // How many times as long as usual the skill lasts.
  virtual int skillLasts(SkillKind) { return 1; }
  // The player's usual taps a second. The faster he taps, the harder the card fish is to catch.
  virtual float tapping() { return 2; }
  // What the odds are multiplied by for a fish that carries that many gems.
  virtual float luckWithGems(int /*gems*/) { return 1; }
  // The money that the player pays on an average day. Only the ledger (FishContral) asks for it, and nothing
  // in the game depends on that.
  virtual int64_t paidADay() { return 0; }
  virtual bool mayGiftFishCome() { return false; }
  virtual bool mayFirecrackerFishCome() { return false; }
  virtual bool mayFootballFishCome() { return false; }
  // Catches until the room's task is done.
  virtual int fishStillNeeded(int /*room*/) { return 0; }
};
