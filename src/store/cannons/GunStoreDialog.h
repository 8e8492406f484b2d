#pragma once

#include "ui/SoonDialog.h"

// Where cannons are bought.
class GunStoreDialog : public SoonDialog {
 public:
  static GunStoreDialog* create() { return engine::make<GunStoreDialog>(); }
};
