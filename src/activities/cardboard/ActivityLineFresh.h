#pragma once

#include "ui/PopDialog.h"

// Offers to let a card that was paid out count again: with the same face, or for twice the price with a new
// one.
class ActivityLineFresh : public Dialog {
 public:
  // A face from 1 to 9, and what the two buttons do.
  static ActivityLineFresh* create(int face, const PopDialog::Answer& light, const PopDialog::Answer& fresh);

 private:
  ActivityLineFresh(int face, const PopDialog::Answer& light, const PopDialog::Answer& fresh);
  void fill() override;
  void light() { choose(light_); }
  void fresh() { choose(fresh_); }
  void choose(const PopDialog::Answer& answer);

  int face_;
  PopDialog::Answer light_;
  PopDialog::Answer fresh_;
};
