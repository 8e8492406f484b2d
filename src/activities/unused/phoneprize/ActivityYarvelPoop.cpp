#include "activities/unused/phoneprize/ActivityYarvelPoop.h"

#include "activities/calendar/Events.h"
#include "activities/list/HolidayActiveLayer.h"
#include "activities/unused/phoneprize/ActivityYarvelHelper.h"
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "ui/OpenOver.h"

namespace {

constexpr int kSignedUpText = 2790;

}  // namespace

ActivityYarvelPoop::ActivityYarvelPoop() : Dialog("ActivityYarvelPoop.json") {
  on("Btn_sign", &ActivityYarvelPoop::sign);
  on("Btn_go", &ActivityYarvelPoop::go);
}

void ActivityYarvelPoop::fill() {
  ActivityYarvelHelper* shells = ActivityYarvelHelper::share();
  showButton(get("Btn_go"), shells->isOpen());
  showButton(get("Btn_sign"), !shells->isOpen());
  if (shells->IsSign()) get("Btn_sign")->setTouchable(false);
  get("Btn_sign")->setBright(!shells->IsSign());
  write(get("Label_count"), FileString::getStringByID(kSignedUpText, {shells->GetSignCount()}));
}

void ActivityYarvelPoop::sign() {
  ActivityYarvelHelper::share()->Sign();
  fill();
}

void ActivityYarvelPoop::go() {
  HolidayActiveLayer* events = HolidayActiveLayer::create();
  events->SetShowDex(event::kPhonePrize);
  openOver(this, events);
}

void ActivityYarvelPoop::leave() {
  Dialog::leave();
  notice::ShowNextDialog.post();
}
