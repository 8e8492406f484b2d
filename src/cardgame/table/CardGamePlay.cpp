// A hand is played: whose turn it is, and what the user and the others do with it.

#include "cardgame/rules/CardGameLogic.h"
#include "cardgame/table/CardGameLayer.h"
#include "core/SoundHelper.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"

using namespace engine;

namespace KVCardGame {
namespace {

constexpr int kCardsMove = 998;  // sound

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

}  // namespace

void CardGameLayer::playCardWaitLater(float) {
  if (!hand_->raised().empty() && table_->landlord() == CardTable::kUser) {
    hand_->raise({});
    SoundHelper::sharedEngine()->playEffect(kCardsMove);
  }
  table_->startPlay();
  show("Button_Hungup", !hangUp_);
  get("Image_MutipleAlert")->setVisible(false);
  turnBegun_ = false;
  playCardTimer(0);
  Scheduler::every({this, &CardGameLayer::playCardTimer}, 1);
}

void CardGameLayer::playCardTimer(float) {
  if (turnBegun_) return;
  turnBegun_ = true;
  int seat = table_->turn();
  seats_[seat].clearPreCardMsg();
  startClock(seat, kPlayTime);
  if (seat == CardTable::kUser) return offerPlay();
  float thinking = static_cast<float>(Random::below(3)) + 1;
  bool playedBefore = table_->lastPlayer() == (seat + 2) % CardTable::kSeats;
  if (table_->isQuickTurn()) thinking = playedBefore ? 0.5f : 1;
  Scheduler::once({this, &CardGameLayer::showPlayCardWaitLater}, thinking);
}

void CardGameLayer::offerPlay() {
  if (hangUp_) return;
  showBtn(Buttons::Play);
  get("Button_Pass")->setEnabled(!table_->leads());
  get("Button_Pass")->setBright(!table_->leads());
  changePlayBtnState();
}

void CardGameLayer::changePlayBtnState() {
  bool playable = turnBegun_ && table_->canPlay(CardTable::kUser, hand_->raised());
  Widget* button = get("Button_Play");
  button->setEnabled(playable && button->isVisible());
  button->setBright(playable);
}

void CardGameLayer::playAction() {
  timeOuts_ = 0;
  playCards(hand_->raised());
}

void CardGameLayer::playCards(const CARDLIST& cards) {
  if (!turnBegun_ || !table_->play(CardTable::kUser, cards)) return;
  showBtn(Buttons::None);
  hand_->lay(table_->hand(CardTable::kUser));
  nextHint_ = 0;
  played(CardTable::kUser);
}

void CardGameLayer::pressPass() {
  timeOuts_ = 0;
  passAction();
}

void CardGameLayer::passAction() {
  if (!turnBegun_ || !table_->pass(CardTable::kUser)) return;
  showBtn(Buttons::None);
  hand_->raise({});
  nextHint_ = 0;
  passed(CardTable::kUser);
}

// Each press shows the next way to answer; after the last one all cards go down, and it begins anew. A user
// who can't beat the play passes.
void CardGameLayer::promptAction() {
  timeOuts_ = 0;
  if (!turnBegun_ || table_->turn() != CardTable::kUser) return;
  if (table_->leads()) {
    hand_->raise({table_->hand(CardTable::kUser).back()});
  } else if (!hints_.bFound()) {
    return passAction();
  } else if (nextHint_ == hints_.groups.size()) {
    hand_->raise({});
    nextHint_ = 0;
  } else {
    hand_->raise(hints_.groups[nextHint_++]);
  }
  changePlayBtnState();
}

void CardGameLayer::showPlayCardWaitLater(float) {
  Scheduler::stop({this, &CardGameLayer::showPlayCardWaitLater});
  int seat = table_->turn();
  table_->computerPlay().empty() ? passed(seat) : played(seat);
}

void CardGameLayer::passed(int seat) {
  stopClock();
  seats_[seat].sayPass();
  SoundHelper::sharedEngine()->playEffect(rules.getPlaySoundId(isFemale(seat), CARDSTYLE::None, -1, true));
  if (seat == CardTable::kUser) show("Panel_Message", false);
  turnBegun_ = false;
}

void CardGameLayer::played(int seat) {
  bool last = table_->state() == CardTable::State::HandOver;
  if (last) {
    Scheduler::stop({this, &CardGameLayer::playCardTimer});
    bookHand();
  }
  stopClock();
  const CARDLIST& cards = table_->lastPlay();
  seats_[seat].layCards(cards);
  changeNum();
  changeRemainState();
  changeCaculaterState();
  int grade = rules.getCardGrade(cards.front());
  SoundHelper::sharedEngine()->playEffect(
      rules.getPlaySoundId(isFemale(seat), table_->lastStyle(), grade, false));
  if (seat != CardTable::kUser && !last) {
    hints_ = table_->hints();
    nextHint_ = 0;
  }
  changeMessagePanelState();
  showOutCardAnimateWaitLater();
}

// Tells the user that he can't beat the last play, even before it is his turn.
void CardGameLayer::changeMessagePanelState() {
  bool others = table_->lastPlayer() > CardTable::kUser;
  show("Panel_Message",
       table_->state() == CardTable::State::Playing && others && !hangUp_ && !hints_.bFound());
}

}  // namespace KVCardGame
