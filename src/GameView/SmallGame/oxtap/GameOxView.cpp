#include "GameView/SmallGame/oxtap/GameOxView.h"

#include <algorithm>
#include <cmath>

#include "GameView/SmallGame/ox/OxHand.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/ui/Widgets.h"
#include "progression/medals/MedalLevelHelper.h"
#include "server/Talk.h"
#include "server/payout/CGameLogic.h"
#include "server/payout/CardHand.h"

using namespace engine;

namespace {

constexpr int kOverTheRoom = 2000;    // z
constexpr int kFirstHandSound = 400;  // one for each worth of a hand

constexpr int kAddedText = 144;

// Seconds.
constexpr float kFirstCard = 0.9f;
constexpr float kCardsLie = 3;
constexpr float kPatience = 5;  // until the last card turns by itself
constexpr float kWorthIsRead = 1.7f;

int typeOf(const OxResult::Hand& cards) {
  return CGameLogic().GetCardType(cards.data(), static_cast<uint8_t>(cards.size()));
}

// The widget drops from above the screen to its place.
void dropIn(Widget* widget, float after) {
  Vec2 place = widget->position();
  widget->setPosition(place + Vec2{0, 330});
  widget->setVisible(true);
  widget->run(sequence({delay(after), easeBackOut(moveTo(0.35f, place))}));
}

}  // namespace

GameOxView::GameOxView() : StudioLayer("GameOxView.json") {
  setZ(kOverTheRoom);
  hear(&GameOxView::dealt);
}

void GameOxView::fill() {
  setBlock(true);
  SoundHelper::sharedEngine()->setOxGame(true);
  fadeIn(get("Panel_Shade"), 0.15f);
  hand_ = OxHand::create(OxHand::kLarge);
  get("Panel_Hand")->add(hand_);
  ask(CardHandRequest{});
}

void GameOxView::leave() {
  if (isRunning()) SoundHelper::sharedEngine()->setOxGame(false);
  StudioLayer::leave();
}

void GameOxView::dealt(const CardHandAnswer& hand) {
  cards_ = hand.cards;
  deal();
}

void GameOxView::deal() {
  dropIn(get("Img_Title"), 0.2f);
  dropIn(get("Img_Clock"), 0.4f);
  hand_->deal(cards_, {1568, 330}, kFirstCard);
  run(sequence({delay(kCardsLie), call({this, &GameOxView::waitForLastCard})}));
}

void GameOxView::waitForLastCard() {
  phase_ = Phase::kLastCard;
  get("Label_Hint")->setVisible(true);
  pointAt(hand_->toScreen(hand_->child(kLastCard)->position()));
  run(sequence({delay(kPatience), call({this, &GameOxView::turnLastCard})}));
}

void GameOxView::pointAt(Vec2 place) {
  Widget* finger = get("Img_Finger");
  finger->stopAllActions();
  finger->setPosition(place + Vec2{75, -85});
  finger->setVisible(true);
  finger->run(forever(sequence({moveBy(0.2f, {-18, 26}), moveBy(0.2f, {18, -26})})));
}

bool GameOxView::touchBegan(const Touch& touch) {
  if (phase_ == Phase::kLastCard) {
    Vec2 card = hand_->toScreen(hand_->child(kLastCard)->position());
    if (std::abs(touch.position.x - card.x) < 75 && std::abs(touch.position.y - card.y) < 100) turnLastCard();
  } else if (phase_ == Phase::kTaps) {
    const Widget* button = get("Img_Tap");
    if (length(touch.position - button->position()) < button->size().width / 2) tap();
  }
  return true;
}

void GameOxView::turnLastCard() {
  if (phase_ != Phase::kLastCard) return;
  phase_ = Phase::kCards;
  get("Label_Hint")->setVisible(false);
  get("Img_Finger")->setVisible(false);
  hand_->turnLast();
  run(sequence({delay(0.7f), call({this, &GameOxView::showWorth})}));
}

// The cards stay long enough to see what makes the hand, and fly apart; its worth goes to the clock.
void GameOxView::showWorth() {
  int type = typeOf(cards_);
  MedalLevelHelper::share()->checkMedal(Medal::kOxHand, type);
  SoundHelper::sharedEngine()->playEffect(kFirstHandSound + type);
  hand_->raiseOx();
  write(get("Label_Type"), OxHand::nameOf(cards_));
  Widget* worth = get("Img_Type");
  worth->setVisible(true);
  worth->setScale(0);
  worth->run(sequence({easeExponentialOut(scaleTo(0.25f, 1.5f)), easeBounceOut(scaleTo(0.4f, 1)),
                       delay(kWorthIsRead - 0.65f),
                       spawn({easeIn(moveTo(0.3f, get("Img_Clock")->position()), 2), scaleTo(0.3f, 0.25f)}),
                       hide(), call({this, &GameOxView::addTime})}));

  constexpr Vec2 kAway[] = {{-700, 60}, {-700, 460}, {0, 420}, {700, 460}, {700, 60}};
  for (size_t i = 0; i < cards_.size(); ++i) {
    hand_->child(static_cast<int>(i))
        ->run(sequence({delay(kWorthIsRead),
                        spawn({moveTo(0.3f, hand_->toLocal(Vec2{568, 320} + kAway[i])), rotateBy(0.3f, 720)}),
                        hide()}));
  }
  get("Img_Title")->run(sequence({delay(kWorthIsRead), easeBackIn(moveBy(0.4f, {0, 330}))}));
}

void GameOxView::addTime() {
  seconds_ = CardHand::seconds(cards_);
  write(get("Num_Seconds"), seconds_);
  get("Img_Clock")->run(sequence({scaleTo(0.1f, 1.35f), easeBounceOut(scaleTo(0.3f, 1))}));
  Widget* added = get("Label_Added");
  write(added, FileString::getStringByID(kAddedText, {seconds_ - CardHand::seconds({})}));
  added->setVisible(true);
  added->run(
      sequence({moveBy(0.15f, {0, 25}), delay(0.5f), spawn({moveBy(0.5f, {0, 20}), engine::fadeOut(0.5f)})}));
  showButton();
}
