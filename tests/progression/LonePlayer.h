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

// A new player with an empty folder. There is no network until at() sets the time.
class LonePlayer : public testing::Test {
 protected:
  // Sets the device's clock alone.
  static void offline(const std::string& time) { engine::Clock::startScripted(DateHelper::StrToTime(time)); }
  // Sets the device's clock and the network's time.
  static void at(const std::string& time) {
    offline(time);
    DateHelper::share()->setWebTime(DateHelper::StrToTime(time));
  }

  // Plays an earlier run of the game, which ends before the test goes on.
  static void earlier(const std::function<void()>& play) { earlierRun(play); }

  static Json::Value saved(const std::string& name) { return json::parse(NewDevice::saved(name)); }
  static void save(const std::string& name, const std::string& text) { NewDevice::put(name, text); }

 private:
  NewDevice device_;
};
