#include "server/sea/ServerTimer.h"

#include <algorithm>

void ServerTimer::SetTimer(int id, int period, int count, int param) {
  KillTimer(id);
  if (period >= 1 && count != 0) entries_.push_back({id, count, period, param, static_cast<float>(period)});
}

void ServerTimer::KillTimer(int id) {
  for (Entry& entry : entries_) {
    if (entry.id == id) entry.count = 0;
  }
}

void ServerTimer::KillAllTimer() {
  for (Entry& entry : entries_) entry.count = 0;
}

void ServerTimer::AddTime(int ms, int id) {
  for (Entry& entry : entries_) {
    if (entry.count == 0 || (id != 0 && entry.id != id)) continue;
    entry.left += static_cast<float>(ms);
    if (id != 0) return;
  }
}

void ServerTimer::UpdateTimer(float elapsed) {
  std::erase_if(entries_, [](const Entry& entry) { return entry.count == 0; });
  // A firing may add timers, which moves the entries in memory: each is looked up by its index.
  size_t present = entries_.size();
  for (size_t i = 0; i < present; ++i) {
    entries_[i].left -= elapsed;
    while (entries_[i].count != 0 && entries_[i].left <= 0) {
      Entry& entry = entries_[i];
      entry.left += static_cast<float>(entry.period);
      if (entry.count > 0) --entry.count;
      OnTimerEvent(entry.id, entry.param);
    }
  }
}

int ServerTimer::GetTimerLeftTime(int id) const {
  for (const Entry& entry : entries_) {
    if (entry.id == id && entry.count != 0) return static_cast<int>(entry.left);
  }
  return kNoTimer;
}
