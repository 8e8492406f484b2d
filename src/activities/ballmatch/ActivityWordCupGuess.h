#pragma once

#include <vector>

#include "ui/Dialog.h"

// Nothing in the game calls this: the calendar never opens its event. It is for the list of matches on which
// the player bets golden balls: first those that take bets, then the newest, then those he has bet on.
class ActivityWordCupGuess : public Dialog {
 public:
  static ActivityWordCupGuess* create() { return engine::make<ActivityWordCupGuess>(); }
  ActivityWordCupGuess();

  void enter() override;

 private:
  enum Group { kOpen, kNewest, kBetOn, kOthers, kGroups };
  struct Row {
    int match;
    Group group;
  };

  void fill() override;
  void UpdateBall();
  void loadGameInfo();
  void updateItemInfo(engine::Widget* item, int row);
  void showSide(engine::Widget* item, int side, int team, const std::string& odds, int64_t bet);
  void UpdateCountDown(float);
  void bet(int row);
  void openStore();

  std::vector<Row> rows_;
  std::vector<engine::Widget*> openItems_;  // the first rows, whose countdowns run
};
