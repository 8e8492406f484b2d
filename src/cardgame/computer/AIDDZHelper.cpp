#include "cardgame/computer/AIDDZHelper.h"

#include <algorithm>

#include "cardgame/rules/CardGameLogic.h"

namespace KVCardGame {
namespace {

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

constexpr int kSuitSize = 13;
constexpr int kKindShift = 5;
constexpr int kNumberMask = 31;
constexpr int kSeats = 3;

bool isSeat(int seat) {
  return seat >= 0 && seat < kSeats;
}

// As the computer players reckon: a 2 is above the ace.
int valueOf(uint8_t card) {
  int number = card & kNumberMask;
  if (number == 1) return kGradeAce;
  return number == 2 ? static_cast<int>(kGradeTwo) : number;
}

// How many cards a run has for each of its values, carried cards included; 0 when the play is no run.
int cardsForEachValue(CCardType::Type type) {
  switch (type) {
    case CCardType::kStraight:
      return 1;
    case CCardType::kPairRun:
      return 2;
    case CCardType::kTripleRun:
      return 3;
    case CCardType::kTripleRunWithSingles:
      return 4;
    case CCardType::kTripleRunWithPairs:
      return 5;
    default:
      return 0;
  }
}

// In the order of CARDSTYLE.
constexpr CCardType::Type kTypes[] = {
    CCardType::kSingle,
    CCardType::kPair,
    CCardType::kTriple,
    CCardType::kBomb,
    CCardType::kRocket,
    CCardType::kStraight,
    CCardType::kPairRun,
    CCardType::kTripleRun,
    CCardType::kTripleWithOne,
    CCardType::kTripleWithPair,
    CCardType::kTripleRunWithSingles,
    CCardType::kTripleRunWithPairs,
    CCardType::kFourWithTwo,
    CCardType::kFourWithTwoPairs,
};

}  // namespace

AIDDZHelper* AIDDZHelper::sharedAIDDZHelper() {
  static AIDDZHelper helper;
  return &helper;
}

CARDLIST AIDDZHelper::changeCharToIndex(const Bytes& cards) {
  CARDLIST ids;
  for (uint8_t card : cards) {
    int number = card & kNumberMask;
    if (number >= CCard::kSmallJoker) {
      ids.push_back(number == CCard::kSmallJoker ? kSmallJoker : kBigJoker);
    } else {
      ids.push_back((card >> kKindShift) * kSuitSize + (number == CCard::kAce ? 0 : number - 1));
    }
  }
  return ids;
}

AIDDZHelper::Bytes AIDDZHelper::changeIndexToChar(const CARDLIST& ids) {
  Bytes cards;
  for (int id : ids) {
    CCard card = {id / kSuitSize, id % kSuitSize == 0 ? CCard::kAce : id % kSuitSize + 1};
    if (id == kSmallJoker) card = {4, CCard::kSmallJoker};
    if (id == kBigJoker) card = {5, CCard::kBigJoker};
    cards.push_back(MakeAICardToChar(card));
  }
  return cards;
}

uint8_t AIDDZHelper::MakeAICardToChar(const CCard& card) {
  return static_cast<uint8_t>(card.number | card.kind << kKindShift);
}

CCard AIDDZHelper::MakeCharToAICard(uint8_t byte) {
  return {byte >> kKindShift, byte & kNumberMask};
}

void AIDDZHelper::DefaultShuffle() {
  deck_.Shuffle();
  deal();
}

bool AIDDZHelper::SetSuffleCard(const Bytes& deck) {
  CARDLIST ids = changeCharToIndex(deck);
  CARDLIST sorted = ids;
  std::sort(sorted.begin(), sorted.end());
  for (int id = 0; id < kDeckSize; ++id) {
    if (sorted.size() != kDeckSize || sorted[id] != id) return false;
  }
  Bytes cards = changeIndexToChar(ids);
  for (int place = 0; place < kDeckSize; ++place) {
    deck_[place] = MakeCharToAICard(cards[place]);
  }
  deal();
  return true;
}

void AIDDZHelper::deal() {
  bids_.fill(-1);
  lastPlaySeat_ = -1;
  table_.CleanData();
  lastPlay_.clear();
  for (int seat = 0; seat < kSeats; ++seat) seats_[seat].SetPoker(deck_, seat);
}

AIDDZHelper::Bytes AIDDZHelper::GetDealCards(int seat) const {
  Bytes cards;
  for (int i = 0; isSeat(seat) && i < CPoker::kHand; ++i)
    cards.push_back(MakeAICardToChar(deck_[seat * CPoker::kHand + i]));
  return cards;
}

AIDDZHelper::Bytes AIDDZHelper::GetBaseCards() const {
  Bytes cards;
  for (int i = CPoker::kSize - CPoker::kBottom; i < CPoker::kSize; ++i)
    cards.push_back(MakeAICardToChar(deck_[i]));
  return cards;
}

void AIDDZHelper::SetPlayerPointDemand(int seat, int bid) {
  if (isSeat(seat)) bids_[seat] = bid;
}

int AIDDZHelper::GetAIPointDemand(int seat) {
  if (!isSeat(seat)) return 0;
  int highest = -1;
  for (int other = 0; other < kSeats; ++other) {
    if (other != seat) highest = std::max(highest, bids_[other]);
  }
  int wish = seats_[seat].bid();
  if (highest <= 0) {
    wish = std::max(wish, 1);
  } else if (wish <= highest) {
    wish = 0;
  }
  bids_[seat] = wish;
  return wish;
}

void AIDDZHelper::SetLandOwnerPos(int landlord) {
  if (!isSeat(landlord)) return;
  seats_[landlord].setRole(CPlayerCard::kLandlord);
  seats_[(landlord + 1) % kSeats].setRole(CPlayerCard::kAfterLandlord);
  seats_[(landlord + 2) % kSeats].setRole(CPlayerCard::kBeforeLandlord);
  seats_[landlord].SetLord(deck_);
}

// Expects the cards as they lie on the table: the combination first, from its highest value down, then what
// it carries.
void AIDDZHelper::MakeSendCardsToAIPlayerCard(const Bytes& cards, CARDSTYLE style) {
  CCardType::Type type = kTypes[static_cast<int>(style)];
  int cardsOfEach = cardsForEachValue(type);
  int length = cardsOfEach > 0 ? static_cast<int>(cards.size()) / cardsOfEach : 1;
  table_.type = type;
  table_.end = valueOf(cards.front());
  table_.start = table_.end - length + 1;
  table_.kickers.clear();
  size_t step = table_.carriesPairs() ? 2 : 1;
  for (size_t i = table_.width() * length; i < cards.size() && table_.type != CCardType::kRocket; i += step) {
    table_.kickers.push_back(valueOf(cards[i]));
  }
}

void AIDDZHelper::SetPlayerSendCards(const Bytes& cards, int seat, CARDSTYLE style) {
  if (!isSeat(seat) || cards.empty() || style == CARDSTYLE::None) return;
  MakeSendCardsToAIPlayerCard(cards, style);
  std::vector<int> values;
  for (uint8_t card : cards) values.push_back(valueOf(card));
  seats_[seat].PlayNeedCard(table_, values, seats_);
  markPlayed(seat, cards);
  lastPlaySeat_ = seat;
  lastPlay_ = changeCharToIndex(cards);
}

AIDDZHelper::Bytes AIDDZHelper::GetAISendCards(int seat) {
  if (!isSeat(seat)) return {};
  bool leads = lastPlaySeat_ == seat || lastPlaySeat_ == -1;
  // A player who can go out does.
  CARDLIST left = rules.getSortByStyleCards(changeCharToIndex(GetAICardsLeft(seat)));
  if (rules.isCanPlayCard(leads ? CARDLIST() : lastPlay_, left)) {
    SetPlayerSendCards(changeIndexToChar(left), seat, rules.getCardStyle(left));
    return changeIndexToChar(left);
  }
  if (!seats_[seat].PlayCard(table_, leads, seats_)) return {};
  lastPlaySeat_ = seat;
  Bytes cards = MakeAIPlayerCardToSendCards(seats_[seat]);
  lastPlay_ = changeCharToIndex(cards);
  return cards;
}

AIDDZHelper::Bytes AIDDZHelper::GetAICardsLeft(int seat) const {
  Bytes left;
  if (!isSeat(seat)) return left;
  for (const CCard* card : seats_[seat].cards()) {
    if (!card->isPlayed) left.push_back(MakeAICardToChar(*card));
  }
  return left;
}

// Finds the seat's cards for the play on the table, and marks them as played.
AIDDZHelper::Bytes AIDDZHelper::MakeAIPlayerCardToSendCards(const CPlayerCard& seat) const {
  Bytes cards;
  for (int value : table_.values()) {
    for (CCard* card : seat.cards()) {
      if (card->isPlayed || valueOf(MakeAICardToChar(*card)) != value) continue;
      card->isPlayed = true;
      cards.push_back(MakeAICardToChar(*card));
      break;
    }
  }
  return cards;
}

void AIDDZHelper::markPlayed(int seat, const Bytes& cards) {
  for (CCard* card : seats_[seat].cards()) {
    if (std::find(cards.begin(), cards.end(), MakeAICardToChar(*card)) != cards.end()) card->isPlayed = true;
  }
}

}  // namespace KVCardGame
