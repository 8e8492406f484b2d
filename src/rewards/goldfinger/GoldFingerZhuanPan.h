#pragma once

#include "ui/SoonDialog.h"

// The wheel of the gold finger.
class GoldFingerZhuanPan : public SoonDialog {
 public:
  static GoldFingerZhuanPan* create() { return engine::make<GoldFingerZhuanPan>(); }
  GoldFingerZhuanPan() : SoonDialog(false) {}
};
