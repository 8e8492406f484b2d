// What a computer player puts on pairs, triples, runs and bombs.

#include <algorithm>

#include "cardgame/computer/CPlayerCard.h"
#include "cardgame/rules/Cards.h"

namespace KVCardGame {
namespace {

constexpr int kLow = CCardRecord::kLowest;

}  // namespace

// Whether to beat the run on the table even if it is the partner's.
bool CPlayerCard::mayTakeFromPartner(const Turn& turn) const {
  return !turn.partners || needed_ <= 3 || (turn.rivals == 1 && loose() < 2);
}

// Plays the hand's lowest run that beats the play, even if other combinations break. Only bombs stay whole.
bool CPlayerCard::putRunFromHand(Turn& turn, int width) {
  CCardType run = {.type = turn.play.type};
  for (int end = turn.play.end + 1; end <= kGradeAce; ++end) {
    run.start = end - turn.play.length() + 1;
    run.end = end;
    auto fits = [width](int cards) { return cards >= width && cards <= 3; };
    if (std::all_of(&hand_[run.start], &hand_[run.end] + 1, fits)) return put(turn, run);
  }
  return false;
}

bool CPlayerCard::putPartOfRun(Turn& turn, CCardType::Type type, int longest) {
  int length = turn.play.length();
  for (const CCardType& run : combinations_) {
    if (run.type != type || run.end <= turn.play.end || run.length() > longest || run.length() < length)
      continue;
    CCardType part = {.type = turn.play.type};
    part.end = std::max(run.start + length - 1, turn.play.end + 1);
    part.start = part.end - length + 1;
    if (wingsFor(part, turn.play)) return put(turn, part);
  }
  return false;
}

// Adds singles or pairs to the triples, whichever the play has with its own. False when there are too few.
bool CPlayerCard::wingsFor(CCardType& triples, const CCardType& play) const {
  if (play.type == CCardType::kTripleRunWithSingles) {
    triples.kickers = lowestLoose(triples.length());
  } else if (play.type == CCardType::kTripleRunWithPairs) {
    triples.kickers = lowestOf(pairs_, triples.length());
  } else {
    return true;
  }
  return static_cast<int>(triples.kickers.size()) == triples.length();
}

bool CPlayerCard::ReturnPlayCardStrightTree(Turn& turn) {
  if (!mayTakeFromPartner(turn)) return false;
  int length = turn.play.length();
  if (putPartOfRun(turn, CCardType::kTripleRun, length)) return true;
  return turn.force && !turn.partners && putPartOfRun(turn, CCardType::kTripleRun, kGradeAce);
}

bool CPlayerCard::ReturnPlayCardStrightPair(Turn& turn) {
  if (!mayTakeFromPartner(turn)) return false;
  int length = turn.play.length();
  if (putPartOfRun(turn, CCardType::kPairRun, length)) return true;
  if (turn.partners) return false;
  return putPartOfRun(turn, CCardType::kPairRun, length + 1) || (turn.force && putRunFromHand(turn, 2));
}

bool CPlayerCard::ReturnPlayCardStrightSingle(Turn& turn) {
  int length = turn.play.length();
  for (const CCardType& straight : combinations_) {
    if (straight.type != CCardType::kStraight || straight.length() != length) continue;
    bool tooGood = turn.partners && straight.end > 10 && (turn.rivals > 1 || loose() > 1);
    if (straight.end > turn.play.end && !tooGood) return put(turn, straight);
  }
  if (turn.partners) return false;
  return putPartOfRun(turn, CCardType::kStraight, length + 2) || (turn.force && putRunFromHand(turn, 1));
}

// The value of the card or pair that a triple carries when it beats another; 0 when there is none.
int CPlayerCard::kickerFor(const CCardType& play, int triple) const {
  auto first = [triple](const Held& held, int cards, int to) {
    for (int value = kLow; value <= to; ++value) {
      if (value != triple && held[value] == cards) return value;
    }
    return 0;
  };
  int pair = first(pairs_, 1, kGradeAce);
  if (play.type == CCardType::kTripleWithPair) {
    if (pair == 0) pair = first(hand_.all(), 2, kGradeAce);
    return pair == 0 && triple != kGradeTwo && hand_[kGradeTwo] >= 2 && hand_[kGradeTwo] < 4 ? kGradeTwo
                                                                                             : pair;
  }
  int single = first(singles_, 1, kGradeAce);
  if (single == 0) single = pair;
  if (single == 0) single = first(hand_.all(), 1, kGradeAce);
  if (single == 0) single = first(hand_.all(), 2, kGradeAce);
  return single == 0 && triple != kGradeTwo && singles_[kGradeTwo] > 0 ? kGradeTwo : single;
}

bool CPlayerCard::putTriple(Turn& turn, int value) {
  CCardType triple = {.type = turn.play.type, .start = value, .end = value};
  if (triple.type != CCardType::kTriple) {
    int kicker = kickerFor(turn.play, value);
    if (kicker == 0) return false;
    triple.kickers = {kicker};
  }
  return put(turn, triple);
}

bool CPlayerCard::ReturnPlayCardTree(Turn& turn) {
  int toBeat = turn.play.end;
  if (toBeat >= kGradeTwo) return false;
  bool nearlyOut = (turn.rivals == 1 && loose() < 2) || needed_ <= 2;
  // A lone 2 or a pair of 2s is only carried by the last triple.
  bool needsSingle = turn.play.type == CCardType::kTripleWithOne;
  bool needsPair = turn.play.type == CCardType::kTripleWithPair;
  bool onlyOne = combinations_.size() == 1;
  bool canCarry = (!needsSingle || loose() > 0 || (onlyOne && singles_[kGradeTwo] > 0)) &&
                  (!needsPair || smallPairs_ > 0 || (onlyOne && hand_[kGradeTwo] >= 2));
  for (const CCardType& triple : combinations_) {
    if (triple.type != CCardType::kTriple || triple.end <= toBeat || triple.start == kGradeTwo || !canCarry)
      continue;
    if (turn.partners && triple.end > 8 && !nearlyOut) continue;
    if (putTriple(turn, triple.end)) return true;
  }
  if (turn.partners) return false;
  for (const CCardType& run : combinations_) {
    if (run.type != CCardType::kTripleRun || run.end <= toBeat || !canCarry) continue;
    if (putTriple(turn, run.start > toBeat ? run.start : run.end)) return true;
  }
  for (int value = toBeat + 1; turn.force && value <= kGradeAce; ++value) {
    if (hand_[value] == 3 && putTriple(turn, value)) return true;
  }
  if (hand_[kGradeTwo] != 3 || (turn.rivals > 6 && CalRealNeedHandCounterPlus() > 3)) return false;
  return putTriple(turn, kGradeTwo);
}

// Whether the other side is about to go out and this hand can follow a bomb up.
bool CPlayerCard::mustBomb(const Turn& turn) const {
  bool nearlyOut = (turn.rivals == 1 && ReturnRealOneCardCounter() < 2) || (turn.rivals == 2 && loose() <= 1);
  return nearlyOut && !turn.partners && (role_ != kLandlord || CalRealNeedHandCounterPlus() <= 3);
}

bool CPlayerCard::ReturnPlayCardBomb(Turn& turn) {
  if (mustBomb(turn) && playAnyBomb(turn)) return true;
  if (!turn.force || turn.partners || bid_ < 2 || bigCards_ < std::max(2, loose() + 1)) return false;
  if (PlayCardBomb(turn)) return true;
  if (bigCards_ >= loose() + 4 && PlayCardBombWith2(turn)) return true;
  return bigCards_ >= loose() + 2 && PlayCardMissile(turn);
}

bool CPlayerCard::ReturnPlayCardFourOneOne(Turn& turn) {
  bool pairs = turn.play.type == CCardType::kFourWithTwoPairs;
  const Held& held = pairs ? pairs_ : singles_;
  if (turn.partners || turn.play.end == kGradeTwo || cardCount() != turn.play.ReturnCardSize()) return false;
  if ((pairs ? smallPairs_ : smallSingles_) != 2 || highest(held, kLow, CCardRecord::kValues - 1) > 10)
    return false;
  for (CCardType four : combinations_) {
    if (four.type != CCardType::kBomb || four.end <= turn.play.end) continue;
    four.type = turn.play.type;
    four.kickers = lowestOf(held, 2);
    return put(turn, four);
  }
  return false;
}

bool CPlayerCard::ReturnPlayCardPair(Turn& turn) {
  int toBeat = turn.play.end;
  if (toBeat >= kGradeTwo) return false;
  int above = lowest(pairs_, toBeat + 1, kGradeAce);
  if (cardCount() == 2 && highest(pairs_, toBeat + 1, kGradeTwo) > 0) {
    return putPair(turn, highest(pairs_, toBeat + 1, kGradeTwo));
  }
  bool blocks = role_ == kBeforeLandlord && smallPairs_ > 0 && bid_ <= 1;
  int strongLow = lowest(pairs_, std::max(toBeat + 1, 6), kGradeAce);
  if (blocks && strongLow > 0) return putPair(turn, strongLow);
  if (role_ != kLandlord && turn.rivals <= 2 && putHighestPair(turn)) return true;
  if (turn.rivals == 1) {
    if (above > 0) return putPair(turn, above);
    if (mustBomb(turn) && playAnyBomb(turn)) return true;
  }
  if (turn.rivals == 2 && putHighestPair(turn)) return true;
  if (needed_ <= 2) {
    if (above > 0) return putPair(turn, above);
    if (PlayCardMissile(turn)) return true;
    if (knowsAJoker()) {
      if (PlayCardBomb(turn)) return true;
      if (bigCards_ >= loose() + 3 && PlayCardBombWith2(turn)) return true;
      if (hand_[kGradeTwo] >= 2) return putPair(turn, kGradeTwo);
    }
  }
  if (role_ == kBeforeLandlord && partnerBeatMe(turn)) return false;
  if (above > 0) return putPair(turn, above);
  if (turn.partners) return false;
  return breakForPair(turn);
}

// The highest pair that beats the play, if need be out of a triple or a bomb.
bool CPlayerCard::putHighestPair(Turn& turn) {
  for (int most : {3, 4}) {
    for (int value = kGradeTwo; value > turn.play.end; --value) {
      if (hand_[value] >= 2 && hand_[value] <= most) return putPair(turn, value);
    }
  }
  return false;
}

bool CPlayerCard::partnerBeatMe(const Turn& turn) const {
  return turn.partners && turn.play.previousMaker == static_cast<int>(this - turn.seats.data());
}

// A pair out of other combinations: first where it costs little, then with the 2s, then at any cost.
bool CPlayerCard::breakForPair(Turn& turn) {
  int toBeat = turn.play.end;
  auto isBesideAStraight = [this](int value) {
    return std::any_of(combinations_.begin(), combinations_.end(), [value](const CCardType& straight) {
      return straight.type == CCardType::kStraight &&
             (straight.start == value + 1 || straight.end == value - 1);
    });
  };
  for (const CCardType& broken : combinations_) {
    if (broken.end <= toBeat || broken.end > kGradeAce) continue;
    bool isSpare = broken.type == CCardType::kTriple && isBesideAStraight(broken.end);
    if (isSpare || (broken.type == CCardType::kPairRun && broken.end > 10)) return putPair(turn, broken.end);
  }
  for (const CCardType& straight : combinations_) {
    if (straight.type != CCardType::kStraight || straight.end != kGradeAce || straight.length() < 7) continue;
    for (int value : {kGradeAce + 0, kGradeAce - 1}) {
      if (value > toBeat && hand_[value] >= 2 && hand_[value] < 4) return putPair(turn, value);
    }
  }
  if (bigCards_ >= loose() && (hand_[kGradeTwo] == 2 || hand_[kGradeTwo] == 3))
    return putPair(turn, kGradeTwo);
  if (!turn.force) return false;
  for (CCardType::Type type : {CCardType::kTriple, CCardType::kTripleRun, CCardType::kPairRun}) {
    for (const CCardType& broken : combinations_) {
      if (broken.type == type && broken.end > toBeat)
        return putPair(turn, std::max(broken.start, toBeat + 1));
    }
  }
  for (int cards : {2, 3}) {
    for (int value = toBeat + 1; value <= kGradeTwo; ++value) {
      if (hand_[value] == cards) return putPair(turn, value);
    }
  }
  return false;
}

bool CPlayerCard::ReturnAllCardType(Turn& turn) {
  if (ReturnRealOneCardCounter() > 0 || combinations_.empty()) return false;
  const CCardType& play = turn.play;
  int type = play.type;
  bool carries = false;
  switch (play.type) {
    case CCardType::kTripleRunWithSingles:
    case CCardType::kTripleRunWithPairs:
      type = CCardType::kTripleRun;
      carries = true;
      break;
    case CCardType::kTripleWithOne:
    case CCardType::kTripleWithPair:
      type = CCardType::kTriple;
      carries = true;
      break;
    case CCardType::kTripleRun:
    case CCardType::kTriple:
      if (loose() > 0) return false;
      break;
    case CCardType::kPairRun:
    case CCardType::kStraight:
      break;
    default:
      return false;
  }
  for (CCardType answer : combinations_) {
    if (answer.type != type || answer.length() != play.length() || answer.end <= play.end) continue;
    answer.type = play.type;
    if (carries) {
      answer.kickers = lowestOf(play.carriesPairs() ? pairs_ : singles_, answer.length());
      if (static_cast<int>(answer.kickers.size()) < answer.length()) return false;
    }
    return put(turn, answer);
  }
  return false;
}

}  // namespace KVCardGame
