#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "activities/calendar/Events.h"
#include "activities/calendar/Period.h"
#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "engine/base/Object.h"

namespace notice {
inline Notice<> SetGunTaskStatus;  // there is progress in a task for the holiday cannon
}

// What "HolidayActive_New.ini" says besides the dates.
struct HolidayActiveCfg {
  std::array<int32_t, event::kNumbers> ActiveSort{};  // the lower, the further up in the list of events
  int32_t ActiveAgain = 0;  // a higher number starts the new-player event anew for those who have had it
};

// The calendar of the timed events: which of them are open now, and for how long. It is asked at every shot,
// and works out each answer from the network time: a game that runs overnight goes on with the next day's
// events.
//
// Some events come by date, each year anew. Others take turns of twelve days, counted from the player's first
// start, so that something is always open.
class HolidayActiveHelper : public engine::Object {
 public:
  static constexpr int kUnknownDay = 0xFFFF;
  static constexpr int kNoEvent = 99;

  static HolidayActiveHelper* share();

  // All are closed until the network time is known.
  bool IsOpenHolidayActive(int activity) const { return static_cast<bool>(periodOf(activity)); }
  // The open events, in the order of the list.
  std::vector<int> openEvents() const;
  // Whether the event has a prize to take; and the first event in the list that has one, or kNoEvent.
  bool IsGetActiveTaskPrize(int activity) const;
  int waitingEvent() const;
  // The event's name, as the player reads it.
  static std::string nameOf(int activity);

  // The present period of an event, empty while it is closed; and the same as a text, which is different for
  // each period.
  Period periodOf(int activity) const;
  std::string GetHolidayActiveDate(int activity) const { return periodOf(activity).text(); }
  // 0 on the first day; kUnknownDay while it is closed.
  int GetHolidayTaskTheDay(int activity) const;
  // Seconds until the event closes, and the text in which the player reads them.
  int64_t GetCountDown(int activity) const;
  static std::string timeLeft(int64_t seconds);
  // False on its last day.
  bool IsOpenTomorrow(int activity) const;
  // Whether it is one of the last three days, when the places of a ranking are paid.
  bool IsGetPrizeDay(int activity) const;

  const HolidayActiveCfg& GetHolidayActiveCfg() const { return config_; }

  // In which file an event keeps its present period.
  std::string GetActiveFile(int activity) const;
  void SetActiveFile(int activity, const std::string& name);

  // For scripts: opens the event for a week from today.
  void openToday(int activity);

  // The three tasks that bring the holiday cannon. The first one lends it for a day.
  enum GunTask : int32_t { kNotBegun = 0, kBegun = 1, kDone = 2, kOver = 3 };
  int GetGunTaskStatus(int task) const;
  // Nothing in the game calls this. It is for the event that sets these tasks.
  void SetGunTaskStatus(int task, int status);
  // Returns true once, when the cannon has to be given back.
  bool IsSetGunTaskStatus();

 private:
  static constexpr int kPeriods = 5;

  HolidayActiveHelper();
  void loadConfig();
  // Called when another calendar has been downloaded.
  void arrived(const std::string& file);
  // Called when the network time is known.
  void loadConfigOnSeverCallBack();
  // The days from `first` to `last` of the present twelve-day cycle.
  Period turn(int first, int last, int64_t today) const;
  // The period that an event has without the configuration.
  Period ownPeriod(int activity, int64_t today) const;

  HolidayActiveCfg config_;
  std::array<std::array<Dates, kPeriods>, event::kNumbers> ActiveDate;
  std::array<Period, event::kNumbers> opened_;  // the periods that scripts have opened

  int32_t m_lFirstInitTime = 0;  // network time of the first start; 0 = not known yet
  std::array<std::string, event::kNumbers> strActiveFile;
  std::array<int32_t, 3> m_iGunTaskStatus{};
  int32_t m_lCurrenTime = 0;  // when the first of these tasks was begun
  StateFile file_;
};
