#include "core/CThread.h"

#include <cerrno>
#include <system_error>
#include <thread>

int CThread::Start() {
  if (running_.exchange(true)) return EBUSY;
  try {
    std::thread([this] {
      Run();
      running_ = false;
    }).detach();
    return 0;
  } catch (const std::system_error& problem) {
    running_ = false;
    return problem.code().value();
  }
}

int CThread::Stop() const {
  return running_ ? 0 : ESRCH;
}
