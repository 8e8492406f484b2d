#pragma once

#include <future>

// Loads all that fish swim by (tracks, scripts, line-ups, stages and swatches) once, in the background, when
// the first room is entered.
class ReadConfigThread {
 public:
  // The first call begins.
  static ReadConfigThread* share();

  // Never waits, but in a scripted run, which goes the same way however fast the machine is.
  bool isLoaded();
  void wait();

 private:
  ReadConfigThread();

  std::future<void> reading_;  // invalid once all is loaded
};
