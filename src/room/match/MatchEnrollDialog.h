#pragma once

#include "ui/Dialog.h"

// One room's match: what it costs, what its first two places win, the rules, and the way in.
class MatchEnrollDialog : public Dialog {
 public:
  static MatchEnrollDialog* create() { return engine::make<MatchEnrollDialog>(); }
  MatchEnrollDialog();

  void setRoom(int room) { room_ = room; }  // 1 to 4
  static int nameText(int room);            // the number of its name's text

  void leave() override;

 private:
  static constexpr const char* kLayout = "MatchEnrollDialog.json";

  void fill() override;
  void showAni();
  void enroll();
  void showHelp();
  void hideHelp();

  int room_ = 1;
};
