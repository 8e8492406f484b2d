#pragma once

#include "ui/Dialog.h"

// Lets the player choose which cannon he shows: those of his VIP levels, that of an event, and the special
// ones that are bought or won. What he doesn't own yet leads to where it can be had.
class SelectCannonLayer : public Dialog {
 public:
  static SelectCannonLayer* create() { return engine::make<SelectCannonLayer>(); }

  SelectCannonLayer();

  // The VIP level that a kind of cannon needs.
  static int GetGunVip(int kind);

 private:
  void fill() override;
  void UpdateSelectCannonLayer();
  void onPaid(int) { UpdateSelectCannonLayer(); }
  void choose(int kind);
  void ChangeCannon(int kind);
};
