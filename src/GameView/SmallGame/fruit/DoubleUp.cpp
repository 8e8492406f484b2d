// After a win at the fruit ring: collect it, pay as much again to double it, or guess a number for double or
// nothing.

#include "GameView/SmallGame/fruit/MainGameLayer.h"
#include "GameView/SmallGame/fruit/Texts.h"
#include "core/SoundHelper.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace Fruit {
namespace {

constexpr int kGuessTime = 8;  // s to make up one's mind

// The numbers that run by before the one that counts: quickly first, then slowly.
constexpr int kQuickPoints = 10;
constexpr int kSlowPoints = 4;
constexpr float kQuickTime = 0.2f;
constexpr float kSlowTime = 0.5f;

constexpr int kPointSound = 711;
constexpr int kRightSound = 734;
constexpr int kWrongSound = 735;

}  // namespace

void MainGameLayer::startDoubleUp() {
  guessing_ = false;
  setPhase(Phase::kDoubleUp);
  say(kDoubleOrNothingText);
  showGuessButtons(true);
  showWin();
  startClock(kGuessTime);
}

void MainGameLayer::showGuessButtons(bool shown) {
  get("Panel_guess")->setVisible(shown);
  for (const char* name : {"Button_big", "Button_small"}) {
    get(name)->setTouchable(shown);
    get(name)->setVisible(true);
  }
  write(get("AtlasLabel_point"), "");
  get("Image_question")->setVisible(true);
}

void MainGameLayer::pressClear() {
  constexpr int kClear = 701;
  if (phase_ == Phase::kDoubleUp) return doubleWin();
  if (!mayBet()) return;
  SoundHelper::sharedEngine()->playEffect(kClear);
  setBets({});
}

void MainGameLayer::pressContinue() {
  if (phase_ == Phase::kDoubleUp) return collect();
  if (mayBet()) repeatBets();
}

void MainGameLayer::doubleWin() {
  if (guessing_) return;
  if (gold() < rules_->till().owed()) return PopDialog::say(text::kNotEnoughGold);
  rules_->doubleWin();
  showGold();
  showWin();
}

void MainGameLayer::collect() {
  if (guessing_) return;
  stopClock();
  settle();
}

void MainGameLayer::guess(GUESS_TYPE side) {
  if (phase_ != Phase::kDoubleUp || guessing_) return;
  guessing_ = true;
  stopClock();
  say(0);
  get("Button_clear")->setBright(false);
  get("Button_continue")->setBright(false);
  get("Button_big")->setTouchable(false);
  get("Button_small")->setTouchable(false);
  get(side == kBig ? "Button_small" : "Button_big")->setVisible(false);
  guess_ = rules_->guess(side);
  get("Image_question")->setVisible(false);
  points_ = 0;
  shownPoint_ = 0;
  showNextPoint();
}

void MainGameLayer::showNextPoint() {
  constexpr int kOthers = 13;  // numbers other than the one that is shown
  if (points_ == kQuickPoints + kSlowPoints) return showGuess();
  shownPoint_ = (shownPoint_ + Random::below(kOthers)) % (kOthers + 1) + 1;
  write(get("AtlasLabel_point"), shownPoint_);
  SoundHelper::sharedEngine()->playEffect(kPointSound);
  float pause = points_++ < kQuickPoints ? kQuickTime : kSlowTime;
  run(sequence({delay(pause), call({this, &MainGameLayer::showNextPoint})}));
}

void MainGameLayer::showGuess() {
  constexpr float kPause = 1.5f;
  Widget* point = get("AtlasLabel_point");
  write(point, guess_.point);
  point->run(blink(kPause, 4));
  say(guess_.right ? kRightText : text::kNotThisTime);
  showWin();
  SoundHelper::sharedEngine()->playEffect(guess_.right ? kRightSound : kWrongSound);
  run(sequence(
      {delay(kPause), call({this, guess_.right ? &MainGameLayer::celebrateGuess : &MainGameLayer::settle})}));
}

void MainGameLayer::celebrateGuess() {
  showGuessButtons(false);
  say(0);
  int64_t win = rules_->till().owed();
  run(sequence({delay(celebrate(win, win / 2, kMiddle)), call({this, &MainGameLayer::startDoubleUp})}));
}

}  // namespace Fruit
