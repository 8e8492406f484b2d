#pragma once

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <functional>
#include <string>
#include <vector>

#include "core/DateHelper.h"
#include "core/saved/Json.h"
#include "engine/base/Clock.h"
#include "engine/files/Files.h"
#include "support/Listener.h"
#include "support/NewDevice.h"

// A player with an empty folder of his own, somewhere without a network until at() says what time it is.
class LonePlayer : public testing::Test {
 protected:
  // The device's clock alone.
  static void offline(const std::string& time) { engine::Clock::startScripted(DateHelper::StrToTime(time)); }
  // The network has told the time.
  static void at(const std::string& time) {
    offline(time);
    DateHelper::share()->setWebTime(DateHelper::StrToTime(time));
  }

  // An earlier run of the game, which has ended before this one begins.
  static void earlier(const std::function<void()>& play) {
    bool failedBefore = HasFailure();
    pid_t child = fork();
    if (child == 0) {
      play();
      engine::Files::flush();
      _exit(HasFailure() && !failedBefore ? 1 : 0);
    }
    int status = 0;
    waitpid(child, &status, 0);
    ASSERT_EQ(status, 0);
  }

  static Json::Value saved(const std::string& name) { return json::parse(NewDevice::saved(name)); }
  static void save(const std::string& name, const std::string& text) { NewDevice::put(name, text); }

 private:
  NewDevice device_;
};
