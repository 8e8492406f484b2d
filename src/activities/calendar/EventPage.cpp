#include "activities/calendar/EventPage.h"

#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "ui/OpenOver.h"

void EventPage::celebrate(const SeaPrizes& prizes) {
  update();
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo(prizes);
  openOver(this, won);
}
