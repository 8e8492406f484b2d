#pragma once

#include <cstdint>

#include "ui/SoonDialog.h"

// The way into a small game.
class DownloadDialog : public SoonDialog {
 public:
  static DownloadDialog* create() { return engine::make<DownloadDialog>(); }
  void SetGame(int, int64_t) {}  // which, and the gold that the player takes along
};
