#pragma once

#include "ui/Dialog.h"

// Nothing in the game calls this: the calendar never opens its event. It is for a bet on one match: which
// side wins, and how many golden balls the player puts on it.
class ActivityWordCupPop : public Dialog {
 public:
  static ActivityWordCupPop* create() { return engine::make<ActivityWordCupPop>(); }
  ActivityWordCupPop();

  void SetGameId(int match) { match_ = match; }

 private:
  static constexpr int kNoSide = -1;

  void fill() override;
  void UpdateUIInfo();
  void choose(int side);
  void OnReset();
  void add100() { OnAddBall(100); }
  void add1000() { OnAddBall(1000); }
  void add10000() { OnAddBall(10'000); }
  void OnAddBall(int balls);
  void OnAllIn();
  // Whether the player has enough golden balls to bet at all; tells him when he hasn't.
  bool hasBalls() const;
  void bet();
  void openStore();

  int match_ = 0;
  int balls_ = 0;
  int side_ = kNoSide;
};
