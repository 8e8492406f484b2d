#include "activities/firecrackers/ActivityBangerPop.h"

#include "activities/calendar/Events.h"
#include "activities/list/HolidayActiveLayer.h"
#include "app/bridge/JniSink.h"
#include "core/texts/FileString.h"

ActivityBangerPop::ActivityBangerPop() : Dialog("ActivityBangerPop.json") {
  on("Btn_Apply", &ActivityBangerPop::apply);
  on("Btn_Banger_tessu", &ActivityBangerPop::pay);
}

// One store has a shop of its own beside the game.
void ActivityBangerPop::fill() {
  constexpr int kChannel = 105;
  showButton(get("Btn_Banger_tessu"), FileString::getChannelByFile() == kChannel);
}

void ActivityBangerPop::apply() {
  parent()->add(HolidayActiveLayer::create(event::kFirecrackers));
  destroy();
}

void ActivityBangerPop::pay() {
  JniSink::share()->BangerPop_TESSU();
}
