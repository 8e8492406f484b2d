#pragma once

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for a window about one title, which HonorLayer opens: how it is
// earned and how far the player is, or how long he still holds it.
class HonorInfoLayer : public Dialog {
 public:
  static HonorInfoLayer* create() { return engine::make<HonorInfoLayer>(); }
  HonorInfoLayer();

  void SetTitle(int title) { title_ = title; }

 private:
  void fill() override;
  // Leads to where the title is earned.
  void go();

  int title_ = 0;
};
