#include "room/display/tasks/EventCard.h"

#include "activities/calendar/HolidayActiveHelper.h"
#include "core/CGlobalUnits.h"
#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "engine/scene/Menu.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "room/display/PanelParts.h"
#include "room/display/UIGameLayer.h"
#include "room/display/buttons/DisplayButton.h"

using namespace engine;

EventCard::EventCard(UIGameLayer* display) : display_(display), event_(HolidayActiveHelper::kNoEvent) {
  notice::SecondPassed.listen({this, &EventCard::update});
}

void EventCard::update() {
  int waiting = HolidayActiveHelper::share()->waitingEvent();
  if (waiting == event_) return;
  event_ = waiting;
  display_->removeByTag(kTag);
  bool isStage = g_GlobalUnits.room >= ThroughTaskHelper::kFirstOfMap;  // its task takes up the place
  if (event_ == HolidayActiveHelper::kNoEvent || isStage) return;
  Menu* card = display_->CustomButton("Img_NewPlayTask_Bg_1.png",
                                      {display_->offCenterX(0), display_->offTop(-122)}, kTag);
  MenuItem* item = DisplayButton::item(card);
  item->setScale(0.8f);
  Vec2 middle = {item->size().width / 2, item->size().height / 2};
  PanelParts::addPicture(item, "Btn_GameView_Prize.png", {34, middle.y}, 0.6f);
  constexpr float kBesidePicture = 166;
  PanelParts::addText(item, HolidayActiveHelper::nameOf(event_), 26, {middle.x + 22, middle.y})
      ->setWidest(kBesidePicture);
  DisplayButton::setDot(card, true);
  display_->add(card, 11);  // above the exchange's task, whose lower rim it overlaps
}
