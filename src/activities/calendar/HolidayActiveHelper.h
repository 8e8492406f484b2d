#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Object.h"

// What the calendar's configuration says beside the dates.
struct HolidayActiveCfg {
  int32_t ActiveAgain = 0;  // a higher number starts the new-player event anew for those who have had it
};

// The calendar of the timed events: which of them are open now.
//
// Not in the game yet, but for the new player's first days: all other events are closed.
class HolidayActiveHelper : public engine::Object {
 public:
  static HolidayActiveHelper* share();

  bool IsOpenHolidayActive(int activity) const;
  // Whether it has a prize to take.
  bool IsGetActiveTaskPrize(int activity) const;
  // The dates of the activity's current period; a new text is a new period.
  std::string GetHolidayActiveDate(int activity) const;
  HolidayActiveCfg GetHolidayActiveCfg() const;

  // The tasks that give the holiday cannon: 2 = done.
  int GetGunTaskStatus(int task) const;
  // True once when the time of that cannon is over.
  bool IsSetGunTaskStatus() { return false; }

 private:
  HolidayActiveHelper();
  // The network time has arrived.
  void loadConfigOnSeverCallBack();
};
