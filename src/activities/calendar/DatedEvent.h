#pragma once

#include <optional>
#include <string>
#include <vector>

#include "activities/calendar/Period.h"
#include "core/saved/StateFile.h"
#include "engine/base/Object.h"
#include "rewards/prizes/SeaPrizeInfo.h"

// What the player has done in a timed event, and what he can take for it. Every period of the event begins
// anew, in a file of its own. Events.h tells how a whole event is written; this is all that its model says:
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
// Whoever gets the event from share() has its present period. While it is closed, or the time isn't known, it
// stays as it was: operations in which one earns or pays something ask isOpen() first.
//
// What was bought and is not used up outlives the period: it is kept in a plain StateFile of its own. The
// event hears of purchases by notice::Purchased; the crazy wheel shows it.
class DatedEvent : public engine::Object {
 public:
  bool isOpen() const { return static_cast<bool>(present()); }
  // Whether a prize waits: the red dots go by it.
  virtual bool IsGetActiveTaskPrize() = 0;

  // What was given since the last call because its event was over, to be shown to the player.
  static bool hasLateGifts();
  static SeaPrizes takeLateGifts();
  // Gives what was due when an event ended. Who calls it has marked it as taken.
  static void giveAfterEnd(const SeaPrizes& rest);
  // These kinds were used up meanwhile, and aren't shown.
  static void dropLateGifts(int firstKind, int lastKind);

 protected:
  // The files are named `file`, followed by the first day of the period.
  DatedEvent(int number, std::string file, std::vector<StateField> fields);

  // Turns to the present period, if there is a new one.
  void look();
  virtual void begin() = 0;
  // Marks what was earned and not taken as taken, and answers it; the player gets it now.
  virtual SeaPrizes takeRest() { return {}; }
  // Gives what was marked so. For events in which something is due earlier than at their end.
  void giveLate(const SeaPrizes& rest);
  // The days on which it is open now, as its number has them in the calendar.
  virtual Period present() const;

  // After each change of the fields.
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
  std::optional<Period> period_;  // at the last look
};
