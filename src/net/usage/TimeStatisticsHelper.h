#pragma once

#include <cstdint>
#include <string>

#include "core/saved/StateFile.h"
#include "engine/base/Object.h"

// How long the game has been played since it first came onto this device.
class TimeStatisticsHelper : public engine::Object {
 public:
  static TimeStatisticsHelper* share();

  int getTime() const { return m_iTime; }  // seconds
  // When the game first came onto this device: 2019-8-20 09:05:00.
  const std::string& getRegisteredTime() const { return m_strRegisteredTime; }

 private:
  TimeStatisticsHelper();
  void onTimer(float);

  int32_t m_iTime = 0;
  std::string m_strRegisteredTime;
  StateFile file_;
};
