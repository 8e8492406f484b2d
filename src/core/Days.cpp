#include "core/Days.h"

bool Days::hasBegun(std::string& last, int64_t now, StateFile& file) {
  int64_t day = DateHelper::StrToTime(last);
  bool begun = hasBegun(day, now, file);
  if (now != 0) last = DateHelper::FormatToDay(day);
  return begun;
}

int64_t Days::since(std::string& start, int64_t now, StateFile& file) {
  int64_t day = DateHelper::StrToTime(start);
  bool ahead = now != 0 && day > now;
  int64_t days = since(day, now, file);
  if (ahead) start = DateHelper::FormatToDay(day);
  return days;
}
