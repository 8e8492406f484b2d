// What a hand falls into: its singles, pairs, triples and bombs, and what is left of it.

#include <algorithm>

#include "cardgame/rules/CardGameLogic.h"

namespace KVCardGame {
namespace {

// The cards of each grade, the highest grade first.
std::vector<CARDLIST> byGrade(const CARDLIST& cards) {
  const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();
  std::vector<CARDLIST> grades;
  int last = 0;
  for (int id : rules.getSortByGradeDescCards(cards)) {
    int grade = rules.getCardGrade(id);
    if (grades.empty() || grade != last) grades.emplace_back();
    grades.back().push_back(id);
    last = grade;
  }
  return grades;
}

// Groups of `size` cards, from each grade of which there are at least as many.
CARDGROUPS groupsOf(const CARDLIST& cards, size_t size, CARDSTYLE style) {
  CARDGROUPS found;
  for (CARDLIST& grade : byGrade(cards)) {
    if (grade.size() < size) continue;
    grade.resize(size);
    found.groups.push_back(std::move(grade));
  }
  if (found.bFound()) found.style = style;
  return found;
}

}  // namespace

CARDLIST CARDGROUPS::pCards() const {
  CARDLIST all;
  for (const CARDLIST& group : groups) all.insert(all.end(), group.begin(), group.end());
  return all;
}

CARDGROUPS CardGameLogic::getAllSingleCards(const CARDLIST& cards) const {
  CARDGROUPS found;
  for (CARDLIST& grade : byGrade(cards)) {
    if (grade.size() == 1) found.groups.push_back(std::move(grade));
  }
  if (found.bFound()) found.style = CARDSTYLE::Single;
  return found;
}

CARDGROUPS CardGameLogic::getAllDoubleCards(const CARDLIST& cards) const {
  return groupsOf(cards, 2, CARDSTYLE::Pair);
}

CARDGROUPS CardGameLogic::getAllThreeCards(const CARDLIST& cards) const {
  return groupsOf(cards, 3, CARDSTYLE::Triple);
}

CARDGROUPS CardGameLogic::getAllBombCards(const CARDLIST& cards) const {
  CARDGROUPS found = groupsOf(cards, 4, CARDSTYLE::Bomb);
  auto holds = [&cards](int id) { return std::find(cards.begin(), cards.end(), id) != cards.end(); };
  if (holds(kBigJoker) && holds(kSmallJoker)) {
    found.groups.insert(found.groups.begin(), {kBigJoker, kSmallJoker});
    found.style = CARDSTYLE::Bomb;
  }
  return found;
}

int CardGameLogic::getAllBombCount(const CARDLIST& cards) const {
  return groupsOf(cards, 4, CARDSTYLE::Bomb).iCount();
}

CARDLIST CardGameLogic::getOneGradeIdCards(const CARDLIST& cards) const {
  CARDLIST first;
  for (const CARDLIST& grade : byGrade(cards)) first.push_back(grade.front());
  return first;
}

int CardGameLogic::getOneGradeCount(const CARDLIST& cards) const {
  return static_cast<int>(byGrade(cards).size());
}

CARDLIST CardGameLogic::getRemainCards(const CARDLIST& all, const CARDLIST& taken) const {
  CARDLIST left;
  for (int id : all) {
    if (std::find(taken.begin(), taken.end(), id) == taken.end()) left.push_back(id);
  }
  return left;
}

}  // namespace KVCardGame
