#pragma once

#include <array>
#include <string>

#include "engine/base/Object.h"

// Nothing in the game calls this. It is for whoever wants to know how somebody plays: once a minute it writes
// down what he owns, where he is, and what he has done since. Nothing is sent anywhere.
class DataGatherHelper : public engine::Object {
 public:
  enum Log { kSkills, kCannons, kScenes, kRelief, kTasks, kPurchases, kLogs };

  DataGatherHelper();

  // Adds a text, "3|1" for instance, to the next record.
  void note(Log log, const std::string& text) { logs_[log] += text + '|'; }
  const std::string& record() const { return record_; }

 private:
  void gather(float);

  std::string startFlag_;  // names this run
  int message_ = 0;
  std::array<std::string, kLogs> logs_;
  std::string record_;
};
