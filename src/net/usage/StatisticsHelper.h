#pragma once

#include <string>

// Where purchases would be reported to a publisher's own statistics. This build reports nothing.
class StatisticsHelper {
 public:
  static StatisticsHelper* share() {
    static auto* helper = new StatisticsHelper;
    return helper;
  }
  void paySuccess(const std::string& /*order*/, int, int, int) {}
};
