#include "net/usage/LogHelper.h"

#include "core/saved/LocalDataHelper.h"
#include "core/saved/SavedFiles.h"
#include "core/texts/GbkToUtf8.h"

namespace {

constexpr int kMostLines = 300;

}  // namespace

LogHelper* LogHelper::share() {
  static auto* helper = new LogHelper;
  return helper;
}

LogHelper::LogHelper() : file_(saved::kWriteLog, {{"m_lWriteLogTime", &m_lWriteLogTime}}) {
  file_.load();
}

void LogHelper::WriteInfoLog(const std::string& file, const std::string& text, bool endLine) {
  bool startAnew = m_lWriteLogTime >= kMostLines;
  if (startAnew) m_lWriteLogTime = 0;
  LocalDataHelper::writeFileByName(file, text + (endLine ? "-\n" : "-"), startAnew);
  if (!endLine) return;
  ++m_lWriteLogTime;
  file_.save();
}

std::string LogHelper::ReadInfoLog(const std::string& file) {
  return GbkToUtf8::ConvertGBKToUtf8(LocalDataHelper::readFileByName(file));
}
