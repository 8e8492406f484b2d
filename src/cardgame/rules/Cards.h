#pragma once

#include <array>
#include <vector>

namespace KVCardGame {

// Cards by their ids: 0 to 51 go suit by suit from the ace to the king, then come the two jokers.
using CARDLIST = std::vector<int>;
constexpr int kSmallJoker = 52;
constexpr int kBigJoker = 53;
constexpr int kDeckSize = 54;

enum class CARDNUM { None, Ace, Jack = 11, Queen, King, SmallJoker, BigJoker };  // 2 to 10 have no names

// How strong a card is: 3 to 10 are their own numbers, then come the jack, the queen and the king.
enum CardGrade { kLowestGrade = 3, kGradeAce = 14, kGradeTwo, kGradeSmallJoker, kGradeBigJoker };

// What a set of cards is when it is played together.
enum class CARDSTYLE {
  Single,
  Pair,
  Triple,
  Bomb,    // four of a kind
  Rocket,  // both jokers
  Straight,
  PairRun,
  TripleRun,
  TripleWithOne,
  TripleWithPair,
  TripleRunWithSingles,  // as many single cards as triples
  TripleRunWithPairs,
  FourWithTwo,
  FourWithTwoPairs,
  None,  // it can't be played
};

// Sets of cards that were found in a hand. Their style is that of each group, or, in a list of hints, that of
// the play to beat.
struct CARDGROUPS {
  CARDSTYLE style = CARDSTYLE::None;
  std::vector<CARDLIST> groups;

  bool bFound() const { return !groups.empty(); }
  int iGroupCount() const { return static_cast<int>(groups.size()); }
  // All groups in one, in their order.
  CARDLIST pCards() const;
  int iCount() const { return static_cast<int>(pCards().size()); }
};

// All that a hand falls into, by style.
struct CARDANALYSIS {
  std::array<CARDGROUPS, static_cast<int>(CARDSTYLE::None) + 1> byStyle;

  CARDGROUPS& operator[](CARDSTYLE style) { return byStyle[static_cast<int>(style)]; }
  const CARDGROUPS& operator[](CARDSTYLE style) const { return byStyle[static_cast<int>(style)]; }
};

// The landlord, the farmer who plays before him, and the one who plays after him.
enum class USERTYPE { Banker = 1, Upside, Underside };

}  // namespace KVCardGame
