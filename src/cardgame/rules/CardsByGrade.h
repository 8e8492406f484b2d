#pragma once

#include <array>

#include "cardgame/rules/Cards.h"

namespace KVCardGame {

// A hand laid out by grades, to look for combinations in it.
class CardsByGrade {
 public:
  explicit CardsByGrade(const CARDLIST& cards);

  int count(int grade) const { return static_cast<int>(grades_[grade].size()); }
  // That many cards of a grade; all of them when there are fewer.
  CARDLIST take(int grade, int cards) const;
  // `width` cards of each of `length` grades, from `top` down.
  CARDLIST takeRun(int top, int length, int width) const;

  // `width` cards of each grade above `toBeat` of which the hand has exactly, or at least, that many. The
  // lowest grade comes first.
  std::vector<CARDLIST> exactly(int width, int toBeat = 0) const;
  std::vector<CARDLIST> atLeast(int width, int toBeat = 0) const;
  // All runs of `length` grades with `width` cards each that end above `toBeat`, the lowest first.
  std::vector<CARDLIST> runs(int length, int width, int toBeat) const;
  // How far a run goes: up from a grade over those held exactly `width` times, or down over those held at
  // least that often.
  int lengthUpwards(int bottom, int width) const;
  int lengthDownwards(int top, int width) const;

 private:
  std::array<CARDLIST, kGradeBigJoker + 1> grades_;
};

}  // namespace KVCardGame
