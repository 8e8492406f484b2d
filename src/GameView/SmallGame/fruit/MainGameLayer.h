#pragma once

#include <array>

#include "GameView/SmallGame/CasinoPage.h"
#include "GameView/SmallGame/fruit/GameLogic.h"

namespace engine {
class Armature;
}

namespace Fruit {

class Ring;

// The fruit ring's page. In a round the player bets, a light runs to the sign that pays, and a win can be
// doubled: by paying as much again, or by guessing a number for double or nothing.
class MainGameLayer : public CasinoPage {
 public:
  static MainGameLayer* create() { return engine::make<MainGameLayer>(); }
  MainGameLayer();

  // Nothing in the game calls this. It adds to the gold that the page shows.
  void AddUserScore(int64_t gold) {
    uncounted_ -= gold;
    showGold();
  }

  void leave() override;

 private:
  enum class Phase { kBetting, kCountIn, kRunning, kShowing, kDoubleUp, kSettling };

  void fill() override;
  int64_t gold() const override;
  void fillLamp(int lamp);
  void showWin();
  void showHistory();
  // Shows a text in the middle of the ring.
  void say(int text);
  static const engine::Vec2 kMiddle;
  void setPhase(Phase phase);
  void handleShadePannel(bool visible, bool closed);  // over the slots
  void startClock(int seconds);
  void stopClock();
  void tick(float);

  // --- The round (MainGameLayer.cpp) ---
  void startBetting();
  void countIn();
  void showNumber(engine::Node* number, void* left);
  void startRound();
  void startRun();
  void lightArrived();
  void playRunEffect();  // each sign has a sound of its own
  void shown();
  void lightNextLamp(float);
  void trainArrived();
  void blinkSlots(const std::vector<int>& slots);
  void endRound();
  void settle();
  void countWin(float);

  // --- Bets (Betting.cpp) ---
  bool mayBet() const { return !auto_ && (phase_ == Phase::kBetting || phase_ == Phase::kCountIn); }
  void touchSlot(engine::Widget* button, engine::TouchEvent event);
  void holdSlot(float);
  bool addUnit(int slot);
  void setBets(const Bets& bets);
  void repeatBets();
  void toggleAuto();
  void stopAuto();
  // If the player can't pay for the units on the table again, tries the smallest ratio. If he can't pay for
  // that either, opens the store, clears the bets and returns false.
  bool stakeAgain();
  void openRatios();
  void showRatios(bool shown);
  void chooseRatio(int index);
  void showRatio();

  // --- After a win (DoubleUp.cpp) ---
  void startDoubleUp();
  void doubleWin();
  void collect();
  void guessBig() { guess(kBig); }
  void guessSmall() { guess(kSmall); }
  void guess(GUESS_TYPE side);
  void showNextPoint();
  void showGuess();
  void celebrateGuess();
  void showGuessButtons(bool shown);

  void pressClear();     // "Clear", or "Double" after a win
  void pressContinue();  // "Repeat", or "Collect" after a win
  bool mayLeave() const override;

  GameLogic* const rules_ = GameLogic::sharedGameLogic();
  Ring* ring_ = nullptr;
  engine::Armature* ratioFrame_ = nullptr;  // shines while a unit's price can be changed
  Phase phase_ = Phase::kBetting;
  int seconds_ = 0;  // left on the clock
  Round round_;
  size_t litLamps_ = 0;
  int64_t uncounted_ = 0;  // the part of a paid win that isn't counted up on the screen yet
  int64_t countStep_ = 0;

  Bets bets_{};
  Bets lastBets_{};
  bool staked_ = false;  // the units on the table are paid for
  bool auto_ = false;
  int heldSlot_ = -1;

  Guess guess_;
  int points_ = 0;  // how many numbers have been shown since the player guessed
  int shownPoint_ = 0;
  bool guessing_ = false;
};

}  // namespace Fruit
