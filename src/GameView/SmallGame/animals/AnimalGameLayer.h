#pragma once

#include "GameView/SmallGame/CasinoPage.h"
#include "GameView/SmallGame/animals/AnimalGameLogic.h"
#include "GameView/SmallGame/animals/TableMates.h"

class Wheel;

// The animal wheel's page. Rounds follow each other by themselves: some seconds to bet in, then the wheel
// comes in, turns, and pays. From the last two seconds on nobody bets or leaves.
class AnimalGameLayer : public CasinoPage {
 public:
  static AnimalGameLayer* create() { return engine::make<AnimalGameLayer>(); }
  AnimalGameLayer();

  void leave() override;

 private:
  void fill() override;
  int64_t gold() const override;
  bool mayLeave() const override { return !spinning_; }
  void updateBets() override { showChips(); }

  void startRound();
  void countDown(float);
  void closeBets();
  void matesBet(float);
  void showPersons(float);
  void showGems();

  void bet(int area);
  void chooseChip(int chip);
  void clearBets();
  void toggleAuto();
  void showHelp();

  void jumpInterface(bool toWheel);
  void turn();
  void arrived();
  void showWin();
  void showAnimals(int count, float seconds);
  void showMyStakes(bool shown);
  void countWin(float);
  void endRound();

  void throwChip(int area, engine::Vec2 from);
  void showArea(int area);
  void showAreas();
  void showChips();
  void showAuto();
  void showRecord();

  AnimalGameLogic* const rules_ = AnimalGameLogic::share();
  AnimalGameLogic::Round round_;
  TableMates mates_;
  Wheel* wheel_ = nullptr;
  int chip_ = 0;
  int seconds_ = 0;  // until the wheel comes in
  bool auto_ = false;
  bool spinning_ = false;
  bool charged_ = false;  // the stakes on the table have been taken from the player's gold
};
