#pragma once

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <functional>

#include "engine/files/Files.h"

// Plays a run of the game that ends before the test goes on. It is a process of its own, since the game's
// singletons live as long as their process.
inline void earlierRun(const std::function<void()>& play) {
  bool failedBefore = testing::Test::HasFailure();
  pid_t child = fork();
  if (child == 0) {
    play();
    engine::Files::flush();
    _exit(testing::Test::HasFailure() && !failedBefore ? 1 : 0);
  }
  int status = 0;
  waitpid(child, &status, 0);
  ASSERT_EQ(status, 0);
}
