#include "core/Days.h"

bool Days::hasBegun(std::string& last, int64_t now, StateFile& file) {
  int64_t day = DateHelper::StrToTime(last);
  bool begun = hasBegun(day, now, file);
  if (now != 0) last = DateHelper::FormatToDay(day);
  return begun;
}
