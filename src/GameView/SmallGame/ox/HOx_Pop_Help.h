#pragma once

#include "core/texts/FileString.h"
#include "ui/Dialog.h"

// The rules of the ox table.
class HOx_Pop_Help : public Dialog {
 public:
  static HOx_Pop_Help* create() { return engine::make<HOx_Pop_Help>(); }
  HOx_Pop_Help() : Dialog("HOx_Pop_Help.json") { closeBy("Btn_HOx_Pop_Close"); }

 private:
  void fill() override {
    constexpr int kOxText = 1662;
    constexpr int kShown = 9;  // the ox that the picture's cards make
    write(get("Label_Ox"), FileString::getStringByID(kOxText, {kShown}));
  }
};
