#include "activities/unused/PayAwardHintDialog.h"

#include "activities/gemladder/ActivityRewardHelper.h"
#include "activities/gemladder/ActivityRewardLayer.h"
#include "core/Notices.h"
#include "core/texts/Texts.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

PayAwardHintDialog::PayAwardHintDialog() : Dialog("PayAwardHintDialog.json") {
  closeBy("Btn_Exit");
  on("Btn_Go", &PayAwardHintDialog::go);
}

void PayAwardHintDialog::go() {
  if (!ActivityRewardHelper::share()->isOpen()) return PopDialog::say(text::kEventClosed);
  openOver(this, ActivityRewardLayer::create());
}

void PayAwardHintDialog::leave() {
  Dialog::leave();
  notice::ShowNextDialog.post();
}
