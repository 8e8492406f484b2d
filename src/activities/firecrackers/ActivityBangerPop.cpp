#include "activities/firecrackers/ActivityBangerPop.h"

#include "activities/calendar/Events.h"
#include "activities/list/HolidayActiveLayer.h"
#include "app/bridge/JniSink.h"
#include "core/Editions.h"
#include "core/texts/FileString.h"

ActivityBangerPop::ActivityBangerPop() : Dialog("ActivityBangerPop.json") {
  on("Btn_Apply", &ActivityBangerPop::apply);
  on("Btn_Banger_tessu", &ActivityBangerPop::pay);
}

void ActivityBangerPop::fill() {
  showButton(get("Btn_Banger_tessu"), FileString::getChannelByFile() == edition::kOwnShop);
}

void ActivityBangerPop::apply() {
  parent()->add(HolidayActiveLayer::create(event::kFirecrackers));
  destroy();
}

void ActivityBangerPop::pay() {
  JniSink::share()->BangerPop_TESSU();
}
