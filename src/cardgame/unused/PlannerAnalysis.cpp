// Nothing in the game calls this: how the planner sees a hand, its runs, its loose cards, and how well it
// can answer a play. The seats think in cardgame/computer/.

#include <algorithm>

#include "cardgame/rules/CardsByGrade.h"
#include "cardgame/unused/CardSets.h"
#include "engine/base/Log.h"

namespace KVCardGame {
namespace {

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

// Runs of grades held at least `width` times, the highest first and each as long as it goes.
CARDGROUPS lines(CARDLIST hand, int width, int shortest, CARDSTYLE style) {
  CARDGROUPS found;
  int top = kGradeAce;
  while (top >= kLowestGrade) {
    CardsByGrade held(hand);
    int length = held.lengthDownwards(top, width);
    if (length < shortest) {
      top -= length + 1;
      continue;
    }
    found.groups.push_back(held.takeRun(top, length, width));
    hand = rules.getRemainCards(hand, found.groups.back());
    top = kGradeAce;
  }
  if (found.bFound()) found.style = style;
  return found;
}

CARDLIST without(const CARDLIST& hand, const CARDGROUPS& groups) {
  return rules.getRemainCards(hand, groups.pCards());
}

// Makes each card a group of its own.
CARDGROUPS apart(const CARDLIST& cards) {
  CARDGROUPS singles;
  for (int id : cards) singles.groups.push_back({id});
  return singles;
}

// Of the groups above a grade, the one that leaves the fewest loose cards in the hand when it is played; the
// lowest if there are several. Empty when there is none.
CARDLIST leastMissed(const CARDGROUPS& candidates, int toBeat, const CARDLIST& hand) {
  CARDLIST best;
  int fewest = 0;
  for (const CARDLIST& group : candidates.groups) {
    if (keyGrade(group) <= toBeat) continue;
    int loose = rules.getMinSingleCount(hand, group);
    if (!best.empty() && loose > fewest) continue;
    best = group;
    fewest = loose;
  }
  return best;
}

bool carriesPairs(CARDSTYLE style) {
  return style == CARDSTYLE::TripleWithPair || style == CARDSTYLE::TripleRunWithPairs ||
         style == CARDSTYLE::FourWithTwoPairs;
}

// The lowest group above a grade; the groups come highest first.
CARDLIST lowestAbove(const CARDGROUPS& found, int toBeat) {
  for (auto group = found.groups.rbegin(); group != found.groups.rend(); ++group) {
    if (keyGrade(*group) > toBeat) return *group;
  }
  return {};
}

// What triples or a four carry in the cheapest answer: loose cards or pairs if there are enough of them, else
// what is missed least. Empty when it can't be done.
CARDLIST cheapestKickers(const CARDLIST& hand, const CARDANALYSIS& analysis, const CARDLIST& carriers,
                         size_t count, CARDSTYLE style, int toBeat) {
  CARDLIST left = without(rules.getRemainCards(hand, carriers), rules.getAllBombCards(hand));
  bool pairs = carriesPairs(style);
  const CARDGROUPS& own = analysis[pairs ? CARDSTYLE::Pair : CARDSTYLE::Single];
  if (pairs && own.groups.size() >= count) return lowestGroups(own, count);
  if (!pairs) {
    CARDGROUPS loose = apart(rules.getAllLeaveSingleCards(hand, carriers));
    if (loose.groups.size() >= count && own.groups.size() >= loose.groups.size())
      return lowestGroups(loose, count);
  }
  bool four = style == CARDSTYLE::FourWithTwo || style == CARDSTYLE::FourWithTwoPairs;
  if (four) return pairs || own.groups.size() < count ? CARDLIST() : lowestGroups(own, count);
  CARDGROUPS pool = pairs ? rules.getAllDoubleCards(left) : own;
  if (!pairs && own.groups.size() < count) pool = apart(rules.getSortByGradeDescCards(left));
  CARDLIST kickers;
  for (size_t i = 0; i < count; ++i) {
    CARDLIST next = leastMissed(pool, toBeat, hand);
    if (next.empty()) return {};
    kickers = joined(kickers, next);
    std::erase(pool.groups, next);
  }
  return kickers;
}

// How many triples a run that carries cards has; 1 for any other play.
size_t runLength(CARDSTYLE style, size_t size) {
  if (style == CARDSTYLE::TripleRunWithSingles) return size / 4;
  return style == CARDSTYLE::TripleRunWithPairs ? size / 5 : 1;
}

}  // namespace

CARDGROUPS CardGameLogic::getAllSingleLineCards(const CARDLIST& hand) const {
  return lines(hand, 1, 5, CARDSTYLE::Straight);
}

CARDGROUPS CardGameLogic::getAllDoubleLineCards(const CARDLIST& hand) const {
  return lines(hand, 2, 3, CARDSTYLE::PairRun);
}

CARDGROUPS CardGameLogic::getAllThreeLineCards(const CARDLIST& hand) const {
  return lines(hand, 3, 2, CARDSTYLE::TripleRun);
}

CARDLIST CardGameLogic::getAllLeaveCards(const CARDLIST& hand, const CARDLIST& taken) const {
  CARDLIST left = getRemainCards(hand, taken);
  left = KVCardGame::without(left, getAllBombCards(left));
  return KVCardGame::without(left, getAllSingleLineCards(left));
}

CARDLIST CardGameLogic::getAllLeaveSingleCards(const CARDLIST& hand, const CARDLIST& taken) const {
  return getAllSingleCards(getAllLeaveCards(hand, taken)).pCards();
}

CARDGROUPS CardGameLogic::getBigSingleCards(const CARDLIST& hand, const CARDLIST& taken) const {
  CARDLIST left = getAllLeaveCards(hand, taken);
  CARDGROUPS singles = getAllSingleCards(left);
  size_t carried = std::min(getAllThreeCards(left).groups.size(), singles.groups.size());
  singles.groups.resize(singles.groups.size() - carried);
  return singles.bFound() ? singles : CARDGROUPS();
}

CARDGROUPS CardGameLogic::getSmallSingleCards(const CARDLIST& hand, const CARDLIST& taken) const {
  CARDLIST left = getAllLeaveCards(hand, taken);
  CARDGROUPS singles = getAllSingleCards(left);
  size_t carried = std::min(getAllThreeCards(left).groups.size(), singles.groups.size());
  singles.groups.erase(singles.groups.begin(), singles.groups.begin() + carried);
  return singles.bFound() ? singles : CARDGROUPS();
}

int CardGameLogic::getMinSingleCount(const CARDLIST& hand, const CARDLIST& taken) const {
  return getBigSingleCards(hand, taken).iGroupCount();
}

CARDGROUPS CardGameLogic::getRemainDoubleCards(const CARDLIST& hand) const {
  CARDLIST rest = KVCardGame::without(hand, getAllBombCards(hand));
  rest = KVCardGame::without(rest, getAllDoubleCards(rest));
  return getAllDoubleCards(KVCardGame::without(rest, getAllThreeCards(rest)));
}

CARDANALYSIS CardGameLogic::analyseActiveOutCardType(const CARDLIST& hand) const {
  CARDANALYSIS found;
  CARDGROUPS bombs = getAllBombCards(hand);
  CARDLIST rest = KVCardGame::without(hand, bombs);
  if (bombs.bFound() && bombs.groups[0].size() == 2) {
    found[CARDSTYLE::Rocket] = {CARDSTYLE::Rocket, {bombs.groups[0]}};
    bombs.groups.erase(bombs.groups.begin());
  }
  if (bombs.bFound()) found[CARDSTYLE::Bomb] = bombs;
  found[CARDSTYLE::Straight] = getAllSingleLineCards(rest);
  found[CARDSTYLE::PairRun] = getAllDoubleLineCards(rest);
  found[CARDSTYLE::TripleRun] = getAllThreeLineCards(rest);
  found[CARDSTYLE::Triple] = getAllThreeCards(rest);
  rest = KVCardGame::without(rest, found[CARDSTYLE::Triple]);
  found[CARDSTYLE::Pair] = getAllDoubleCards(rest);
  found[CARDSTYLE::Single] = getAllSingleCards(rest);
  return found;
}

CARDGROUPS CardGameLogic::analyseMaxFollowOutCardType(const CARDLIST& hand, const CARDLIST& previous) const {
  CARDSTYLE style = getCardStyle(previous);
  if (hand.empty() || style == CARDSTYLE::None || style == CARDSTYLE::Rocket) return {};
  CARDLIST toBeat = getSortByStyleCards(previous);
  int key = keyGrade(toBeat);
  CARDGROUPS bombs = getAllBombCards(hand);
  CARDLIST rest = KVCardGame::without(hand, bombs);
  size_t length = runLength(style, previous.size());
  CARDLIST answer;
  // The highest group that beats the play, cut down to `size` cards.
  auto strongest = [&](const CARDGROUPS& found, size_t size) {
    for (const CARDLIST& group : found.groups) {
      if (group.size() >= size && keyGrade(group) > key) return CARDLIST(group.begin(), group.begin() + size);
    }
    return CARDLIST();
  };
  switch (style) {
    case CARDSTYLE::Single:
      answer = {getSortByGradeDescCards(hand).front()};
      break;
    case CARDSTYLE::Pair:
      answer = strongest(getAllDoubleCards(hand), 2);
      break;
    case CARDSTYLE::Triple:
      answer = strongest(getAllThreeCards(hand), 3);
      break;
    case CARDSTYLE::Bomb:
      answer = strongest(bombs, 4);
      break;
    case CARDSTYLE::Straight:
      answer = strongest(getAllSingleLineCards(hand), previous.size());
      break;
    case CARDSTYLE::PairRun:
      answer = strongest(getAllDoubleLineCards(hand), previous.size());
      break;
    case CARDSTYLE::TripleRun:
      answer = strongest(getAllThreeLineCards(hand), previous.size());
      break;
    case CARDSTYLE::FourWithTwo:
    case CARDSTYLE::FourWithTwoPairs: {
      answer = strongest(bombs, 4);
      CARDGROUPS kickers =
          style == CARDSTYLE::FourWithTwo ? getAllSingleCards(hand) : getAllDoubleCards(rest);
      answer = answer.empty() || kickers.groups.size() < 2 ? CARDLIST()
                                                           : joined(answer, highestGroups(kickers, 2));
      break;
    }
    default: {
      // Triples that carry the lowest cards; runs of them carry the highest.
      answer = strongest(length > 1 ? getAllThreeLineCards(rest) : getAllThreeCards(rest), 3 * length);
      CARDLIST others = getSortByGradeDescCards(getRemainCards(rest, answer));
      CARDGROUPS kickers = carriesPairs(style) ? getAllDoubleCards(others) : apart(others);
      if (answer.empty() || kickers.groups.size() < length) {
        answer.clear();
      } else {
        answer = joined(answer, length > 1 ? highestGroups(kickers, length) : lowestGroups(kickers, 1));
      }
      break;
    }
  }
  if (isCanPlayCard(previous, answer)) return oneGroup(answer);
  if (style == CARDSTYLE::Bomb || !bombs.bFound()) return {};
  return oneGroup(bombs.groups.back());
}

CARDGROUPS CardGameLogic::analyseBestFollowOutCardType(const CARDLIST& hand, const CARDLIST& previous) const {
  CARDSTYLE style = getCardStyle(previous);
  if (hand.empty() || style == CARDSTYLE::None || style == CARDSTYLE::Rocket) return {};
  int key = keyGrade(getSortByStyleCards(previous));
  CARDANALYSIS own = analyseActiveOutCardType(hand);
  CARDGROUPS bombs = getAllBombCards(hand);
  CARDLIST rest = KVCardGame::without(hand, bombs);
  size_t length = runLength(style, previous.size());
  CARDLIST answer;
  switch (style) {
    case CARDSTYLE::Single: {
      answer = lowestAbove(apart(getAllLeaveSingleCards(hand, {})), key);
      const CARDGROUPS& singles = own[CARDSTYLE::Single];
      bool beats = singles.bFound() && keyGrade(singles.groups[0]) > key;
      if (answer.empty())
        answer = leastMissed(beats ? singles : apart(getSortByGradeDescCards(rest)), key, hand);
      break;
    }
    case CARDSTYLE::Pair:
      answer = leastMissed(own[CARDSTYLE::Pair].bFound() ? own[CARDSTYLE::Pair] : getAllDoubleCards(rest),
                           key, hand);
      break;
    case CARDSTYLE::Triple:
      answer = leastMissed(own[CARDSTYLE::Triple], key, hand);
      break;
    case CARDSTYLE::Bomb:
      if (own[CARDSTYLE::Bomb].bFound()) answer = own[CARDSTYLE::Bomb].groups[0];
      break;
    case CARDSTYLE::Straight:
    case CARDSTYLE::PairRun:
    case CARDSTYLE::TripleRun:
      for (const CARDLIST& run : own[style].groups) {
        if (run.size() < previous.size() || keyGrade(run) <= key) continue;
        answer.assign(run.begin(), run.begin() + previous.size());
        break;
      }
      break;
    default: {
      bool four = style == CARDSTYLE::FourWithTwo || style == CARDSTYLE::FourWithTwoPairs;
      if (length > 1) {
        for (const CARDLIST& run : own[CARDSTYLE::TripleRun].groups) {
          if (!answer.empty() || run.size() < 3 * length || keyGrade(run) <= key) continue;
          answer.assign(run.begin(), run.begin() + 3 * length);
        }
      } else {
        answer = lowestAbove(own[four ? CARDSTYLE::Bomb : CARDSTYLE::Triple], key);
      }
      if (answer.empty()) break;
      CARDLIST kickers = cheapestKickers(hand, own, answer, four ? 2 : length, style, key);
      answer = kickers.empty() ? CARDLIST() : joined(answer, kickers);
      break;
    }
  }
  if (isCanPlayCard(previous, answer)) return oneGroup(answer);
  if (style == CARDSTYLE::Bomb || !bombs.bFound()) return {};
  return oneGroup(bombs.groups.back());
}

bool CardGameLogic::CanFind(int loose, int upside, int underside, int banker, USERTYPE role) const {
  if (loose <= 2) return true;
  switch (role) {
    case USERTYPE::Banker:
      return (upside >= 5 && underside >= 5) || (loose <= 4 && banker > 9) || upside == 1 || underside == 1;
    case USERTYPE::Upside:
      return banker >= 5 || banker == 1 || (loose <= 4 && upside > 9);
    case USERTYPE::Underside:
      return banker >= 5 || banker == 1 || (loose <= 4 && underside > 9);
  }
  return false;
}

bool CardGameLogic::CanPlay(int upside, int underside, int banker, USERTYPE role, const CARDLIST& left,
                            int grade) const {
  if (upside < 1 || underside < 1 || banker < 1 || left.empty()) {
    engine::Log::info("canshu error--------------------");
    return false;
  }
  bool isBanker = role == USERTYPE::Banker;
  bool rivalIsLast = isBanker ? upside == 1 || underside == 1 : banker == 1;
  CARDGROUPS bombs = getAllBombCards(left);
  bool isLoose = getOneGradeCount(left) == static_cast<int>(left.size());
  if (grade < kGradeTwo) {
    if (grade < 11 || bombs.bFound() || rivalIsLast) return true;
    if (role == USERTYPE::Underside && upside == 1) return false;
    if (!isLoose) return true;
    int own = isBanker ? banker : role == USERTYPE::Upside ? upside : underside;
    int lower = static_cast<int>(
        std::count_if(left.begin(), left.end(), [&](int id) { return getCardGrade(id) < grade; }));
    return lower < (lower < 3 ? own - lower : 2);
  }
  if (getCardStyle(left) != CARDSTYLE::None) return true;
  if (getCardStyle(getRemainCards(left, {kSmallJoker, kBigJoker})) != CARDSTYLE::None) return true;
  if (getCardStyle(KVCardGame::without(left, bombs)) != CARDSTYLE::None) return true;
  return rivalIsLast && isLoose;
}

}  // namespace KVCardGame
