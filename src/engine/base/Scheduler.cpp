#include "engine/base/Scheduler.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/files/Files.h"

namespace engine {
namespace {

// Sixty steps of 1/60 s are one second, whatever the rounding.
constexpr double kRounding = 1e-5;

struct Entry {
  Scheduler::Timer timer;
  double interval = 0;
  double waited = 0;
  bool once = false;
  bool stopped = false;
};

std::vector<Entry>& entries() {
  static auto* all = new std::vector<Entry>;
  return *all;
}

constexpr size_t kNoFrame = static_cast<size_t>(-1);
size_t frameEnd = kNoFrame;  // timers from here on wait for the next frame
bool walking = false;

Entry* findEntry(const Scheduler::Timer& timer) {
  for (Entry& entry : entries()) {
    if (!entry.stopped && entry.timer == timer) return &entry;
  }
  return nullptr;
}

// Returns the time that the timer is called with; negative when it isn't due yet.
double takeDue(Entry& entry, float dt) {
  if (entry.interval <= 0) return dt;
  entry.waited += dt;
  double intervals = std::floor(entry.waited / entry.interval + kRounding);
  if (intervals < 1) return -1;
  double due = intervals * entry.interval;
  entry.waited = std::max(0.0, entry.waited - due);
  return due;
}

}  // namespace

void Scheduler::start(const Timer& timer, float interval, bool once) {
  Object* target = timer.target();
  if (!target) return;
  Entry* entry = target->timers_ > 0 ? findEntry(timer) : nullptr;
  if (entry) {
    entry->interval = interval;
    entry->once = once;
    return;
  }
  entries().push_back({timer, interval, 0, once, false});
  ++target->timers_;
}

void Scheduler::every(const Timer& timer, float interval) {
  start(timer, interval, false);
}

void Scheduler::once(const Timer& timer, float delay) {
  start(timer, delay, true);
}

void Scheduler::stop(const Timer& timer) {
  if (Entry* entry = findEntry(timer)) {
    entry->stopped = true;
    if (Object* target = timer.target()) --target->timers_;
  }
}

void Scheduler::stopAll(const Object* target) {
  if (!target || target->timers_ == 0) return;
  for (Entry& entry : entries()) {
    if (!entry.stopped && entry.timer.target() == target) entry.stopped = true;
  }
  const_cast<Object*>(target)->timers_ = 0;
}

bool Scheduler::isRunning(const Timer& timer) {
  return findEntry(timer) != nullptr;
}

void Scheduler::beginFrame() {
  frameEnd = entries().size();
}

void Scheduler::step(float dt) {
  if (walking) return;
  walking = true;
  size_t end = std::min(frameEnd, entries().size());
  for (size_t i = 0; i < end; ++i) {
    Entry& entry = entries()[i];
    if (entry.stopped) continue;
    Object* target = entry.timer.target();
    if (!target || !target->hearsTime()) continue;
    double due = takeDue(entry, dt);
    if (due < 0) continue;
    Timer timer = entry.timer;  // the call may add timers, which moves the entries
    if (entry.once) stop(timer);
    timer(static_cast<float>(due));
  }
  std::erase_if(entries(), [](const Entry& entry) { return entry.stopped; });
  frameEnd = kNoFrame;
  walking = false;
}

void stepTime(float dt) {
  Clock::advance(dt);
  Scheduler::step(dt);
  Files::saveDue();
  Object::sweep();
}

}  // namespace engine
