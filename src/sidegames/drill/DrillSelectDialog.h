#pragma once

#include "server/CLobbyDataSink.h"
#include "sidegames/drill/DrillHelper.h"
#include "ui/Dialog.h"

// The player chooses one of four machines: a better one goes further and costs more, unless he has a voucher
// for it. Closing it ends the drill game.
class DrillSelectDialog : public Dialog, public CLobbyDataSink {
 public:
  static DrillSelectDialog* create() { return engine::make<DrillSelectDialog>(); }
  DrillSelectDialog();

 private:
  void fill() override;
  void drawDrillNum();
  void choose(int kind);
  void show();
  void start();
  void started(const DrillAnswer&) { destroy(); }
  void endGame();

  int kind_ = 0;
};
