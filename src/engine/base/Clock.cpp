#include "engine/base/Clock.h"

#include <atomic>
#include <chrono>

namespace engine {
namespace {

constexpr int64_t kMicro = 1000000;

std::atomic<bool> scripted = false;
std::atomic<int64_t> scriptedMicros = 0;
int64_t scriptedStart = 0;
double unspent = 0;  // the part of a microsecond that isn't in scriptedMicros yet

}  // namespace

Moment Clock::now() {
  int64_t micros = scriptedMicros;
  if (!scripted) {
    using namespace std::chrono;
    micros = duration_cast<microseconds>(system_clock::now().time_since_epoch()).count();
  }
  return {micros / kMicro, static_cast<int32_t>(micros % kMicro)};
}

int64_t Clock::milliseconds() {
  if (scripted) return (scriptedMicros - scriptedStart) / 1000;
  // The one clock that neither goes back nor stands still while the phone sleeps.
  timespec now{};
  clock_gettime(CLOCK_BOOTTIME, &now);
  return now.tv_sec * int64_t{1000} + now.tv_nsec / 1000000;
}

std::tm Clock::local(int64_t seconds) {
  std::time_t time = static_cast<std::time_t>(seconds);
  std::tm result{};
  localtime_r(&time, &result);
  return result;
}

void Clock::startScripted(int64_t seconds) {
  scriptedStart = seconds * kMicro;
  scriptedMicros = scriptedStart;
  unspent = 0;
  scripted = true;
}

bool Clock::isScripted() {
  return scripted;
}

void Clock::advance(double dt) {
  if (!scripted) return;
  unspent += dt * kMicro;
  int64_t whole = static_cast<int64_t>(unspent);
  unspent -= static_cast<double>(whole);
  scriptedMicros += whole;
}

}  // namespace engine
