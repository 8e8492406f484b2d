#pragma once

#include <future>

// Loads the data that fish swim by (tracks, scripts, line-ups, stages and swatches) once, in the background,
// when the first room is entered.
class ReadConfigThread {
 public:
  // The first call starts loading.
  static ReadConfigThread* share();

  // Doesn't wait, except in a scripted run, which must not depend on the machine's speed.
  bool isLoaded();
  void wait();

 private:
  ReadConfigThread();

  std::future<void> reading_;  // invalid once all is loaded
};
