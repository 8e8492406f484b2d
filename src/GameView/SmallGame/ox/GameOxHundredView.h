#pragma once

#include <array>
#include <vector>

#include "GameView/SmallGame/CasinoPage.h"
#include "GameView/SmallGame/ox/GameHOxHelper.h"
#include "GameView/SmallGame/ox/OxRound.h"
#include "server/CLobbyDataSink.h"

class OxHand;

// The ox table's page: for 15 seconds the player and the crowd bet on four areas; then the banker and the
// areas get their cards, one hand after the other is shown, and the gold moves.
class GameOxHundredView : public CasinoPage, public CLobbyDataSink {
 public:
  static GameOxHundredView* create() { return engine::make<GameOxHundredView>(); }
  GameOxHundredView();

  // Nothing in the game calls this. It adds to the gold that the page shows.
  void AddUserScore(int64_t gold) {
    hidden_ -= gold;
    showGold();
  }

 private:
  static constexpr int kAreas = GameHOxHelper::kAreas;
  static constexpr int kChips = 5;
  static constexpr int kPlaceText = 1794;  // says how many times a bet one can win or lose
  using Stakes = std::array<int64_t, kAreas>;
  enum class Phase { kBetting, kShowing, kJackpot };

  void fill() override;
  int64_t gold() const override;
  bool mayLeave() const override;
  void updateBets() override { updateChips(); }
  template <class Window>
  void open() {
    add(Window::create());
  }
  void showPool();

  // The round.
  void setPhase(Phase phase, int seconds, int text);
  void tick(float);
  void startBetting();
  void endBetting();
  void played(const OxResult& result);
  void deal();
  void turnNext();
  void showNext();
  void showArea(int area);
  void collectCoins();
  void payCoins();
  void showWin();
  void showJackpot();
  void shareJackpot();
  std::vector<int> jackpotAreas() const;

  // The bets, in Bets.cpp.
  void pressArea(int area);
  bool place(int area, int64_t value);
  void clearBets();
  void repeatBets();
  void switchRepeat(bool on);
  void chooseChip(int chip);
  int chip() const;
  void updateChips();
  bool canPlace(int64_t value) const;
  void crowdBets(float);
  void showBets(int area);
  void updateCrowd(float);
  void flyCoins(engine::Vec2 from, int area, int count);
  void moveCoins(int area, const engine::Widget* target);

  GameHOxHelper* const table_ = GameHOxHelper::share();
  std::array<OxHand*, kAreas + 1> hands_{};  // the banker's, then the areas'
  Phase phase_ = Phase::kBetting;
  int countdown_ = 0;
  int chip_ = -1;  // the chosen one; -1 until the player has chosen
  int voice_ = 0;  // of the banker
  bool repeats_ = false;
  Stakes own_{};
  Stakes last_{};  // of the round before
  Stakes crowd_{};
  Stakes crowdGoal_{};
  OxResult result_;
  int turned_ = 0;      // hands whose last card lies open
  int shown_ = 0;       // hands whose worth is shown
  int64_t hidden_ = 0;  // settled already, but not yet seen by the player
};
