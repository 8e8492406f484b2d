#include "sidegames/yacht/YachtTimeHourGlass.h"

#include "core/texts/Texts.h"
#include "sidegames/yacht/YachtHelper.h"
#include "ui/PopDialog.h"

YachtTimeHourGlass::YachtTimeHourGlass() : Dialog("YachtTimeHourGlass.json") {
  on("Btn_Sure", &YachtTimeHourGlass::use);
  on("Btn_Cancel", &YachtTimeHourGlass::destroy);
}

void YachtTimeHourGlass::fill() {
  write(get("AtlasLabel_HaveNum"), "x" + std::to_string(YachtHelper::share()->GetTimeHourGlass()));
}

void YachtTimeHourGlass::use() {
  if (YachtHelper::share()->GetTimeHourGlass() < 1) {
    PopDialog::say(text::kNoneLeft);
    return;
  }
  YachtHelper::share()->hurry(room_);
  destroy();  // also when the yacht has come home meanwhile
}
