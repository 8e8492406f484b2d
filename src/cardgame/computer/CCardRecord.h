#pragma once

#include <array>
#include <cstddef>

#include "cardgame/computer/CCardType.h"

namespace KVCardGame {

class CPlayerCard;

// How many cards of each value there are, and how they fall into combinations. A combination that is found
// moves from the record to the player's list; cards that stand in its way move to his singles and pairs.
class CCardRecord {
 public:
  static constexpr int kLowest = 3;
  static constexpr int kHighestInRun = 14;
  static constexpr int kValues = 18;

  int& operator[](int value) { return counts_[value]; }
  int operator[](int value) const { return counts_[value]; }
  const std::array<int, kValues>& all() const { return counts_; }
  int total() const;

  // These return how many combinations they have found between two values.
  int GetStraightPair(CPlayerCard& player, int from, int to);
  int GetStraightTree(CPlayerCard& player, int from, int to);
  int GetStraight(CPlayerCard& player, int from, int to);
  // Triples and bombs. One card of a triple may go to a straight instead; one of a bomb only when at least
  // `shortestRun` values lie beside it.
  int GetTree(CPlayerCard& player, int from, int to, int shortestRun);
  int GetBomb(CPlayerCard& player, int from, int to, int shortestRun);
  // Whatever is left with three or four cards of a value, without regard to its neighbours.
  void GetOfAKind(CPlayerCard& player, int from, int to);

  // --- Nothing in the game calls these (cardgame/unused/SpareSeats.cpp) ---

  // Two neighbouring pairs that each give a card to a straight.
  int GetTwoPair(CPlayerCard& player, int from, int to);
  // Whether there is such a combination between two values.
  bool IsBomb(int from, int to) const { return hasRun(from, to, 1, 4); }
  bool IsTree(int from, int to) const { return hasRun(from, to, 1, 3); }
  bool IsStraight(int from, int to) const { return hasRun(from, to, 5, 1); }
  bool IsStraightPair(int from, int to) const { return hasRun(from, to, 3, 1); }
  bool IsStraightTree(int from, int to) const { return hasRun(from, to, 2, 3); }

 private:
  int GetStraightTreeForStraightPair(CPlayerCard& player, int from, int to);
  bool add(CPlayerCard& player, CCardType::Type type, int start, int end);
  // Takes out the value's cards as a triple or a bomb, whichever they make.
  bool addOfAKind(CPlayerCard& player, int value);
  bool addOutermost(CPlayerCard& player, int bottom, int top);
  void putAside(CPlayerCard& player, int value, int cards);
  bool shortenStraight(CPlayerCard& player, int bottom, int top);
  bool splitStraight(CPlayerCard& player, int bottom, int top);
  bool lend(CPlayerCard& player, int bottom, int top, int from, int to);
  // The end of the unbroken run from `from` on in which each value has at least `cards` cards.
  int stretch(int from, int to, int cards) const;
  int countOf(int from, int to, int cards) const;
  bool hasRun(int from, int to, int length, int cards) const;
  int runAbove(int value) const;
  int runBelow(int value) const;
  bool staysTogether(int value, int shortestRun) const;

  std::array<int, kValues> counts_{};
};

}  // namespace KVCardGame
