// How a computer player chooses what to put on another's play.

#include <algorithm>

#include "cardgame/computer/CPlayerCard.h"
#include "cardgame/rules/Cards.h"

namespace KVCardGame {

bool CPlayerCard::follow(Turn& turn) {
  const CCardType& play = turn.play;
  if (play.type == CCardType::kNone || play.type == CCardType::kRocket) return false;
  bool isSingle = play.type == CCardType::kSingle;
  bool isPair = play.type == CCardType::kPair;
  bool isBomb = play.type == CCardType::kBomb;

  if (needed_ <= 2 || IsAllBomb()) {
    if (isBomb ? ReturnPlayCardBomb(turn) : PlayCardBomb(turn)) return true;
    if (PlayCardBombWith2(turn) || PlayCardMissile(turn)) return true;
  }
  if (role_ == kBeforeLandlord && needed_ <= 2) {
    if (isSingle) {
      if (PlayCardSingleWithKing(turn)) return true;
      if (play.end <= kGradeTwo && knows(CCard::kBigJoker) && PlayCardSingleWithQueen(turn)) return true;
      if (play.end <= kGradeAce && knowsBothJokers() && PlayCardSingleWith2(turn)) return true;
    }
    if (isPair && play.end <= kGradeAce && PlayCardPairWith2(turn)) return true;
  }
  if (role_ != kLandlord && needed_ <= 3 && ReturnAllCardType(turn)) return true;
  if (role_ == kBeforeLandlord && turn.rivals >= 2 && turn.rivals <= 3 && turn.partner <= 2 &&
      turn.partners && turn.rivals < play.ReturnCardSize()) {
    return false;
  }
  if (role_ == kAfterLandlord && turn.partner == 1 && !turn.partners && holdsLowCard()) {
    if (takeTheLeadForPartner(turn)) return true;
    if (isPair && play.end == kGradeTwo) return false;
  }
  if (role_ == kBeforeLandlord && bid_ == 3 && isSingle && play.end <= 10 && turn.partner > 2 &&
      smallSingles_ == 0 && hand_[kGradeTwo] >= 1 && hand_[kGradeTwo] <= 3) {
    return putSingle(turn, kGradeTwo);
  }
  if (turn.partners && turn.rivals == 1) {
    bool cantGoOut = ReturnRealOneCardCounter() >= 2;
    if (isSingle && play.end < kGradeAce && cantGoOut) {
      for (int value = CCard::kSmallJoker; value > play.end; --value) {
        if (hand_[value] > 0) return putSingle(turn, value);
      }
    }
    if (!isSingle && cantGoOut) return false;
  }
  if (turn.partners) {
    if (leavesItToPartner(turn)) return false;
    if (role_ == kBeforeLandlord && isPair && turn.partner == 1) {
      int strong = lowest(pairs_, std::max(play.end + 1, 10), kGradeAce);
      if (strong > 0) return putPair(turn, strong);
    }
  }
  if (answer(turn) || (!isBomb && bombAfterAll(turn))) return true;
  // A pass would lose the hand: the rival leads his last card next.
  return turn.rivals == 1 && !turn.partners && bombAtAnyCost(turn);
}

// Plays any bomb, even one that the hand would rather use in runs.
bool CPlayerCard::bombAtAnyCost(Turn& turn) {
  int toBeat = turn.play.type == CCardType::kBomb ? turn.play.end : 0;
  for (int value = toBeat + 1; value <= kGradeTwo; ++value) {
    if (hand_[value] == 4) return put(turn, {.type = CCardType::kBomb, .start = value, .end = value});
  }
  return PlayCardMissile(turn);
}

bool CPlayerCard::holdsLowCard() const {
  return lowest(hand_.all(), CCardRecord::kLowest, 10) > 0;
}

bool CPlayerCard::answer(Turn& turn) {
  switch (turn.play.type) {
    case CCardType::kTripleRun:
    case CCardType::kTripleRunWithSingles:
    case CCardType::kTripleRunWithPairs:
      return ReturnPlayCardStrightTree(turn);
    case CCardType::kPairRun:
      return ReturnPlayCardStrightPair(turn);
    case CCardType::kStraight:
      return ReturnPlayCardStrightSingle(turn);
    case CCardType::kTriple:
    case CCardType::kTripleWithOne:
    case CCardType::kTripleWithPair:
      return ReturnPlayCardTree(turn);
    case CCardType::kPair:
      return ReturnPlayCardPair(turn);
    case CCardType::kSingle:
      return ReturnPlayCardSingle(turn);
    case CCardType::kFourWithTwo:
    case CCardType::kFourWithTwoPairs:
      return turn.force && !turn.partners && ReturnPlayCardFourOneOne(turn);
    case CCardType::kBomb:
      return turn.force && !turn.partners && bid_ >= 2 && bigCards_ >= std::max(2, loose() + 1) &&
             ReturnPlayCardBomb(turn);
    default:
      return false;
  }
}

// The partner has one card left: with the lead, a low single lets him go out.
bool CPlayerCard::takeTheLeadForPartner(Turn& turn) {
  const CCardType& play = turn.play;
  if (knowsAJoker()) {
    if (play.type == CCardType::kBomb ? ReturnPlayCardBomb(turn) : PlayCardBomb(turn)) return true;
    if (PlayCardBombWith2(turn)) return true;
  }
  if (PlayCardMissile(turn)) return true;
  int twos = hand_[kGradeTwo];
  switch (play.type) {
    case CCardType::kSingle:
      if (play.end <= kGradeAce && knowsBothJokers() && PlayCardSingleWith2(turn)) return true;
      if (play.end <= kGradeTwo && knows(CCard::kBigJoker) && PlayCardSingleWithQueen(turn)) return true;
      return PlayCardSingleWithKing(turn);
    case CCardType::kPair:
      return play.end <= kGradeAce && PlayCardPairWith2(turn);
    case CCardType::kTriple:
    case CCardType::kTripleWithOne:
    case CCardType::kTripleWithPair:
      return twos == 3 && play.end <= kGradeAce && putTriple(turn, kGradeTwo);
    case CCardType::kStraight:
      return putHighestStraight(turn);
    default:
      return false;
  }
}

bool CPlayerCard::putHighestStraight(Turn& turn) {
  CCardType straight = {.type = CCardType::kStraight};
  for (int end = kGradeAce; end > turn.play.end; --end) {
    straight.start = end - turn.play.length() + 1;
    straight.end = end;
    if (std::all_of(&hand_[straight.start], &hand_[end] + 1, [](int cards) { return cards > 0; })) {
      return put(turn, straight);
    }
  }
  return false;
}

// Whether the partner who made the play is better placed to go on.
bool CPlayerCard::leavesItToPartner(const Turn& turn) const {
  const CCardType& play = turn.play;
  bool isSingle = play.type == CCardType::kSingle;
  bool isPair = play.type == CCardType::kPair;
  if (role_ == kBeforeLandlord) return isPair && turn.partner == 2;
  if (turn.rivals > 2 && turn.partner <= 8 && cardCount() != play.ReturnCardSize()) return true;
  return (isSingle && turn.partner == 1) || (isPair && turn.partner == 2);
}

// No ordinary play beats the one on the table: is it worth a bomb?
bool CPlayerCard::bombAfterAll(Turn& turn) {
  int bombs = holdsRocket();
  for (const CCardType& combination : combinations_) bombs += combination.type == CCardType::kBomb;
  int combinations = static_cast<int>(combinations_.size());
  if (bombs == 0 || turn.partners) return false;
  if (loose() <= 1) {
    bool isLast = loose() + combinations == 1;
    bool bigJokerIsSafe = hand_[CCard::kBigJoker] > 0 || knowsBothJokers();
    if (isLast && (bigJokerIsSafe || (hand_[kGradeTwo] >= 2 && knowsAJoker())) && playAnyBomb(turn))
      return true;
  }
  if (mustBomb(turn) && playAnyBomb(turn)) return true;
  if (role_ == kLandlord) {
    if (needed_ <= 2 && PlayCardMissile(turn)) return true;
    if (needed_ <= 2 && knowsAJoker() && (PlayCardBomb(turn) || PlayCardBombWith2(turn))) return true;
    return bombs >= 2 && 2 * bombs >= playsThatNeedLuck() && playAnyBomb(turn);
  }
  if (turn.rivals > 3 || !knowsAJoker()) return false;
  bool hasStrongCards =
      knowsBothJokers() && singles_[CCard::kSmallJoker] + singles_[CCard::kBigJoker] + hand_[kGradeTwo] > 0;
  bool hasOnlyBigJoker = !knows(CCard::kSmallJoker) && singles_[CCard::kBigJoker] > 0;
  return (hasStrongCards || hasOnlyBigJoker || bombs >= 2) && playAnyBomb(turn);
}

// The plays that the hand still takes, without those that nobody is likely to beat.
int CPlayerCard::playsThatNeedLuck() const {
  int plays = needed_;
  plays -= singles_[CCard::kBigJoker] > 0 && singles_[CCard::kSmallJoker] == 0;
  plays -= singles_[CCard::kSmallJoker] > 0 && singles_[CCard::kBigJoker] == 0 && knows(CCard::kBigJoker);
  plays -= singles_[kGradeTwo] > 0 && knowsBothJokers();
  plays -= (hand_[kGradeTwo] == 2 || hand_[kGradeTwo] == 3) && knowsAJoker();
  for (const CCardType& run : combinations_) plays -= run.length() > 1 && run.end == kGradeAce;
  return plays;
}

}  // namespace KVCardGame
