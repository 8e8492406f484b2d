#pragma once

#include "GameView/SmallGame/CasinoPage.h"
#include "GameView/SmallGame/car/SuperCarGameLogic.h"

namespace KVSuperCarGame {

class CoinTable;
class RaceCar;

// The super car's page. Rounds follow each other by themselves: a pause, a time for betting, the car's run,
// and the result, while others at the table play along.
class SuperCarGameLayer : public CasinoPage {
 public:
  static SuperCarGameLayer* create() { return engine::make<SuperCarGameLayer>(); }
  SuperCarGameLayer();

  void leave() override;

 private:
  enum class Phase { kWaiting, kBetting, kLastSeconds, kRunning, kResult };

  void fill() override;
  int64_t gold() const override;
  // Whoever has staked stays until he has his win.
  bool mayLeave() const override;
  void updateBets() override { showButtons(); }
  void goBack() override;
  void showSettings();
  void showHelp();
  void showRecord();
  void say(int text);

  // --- The round (SuperCarGameLayer.cpp) ---
  void setPhase(Phase phase);
  void wait();
  void startBetting();
  void tick(float);
  void startRun();
  void followCar(float);
  void light(int lamp, bool lit);
  void carStopped();
  void showSign();
  void payCoins();
  void accountTotalScore();
  void countWin(float);

  // --- Bets (Betting.cpp) ---
  void betAction(int number);
  void setStakes(const Stakes& stakes);
  void showTotals();
  void letOthersBet();
  void changeRatioAction(engine::Widget* button);
  // Takes a smaller chip when the player can't pay the chosen one any more.
  void dropChip();
  void showButtons();
  void pressClear();  // "Clear" while something lies on the table, else "Repeat"
  void toggleAuto();
  bool repeatStakes();

  SuperCarGameLogic* const rules_ = SuperCarGameLogic::sharedSuperCarGameLogic();
  RaceCar* car_ = nullptr;
  CoinTable* coins_ = nullptr;
  Phase phase_ = Phase::kWaiting;
  int seconds_ = 0;  // left for betting
  int litLamp_ = 0;
  SuperCarGameLogic::Round round_;
  int64_t uncounted_ = 0;  // the part of a paid win that isn't counted up on the screen yet
  int64_t countStep_ = 0;

  Stakes stakes_{};
  Stakes lastStakes_{};  // of the last round in which the player had any
  Stakes totals_{};      // of all players
  bool settingsOpen_ = true;
  bool charged_ = false;
  bool auto_ = false;
};

}  // namespace KVSuperCarGame
