#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/saved/StateFile.h"

// A holiday with a gift, and the one after it.
struct HolidayInfo {
  int32_t date = 0;  // month * 100 + day
  std::string name;
  int32_t gold = 0;
  int32_t gems = 0;
  std::string description;
  std::string nextDate;
  std::string nextName;
  std::string nextDescription;
};

// The gifts of the holidays in "Holiday.ini": one for each day, for whoever asks for it on that day.
class HolidayGiftHelper {
 public:
  static HolidayGiftHelper* share();

  void LoadHolidayCfg();
  bool IsHoliday() const;
  // Whether today's gift was taken; true while the date isn't known.
  bool IsHaveGet();
  bool isWaiting() { return IsHoliday() && !IsHaveGet(); }
  void SetGiftDate();  // notes that today's gift is taken
  // Today's holiday, or the last one; an empty record when there was none this year.
  HolidayInfo GetHolidayInfo() const;

 private:
  HolidayGiftHelper();
  static int32_t GetNowTime();

  int32_t giftTime_ = 0;  // when the last gift was taken
  std::vector<HolidayInfo> holidays_;
  StateFile file_;
};
