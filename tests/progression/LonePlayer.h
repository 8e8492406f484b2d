#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <string>
#include <vector>

#include "core/DateHelper.h"
#include "core/saved/Json.h"
#include "engine/base/Clock.h"
#include "support/EarlierRun.h"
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
  static void earlier(const std::function<void()>& play) { earlierRun(play); }

  static Json::Value saved(const std::string& name) { return json::parse(NewDevice::saved(name)); }
  static void save(const std::string& name, const std::string& text) { NewDevice::put(name, text); }

 private:
  NewDevice device_;
};
