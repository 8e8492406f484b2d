#pragma once

#include "ui/SoonDialog.h"

// The store: gold, gems, bags and offers, each on a tab of its own.
class StoreDialog : public SoonDialog {
 public:
  static StoreDialog* create() { return engine::make<StoreDialog>(); }
  void setShowIdex(int) {}  // the tab that it opens on

 private:
  void closed() override;
};
