#include "cardgame/table/CardTable.h"

#include <algorithm>

#include "cardgame/computer/AIDDZHelper.h"
#include "cardgame/rules/CardGameLogic.h"

namespace KVCardGame {
namespace {

constexpr int kHighestBid = 3;
constexpr size_t kDealt = 17;

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

AIDDZHelper& computers() {
  return *AIDDZHelper::sharedAIDDZHelper();
}

}  // namespace

void CardTable::newHand() {
  state_ = State::Waiting;
  turn_ = landlord_ = lastPlayer_ = kNobody;
  bids_.fill(-1);
  hands_.fill({});
  plays_.fill(0);
  bottom_.clear();
  lastPlay_.clear();
  lastStyle_ = CARDSTYLE::None;
  unseen_.fill(4);
  unseen_[0] = unseen_[1] = 1;  // the jokers
  spring_ = Spring::None;
  multiple_ = 1;
}

void CardTable::deal() {
  computers().DefaultShuffle();
  takeCards();
}

bool CardTable::deal(const CARDLIST& deck) {
  if (!computers().SetSuffleCard(AIDDZHelper::changeIndexToChar(deck))) return false;
  takeCards();
  return true;
}

void CardTable::takeCards() {
  for (int seat = 0; seat < kSeats; ++seat) {
    hands_[seat] =
        rules.getSortByGradeDescCards(AIDDZHelper::changeCharToIndex(computers().GetDealCards(seat)));
  }
  bottom_ = AIDDZHelper::changeCharToIndex(computers().GetBaseCards());
  state_ = State::Dealing;
}

void CardTable::startBidding() {
  see(hands_[kUser]);
  turn_ = rules.getFirstCallIndex();
  state_ = State::Bidding;
}

int CardTable::highestBid() const {
  return *std::max_element(bids_.begin(), bids_.end());
}

int CardTable::bid(int seat, int points) {
  if (state_ != State::Bidding || seat != turn_ || bidding() != Bidding::GoesOn) return 0;
  int counted = points > std::max(highestBid(), 0) ? std::min(points, kHighestBid) : 0;
  computers().SetPlayerPointDemand(seat, counted);
  bids_[seat] = counted;
  turn_ = (turn_ + 1) % kSeats;
  return counted;
}

int CardTable::computerBid() {
  return bid(turn_, computers().GetAIPointDemand(turn_));
}

CardTable::Bidding CardTable::bidding() const {
  if (highestBid() == kHighestBid) return Bidding::Decided;
  if (std::count(bids_.begin(), bids_.end(), -1) > 0) return Bidding::GoesOn;
  return highestBid() > 0 ? Bidding::Decided : Bidding::Redeal;
}

void CardTable::chooseLandlord() {
  landlord_ = static_cast<int>(std::max_element(bids_.begin(), bids_.end()) - bids_.begin());
  multiple_ = highestBid() * rules.getMultiple(bottom_);  // a pair, a joker or the like doubles or triples it
  state_ = State::LandlordKnown;
}

void CardTable::giveBottomCards() {
  hands_[landlord_] = rules.getLandlordCards(hands_[landlord_], bottom_);
  if (landlord_ == kUser) see(bottom_);
  computers().SetLandOwnerPos(landlord_);
}

void CardTable::startPlay() {
  turn_ = landlord_;
  state_ = State::Playing;
}

bool CardTable::canPlay(int seat, const CARDLIST& cards) const {
  if (state_ != State::Playing || seat != turn_) return false;
  const CARDLIST& hand = hands_[seat];
  if (rules.getRemainCards(hand, cards).size() + cards.size() != hand.size()) return false;
  return rules.isCanPlayCard(leads() ? CARDLIST() : lastPlay_, cards);
}

bool CardTable::play(int seat, const CARDLIST& cards) {
  if (!canPlay(seat, cards)) return false;
  makePlay(cards);
  computers().SetPlayerSendCards(AIDDZHelper::changeIndexToChar(lastPlay_), seat, lastStyle_);
  return true;
}

bool CardTable::pass(int seat) {
  if (state_ != State::Playing || seat != turn_ || leads()) return false;
  turn_ = (turn_ + 1) % kSeats;
  return true;
}

CARDLIST CardTable::computerPlay() {
  if (state_ != State::Playing) return {};
  CARDLIST cards = AIDDZHelper::changeCharToIndex(computers().GetAISendCards(turn_));
  if (cards.empty()) {
    pass(turn_);
    return {};
  }
  makePlay(cards);
  return lastPlay_;
}

void CardTable::makePlay(const CARDLIST& cards) {
  lastPlay_ = rules.getSortByStyleCards(cards);
  lastStyle_ = rules.getCardStyle(cards);
  lastPlayer_ = turn_;
  hands_[turn_] = rules.getRemainCards(hands_[turn_], cards);
  if (turn_ != kUser) see(cards);
  ++plays_[turn_];
  if (lastStyle_ == CARDSTYLE::Bomb || lastStyle_ == CARDSTYLE::Rocket) multiple_ *= 2;
  if (hands_[turn_].empty()) {
    endHand();
  } else {
    turn_ = (turn_ + 1) % kSeats;
  }
}

void CardTable::endHand() {
  bool farmersNeverPlayed = true;
  for (int seat = 0; seat < kSeats; ++seat) {
    if (seat != landlord_) farmersNeverPlayed &= hands_[seat].size() == kDealt;
  }
  if (farmersNeverPlayed) {
    spring_ = Spring::Landlord;
  } else if (plays_[landlord_] < 2) {
    spring_ = Spring::Farmers;
  }
  if (spring_ != Spring::None) multiple_ *= 2;
  state_ = State::HandOver;
}

void CardTable::see(const CARDLIST& cards) {
  for (int id : cards) --unseen_[kGradeBigJoker - rules.getCardGrade(id)];
}

bool CardTable::isQuickTurn() const {
  return rules.shortenWaitTime(lastStyle_, lastPlayer_, turn_, hands_[turn_]);
}

CARDGROUPS CardTable::hints() const {
  return rules.PromptAllOutCard(hands_[kUser], lastPlay_);
}

CARDLIST CardTable::automaticPlay() const {
  if (!leads()) return rules.PromptBestOutCard(hands_[kUser], lastPlay_).pCards();
  CARDGROUPS lead = rules.DepositOutCard(hands_[kUser]);
  return lead.bFound() ? lead.pCards() : CARDLIST{hands_[kUser].back()};
}

bool CardTable::hasWon(int seat) const {
  if (state_ != State::HandOver && state_ != State::Settled) return false;
  return (seat == landlord_) == hands_[landlord_].empty();
}

}  // namespace KVCardGame
