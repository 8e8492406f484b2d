#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/Object.h"

// Who listens to one notification, and the operation that is called.
using NotificationObserver = engine::Handler<void*>;

// Screens, helpers and the game server tell each other here what has happened, by name: the score changed, a
// purchase was granted, the game came back to the foreground. Main thread only.
class NotificationCenter {
 public:
  static NotificationCenter* share();
  static NotificationCenter* getInstance() { return share(); }

  // `NotificationCenter::share()->addObserver({this, &Lobby::onBackGame}, "BackGame");`
  // An object listens to a name once: a second operation for the same name is ignored.
  void addObserver(const NotificationObserver& observer, const std::string& name);
  bool observerExisted(const engine::Object* target, const std::string& name) const;
  void removeObserver(const engine::Object* target, const std::string& name);
  // An object that is destroyed has left by itself.
  void removeObserver(const engine::Object* target);
  void removeAllObservers();

  // Calls the observers of that name before it returns, oldest first. Who comes during a post waits for the
  // next one; who leaves isn't called any more. The pointer is only good during the call.
  void postNotification(std::string_view name, void* object = nullptr);

 private:
  struct Hash : std::hash<std::string_view> {
    using is_transparent = void;
  };
  using Observers = std::vector<NotificationObserver>;

  NotificationCenter() = default;
  void tidy(Observers& observers);

  std::unordered_map<std::string, Observers, Hash, std::equal_to<>> observers_;
  int posts_ = 0;  // under way; until they end, who leaves only leaves a gap
};
