// What a computer player puts on a single card.

#include <algorithm>

#include "cardgame/computer/CPlayerCard.h"
#include "cardgame/rules/Cards.h"

namespace KVCardGame {
namespace {

constexpr int kQueen = 12;
constexpr int kKing = 13;

}  // namespace

bool CPlayerCard::ReturnPlayCardSingle(Turn& turn) {
  int toBeat = turn.play.end;
  if (toBeat >= CCard::kBigJoker) return false;
  if (cardCount() == 1) {
    int last = highest(singles_, toBeat + 1, CCard::kBigJoker);
    return last > 0 && putSingle(turn, last);
  }
  if (toBeat == kGradeTwo) return answerTwo(turn);
  if (toBeat == CCard::kSmallJoker) return answerSmallJoker(turn);
  return answerSmallSingle(turn);
}

bool CPlayerCard::answerTwo(Turn& turn) {
  if (mustBomb(turn)) {
    if (PlayCardMissile(turn)) return true;
    if (role_ == kLandlord && (PlayCardSingleWithKing(turn) || PlayCardSingleWithQueen(turn))) return true;
    if (PlayCardBomb(turn) || PlayCardBombWith2(turn)) return true;
  }
  if (turn.rivals <= 2 && !turn.partners)
    return PlayCardSingleWithQueen(turn) || PlayCardSingleWithKing(turn);
  if (needed_ <= 2 && (PlayCardMissile(turn) || PlayCardSingleWithKing(turn) || PlayCardBomb(turn) ||
                       PlayCardBombWith2(turn))) {
    return true;
  }
  if (turn.partners) return false;
  if (!holdsRocket() && PlayCardSingleWithQueen(turn)) return true;
  return turn.force && !holdsRocket() && knows(CCard::kSmallJoker) && PlayCardSingleWithKing(turn);
}

bool CPlayerCard::answerSmallJoker(Turn& turn) {
  if (turn.partners) return false;
  if (PlayCardSingleWithKing(turn)) return true;
  return turn.rivals == 1 && singleCount_ == 1 && (PlayCardBomb(turn) || PlayCardBombWith2(turn));
}

bool CPlayerCard::answerSmallSingle(Turn& turn) {
  int toBeat = turn.play.end;
  if (role_ == kBeforeLandlord && partnerBeatMe(turn)) return false;
  if (turn.rivals <= 2) {
    if (mustBomb(turn) && bombOrStrongSingle(turn)) return true;
    if (!turn.partners) return blockWithSingle(turn);
  }
  int above = lowest(singles_, toBeat + 1, kGradeAce);
  if (needed_ <= 3) {
    if (hand_[kGradeTwo] >= 2 && PlayCardSingleWithQueen(turn)) return true;
    bool twoIsSafe = hand_[CCard::kSmallJoker] + hand_[CCard::kBigJoker] > 0 || knowsBothJokers();
    if (hand_[kGradeTwo] > 0 && twoIsSafe) return putSingle(turn, kGradeTwo);
    if (above > 0) return putSingle(turn, above);
    if (PlayCardMissile(turn)) return true;
    if (knows(CCard::kBigJoker) && PlayCardSingleWithQueen(turn)) return true;
    if (PlayCardSingleWithKing(turn)) return true;
    if (knowsAJoker() && (PlayCardBomb(turn) || (bigCards_ >= loose() + 3 && PlayCardBombWith2(turn))))
      return true;
  }
  if (role_ != kLandlord && turn.rivals == 3) {
    int strong = lowest(singles_, std::max(toBeat + 1, kQueen), kGradeTwo);
    if (strong > 0) return putSingle(turn, strong);
    if (hand_[kGradeTwo] > 0) return putSingle(turn, kGradeTwo);
  }
  if (smallSingles_ > 0) {
    if (role_ == kBeforeLandlord && bid_ <= 1) {
      int strong = lowest(singles_, std::max(toBeat + 1, 10), kGradeAce);
      if (strong == 0) strong = lowest(pairs_, std::max(toBeat + 1, 10), kGradeAce);
      if (strong > 0) return putSingle(turn, strong);
    }
    if (above > 0) return putSingle(turn, above);
  }
  return !turn.partners && payForSingle(turn);
}

// With the other side about to go out: the rocket, a card that nobody can beat, or a bomb.
bool CPlayerCard::bombOrStrongSingle(Turn& turn) {
  if (bigCards_ >= loose() + 1 && PlayCardMissile(turn)) return true;
  if (role_ == kLandlord) {
    if (knowsBothJokers() && PlayCardSingleWith2(turn)) return true;
    if (!holdsRocket() && (PlayCardSingleWithQueen(turn) || PlayCardSingleWithKing(turn))) return true;
  }
  return PlayCardBomb(turn) || (bigCards_ >= loose() + 3 && PlayCardBombWith2(turn));
}

// The other side has a card or two left: plays the highest card, whatever it breaks.
bool CPlayerCard::blockWithSingle(Turn& turn) {
  int toBeat = turn.play.end;
  if (turn.rivals == 2 && role_ == kLandlord && toBeat <= kKing) {
    int best = highest(singles_, toBeat + 1, kGradeAce);
    int second = highest(singles_, toBeat + 1, best - 1);
    if (best > 0) return putSingle(turn, second > 0 ? second : best);
  }
  if (turn.rivals == 1 && hand_[kGradeTwo] > 0 && knowsBothJokers()) return putSingle(turn, kGradeTwo);
  int from = turn.rivals == 2 ? static_cast<int>(kGradeTwo) : CCard::kBigJoker;
  for (int most : {3, 4}) {
    for (int value = from; value > toBeat; --value) {
      if (hand_[value] > 0 && hand_[value] <= most) return putSingle(turn, value);
    }
    from = CCard::kBigJoker;
  }
  return false;
}

// No loose card beats the play: plays a 2, a bomb, or a card that breaks a combination.
bool CPlayerCard::payForSingle(Turn& turn) {
  if (hand_[kGradeTwo] >= 1 && hand_[kGradeTwo] <= 3) return putSingle(turn, kGradeTwo);
  if (bigCards_ >= loose() && bid_ >= 2) {
    bool hasBomb = std::any_of(combinations_.begin(), combinations_.end(),
                               [](const CCardType& bomb) { return bomb.type == CCardType::kBomb; });
    if (bigCards_ >= loose() + 1 && PlayCardMissile(turn)) return true;
    if (hasBomb && (PlayCardSingleWithKing(turn) || PlayCardSingleWithQueen(turn))) return true;
    if (PlayCardBomb(turn) || (bigCards_ >= loose() + 3 && PlayCardBombWith2(turn))) return true;
  }
  return turn.force && breakForSingle(turn);
}

bool CPlayerCard::breakForSingle(Turn& turn) {
  int toBeat = turn.play.end;
  int pair = lowest(pairs_, toBeat + 1, kGradeAce);
  if (pair > 0) return putSingle(turn, pair);
  // A long run can lose a card at an end.
  for (auto [type, length] : {std::pair(CCardType::kStraight, 6), std::pair(CCardType::kPairRun, 4)}) {
    for (const CCardType& run : combinations_) {
      if (run.type != type || run.length() < length || run.end <= toBeat) continue;
      return putSingle(turn, run.start > toBeat ? run.start : run.end);
    }
  }
  for (CCardType::Type type :
       {CCardType::kTriple, CCardType::kTripleRun, CCardType::kPairRun, CCardType::kStraight}) {
    for (const CCardType& broken : combinations_) {
      if (broken.type == type && broken.end > toBeat)
        return putSingle(turn, std::max(broken.start, toBeat + 1));
    }
  }
  for (int cards : {1, 2, 3}) {
    for (int value = toBeat + 1; value <= CCard::kBigJoker; ++value) {
      if (hand_[value] == cards) return putSingle(turn, value);
    }
  }
  return false;
}

}  // namespace KVCardGame
