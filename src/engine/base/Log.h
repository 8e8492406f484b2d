#pragma once

#include <string>

namespace engine {

// The program's diagnostic lines, from any thread.
//
// An error is a fault in the game's own files or code, and ends a scripted run with a failure. What the
// machine lacks (sound, network, disk) is a warning.
class Log {
 public:
  static void info(const char* form, ...) __attribute__((format(printf, 1, 2)));
  static void warning(const char* form, ...) __attribute__((format(printf, 1, 2)));
  static void error(const char* form, ...) __attribute__((format(printf, 1, 2)));

  // True only for the first call with that name, so that a missing thing is logged once:
  // `if (Log::firstTime("picture " + name)) ...`
  static bool firstTime(const std::string& name);

  static int errors();
  static int warnings();
};

}  // namespace engine
