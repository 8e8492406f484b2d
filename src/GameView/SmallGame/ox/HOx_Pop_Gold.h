#pragma once

#include "ui/Dialog.h"

// Which hands win a part of the ox table's jackpot.
class HOx_Pop_Gold : public Dialog {
 public:
  static HOx_Pop_Gold* create() { return engine::make<HOx_Pop_Gold>(); }
  HOx_Pop_Gold() : Dialog("HOx_Pop_Gold.json") { closeBy("Btn_HOx_Pop_Close"); }
};
