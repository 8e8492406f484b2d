#pragma once

#include "GameView/SmallGame/ox/OxRound.h"
#include "server/CLobbyDataSink.h"
#include "ui/StudioLayer.h"

class OxHand;
struct CardHandAnswer;

// The tap game that a caught card fish opens over the room. Its five cards are dealt, and the player turns
// the last one. The better the hand, the longer he may tap; each tap pays what his cannon was worth. What he
// has won flies to his seat, and the room goes on.
class GameOxView : public Fruit::StudioLayer, public CLobbyDataSink {
 public:
  static GameOxView* create() { return engine::make<GameOxView>(); }
  GameOxView();

  // What a tap pays.
  void SetCannon(int cannon) { cannon_ = cannon; }

  bool touchBegan(const engine::Touch& touch) override;
  void leave() override;

 private:
  enum class Phase { kCards, kLastCard, kTaps };
  static constexpr int kLastCard = 4;

  void fill() override;

  // The hand (GameOxView.cpp).
  void dealt(const CardHandAnswer& hand);
  void deal();
  void waitForLastCard();
  void turnLastCard();
  void showWorth();
  void addTime();
  void pointAt(engine::Vec2 place);

  // The taps (Taps.cpp).
  void showButton();
  void callReady();
  void callGo();
  void startTaps();
  void tap();
  void countDown(float);
  void timeIsUp();
  void celebrate();
  void flyHome();
  void payOut();
  void flyCoin(float side);  // -1 = left, 1 = right
  void praise(int level);
  // A word pops up in the middle, and goes after that many seconds.
  void callOut(const char* name, float seconds);

  int win() const { return taps_ * cannon_; }

  OxHand* hand_ = nullptr;
  OxResult::Hand cards_{};
  Phase phase_ = Phase::kCards;
  int seconds_ = 0;  // left
  int taps_ = 0;
  int cannon_ = 0;
};
