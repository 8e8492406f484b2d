#include "cardgame/computer/CCardRecord.h"

#include <numeric>

#include "cardgame/computer/CPlayerCard.h"

namespace KVCardGame {
namespace {

constexpr int kShortestStraight = 5;
constexpr int kShortestPairRun = 3;
constexpr int kShortestTripleRun = 2;

}  // namespace

int CCardRecord::total() const {
  return std::accumulate(counts_.begin(), counts_.end(), 0);
}

int CCardRecord::stretch(int from, int to, int cards) const {
  int last = from - 1;
  while (last < to && counts_[last + 1] >= cards) ++last;
  return last;
}

int CCardRecord::countOf(int from, int to, int cards) const {
  int values = 0;
  for (int value = from; value <= to; ++value) values += counts_[value] == cards;
  return values;
}

int CCardRecord::runAbove(int value) const {
  return stretch(value + 1, kHighestInRun, 1) - value;
}

int CCardRecord::runBelow(int value) const {
  int last = value;
  while (last > kLowest && counts_[last - 1] > 0) --last;
  return value - last;
}

bool CCardRecord::staysTogether(int value, int shortestRun) const {
  int above = runAbove(value);
  int below = runBelow(value);
  auto mayBecomeAStraight = [shortestRun](int run) { return run >= shortestRun && run <= 4; };
  return (!mayBecomeAStraight(above) && !mayBecomeAStraight(below)) || above + below < 4 || above + below > 8;
}

bool CCardRecord::add(CPlayerCard& player, CCardType::Type type, int start, int end) {
  if (player.combinations_.size() == CPlayerCard::kMostCombinations) return false;
  player.combinations_.push_back({.type = type, .start = start, .end = end});
  for (int value = start; value <= end; ++value) counts_[value] -= player.combinations_.back().width();
  return true;
}

bool CCardRecord::addOfAKind(CPlayerCard& player, int value) {
  return add(player, counts_[value] == 4 ? CCardType::kBomb : CCardType::kTriple, value, value);
}

bool CCardRecord::addOutermost(CPlayerCard& player, int bottom, int top) {
  for (int cards : {4, 3}) {
    for (int value : {top, bottom}) {
      if (counts_[value] == cards) return addOfAKind(player, value);
    }
  }
  return false;
}

void CCardRecord::putAside(CPlayerCard& player, int value, int cards) {
  counts_[value] -= cards;
  (cards == 2 ? player.pairs_ : player.singles_)[value] += 1;
}

// Takes out straights that use only one card of each value from `bottom` to `top`. False when there are none.
bool CCardRecord::lend(CPlayerCard& player, int bottom, int top, int from, int to) {
  std::array<int, kValues> kept{};
  for (int value = bottom; value <= top; ++value) {
    kept[value] = counts_[value] - 1;
    counts_[value] = 1;
  }
  int found = GetStraight(player, from, to);
  for (int value = bottom; value <= top; ++value) counts_[value] += kept[value];
  return found > 0;
}

int CCardRecord::GetTree(CPlayerCard& player, int from, int to, int shortestRun) {
  size_t before = player.combinations_.size();
  for (int value = from; value <= to; ++value) {
    if (counts_[value] == 4) GetBomb(player, value, value, shortestRun);
    if (counts_[value] != 3) continue;
    if (staysTogether(value, 2) ||
        !lend(player, value, value, value - runBelow(value), value + runAbove(value))) {
      addOfAKind(player, value);
    }
  }
  return static_cast<int>(player.combinations_.size() - before);
}

int CCardRecord::GetBomb(CPlayerCard& player, int from, int to, int shortestRun) {
  size_t before = player.combinations_.size();
  for (int value = from; value <= to; ++value) {
    if (counts_[value] != 4) continue;
    int above = runAbove(value);
    int below = runBelow(value);
    auto isNearlyAStraight = [shortestRun](int run) { return run >= shortestRun && run < kShortestStraight; };
    bool breaks =
        (isNearlyAStraight(above) || isNearlyAStraight(below)) && above + below >= 4 && above + below <= 8;
    if (!breaks || !lend(player, value, value, value - below, value + above)) addOfAKind(player, value);
  }
  return static_cast<int>(player.combinations_.size() - before);
}

void CCardRecord::GetOfAKind(CPlayerCard& player, int from, int to) {
  for (int value = from; value <= to; ++value) {
    if (counts_[value] >= 3) addOfAKind(player, value);
  }
}

int CCardRecord::GetStraight(CPlayerCard& player, int from, int to) {
  size_t before = player.combinations_.size();
  for (int bottom = from; bottom <= to - kShortestStraight + 1; ++bottom) {
    int top = stretch(bottom, to, 1);
    while (top - bottom + 1 >= kShortestStraight) {
      if (!shortenStraight(player, bottom, top) && !splitStraight(player, bottom, top)) break;
      top = stretch(bottom, to, 1);
    }
  }
  return static_cast<int>(player.combinations_.size() - before);
}

// Cards of one value at an end of a long straight are better kept together.
bool CCardRecord::shortenStraight(CPlayerCard& player, int bottom, int top) {
  if (top - bottom + 1 <= kShortestStraight) return false;
  if (addOutermost(player, bottom, top)) return true;
  for (int value : {top, bottom}) {
    if (counts_[value] != 2) continue;
    putAside(player, value, 2);
    return true;
  }
  return false;
}

// Takes out the straight. But when there are triples, bombs or many pairs in it, takes out only those, and
// the caller looks for a straight again.
bool CCardRecord::splitStraight(CPlayerCard& player, int bottom, int top) {
  int length = top - bottom + 1;
  int fours = countOf(bottom, top, 4);
  int threes = countOf(bottom, top, 3);
  int pairs = countOf(bottom, top, 2);
  if (fours > 0) {
    bool bombs = length < 3 * fours + 2 * threes + pairs;
    for (int value = bottom; value <= top; ++value) {
      if (counts_[value] == 4 && !add(player, bombs ? CCardType::kBomb : CCardType::kTriple, value, value))
        return false;
    }
    return true;
  }
  if (threes > 0) {
    bool triples = length < pairs + 3 * threes;
    for (int value = bottom; value <= top; ++value) {
      if (counts_[value] != 3) continue;
      if (!triples) {
        putAside(player, value, 2);
      } else if (!addOfAKind(player, value)) {
        return false;
      }
    }
    return true;
  }
  if (pairs > 0 && length < 2 * pairs) {
    for (int value = bottom; value <= top; ++value) {
      if (counts_[value] == 2) putAside(player, value, 2);
    }
    return true;
  }
  // Two straights may share a value that is held twice.
  for (int shared = bottom + kShortestStraight - 1; pairs > 0 && shared <= top - kShortestStraight + 1;
       ++shared) {
    if (counts_[shared] != 2 || counts_[shared + 1] != 1) continue;
    if (!add(player, CCardType::kStraight, bottom, shared)) return false;
    GetStraight(player, shared, top);
    return true;
  }
  return add(player, CCardType::kStraight, bottom, top);
}

int CCardRecord::GetStraightTree(CPlayerCard& player, int from, int to) {
  size_t before = player.combinations_.size();
  for (int bottom = from; bottom < to; ++bottom) {
    int top = stretch(bottom, to, 3);
    while (top - bottom + 1 >= kShortestTripleRun) {
      int length = top - bottom + 1;
      int above = runAbove(top);
      int below = runBelow(bottom);
      int all = length + above + below;
      bool done = false;
      if (2 * countOf(bottom, top, 4) >= length) {
        for (int value = bottom; value <= top; ++value) {
          if (counts_[value] == 4) done |= addOfAKind(player, value);
        }
      } else if (above >= 3 && below >= 3) {
        done = lend(player, bottom, top, bottom - below, top);
      } else if (above > 0 && below > 0 && all >= 6 && all <= 8) {
        done = lend(player, bottom, top, bottom - below, top + above);
      }
      if (!done && !add(player, CCardType::kTripleRun, bottom, top)) break;
      top = stretch(bottom, to, 3);
    }
  }
  return static_cast<int>(player.combinations_.size() - before);
}

int CCardRecord::GetStraightPair(CPlayerCard& player, int from, int to) {
  size_t before = player.combinations_.size();
  for (int bottom = from; bottom <= to - kShortestPairRun + 1; ++bottom) {
    int top = stretch(bottom, to, 2);
    for (; top - bottom + 1 >= kShortestPairRun; top = stretch(bottom, to, 2)) {
      int length = top - bottom + 1;
      if (GetStraightTreeForStraightPair(player, bottom, top) > 0) continue;
      if (length > kShortestPairRun && addOutermost(player, bottom, top)) continue;
      int fours = countOf(bottom, top, 4);
      int more = fours + countOf(bottom, top, 3);
      if (2 * more >= length) {
        bool done = false;
        for (int value = bottom; value <= top; ++value) {
          if (counts_[value] > 2) done |= addOfAKind(player, value);
        }
        if (done) continue;
        break;
      }
      if (more > 0) {
        int value = bottom;
        while (counts_[value] != (fours > 0 ? 4 : 3)) ++value;
        if (!staysTogether(value, 3)) {
          putAside(player, value, counts_[value] - 2);
        } else if (!addOfAKind(player, value)) {
          break;
        }
        continue;
      }
      int above = runAbove(top);
      int below = runBelow(bottom);
      bool nearStraights = above > 0 && below > 0 && length + above > 4 && length + below > 4;
      if (nearStraights && lend(player, bottom, top, bottom - below, top)) continue;
      if (!add(player, CCardType::kPairRun, bottom, top)) break;
    }
  }
  return static_cast<int>(player.combinations_.size() - before);
}

int CCardRecord::GetStraightTreeForStraightPair(CPlayerCard& player, int from, int to) {
  size_t before = player.combinations_.size();
  for (int bottom = from; bottom < to; ++bottom) {
    int top = stretch(bottom, to, 3);
    int length = top - bottom + 1;
    if (length < kShortestTripleRun) continue;
    int above = runAbove(top);
    int below = runBelow(bottom);
    if (countOf(bottom, top, 4) > 0) {
      int value = bottom;
      while (counts_[value] != 4) ++value;
      if (staysTogether(value, 3)) {
        addOfAKind(player, value);
      } else {
        putAside(player, value, 1);
      }
    } else if (above > 0 && below > 0 && length + above > 4 && length + below > 4) {
      putAside(player, bottom, 1);
    } else {
      add(player, CCardType::kTripleRun, bottom, top);
    }
    bottom = top;
  }
  return static_cast<int>(player.combinations_.size() - before);
}

}  // namespace KVCardGame
