#include "activities/cardboard/ActivityLineFresh.h"

#include "activities/calendar/HolidayActiveHelper.h"
#include "engine/base/Text.h"

ActivityLineFresh* ActivityLineFresh::create(int face, const PopDialog::Answer& light,
                                             const PopDialog::Answer& fresh) {
  return new ActivityLineFresh(face, light, fresh);
}

ActivityLineFresh::ActivityLineFresh(int face, const PopDialog::Answer& light, const PopDialog::Answer& fresh)
    : Dialog("ActivityLineFresh.json"), face_(face), light_(light), fresh_(fresh) {
  on("Btn_Light", &ActivityLineFresh::light);
  on("Btn_Fresh", &ActivityLineFresh::fresh);
}

void ActivityLineFresh::fill() {
  write(get("Label_Title"), HolidayActiveHelper::nameOf(event::kCardBoard));
  showPicture(get("Btn_Light")->get("Img_Face"), engine::format("Img_LineFace_%d.png", face_));
}

void ActivityLineFresh::choose(const PopDialog::Answer& answer) {
  destroy();
  answer(this);
}
