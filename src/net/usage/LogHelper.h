#pragma once

#include <cstdint>
#include <string>

#include "core/saved/StateFile.h"

// Small text logs that the player can send to customer service.
class LogHelper {
 public:
  static LogHelper* share();

  // Nothing in the game calls this. Each entry ends with "-"; a line ends when `endLine` says so. After 300
  // lines the file starts anew.
  void WriteInfoLog(const std::string& file, const std::string& text, bool endLine);
  static std::string ReadInfoLog(const std::string& file);

 private:
  LogHelper();

  int32_t m_lWriteLogTime = 0;  // lines written since the file last started anew
  StateFile file_;
};
