#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct GoldAndExperience;

// The gift of a holiday. The lobby opens this window while the gift waits.
class HolidayGiftLayer : public Dialog, public CLobbyDataSink {
 public:
  static HolidayGiftLayer* create() { return engine::make<HolidayGiftLayer>(); }
  HolidayGiftLayer();

 private:
  void fill() override;
  void take();
  void paid(const GoldAndExperience& gift);
};
