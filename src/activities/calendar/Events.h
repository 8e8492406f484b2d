#pragma once

#include "activities/calendar/Period.h"

class EventPage;

// The numbers by which the calendar, the texts and the rest of the game know the timed events.
namespace event {
enum Number : int {
  kFirstWeek = 0,  // a new player's first week
  kFestival = 1,
  kPackADay = 2,
  kGoldBack = 3,
  kShotsPay = 4,
  kRedEnvelopes = 5,
  kLuckyWheel = 6,
  kOverlord = 7,
  kCardBoard = 9,
  kWelfare = 10,
  kSevenCards = 11,
  kStarTime = 12,
  kCrazyWheel = 13,
  kFirecrackers = 14,
  kFishpond = 15,
  kPlantATree = 16,
  kDigForGems = 17,
  kFlowers = 18,
  kSweets = 19,
  kDragonBoats = 20,
  kHarbour = 21,
  kBallMatch = 22,
  kNavyDay = 23,
  kLanterns = 24,
  kPhonePrize = 25,
  kLuckyEggs = 26,
  kRecharge = 27,  // a ladder beside the seasons; it has no place in the list
};
constexpr int kNumbers = 28;
// The seasonal events: with tools, a resource that these bring, and an exchange for it.
constexpr Number kSeasons[] = {kPlantATree,  kDigForGems, kFlowers, kSweets,
                               kDragonBoats, kHarbour,    kNavyDay, kLanterns};
}  // namespace event

// The events that the game has. One that isn't in here is closed, whatever the calendar says.
//
// HOW AN EVENT IS WRITTEN. Seven cards, in activities/sevencards/, is an example:
//   - a number at the end of the list above, and kNumbers one higher;
//   - a model, what the player has done and what he gets for it: a DatedEvent;
//   - a page, which only shows: an EventPage, with a layout of 734 x 490, and behind it a place of its own
//     (resources/art/sheets/EventPlaces.txt);
//   - a handler for each request of the page, in registerFeature() beside the model. It looks whether there
//     is something to take, marks it as taken, gives it (Prizes::give), and tells the page;
//   - in registerFeature(), too: Events::add<ActivityFishSignHelper, ActivityFishSign>(event::kSevenCards);
//   - a line in AllEvents.cpp that calls registerFeature().
// The event's days and its place in the list are set in "HolidayActive_New.ini"; its name is text 3320 +
// number. `give event 11` opens it for a look, and a script in tests/tour/ plays it.
class Events {
 public:
  struct Entry {
    EventPage* (*page)() = nullptr;
    bool (*waits)() = nullptr;   // whether a prize can be taken; also looks whether a period is over
    Period (*days)() = nullptr;  // only for an event that starts when the player does
  };

  static void add(int number, const Entry& entry);
  template <class Model, class Page>
  static void add(int number) {
    add(number, {[]() -> EventPage* { return Page::create(); },
                 [] { return static_cast<bool>(Model::share()->IsGetActiveTaskPrize()); }});
  }
  // Null when the game doesn't have that event.
  static const Entry* find(int number);
};
