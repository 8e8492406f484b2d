#include "engine/base/Log.h"

#include <atomic>
#include <cstdarg>
#include <cstdio>
#include <mutex>
#include <unordered_set>

namespace engine {
namespace {

std::atomic<int> errorCount = 0;
std::atomic<int> warningCount = 0;

void write(const char* level, const char* form, va_list args) {
  char line[1024];
  std::vsnprintf(line, sizeof line, form, args);
  std::fprintf(stderr, "%s%s\n", level, line);
}

}  // namespace

void Log::info(const char* form, ...) {
  va_list args;
  va_start(args, form);
  write("", form, args);
  va_end(args);
}

void Log::warning(const char* form, ...) {
  ++warningCount;
  va_list args;
  va_start(args, form);
  write("warning: ", form, args);
  va_end(args);
}

void Log::error(const char* form, ...) {
  ++errorCount;
  va_list args;
  va_start(args, form);
  write("error: ", form, args);
  va_end(args);
}

bool Log::firstTime(const std::string& name) {
  static std::mutex guard;
  static auto* seen = new std::unordered_set<std::string>;
  std::lock_guard lock(guard);
  return seen->insert(name).second;
}

int Log::errors() {
  return errorCount;
}
int Log::warnings() {
  return warningCount;
}

}  // namespace engine
