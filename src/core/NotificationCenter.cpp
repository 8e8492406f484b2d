#include "core/NotificationCenter.h"

#include <algorithm>

namespace {

auto isOf(const engine::Object* target) {
  return [target](const NotificationObserver& observer) { return observer.target() == target; };
}

}  // namespace

NotificationCenter* NotificationCenter::share() {
  static auto* center = new NotificationCenter;
  return center;
}

void NotificationCenter::addObserver(const NotificationObserver& observer, const std::string& name) {
  if (!observer || observerExisted(observer.target(), name)) return;
  Observers& all = observers_[name];
  tidy(all);
  all.push_back(observer);
}

bool NotificationCenter::observerExisted(const engine::Object* target, const std::string& name) const {
  auto entry = observers_.find(name);
  return target && entry != observers_.end() &&
         std::any_of(entry->second.begin(), entry->second.end(), isOf(target));
}

void NotificationCenter::removeObserver(const engine::Object* target, const std::string& name) {
  auto entry = observers_.find(name);
  if (!target || entry == observers_.end()) return;
  std::replace_if(entry->second.begin(), entry->second.end(), isOf(target), NotificationObserver());
  tidy(entry->second);
}

void NotificationCenter::removeObserver(const engine::Object* target) {
  if (!target) return;
  for (auto& [name, all] : observers_) {
    std::replace_if(all.begin(), all.end(), isOf(target), NotificationObserver());
    tidy(all);
  }
}

void NotificationCenter::removeAllObservers() {
  for (auto& [name, all] : observers_) {
    std::fill(all.begin(), all.end(), NotificationObserver());
    tidy(all);
  }
}

void NotificationCenter::postNotification(std::string_view name, void* object) {
  auto entry = observers_.find(name);
  if (entry == observers_.end()) return;
  Observers& all = entry->second;
  ++posts_;
  size_t present = all.size();
  for (size_t i = 0; i < present; ++i) {
    NotificationObserver observer = all[i];  // the list may grow and move during the call
    observer(object);
  }
  --posts_;
  tidy(all);
}

// Closes the gaps, unless somebody is walking the lists.
void NotificationCenter::tidy(Observers& observers) {
  if (posts_ == 0) std::erase_if(observers, [](const NotificationObserver& observer) { return !observer; });
}
