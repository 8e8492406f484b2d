#pragma once

#include "ui/Dialog.h"

// Before a match: how many of the four are there, and then 3, 2, 1, Go!
class MatchWaitDialog : public Dialog {
 public:
  static MatchWaitDialog* create() { return engine::make<MatchWaitDialog>(); }
  MatchWaitDialog();

 private:
  void fill() override;
  // Costs nothing: the entry fee isn't paid yet.
  void leaveMatch();
  void onMatchAddPlayer();
  void onMatchStart();
  void delayStart();

  int countdown_ = 3;
};
