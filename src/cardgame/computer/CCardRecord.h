#pragma once

#include <array>
#include <cstddef>

#include "cardgame/computer/CCardType.h"

namespace KVCardGame {

class CPlayerCard;

// How many cards of each value there are, and how they fall into combinations. What is found leaves the
// record and goes into the player's list; cards that stand in the way are put aside with him.
class CCardRecord {
 public:
  static constexpr int kLowest = 3;
  static constexpr int kHighestInRun = 14;
  static constexpr int kValues = 18;

  int& operator[](int value) { return counts_[value]; }
  int operator[](int value) const { return counts_[value]; }
  const std::array<int, kValues>& all() const { return counts_; }
  int total() const;

  // They say how many combinations they have found between two values.
  int GetStraightPair(CPlayerCard& player, int from, int to);
  int GetStraightTree(CPlayerCard& player, int from, int to);
  int GetStraight(CPlayerCard& player, int from, int to);
  // Triples and bombs. A value may rather give one card to a straight; a bomb only when at least
  // `shortestRun` values lie beside it.
  int GetTree(CPlayerCard& player, int from, int to, int shortestRun);
  int GetBomb(CPlayerCard& player, int from, int to, int shortestRun);
  // What is still three or four of a kind, without looking at its neighbours.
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
  // A triple or a bomb, whichever the value makes.
  bool addOfAKind(CPlayerCard& player, int value);
  bool addOutermost(CPlayerCard& player, int bottom, int top);
  void putAside(CPlayerCard& player, int value, int cards);
  bool shortenStraight(CPlayerCard& player, int bottom, int top);
  bool splitStraight(CPlayerCard& player, int bottom, int top);
  bool lend(CPlayerCard& player, int bottom, int top, int from, int to);
  // The last value of those from `from` on that have at least so many cards each.
  int stretch(int from, int to, int cards) const;
  int countOf(int from, int to, int cards) const;
  bool hasRun(int from, int to, int length, int cards) const;
  int runAbove(int value) const;
  int runBelow(int value) const;
  bool staysTogether(int value, int shortestRun) const;

  std::array<int, kValues> counts_{};
};

}  // namespace KVCardGame
