#pragma once

#include "ui/Dialog.h"

// The match is over: the four anglers and what they have caught, the player's place, and what it brings.
// Closing it leads back to the lobby.
class MatchResultDialog : public Dialog {
 public:
  static MatchResultDialog* create() { return engine::make<MatchResultDialog>(); }
  MatchResultDialog();

  void leave() override;

 private:
  static constexpr const char* kLayout = "MatchResultDialog.json";

  void fill() override;
  void showAnglers();
  void showAni();
  void close();

  int64_t prize_ = 0;
};
