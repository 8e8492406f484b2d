#include "cardgame/computer/CPlayerCard.h"

#include <algorithm>

#include "cardgame/rules/Cards.h"
#include "engine/base/Random.h"

namespace KVCardGame {
namespace {

constexpr int kMostBid = 3;

bool chance(int percent) {
  return engine::Random::below(100) < percent;
}

// The value of a card: a 2 is above the ace.
int valueOf(const CCard& card) {
  return card.number == 2 ? kGradeTwo : card.number;
}

// What one would bid for a hand that takes that many plays.
int bidForPlays(int plays) {
  switch (plays) {
    case 0:
      return 0;
    case 1:
    case 2:
    case 3:
    case 4:
      return 3;
    case 5:
      return chance(90) ? 3 : 2;
    case 6:
      return chance(75) ? 3 : 2;
    case 7:
      if (chance(20)) return 3;
      return chance(80) ? 2 : 1;
    case 8:
      return chance(25) ? 2 : 1;
    case 9:
      return chance(10) ? 2 : 1;
    case 10:
      return chance(10) ? 1 : 0;
    default:
      return 0;
  }
}

}  // namespace

void CPlayerCard::SetPoker(CPoker& deck, int seat) {
  cards_.clear();
  hand_ = {};
  known_ = {};
  for (int place = seat * CPoker::kHand; place < (seat + 1) * CPoker::kHand; ++place) {
    cards_.push_back(&deck[place]);
    ++hand_[valueOf(deck[place])];
  }
  known_ = hand_;
  bottom_ = {};
  for (int place = CPoker::kSize - CPoker::kBottom; place < CPoker::kSize; ++place)
    ++bottom_[valueOf(deck[place])];
  CalMinHandCounter();
  bid_ = ToBid();
}

bool CPlayerCard::PlayCard(CCardType& play, bool leads, Seats& seats) {
  if (cardCount() == 0) return false;
  if (leads) play.CleanData();
  Turn turn = {play, seats};
  turn.rivals = ReturnCompetitorHandCardCounter(seats);
  turn.partner = ReturnFriendHandCardCounter(seats);
  if (leads)
    return lead(turn) || PlayCardForceSingle(turn) ||
           putSingle(turn, highest(hand_.all(), 0, CCard::kBigJoker));
  turn.partners = play.maker >= 0 && !isRival(seats[play.maker]);
  turn.force = IsForcePlayCard(seats);
  return follow(turn);
}

void CPlayerCard::SetLord(CPoker& deck) {
  for (int place = CPoker::kSize - CPoker::kBottom; place < CPoker::kSize; ++place) {
    cards_.push_back(&deck[place]);
    ++hand_[valueOf(deck[place])];
    ++known_[valueOf(deck[place])];
  }
  CalMinHandCounter();
}

bool CPlayerCard::PlayNeedCard(CCardType& play, const std::vector<int>& values, Seats& seats) {
  CCardRecord left = hand_;
  for (int value : values) {
    if (--left[value] < 0) return false;
  }
  hand_ = left;
  for (CPlayerCard& seat : seats) {
    if (&seat == this) continue;
    for (int value : values) ++seat.known_[value];
  }
  play.previousMaker = play.maker;
  play.maker = static_cast<int>(this - seats.data());
  CalMinHandCounter();
  return true;
}

void CPlayerCard::takeBackWhatIsAside(CCardRecord& record) {
  for (int value = 0; value < CCardRecord::kValues; ++value)
    record[value] += singles_[value] + 2 * pairs_[value];
  singles_.fill(0);
  pairs_.fill(0);
}

void CPlayerCard::CalMinHandCounter() {
  combinations_.clear();
  singles_.fill(0);
  pairs_.fill(0);
  constexpr int kLow = CCardRecord::kLowest;
  constexpr int kHigh = CCardRecord::kHighestInRun;
  CCardRecord rest = hand_;
  rest.GetStraightPair(*this, kLow, kHigh);
  takeBackWhatIsAside(rest);
  rest.GetStraightTree(*this, kLow, kHigh);
  takeBackWhatIsAside(rest);
  rest.GetStraight(*this, kLow, kHigh);
  takeBackWhatIsAside(rest);
  rest.GetTree(*this, kLow, kHigh, 2);
  rest.GetStraightPair(*this, kLow, kHigh);
  takeBackWhatIsAside(rest);
  // Cards that were taken back may have completed a triple. The 2s, which can't be part of a run, are looked
  // at only now.
  rest.GetOfAKind(*this, kLow, kGradeTwo);
  // A triple whose fourth card is left over is a bomb.
  for (CCardType& triple : combinations_) {
    if (triple.type != CCardType::kTriple || rest[triple.start] != 1) continue;
    triple.type = CCardType::kBomb;
    rest[triple.start] = 0;
  }

  for (int value = kLow; value < CCardRecord::kValues; ++value) {
    pairs_[value] = rest[value] / 2;
    singles_[value] = rest[value] % 2;
  }
  singleCount_ = static_cast<int>(std::count(singles_.begin(), singles_.end(), 1));
  pairCount_ = static_cast<int>(std::count(pairs_.begin(), pairs_.end(), 1));
  smallSingles_ =
      singleCount_ - singles_[kGradeTwo] - singles_[CCard::kSmallJoker] - singles_[CCard::kBigJoker];
  smallPairs_ = pairCount_ - pairs_[kGradeTwo];
  bigCards_ = hand_[kGradeTwo] + hand_[CCard::kSmallJoker] + hand_[CCard::kBigJoker];
  for (const CCardType& combination : combinations_) {
    bigCards_ += combination.type == CCardType::kBomb && combination.start != kGradeTwo;
  }
  CalRealNeedHandCounter();
  std::stable_sort(combinations_.begin(), combinations_.end(),
                   [](const CCardType& a, const CCardType& b) { return a.start < b.start; });
}

void CPlayerCard::CalRealNeedHandCounter() {
  int singles = smallSingles_ + singles_[kGradeTwo];
  int pairs = pairCount_;
  if (!holdsRocket()) singles += hand_[CCard::kSmallJoker] + hand_[CCard::kBigJoker];
  carriers_ = 0;
  for (const CCardType& run : combinations_) {
    if (run.type != CCardType::kTripleRun) continue;
    int wings = run.length();
    carriers_ += wings;
    if (pairs >= wings) {
      pairs -= wings;
    } else if (singles >= wings) {
      singles -= wings;
    } else if (singles + pairs >= wings) {
      // Some pairs are broken to be carried, and leave one single card each.
      int broken = wings - singles;
      pairs -= broken;
      singles = broken;
    }
  }
  for (const CCardType& triple : combinations_) {
    if (triple.type != CCardType::kTriple) continue;
    ++carriers_;
    if (pairs > 0) {
      --pairs;
    } else if (singles > 0) {
      --singles;
    }
  }
  needed_ = static_cast<int>(combinations_.size()) + pairs + singles + holdsRocket();
}

int CPlayerCard::ToBid() const {
  if (bigCards_ == 0) return 0;
  int bid = bidForPlays(needed_);
  int strength = bigCards_ + hand_[CCard::kBigJoker];
  if (strength >= 5) {
    bid += 3;
  } else if (strength == 4) {
    bid += 2;
  } else if (strength == 3) {
    bid += chance(30);
  } else if (strength == 1) {
    bid -= chance(20) ? 1 : 2;
  }
  return std::clamp(bid, 0, kMostBid);
}

int CPlayerCard::ReturnCompetitorHandCardCounter(const Seats& seats) const {
  int fewest = CPoker::kHand + CPoker::kBottom;
  for (const CPlayerCard& seat : seats) {
    if (isRival(seat)) fewest = std::min(fewest, seat.cardCount());
  }
  return fewest;
}

int CPlayerCard::ReturnFriendHandCardCounter(const Seats& seats) const {
  for (const CPlayerCard& seat : seats) {
    if (&seat != this && !isRival(seat)) return seat.cardCount();
  }
  return cardCount();
}

int CPlayerCard::ReturnRealOneCardCounter() const {
  int alone = singleCount_ - singles_[CCard::kBigJoker];
  if (knows(CCard::kBigJoker)) alone -= singles_[CCard::kSmallJoker];
  if (knowsBothJokers()) alone -= singles_[kGradeTwo];
  return std::max(alone - carriers_, 0);
}

int CPlayerCard::CalRealOneCardPlus() const {
  int alone = singleCount_ - holdsRocket() - singles_[CCard::kBigJoker];
  if (knows(CCard::kBigJoker)) alone -= singles_[CCard::kSmallJoker];
  if (knowsBothJokers()) alone -= singles_[kGradeTwo];
  return std::max(std::max(alone, 0) - carriers_, 0);
}

int CPlayerCard::CalRealNeedHandCounterPlus() const {
  int carried = singleCount_ + pairCount_ - holdsRocket() - singles_[CCard::kBigJoker];
  if (knows(CCard::kBigJoker)) carried -= singles_[CCard::kSmallJoker];
  if (knowsBothJokers()) carried -= singles_[kGradeTwo];
  int bombs = 0;
  for (const CCardType& combination : combinations_) bombs += combination.type == CCardType::kBomb;
  int others = static_cast<int>(combinations_.size()) - bombs;
  bool hasSeveralTwos = hand_[kGradeTwo] == 2 || hand_[kGradeTwo] == 3;
  if (others > 0 && hasSeveralTwos && knowsAJoker()) --others;
  return others + std::max(std::max(carried, 0) - carriers_, 0) + (bombs > 0 && !holdsRocket());
}

bool CPlayerCard::IsAllBomb() const {
  if (smallSingles_ > 0 || pairCount_ > 0 || singles_[kGradeTwo] > 0) return false;
  if (hand_[CCard::kSmallJoker] != hand_[CCard::kBigJoker]) return false;
  return std::all_of(combinations_.begin(), combinations_.end(),
                     [](const CCardType& combination) { return combination.type == CCardType::kBomb; });
}

bool CPlayerCard::IsForcePlayCard(const Seats& seats) const {
  bool force = false;
  for (const CPlayerCard& seat : seats) {
    if (!isRival(seat)) continue;
    int cards = seat.cardCount();
    int percent = cards < 7 ? 100 : cards <= 8 ? 75 : cards <= 10 ? 25 : 0;
    force |= percent > 0 && chance(percent);
  }
  return force;
}

}  // namespace KVCardGame
