#pragma once

#include "core/Notice.h"
#include "server/CLobbyDataSink.h"
#include "sidegames/drill/DrillHelper.h"
#include "ui/Dialog.h"

namespace notice {
inline Notice<> ResetInterface;  // the finds of a drill run are taken: the next one may begin
}  // namespace notice

// What a drill run has found, one thing after the other, and the button that takes it.
class DrillResultDialog : public Dialog, public CLobbyDataSink {
 public:
  static DrillResultDialog* create() { return engine::make<DrillResultDialog>(); }
  DrillResultDialog();

 private:
  void fill() override;
  void showReward(engine::Widget* place, int number);
  void take();
  void taken(const DrillPrizeAnswer& answer);
  void ScoreFlyOver();
};
