#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct MedalChestAnswer;

// What is in one of the day's medal chests, and the button that opens it.
class FruitionGetPrizeLayer : public Dialog, public CLobbyDataSink {
 public:
  static FruitionGetPrizeLayer* create() { return engine::make<FruitionGetPrizeLayer>(); }
  FruitionGetPrizeLayer();

  void SetPrizeDex(int chest) { chest_ = chest; }

 private:
  void fill() override;
  void openChest();
  void opened(const MedalChestAnswer&);

  int chest_ = 0;
};
