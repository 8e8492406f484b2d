#pragma once

#include <cstdint>
#include <string>

#include "core/Notice.h"
#include "engine/base/Object.h"
#include "net/service/TcpCallback.h"

namespace notice {
inline Notice<> NetTimeFinish;  // the network time has come, for the first time or again
// Posted right after NetTimeFinish: the calendar of events turns to the new time. Listeners to NetTimeFinish
// still find the old dates.
inline Notice<> UpdateCalendar;
// Another second of the game has passed. Days, events and free bags begin and end, prizes come and are taken:
// red dots, and pages that show what one can have now, look again each second, so nobody has to tell them.
inline Notice<> SecondPassed;
}  // namespace notice

// For receivers of the network time, but it is never called: see setCallback().
class NetTimeCallback {
 public:
  virtual ~NetTimeCallback() = default;
  virtual void receiveTimecallback(uint32_t seconds) = 0;
};

// The game's clock and calendar. What needs a network goes by the network time, which is asked for at the
// start and at each return to the game, and is 0 until the first answer. What needs none goes by now(), the
// same clock: without an answer it is the device's, put right by what the network said last. So the day stays
// when the network comes or goes.
//
// Times are seconds since 1970; days and hours are those of the device's own calendar. Main thread only.
class DateHelper : public engine::Object, public TcpCallback {
 public:
  static DateHelper* share();

  static uint32_t GetWebTime();      // the network time, 0 = not known yet
  static int32_t now();              // with or without a network; 0 = the device's clock was never set
  static int32_t GetSystemSecond();  // the device's clock
  static int32_t GetSystemSS();      // the same in milliseconds; wraps

  static int64_t secondsToMidnight(int64_t from);
  static std::string FormatToDay(int64_t seconds);   // 2019-8-20
  static std::string FormatToTime(int64_t seconds);  // 2019-8-20 09:05:00
  static std::string FormatToHour(int64_t seconds);  // 10:00:00, of a duration
  static std::string GetDay();                       // of the network time
  static std::string GetTime();                      // of now()
  // Reads what FormatToDay() and FormatToTime() write; what is missing counts as 0.
  static uint32_t StrToTime(const std::string& text);

  // The number of a calendar day: the difference of two is how many days lie between them.
  static int64_t DayNumber(int64_t seconds);
  static bool CheckSameDate(int64_t a, int64_t b);
  static bool CheckSameDate(int64_t time);  // today, by now()
  // Whether the time lies in this week, which began on Monday, by the network time. The same weekday of last
  // week also counts until 7 full days have passed.
  static bool CheckSameWeek(int64_t time);
  static bool CheckSameHalfHour(int64_t time);  // less than half an hour away from the device's clock

  // Does nothing: the callback is never called. Call GetWebTime(), or listen to NetTimeFinish.
  void setCallback(NetTimeCallback*) {}
  // Called when the game comes back from the background, or starts.
  void onForeground();

  // Starts the network time and posts its notices, as the service's answer does.
  void setWebTime(uint32_t seconds);
  bool OnEventTCPSocketRead(CMD_Command command, const void* data, uint16_t size) override;

 private:
  DateHelper() = default;

  // Asks for the time; without an answer again after 3 s, another 6 s, another 9 s and so on.
  void sendWebTime(float);
  void secondPassed(float);

  static inline uint32_t answered_ = 0;   // the last answer, 0 = none
  static inline int64_t answeredAt_ = 0;  // when it came, in milliseconds of engine::Clock
  int requests_ = 0;                      // since the game came to the foreground
};
