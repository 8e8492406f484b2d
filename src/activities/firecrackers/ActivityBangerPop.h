#pragma once

#include "ui/Dialog.h"

// While the firecrackers are on, the lobby tells of them once in a run, with a way to their page.
class ActivityBangerPop : public Dialog {
 public:
  static ActivityBangerPop* create() { return engine::make<ActivityBangerPop>(); }
  ActivityBangerPop();

 private:
  void fill() override;
  void apply();
  void pay();
};
