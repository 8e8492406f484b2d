// The clocks of the seats, what is done for a user who runs out of time or lets the game play for him, and
// the card counter.

#include <algorithm>

#include "cardgame/table/CardGameLayer.h"
#include "core/SoundHelper.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"

using namespace engine;

namespace KVCardGame {
namespace {

constexpr int kHurry = 10;    // s left, from which on the user hears his clock
constexpr int kTicks = 1002;  // sound
constexpr int kTimeOutsToHangUp = 2;

}  // namespace

void CardGameLayer::startClock(int seat, int seconds) {
  stopClock();
  clockSeat_ = seat;
  clock_ = seconds;
  waited_ = 0;
  seats_[seat].showClock(clock_);
  Scheduler::every({this, &CardGameLayer::clockTimer}, 1);
}

void CardGameLayer::stopClock() {
  Scheduler::stop({this, &CardGameLayer::clockTimer});
  Scheduler::stop({this, &CardGameLayer::showCallScoreWaitLater});
  Scheduler::stop({this, &CardGameLayer::showPlayCardWaitLater});
  clockSeat_ = CardTable::kNobody;
  for (SeatView& seat : seats_) seat.hideClock();
}

void CardGameLayer::clockTimer(float) {
  clock_ = std::max(clock_ - 1, 0);
  seats_[clockSeat_].showClock(clock_);
  if (clockSeat_ == CardTable::kUser) return userTimer();
  if (clock_ > 0) return;
  table_->state() == CardTable::State::Bidding ? showCallScoreWaitLater(0) : showPlayCardWaitLater(0);
}

void CardGameLayer::userTimer() {
  if (hangUp_) {
    // The play of a user who lets the game play for him is made after a second or two.
    if (waited_++ > 0 || table_->isQuickTurn() || Random::below(2) == 0) actForUser();
    return;
  }
  if (clock_ <= kHurry) {
    SoundHelper::sharedEngine()->playEffect(kTicks);
    seats_[CardTable::kUser].hurryClock();
  }
  if (clock_ > 0) return;
  if (table_->state() == CardTable::State::Playing && ++timeOuts_ == kTimeOutsToHangUp) hangUp();
  actForUser();
}

void CardGameLayer::actForUser() {
  if (table_->state() == CardTable::State::Bidding) return callBtnAction(0);
  CARDLIST cards = table_->automaticPlay();
  cards.empty() ? passAction() : playCards(cards);
}

void CardGameLayer::hangUp() {
  timeOuts_ = 0;
  hangUp_ = true;
  changeHungupPanelState(true);
  showBtn(Buttons::None);
  show("Panel_Message", false);
  hand_->raise({});
}

void CardGameLayer::takeOver() {
  timeOuts_ = 0;
  hangUp_ = false;
  changeHungupPanelState(false);
  // The user's turn begins only when the effects of the play before it are over.
  if (clockSeat_ == CardTable::kUser) {
    if (table_->state() == CardTable::State::Bidding) showUserCallBtn();
    if (table_->state() == CardTable::State::Playing) offerPlay();
  }
  changeMessagePanelState();
}

void CardGameLayer::changeHungupPanelState(bool on) {
  show("Panel_HungUp", on);
  show("Button_Hungup", !on && table_->state() == CardTable::State::Playing);
}

void CardGameLayer::toggleCounter() {
  timeOuts_ = 0;
  counterShown_ = !counterShown_;
  changeCaculaterState();
}

// How many cards of each grade the user hasn't seen yet, from the big joker down to the 3.
void CardGameLayer::changeCaculaterState() {
  bool known = table_->state() != CardTable::State::Settled;
  show("Button_Caculate", known);
  show("Image_Caculate_Result", known && counterShown_);
  const auto& counter = table_->cardCounter();
  for (int i = 0; i < static_cast<int>(counter.size()); ++i) {
    Widget* count = get("AtlasLabel_Caculate_{}", i);
    write(count, counter[i]);
    count->setOpacity(counter[i] > 0 ? 255 : 90);
  }
}

}  // namespace KVCardGame
