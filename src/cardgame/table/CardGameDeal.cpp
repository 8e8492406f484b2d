// Before a hand: the players gather, get ready and are dealt their cards.

#include "cardgame/table/CardGameLayer.h"
#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"

using namespace engine;

namespace KVCardGame {
namespace {

constexpr int kRounds = 17;
constexpr float kRoundTime = 0.12f;
constexpr Vec2 kDeckPlace = {568, 345};
// Where the cards dealt to each seat fly.
constexpr Vec2 kTo[] = {{568, 100}, {914, 345}, {222, 345}};
constexpr const char* kBack = "Card_BEI_B.png";

enum Sound { kGetsReady = 1000, kDeals = 999 };

}  // namespace

void CardGameLayer::startGameAction() {
  table_->newHand();
  tense_ = turnBegun_ = false;
  hints_ = {};
  showBtn(Buttons::None);
  changeNum();
  changeRemainState();
  for (SeatView& seat : seats_) seat.hush();
  show("Button_Hungup", false);
  changePersonAnimate(CardTable::kUser, PERSONSTATE::Idle);
  show("Panel_Match", !mates_->isHere(CardTable::kRight) || !mates_->isHere(CardTable::kLeft));
  mates_->gather();
}

void CardGameLayer::matesChanged(TableMates::News news, int seat) {
  switch (news) {
    case TableMates::News::Came:
      changePersonAnimate(seat, PERSONSTATE::Idle);
      break;
    case TableMates::News::Left:
      seats_[seat].clearFigure();
      if (table_->state() != CardTable::State::Waiting) break;
      for (SeatView& each : seats_) each.hush();
      showBtn(Buttons::None);
      show("Panel_Match", true);
      break;
    case TableMates::News::Ready:
      seats_[seat].sayReady();
      SoundHelper::sharedEngine()->playEffect(kGetsReady);
      break;
    case TableMates::News::Full:
      show("Panel_Match", false);
      showBtn(Buttons::Start);
      break;
    case TableMates::News::AllReady:
      Scheduler::once({this, &CardGameLayer::showUsualDeskWaitLater}, 0.5f);
      break;
  }
}

void CardGameLayer::start() {
  seats_[CardTable::kUser].sayReady();
  showBtn(Buttons::None);
  mates_->userReady();
}

void CardGameLayer::showUsualDeskWaitLater(float) {
  for (SeatView& seat : seats_) seat.hush();
  counterShown_ = false;
  changeCaculaterState();
  if (deck_) deck_->removeFromParent();
  deck_ = Node::create();
  root()->add(deck_.get(), 1);
  for (int i = 0; i < kRounds * CardTable::kSeats; ++i) {
    Sprite* card = Sprite::create(kBack);
    card->setPosition(kDeckPlace + Vec2{0, static_cast<float>(i) * 0.25f});
    deck_->add(card);
  }
  Scheduler::once({this, &CardGameLayer::dealCardWaitLater}, 1);
}

void CardGameLayer::dealCardWaitLater(float) {
  table_->deal();
  dealt_ = 0;
  Scheduler::every({this, &CardGameLayer::dealAnimateTimer}, kRoundTime);
  Scheduler::every({this, &CardGameLayer::playDealSoundTimer}, 0.3f);
  Scheduler::once({this, &CardGameLayer::callLandlordWaitLater}, 3);
}

void CardGameLayer::dealAnimateTimer(float) {
  // The highest cards come first, and lie where they will stay in the hand.
  ++dealt_;
  const CARDLIST& hand = table_->hand(CardTable::kUser);
  hand_->lay(CARDLIST(hand.begin(), hand.begin() + dealt_));
  for (int seat = 0; seat < CardTable::kSeats; ++seat) {
    Node* card = deck_->children().back().get();
    card->removeFromParent();
    root()->add(card, 1);
    card->run(sequence({spawn({moveTo(0.16f, kTo[seat]), scaleTo(0.16f, 0.7f)}), removeSelf()}));
  }
  for (int seat : {CardTable::kRight, CardTable::kLeft}) seats_[seat].showCount(dealt_);
  if (dealt_ < kRounds) return;
  Scheduler::stop({this, &CardGameLayer::dealAnimateTimer});
  Scheduler::stop({this, &CardGameLayer::playDealSoundTimer});
}

void CardGameLayer::playDealSoundTimer(float) {
  SoundHelper::sharedEngine()->playEffect(kDeals);
}

}  // namespace KVCardGame
