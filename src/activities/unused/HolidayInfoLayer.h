#pragma once

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for a picture that greets the player on a holiday.
class HolidayInfoLayer : public Dialog {
 public:
  static HolidayInfoLayer* create() { return engine::make<HolidayInfoLayer>(); }
  HolidayInfoLayer() : Dialog("HolidayInfoLayer.json") { closeBy("Btn_GameView_HolidayInfo_Close"); }
};
