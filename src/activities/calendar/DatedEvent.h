#pragma once

#include <optional>
#include <string>
#include <vector>

#include "activities/calendar/Period.h"
#include "core/saved/StateFile.h"
#include "engine/base/Object.h"
#include "rewards/prizes/SeaPrizeInfo.h"

// What the player has done in a timed event, and what he can take for it. Every period of the event begins
// anew, in a file of its own. Events.h tells how to write a whole event. This is all that its model needs:
//
//   ActivityFishSignHelper* ActivityFishSignHelper::share() {
//     static auto* event = new ActivityFishSignHelper;
//     event->look();
//     return event;
//   }
//   ActivityFishSignHelper::ActivityFishSignHelper()
//       : DatedEvent(event::kSevenCards, "FishSign", {{"m_lFishSignTime", &m_lFishSignTime}, ...}) {}
//
//   void begin() override;                 // the fields as they are on the first day
//   bool IsGetActiveTaskPrize() override;  // can something be taken now?
//   SeaPrizes takeRest() override;         // what is still due when the event is over
//
// share() turns the event to its present period. While the event is closed, or the time isn't known, it keeps
// its last state: operations in which the player earns or pays something ask isOpen() first.
//
// Things that were bought and not used up outlive the period, in a plain StateFile of their own. An event
// hears of purchases by notice::Purchased. The crazy wheel is an example of both.
class DatedEvent : public engine::Object {
 public:
  bool isOpen() const { return static_cast<bool>(present()); }
  // Whether a prize can be taken: the red dots depend on it.
  virtual bool IsGetActiveTaskPrize() = 0;

  // Prizes that were given since the last call because their event was over. They have yet to be shown to the
  // player.
  static bool hasLateGifts();
  static SeaPrizes takeLateGifts();
  // Gives prizes that were due when an event ended. The caller has to mark them as taken before.
  static void giveAfterEnd(const SeaPrizes& rest);
  // Late gifts of these kinds aren't shown any more: they were used up already.
  static void dropLateGifts(int firstKind, int lastKind);

 protected:
  // The files are named `file`, followed by the first day of the period.
  DatedEvent(int number, std::string file, std::vector<StateField> fields);

  // Turns to the present period, if there is a new one.
  void look();
  virtual void begin() = 0;
  // Returns the prizes that were earned but not taken, and marks them as taken. The caller gives them.
  virtual SeaPrizes takeRest() { return {}; }
  // Gives what takeRest() has returned. For events in which prizes are due before the end.
  void giveLate(const SeaPrizes& rest);
  // The event's present period; by default the one that the calendar has for its number.
  virtual Period present() const;

  // Call this after each change of the fields; it saves them.
  void changed() { file_.save(); }
  // Days since the period began: 0 on the first. HolidayActiveHelper::kUnknownDay while it is closed.
  int day() const;
  // For Days, which keeps the rules of what comes once a day.
  StateFile& file() { return file_; }

 private:
  std::string nameFor(const Period& period) const;
  void turnTo(const std::string& name);

  int number_;
  std::string kind_;
  StateFile file_;
  bool isRead_ = false;
  std::optional<Period> period_;  // the present period at the last look()
};
