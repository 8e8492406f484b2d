// The taps of the card fish's game: the button, the clock, and the gold that comes of it.

#include <algorithm>

#include "GameView/SmallGame/oxtap/GameOxView.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Particles.h"
#include "engine/ui/Widgets.h"
#include "server/Talk.h"
#include "server/payout/CardHand.h"
#include "ui/SocketSink.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

enum Sound : int {
  kTick = 302,
  kLastTicks,
  kReady,
  kTap,
  kGo,
  kCoins,
  kTimeIsUp,
  kWon,  // the first of three sounds; more taps get a merrier one
};

constexpr int kPriceText = 1673;
constexpr int kBehindTheNumber = 1;  // z
constexpr int kHurry = 6;            // s left
// The numbers of taps that are praised as great, awesome and fantastic.
constexpr int kPraised[] = {30, 75, 150};

int levelOf(int taps) {
  return static_cast<int>(std::upper_bound(std::begin(kPraised), std::end(kPraised), taps) - kPraised) - 1;
}

void popIn(Widget* widget, float scale = 1) {
  widget->stopAllActions();
  widget->setVisible(true);
  widget->setOpacity(255);
  widget->setScale(0.2f);
  widget->run(easeBackOut(scaleTo(0.25f, scale)));
}

}  // namespace

void GameOxView::showButton() {
  Widget* button = get("Img_Tap");
  Vec2 place = button->position();
  button->setPosition({place.x, -place.y});
  button->setVisible(true);
  button->run(
      sequence({delay(0.3f), easeBackOut(moveTo(0.4f, place)), call({this, &GameOxView::callReady})}));
}

void GameOxView::callReady() {
  pointAt(get("Img_Tap")->position());
  write(get("Label_Price"), FileString::getStringByID(kPriceText, {cannon_}));
  get("Label_Price")->setVisible(true);
  SoundHelper::sharedEngine()->playEffect(kReady);
  callOut("Label_Ready", 1.1f);
  run(sequence({delay(1.4f), call({this, &GameOxView::callGo})}));
}

void GameOxView::callGo() {
  SoundHelper::sharedEngine()->playEffect(kGo);
  callOut("Label_Go", 0.3f);
  startTaps();
}

void GameOxView::startTaps() {
  phase_ = Phase::kTaps;
  Widget* halo = get("Img_Halo");
  halo->setVisible(true);
  halo->setOpacity(0);
  halo->run(fadeTo(0.3f, 130));
  halo->run(forever(rotateBy(10, 360)));
  Scheduler::every({this, &GameOxView::countDown}, 1);
}

void GameOxView::tap() {
  ++taps_;
  CardHand::owe(cannon_, taps_, seconds_);
  SoundHelper::sharedEngine()->playEffect(kTap);
  SoundHelper::sharedEngine()->playEffectLimit(kCoins);
  get("Img_Finger")->setVisible(false);
  Widget* button = get("Img_Tap");
  button->stopAllActions();
  button->setScale(0.9f);
  button->run(easeBackOut(scaleTo(0.12f, 1)));
  Widget* number = get("Num_Win");
  number->setVisible(true);
  write(number, win());
  number->stopAllActions();
  number->run(sequence({scaleTo(0.08f, 1.7f), scaleTo(0.03f, 1.25f)}));
  for (float side : {-1.0f, 1.0f}) flyCoin(side);
  // The light behind the number grows with it.
  constexpr float kGrowsUntil = 150;
  get("Img_Halo")->setScale(1.2f + std::min(static_cast<float>(taps_) / kGrowsUntil, 1.0f));
  if (int level = levelOf(taps_); level > levelOf(taps_ - 1)) praise(level);
}

// A coin flies from the button up into the number; each takes another path.
void GameOxView::flyCoin(float side) {
  Vec2 from = get("Img_Tap")->position();
  Vec2 to = get("Num_Win")->position();
  float aside = side * static_cast<float>(40 + taps_ * 67 % 200);
  ImageView* coin = ImageView::create("Ox_Coin.png");
  coin->setPosition(from);
  coin->setScale(1.5f);
  coin->run(sequence({spawn({bezierTo(0.45f, from + Vec2{aside, 130}, to + Vec2{aside, -20}, to),
                             scaleTo(0.45f, 0.8f), rotateBy(0.45f, 540)}),
                      removeSelf()}));
  root()->add(coin);
}

void GameOxView::praise(int level) {
  showOne(root(), "Label_Praise_{}", level);
  Widget* word = get("Label_Praise_{}", level);
  popIn(word, 1.15f);
  word->run(sequence({delay(1.2f), engine::fadeOut(0.3f)}));
}

void GameOxView::callOut(const char* name, float seconds) {
  for (const char* other : {"Label_Ready", "Label_Go", "Label_Over"}) get(other)->setVisible(false);
  Widget* word = get(name);
  word->setVisible(true);
  word->setScale(4);
  word->run(sequence({easeOut(scaleTo(0.2f, 1.2f), 2), scaleTo(seconds, 1), engine::fadeOut(0.15f)}));
}

void GameOxView::countDown(float) {
  if (seconds_ < 2) return timeIsUp();
  SoundHelper::sharedEngine()->playEffect(seconds_ <= kHurry ? kLastTicks : kTick);
  --seconds_;
  Widget* number = get("Num_Seconds");
  write(number, seconds_);
  if (seconds_ >= kHurry) return;
  get("Img_Clock")->run(sequence({rotateTo(0.06f, -14), rotateTo(0.12f, 14), rotateTo(0.06f, 0)}));
  number->run(sequence({scaleTo(0.1f, 1.5f), scaleTo(0.2f, 1)}));
}

void GameOxView::timeIsUp() {
  Scheduler::stop({this, &GameOxView::countDown});
  phase_ = Phase::kCards;
  seconds_ = 0;
  write(get("Num_Seconds"), 0);
  SoundHelper::sharedEngine()->playEffect(kTimeIsUp);
  for (const char* name : {"Img_Finger", "Label_Price"}) get(name)->setVisible(false);
  showOne(root(), "Label_Praise_{}", -1);
  callOut("Label_Over", 0.9f);
  get("Img_Tap")->run(sequence({delay(0.2f), easeBackIn(moveBy(0.5f, {0, -330}))}));
  get("Img_Clock")->run(sequence({delay(0.9f), easeBackIn(moveBy(0.4f, {0, 330}))}));
  run(sequence({delay(1.3f), call({this, &GameOxView::celebrate})}));
}

// The more taps, the greater the feast.
void GameOxView::celebrate() {
  if (taps_ == 0) return payOut();
  int level = levelOf(taps_);
  SoundHelper::sharedEngine()->playEffect(kWon + std::max(level, 0));
  if (level >= 0) praise(level);
  for (int i = 0; i <= level; ++i) {
    Particles* coins = Particles::create("baojinbi.plist");
    coins->setPosition({568 + 260.0f * static_cast<float>(i * (3 - 2 * i)), 340});
    coins->setRemovesItself(true);
    root()->add(coins, kBehindTheNumber);
  }
  Widget* number = get("Num_Win");
  number->stopAllActions();
  number->run(sequence({easeBackOut(scaleTo(0.25f, 1.6f)), delay(1.3f), call({this, &GameOxView::flyHome})}));
}

void GameOxView::flyHome() {
  constexpr float kFlight = 0.4f;
  fadeOut(get("Panel_Shade"), kFlight);
  get("Img_Halo")->setVisible(false);
  showOne(root(), "Label_Praise_{}", -1);
  SocketSink* room = SocketSink::g_pSocketSink;
  Vec2 seat = room ? room->GetSelfBasePoint() : Vec2{};
  get("Num_Win")->run(sequence({spawn({easeIn(moveTo(kFlight, seat), 2), scaleTo(kFlight, 0.2f)}),
                                call({this, &GameOxView::payOut})}));
}

// The seat's number moves when the gold has reached it.
void GameOxView::payOut() {
  SoundHelper::sharedEngine()->setOxGame(false);
  if (taps_ > 0) {
    ask(CardHandResult{win(), taps_, CardHand::seconds(cards_)});
    GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), win(), false);
  } else {
    CardHand::settled();
  }
  SoundHelper::sharedEngine()->changeBackMusic(0);
  if (SocketSink* room = SocketSink::g_pSocketSink) room->SendMaryEnd();
  destroy();
}
