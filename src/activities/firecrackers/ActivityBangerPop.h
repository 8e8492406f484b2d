#pragma once

#include "ui/Dialog.h"

// Tells the player of the firecrackers, with a way to their page. The lobby opens it once a day while they
// are on.
class ActivityBangerPop : public Dialog {
 public:
  static ActivityBangerPop* create() { return engine::make<ActivityBangerPop>(); }
  ActivityBangerPop();

 private:
  void fill() override;
  void apply();
  void pay();
};
