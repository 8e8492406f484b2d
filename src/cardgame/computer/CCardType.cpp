#include "cardgame/computer/CCardType.h"

#include "cardgame/rules/Cards.h"

namespace KVCardGame {

int CCardType::width() const {
  switch (type) {
    case kBomb:
    case kFourWithTwo:
    case kFourWithTwoPairs:
      return 4;
    case kTripleRun:
    case kTripleRunWithSingles:
    case kTripleRunWithPairs:
    case kTriple:
    case kTripleWithOne:
    case kTripleWithPair:
      return 3;
    case kPairRun:
    case kPair:
      return 2;
    case kStraight:
    case kSingle:
      return 1;
    default:
      return 0;
  }
}

int CCardType::ReturnCardSize() const {
  switch (type) {
    case kRocket:
      return 2;
    case kTripleRunWithSingles:
    case kTripleWithOne:
      return 4 * length();
    case kTripleRunWithPairs:
    case kTripleWithPair:
      return 5 * length();
    case kFourWithTwo:
      return 6;
    case kFourWithTwoPairs:
      return 8;
    default:
      return width() * length();
  }
}

std::vector<int> CCardType::values() const {
  if (type == kRocket) return {kGradeSmallJoker, kGradeBigJoker};
  std::vector<int> all;
  for (int value = end; value >= start && type != kNone; --value) all.insert(all.end(), width(), value);
  for (int value : kickers) all.insert(all.end(), carriesPairs() ? 2 : 1, value);
  return all;
}

bool CCardType::CheckLarge(const CCardType& other) const {
  if (other.type == kRocket) return false;
  if (type == kRocket) return true;
  return type == other.type ? end > other.end : type == kBomb;
}

}  // namespace KVCardGame
