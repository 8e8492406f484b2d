#pragma once

#include <array>

#include "GameView/SmallGame/CasinoPage.h"
#include "GameView/SmallGame/slots/SlotsGameLogic.h"

class Reel;

// The slot machine's page: choose one of three bets, pull the lever, and watch the reels. While they turn,
// the machine takes no touch.
class SlotsGameLayer : public CasinoPage {
 public:
  static SlotsGameLayer* create() { return engine::make<SlotsGameLayer>(); }
  SlotsGameLayer();

  void leave() override;

 private:
  void fill() override;
  bool mayLeave() const override { return !spinning_; }

  void chooseBet(int index);
  void updateBetBtn();
  void toggleAuto();
  void pull(engine::Widget* lever, engine::TouchEvent event);
  // While the reels spin no other bet can be chosen.
  void setSpinning(bool spinning);
  void startGame();
  void reelStopped();
  void showAni();
  void cheerSigns();
  void showAniOver();
  void showHelp();
  void updateUserInfo();
  void openProfile();

  SlotsGameLogic* const rules_ = SlotsGameLogic::share();
  std::array<Reel*, SlotsGameLogic::kReels> reels_{};
  SlotsGameLogic::Spin spin_;
  int bet_ = -1;  // 0 to 2
  bool keepsBet_ = false;
  bool spinning_ = false;
  int64_t won_ = 0;  // since the page was opened
};
