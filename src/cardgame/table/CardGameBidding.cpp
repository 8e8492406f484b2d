// Who becomes the landlord, for how much, and what he finds in the bottom cards.

#include "cardgame/rules/CardGameLogic.h"
#include "cardgame/table/CardGameLayer.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/ui/ImageView.h"

using namespace engine;

namespace KVCardGame {
namespace {

constexpr const char* kBack = "Card_BEI_B.png";
constexpr Vec2 kSmokePlaces[] = {{90, 145}, {1016, 420}, {120, 420}};

enum Text { kNoBid = 1610, kBottomKinds = 1621 };
enum Sound { kCardTurns = 301, kLandlordKnown = 505 };

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

}  // namespace

void CardGameLayer::callLandlordWaitLater(float) {
  table_->startBidding();
  for (int i = 1; i <= 3; ++i) {
    auto* card = get<ImageView>("Image_Card_Di{}", i);
    card->setVisible(true);
    card->setPicture(kBack);
    card->setScale(1);
  }
  changeCaculaterState();
  turnBegun_ = false;
  startCallTimer(0);
  Scheduler::every({this, &CardGameLayer::startCallTimer}, 1);
}

void CardGameLayer::startCallTimer(float) {
  CardTable::Bidding bidding = table_->bidding();
  if (bidding == CardTable::Bidding::Decided) return stopCall();
  if (bidding == CardTable::Bidding::Redeal) return redeal();
  if (turnBegun_) return;
  turnBegun_ = true;
  startClock(table_->turn(), kBidTime);
  if (table_->turn() == CardTable::kUser) {
    showUserCallBtn();
  } else {
    Scheduler::once({this, &CardGameLayer::showCallScoreWaitLater},
                    static_cast<float>(Random::below(3)) + 0.5f);
  }
}

void CardGameLayer::showUserCallBtn() {
  if (hangUp_) return showBtn(Buttons::None);
  showBtn(Buttons::Bid);
  for (int points = 1; points <= 3; ++points) {
    bool enough = points > table_->highestBid();
    get("Button_Call{}", points)->setEnabled(enough);
    get("Button_Call{}", points)->setBright(enough);
  }
}

void CardGameLayer::pressBid(int bid) {
  timeOuts_ = 0;
  callBtnAction(bid);
}

void CardGameLayer::callBtnAction(int bid) {
  if (table_->state() != CardTable::State::Bidding || table_->turn() != CardTable::kUser || !turnBegun_)
    return;
  showBtn(Buttons::None);
  bidMade(CardTable::kUser, table_->bid(CardTable::kUser, bid));
}

void CardGameLayer::showCallScoreWaitLater(float) {
  Scheduler::stop({this, &CardGameLayer::showCallScoreWaitLater});
  int seat = table_->turn();
  bidMade(seat, table_->computerBid());
}

void CardGameLayer::bidMade(int seat, int bid) {
  stopClock();
  seats_[seat].sayBid(FileString::getStringByID(kNoBid + bid));
  SoundHelper::sharedEngine()->playEffect(rules.getCallSoundId(isFemale(seat), bid));
  turnBegun_ = false;
}

void CardGameLayer::redeal() {
  Scheduler::stop({this, &CardGameLayer::startCallTimer});
  stopClock();
  table_->newHand();
  hand_->lay({});
  for (SeatView& seat : seats_) seat.hush();
  changeNum();
  changeRemainState();
  for (int i = 1; i <= 3; ++i) get("Image_Card_Di{}", i)->setVisible(false);
  Scheduler::once({this, &CardGameLayer::showUsualDeskWaitLater}, 1);
}

void CardGameLayer::stopCall() {
  Scheduler::stop({this, &CardGameLayer::startCallTimer});
  stopClock();
  showBtn(Buttons::None);
  table_->chooseLandlord();
  changeNum();
  for (int i = 1; i <= 3; ++i) get("Image_Card_Di{}", i)->run(scaleTo(0.5f, 0.01f, 1));
  Scheduler::once({this, &CardGameLayer::showDiWaiterLater}, 0.5f);

  int landlord = table_->landlord();
  SoundHelper::sharedEngine()->playEffect(kLandlordKnown);
  Armature* smoke = CardGameTool::sharedCardGameTool()->armatureFlash("doudizhudz", "yanwu");
  smoke->setPosition(kSmokePlaces[landlord]);
  smoke->setScale(1.2f);
  smoke->run(sequence({delay(1.5f), removeSelf()}));
  root()->add(smoke, 8);
  Scheduler::once({this, &CardGameLayer::changeToLandlordWaitLater}, 0.2f);
  Scheduler::once({this, &CardGameLayer::showCallResultWaitLater}, 1.5f);
}

void CardGameLayer::showDiWaiterLater(float) {
  SoundHelper::sharedEngine()->playEffect(kCardTurns);
  for (int i = 1; i <= 3; ++i) {
    auto* card = get<ImageView>("Image_Card_Di{}", i);
    card->setPicture(rules.getBigCardName(table_->bottom()[i - 1]));
    card->run(scaleTo(0.5f, 1, 1));
  }
  int kind = rules.getPromptIndex(table_->bottom());
  if (kind < 0) return;
  get("Image_MutipleAlert")->setVisible(true);
  write(get("Image_MutipleAlert_Zi"), FileString::getStringByID(kBottomKinds + kind));
  write(get("AtlasLabel_MultipleAlert"), rules.getMultiple(table_->bottom()));
}

void CardGameLayer::changeToLandlordWaitLater(float) {
  seats_[table_->landlord()].showMark(true);
  changePersonAnimate(table_->landlord(), PERSONSTATE::Idle);
}

void CardGameLayer::showCallResultWaitLater(float) {
  for (SeatView& seat : seats_) seat.hush();
  table_->giveBottomCards();
  changeRemainState();
  changeCaculaterState();
  bool own = table_->landlord() == CardTable::kUser;
  hand_->lay(table_->hand(CardTable::kUser), own ? table_->bottom() : hand_->raised());
  for (int i = 1; i <= 3; ++i) get("Image_Card_Di{}", i)->run(scaleTo(0.5f, 0.8f));
  Scheduler::once({this, &CardGameLayer::playCardWaitLater}, 0.7f);
}

}  // namespace KVCardGame
