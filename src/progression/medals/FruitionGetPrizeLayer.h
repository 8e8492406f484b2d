#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

// What is in one of the day's medal chests, and the button that opens it.
class FruitionGetPrizeLayer : public Dialog, public CLobbyDataSink {
 public:
  static FruitionGetPrizeLayer* create() { return engine::make<FruitionGetPrizeLayer>(); }
  FruitionGetPrizeLayer();

  void SetPrizeDex(int chest) { chest_ = chest; }

  int onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) override;

 private:
  void fill() override;
  void openChest();

  int chest_ = 0;
};
