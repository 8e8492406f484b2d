#pragma once

#include <atomic>

// A job that must not hold up the game, on a thread of its own. It never touches nodes, timers or lists: it
// leaves its results under a mutex or in a flag, and the main thread looks there once a frame. The object
// outlives its thread: whoever derives from this keeps it for the life of the process.
class CThread {
 public:
  CThread() = default;
  CThread(const CThread&) = delete;
  virtual ~CThread() = default;

  // 0 = started; else the system's error number, and no new thread.
  int Start();
  // Stops nothing: it only returns 0 while the thread runs, else an error number. A Run() that never ends by
  // itself needs a flag of its own.
  int Stop() const;

 protected:
  virtual void Run() {}

 private:
  std::atomic<bool> running_ = false;
};
