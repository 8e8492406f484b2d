#pragma once

// Loads all that fish swim by (tracks, scripts, line-ups, stages and swatches) once, when the first room is
// entered.
class ReadConfigThread {
 public:
  static ReadConfigThread* share();

  bool isLoaded() const { return loaded_; }

 private:
  ReadConfigThread();

  static ReadConfigThread* g_pReadConfigThread;

  bool loaded_ = false;
};
