#pragma once

#include <array>
#include <vector>

namespace KVCardGame {

// What a computer player plays or could play: cards by their values, 3 to 14 for the 3 to the ace, 15 for the
// 2, 16 and 17 for the jokers.
struct CCardType {
  enum Type {
    kNone,
    kTripleRun,
    kTripleRunWithSingles,
    kTripleRunWithPairs,
    kPairRun,
    kStraight,
    kBomb,
    kFourWithTwo,
    kFourWithTwoPairs,
    kTriple,
    kTripleWithOne,
    kTripleWithPair,
    kPair,
    kSingle,
    kRocket,
  };

  int type = kNone;
  int start = 0;  // the lowest and the highest value, without what is carried
  int end = 0;
  std::vector<int> kickers = {};  // the values of the cards or pairs that it carries
  int maker = -1;                 // the seat that played it, and the one that made the play before it
  int previousMaker = -1;

  void CleanData() { *this = {}; }

  int length() const { return end - start + 1; }
  // How many cards of each value it has.
  int width() const;
  bool carriesPairs() const {
    return type == kTripleRunWithPairs || type == kTripleWithPair || type == kFourWithTwoPairs;
  }
  bool isTriples() const { return type == kTripleRun || type == kTriple; }
  int ReturnCardSize() const;
  // Every card's value, the highest first, then what it carries.
  std::vector<int> values() const;
  bool CheckLarge(const CCardType& other) const;
};

}  // namespace KVCardGame
