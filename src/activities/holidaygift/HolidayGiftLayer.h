#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct GoldAndExperience;

// Nothing in the game calls this. It is for the gift of a holiday in a window of its own.
class HolidayGiftLayer : public Dialog, public CLobbyDataSink {
 public:
  static HolidayGiftLayer* create() { return engine::make<HolidayGiftLayer>(); }
  HolidayGiftLayer();

 private:
  void fill() override;
  void take();
  void paid(const GoldAndExperience& gift);
};
