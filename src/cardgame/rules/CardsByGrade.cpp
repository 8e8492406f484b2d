#include "cardgame/rules/CardsByGrade.h"

#include <algorithm>

#include "cardgame/rules/CardGameLogic.h"

namespace KVCardGame {

CardsByGrade::CardsByGrade(const CARDLIST& cards) {
  for (int id : cards) {
    int grade = CardGameLogic::sharedCardGameLogic()->getCardGrade(id);
    if (grade > 0) grades_[grade].push_back(id);
  }
  for (CARDLIST& grade : grades_) std::sort(grade.begin(), grade.end());
}

CARDLIST CardsByGrade::take(int grade, int cards) const {
  CARDLIST taken = grades_[grade];
  taken.resize(std::min(cards, count(grade)));
  return taken;
}

CARDLIST CardsByGrade::takeRun(int top, int length, int width) const {
  CARDLIST run;
  for (int grade = top; grade > top - length; --grade) {
    CARDLIST cards = take(grade, width);
    run.insert(run.end(), cards.begin(), cards.end());
  }
  return run;
}

std::vector<CARDLIST> CardsByGrade::exactly(int width, int toBeat) const {
  std::vector<CARDLIST> found;
  for (int grade = toBeat + 1; grade <= kGradeBigJoker; ++grade) {
    if (count(grade) == width) found.push_back(grades_[grade]);
  }
  return found;
}

std::vector<CARDLIST> CardsByGrade::atLeast(int width, int toBeat) const {
  std::vector<CARDLIST> found;
  for (int grade = toBeat + 1; grade <= kGradeBigJoker; ++grade) {
    if (count(grade) >= width) found.push_back(take(grade, width));
  }
  return found;
}

std::vector<CARDLIST> CardsByGrade::runs(int length, int width, int toBeat) const {
  std::vector<CARDLIST> found;
  int held = 0;
  for (int top = kLowestGrade; top <= kGradeAce; ++top) {
    held = count(top) >= width ? held + 1 : 0;
    if (held >= length && top > toBeat) found.push_back(takeRun(top, length, width));
  }
  return found;
}

int CardsByGrade::lengthUpwards(int bottom, int width) const {
  int top = bottom;
  while (top <= kGradeAce && count(top) == width) ++top;
  return top - bottom;
}

int CardsByGrade::lengthDownwards(int top, int width) const {
  int bottom = top;
  while (bottom >= kLowestGrade && count(bottom) >= width) --bottom;
  return top - bottom;
}

}  // namespace KVCardGame
