#include "activities/list/EventRules.h"

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/list/EventPage.h"
#include "core/texts/FileString.h"
#include "ui/OpenOver.h"

void EventRules::open(EventPage* page, int activity, int rules) {
  openOver(page, new EventRules(activity, rules));
}

void EventRules::fill() {
  write(get("Label_Title"), HolidayActiveHelper::nameOf(activity_));
  write(get("Label_Rules"), FileString::getStringByID(rules_));
}
