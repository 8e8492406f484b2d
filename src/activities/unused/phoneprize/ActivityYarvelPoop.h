#pragma once

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for the days before the event with phones as prizes: the player can
// sign up for it, and once it is open, go there.
class ActivityYarvelPoop : public Dialog {
 public:
  static ActivityYarvelPoop* create() { return engine::make<ActivityYarvelPoop>(); }
  ActivityYarvelPoop();

  void leave() override;

 private:
  void fill() override;
  void sign();
  void go();
};
