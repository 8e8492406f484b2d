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
inline Notice<> SetGunTaskStatus;  // a task for the holiday cannon has gone on
}

// What "HolidayActive_New.ini" says beside the dates.
struct HolidayActiveCfg {
  std::array<int32_t, event::kNumbers> ActiveSort{};  // the lower, the further up in the list of events
  int32_t ActiveAgain = 0;  // a higher number starts the new-player event anew for those who have had it
};

// The calendar of the timed events: which of them are open now, and for how long. It is asked at every shot,
// and works out each answer from the network time: a game that runs overnight has tomorrow's events.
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
  // The open ones, as the list shows them.
  std::vector<int> openEvents() const;
  // Whether it has a prize to take; and the first in the list that has one, kNoEvent when there is none.
  bool IsGetActiveTaskPrize(int activity) const;
  int waitingEvent() const;
  // What the player calls it.
  static std::string nameOf(int activity);

  // Of an event that is open: its present period, an empty one for the others; and the same as a text, which
  // is another one in each period.
  Period periodOf(int activity) const;
  std::string GetHolidayActiveDate(int activity) const { return periodOf(activity).text(); }
  // 0 on the first day; kUnknownDay while it is closed.
  int GetHolidayTaskTheDay(int activity) const;
  // Seconds until it closes, and how the player reads them.
  int64_t GetCountDown(int activity) const;
  static std::string timeLeft(int64_t seconds);
  // False on its last day.
  bool IsOpenTomorrow(int activity) const;
  // The last three days, when the places of a ranking are paid.
  bool IsGetPrizeDay(int activity) const;

  const HolidayActiveCfg& GetHolidayActiveCfg() const { return config_; }

  // In which file an event keeps its present period.
  std::string GetActiveFile(int activity) const;
  void SetActiveFile(int activity, const std::string& name);

  // For scripts: a week that begins today.
  void openToday(int activity);

  // The three tasks that bring the holiday cannon. The first one lends it for a day.
  enum GunTask : int32_t { kNotBegun = 0, kBegun = 1, kDone = 2, kOver = 3 };
  int GetGunTaskStatus(int task) const;
  // Nothing in the game calls this. It is for the event that sets these tasks.
  void SetGunTaskStatus(int task, int status);
  // True once when the cannon has to be given back.
  bool IsSetGunTaskStatus();

 private:
  static constexpr int kPeriods = 5;

  HolidayActiveHelper();
  void loadConfig();
  // Another calendar has been downloaded.
  void arrived(const std::string& file);
  // The network time has arrived.
  void loadConfigOnSeverCallBack();
  // The days from `first` to `last` of the twelve-day turn that holds today.
  Period turn(int first, int last, int64_t today) const;
  // The one that comes by itself, whatever the configuration says.
  Period ownPeriod(int activity, int64_t today) const;

  HolidayActiveCfg config_;
  std::array<std::array<Dates, kPeriods>, event::kNumbers> ActiveDate;
  std::array<Period, event::kNumbers> opened_;  // by scripts

  int32_t m_lFirstInitTime = 0;  // network time of the first start; 0 = not known yet
  std::array<std::string, event::kNumbers> strActiveFile;
  std::array<int32_t, 3> m_iGunTaskStatus{};
  int32_t m_lCurrenTime = 0;  // the first of these tasks was begun
  StateFile file_;
};
