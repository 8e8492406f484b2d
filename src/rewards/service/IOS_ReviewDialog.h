#pragma once

#include <string>

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for a room that asks the player to rate the game in the phone's
// store, and thanks with gold, once for each version.
class IOS_ReviewDialog : public Dialog {
 public:
  static IOS_ReviewDialog* create() { return engine::make<IOS_ReviewDialog>(); }
  IOS_ReviewDialog() : Dialog("IOS_Review.json") { on("Btn_OK", &IOS_ReviewDialog::review); }

  // Whether this version still has to be rated.
  static bool isDue();

  void leave() override;

 private:
  void review();
  void reviewed(int command, const std::string& text);
};
