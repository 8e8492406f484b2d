#pragma once

#include <cstdint>
#include <string>
#include <vector>

// What the game still owes the player: a card that is being scratched, a hand that is being played, a wheel
// that is turning. The list stands beside the gold, in the same record of the same file, so that the two
// always agree, even when the game is killed. The next start pays, once, whatever is left when the game ends.
//
//   constexpr const char* kDebt = "ScratchCard";  // each feature has a word of its own
//
//   // Takes the stake and owes what it has won: nothing is saved in between.
//   server->UpdateServerScore(-price, true);
//   Debts::owe(kDebt, prize, kTextCardPaid);
//   ...
//   Debts::pay(kDebt);  // the card is open: the gold goes to the player, and the debt with it
//
// While the outcome is open, owe what an honest dealer would give back, usually the stake; owe() again when
// it is known. Several debts of one feature at a time need a word each ("RedBag3").
class Debts {
 public:
  struct Debt {
    int64_t gold = 0;
    // Number of the text that tells the player what the gold was for when the next start pays it; "%d" in it
    // becomes the sum. 0 = he is only told the sum.
    int32_t text = 0;
  };

  // Sets the debt to `gold`, whatever it was before; 0 clears it.
  static void owe(const std::string& what, int64_t gold, int32_t text = 0);
  static int64_t owed(const std::string& what);
  // Pays the debt or, with `gold`, a part of it, and returns how much that was. `notify` is passed on to
  // UpdateServerScore().
  static int64_t pay(const std::string& what, bool notify = true);
  static int64_t payPart(const std::string& what, int64_t gold, bool notify = true);

  // The debts of the last run that were paid at this start, so that the lobby can tell the player. A second
  // call returns nothing.
  static std::vector<Debt> takePaid();

 private:
  friend class UserScoreHelper;

  // Takes off the list what the last run has left, and returns the sum; 0 from the second call on.
  static int64_t settle();
  static void save();
};
