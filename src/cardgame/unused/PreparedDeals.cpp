// Nothing in the game calls this: deals that are not left to chance, with many bombs or a strong hand for the
// user. All hands are dealt by CPoker::Shuffle().

#include <algorithm>
#include <vector>

#include "cardgame/computer/CPoker.h"
#include "engine/base/Random.h"

namespace KVCardGame {
namespace {

constexpr int kRanks = 13;
constexpr int kLowest = 3;
constexpr int kSameRank = 4;

struct Combination {
  int start;
  int length;
  int width;
};

// Where a combination finds room beside those that are planned already, at random; its length is 0 when there
// is none.
Combination place(const std::array<int, CCard::kAce + 1>& planned, int length, int width) {
  std::vector<int> starts;
  for (int start = kLowest; start + length - 1 <= CCard::kAce; ++start) {
    bool fits = std::all_of(&planned[start], &planned[start] + length,
                            [width](int cards) { return cards + width <= kSameRank; });
    if (fits) starts.push_back(start);
  }
  if (starts.empty()) return {};
  return {starts[engine::Random::below(static_cast<int>(starts.size()))], length, width};
}

// What strong hands are made of, a digit for each thing: from the right the pairs, the runs of triples and of
// pairs, the straights, the triples, the 2s and the jokers. The digits before those are for the whole table.
constexpr std::array<uint64_t, 165> g_ShufferWinParm = [] {
  constexpr uint64_t kTable = 221100000000;
  constexpr int kPatterns = 3 * 4 * 2 * 2 * 2 * 2 * 4;
  constexpr int kFirst = 590;  // gives the digits 3100112
  constexpr int kStep = 97;    // has no factor in common with kPatterns, so no pattern comes twice
  constexpr int kJokers[] = {0, 2, 3};
  std::array<uint64_t, 165> all{};
  for (int i = 0; i < static_cast<int>(all.size()); ++i) {
    int pattern = (kFirst + i * kStep) % kPatterns;
    uint64_t number = kTable;
    uint64_t digit = 1;
    for (int choices : {4, 2, 2, 2, 2, 4}) {
      number += digit * (pattern % choices);
      pattern /= choices;
      digit *= 10;
    }
    all[i] = number + digit * kJokers[pattern];
  }
  return all;
}();
static_assert(g_ShufferWinParm[0] == 221103100112);

}  // namespace

void CPoker::Shuffle01001TwoBomb() {
  sort();
  int gathered = 0;
  std::array<int, kRanks> ranks;
  for (int i = 0; i < kRanks; ++i) ranks[i] = i + 2;
  for (int i = 0; i < kSameRank; ++i) {
    std::swap(ranks[i], ranks[i + engine::Random::below(kRanks - i)]);
    for (int place = gathered; place < kSize; ++place) {
      if (cards_[place].number == ranks[i]) std::swap(cards_[place], cards_[gathered++]);
    }
  }
  for (int place = gathered; place < kSize; ++place) {
    std::swap(cards_[place], cards_[gathered + engine::Random::below(kSize - gathered)]);
  }
  // The first bomb is seat 1's, the second seat 2's; seat 0 keeps the others.
  std::swap_ranges(&cards_[0], &cards_[4], &cards_[kHand]);
  std::swap_ranges(&cards_[4], &cards_[8], &cards_[2 * kHand + 4]);
}

void CPoker::ShuffleWin() {
  using engine::Random;
  constexpr int kTries = 10;
  uint64_t digits = g_ShufferWinParm[Random::below(g_ShufferWinParm.size())];
  StrongHand wanted;
  for (int* count : {&wanted.pairs, &wanted.tripleRuns, &wanted.pairRuns, &wanted.straights, &wanted.triples,
                     &wanted.twos, &wanted.jokers}) {
    *count = static_cast<int>(digits % 10);
    digits /= 10;
  }
  for (int i = 0; i < kTries; ++i) {
    if (ShufflePlayer0(wanted)) return;
  }
  Shuffle();
}

bool CPoker::ShufflePlayer0(const StrongHand& wanted) {
  Shuffle();
  std::array<int, CCard::kAce + 1> planned{};
  auto plan = [&planned](int count, int length, int width) {
    for (int i = 0; i < count; ++i) {
      Combination next = place(planned, length, width);
      for (int value = next.start; value < next.start + next.length; ++value) planned[value] += width;
    }
  };
  plan(wanted.fours, 1, 4);
  plan(wanted.pairRuns, 3, 2);
  plan(wanted.tripleRuns, 2, 3);
  plan(wanted.straights, 5, 1);
  plan(wanted.triples, 1, 3);
  plan(wanted.pairs, 1, 2);
  planned[2] = std::clamp(wanted.twos, 0, kSameRank);

  // Moves the cards that seat 0 is to get to the front of the shuffled deck.
  int place = 0;
  for (int i = 0; i < kSize; ++i) {
    int number = cards_[i].number;
    bool takes = number <= CCard::kAce ? planned[number]-- > 0
                                       : (wanted.jokers & (number == CCard::kBigJoker ? 2 : 1));
    if (takes) std::swap(cards_[i], cards_[place++]);
  }
  return place <= kHand;
}

CPokerShuffleFunctionManage::CPokerShuffleFunctionManage()
    : slots_(kSlots, [](CPoker& deck) { deck.Shuffle(); }) {}

const CPokerShuffleFunctionManage& CPoker::shuffles() {
  static const CPokerShuffleFunctionManage all;
  return all;
}

std::array<uint8_t, CPoker::kSize> CPoker::GetCardArray() const {
  constexpr int kKindShift = 5;
  std::array<uint8_t, kSize> bytes;
  for (int place = 0; place < kSize; ++place) {
    const CCard& card = cards_[place];
    int number = card.number == CCard::kAce ? 1 : card.number;
    int kind = card.number < CCard::kSmallJoker ? card.kind : 0;
    bytes[place] = static_cast<uint8_t>(number | kind << kKindShift);
  }
  return bytes;
}

}  // namespace KVCardGame
