#include "net/LogHelper.h"

#include "core/GbkToUtf8.h"
#include "core/Json.h"
#include "core/LocalDataHelper.h"

namespace {

constexpr int kMostLines = 300;

}  // namespace

LogHelper* LogHelper::share() {
  static auto* helper = new LogHelper;
  return helper;
}

void LogHelper::WriteInfoLog(const std::string& file, const std::string& text, bool endLine) {
  bool startAnew = m_lWriteLogTime >= kMostLines;
  if (startAnew) m_lWriteLogTime = 0;
  LocalDataHelper::writeFileByName(file, text + (endLine ? "-\n" : "-"), startAnew);
  if (!endLine) return;
  ++m_lWriteLogTime;
  json::saveState("WriteLog.dat", [this] {
    Json::Value state;
    state["m_lWriteLogTime"] = m_lWriteLogTime;
    return state;
  });
}

std::string LogHelper::ReadInfoLog(const std::string& file) {
  return GbkToUtf8::ConvertGBKToUtf8(LocalDataHelper::readFileByName(file));
}
