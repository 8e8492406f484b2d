#pragma once

#include "ui/Dialog.h"

// Which areas of the ox table have beaten the banker in the last ten rounds.
class HOx_Pop_Result : public Dialog {
 public:
  static HOx_Pop_Result* create() { return engine::make<HOx_Pop_Result>(); }
  HOx_Pop_Result() : Dialog("HOx_Pop_Result.json") { closeBy("Btn_HOx_Pop_Close"); }

 private:
  void fill() override;
};
