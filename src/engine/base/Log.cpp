#include "engine/base/Log.h"

#include <SDL_log.h>

#include <atomic>
#include <cstdarg>
#include <mutex>
#include <unordered_set>

namespace engine {
namespace {

std::atomic<int> errorCount = 0;
std::atomic<int> warningCount = 0;

// A phone has a log of its own, and shows no standard error output; SDL knows where to write.
void write(SDL_LogPriority level, const char* form, va_list args) {
  SDL_LogMessageV(SDL_LOG_CATEGORY_APPLICATION, level, form, args);
}

}  // namespace

void Log::info(const char* form, ...) {
  va_list args;
  va_start(args, form);
  write(SDL_LOG_PRIORITY_INFO, form, args);
  va_end(args);
}

void Log::warning(const char* form, ...) {
  ++warningCount;
  va_list args;
  va_start(args, form);
  write(SDL_LOG_PRIORITY_WARN, form, args);
  va_end(args);
}

void Log::error(const char* form, ...) {
  ++errorCount;
  va_list args;
  va_start(args, form);
  write(SDL_LOG_PRIORITY_ERROR, form, args);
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
