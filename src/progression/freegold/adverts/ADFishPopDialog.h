#pragma once

#include <string>

#include "core/Notice.h"
#include "ui/Dialog.h"

namespace notice {
inline Notice<> OnGetAdvertisingFish;  // the player has got the advert fish's gold
}  // namespace notice

// An advert fish was caught: gold for watching an advert, and twice as much for the third one of a day.
class ADFishPopDialog : public Dialog {
 public:
  static ADFishPopDialog* create() { return engine::make<ADFishPopDialog>(); }
  ADFishPopDialog() : Dialog("ADFishPopDialog.json") { on("Btn_Get", &ADFishPopDialog::watch); }

  void leave() override;

 private:
  void fill() override;
  void updateTime(float);
  void updatePrizeInfo();
  void watch();
  void jniCallback(int command, const std::string& answer);
  void sendGetPrize(bool doubled);
};
