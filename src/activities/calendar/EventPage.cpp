#include "activities/calendar/EventPage.h"

#include <algorithm>

#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "ui/OpenOver.h"

void EventPage::celebrate(const SeaPrizes& prizes) {
  update();
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo(prizes);
  openOver(this, won);
}

void EventPage::showPrize(engine::Widget* cell, const SeaPrizeInfo& prize, float size) {
  const SeaPrizeLook& look = SeaPrizeLook::of(prize.type);
  engine::Widget* icon = cell->get("Img_Icon");
  showPicture(icon, look.picture);
  icon->setScale(size / std::max({icon->size().width, icon->size().height, 1.0f}));
  write(cell->get("Label_Count"), prize.count == 1 ? SeaPrizeLook::nameOf(prize.type) : grouped(prize.count));
}
