#include "core/Days.h"

bool Days::isOver(std::string& last, int64_t now, StateFile& file) {
  int64_t day = DateHelper::StrToTime(last);
  bool ahead = now != 0 && day > now;
  bool over = isOver(day, now, file);
  if (ahead) last = DateHelper::FormatToDay(day);
  return over;
}

bool Days::hasBegun(std::string& last, int64_t now, StateFile& file) {
  int64_t day = DateHelper::StrToTime(last);
  bool begun = hasBegun(day, now, file);
  if (now != 0) last = DateHelper::FormatToDay(day);
  return begun;
}
