#pragma once

#include "ui/SoonDialog.h"

// The offer for a first purchase.
class FirstPayDialog : public SoonDialog {
 public:
  static FirstPayDialog* create() { return engine::make<FirstPayDialog>(); }
  void SetShowShop(bool) {}                   // whether it leads on to the store
  void SetSelectSceneLayer(engine::Node*) {}  // the lobby that opens it
};
