#pragma once

#include <functional>
#include <string>

#include "core/NotificationCenter.h"

// Counts how often something is announced.
class Listener : public engine::Object {
 public:
  explicit Listener(const std::string& name) {
    retain();
    NotificationCenter::share()->addObserver({this, &Listener::hear}, name);
  }
  int heard = 0;
  std::function<void(void*)> then;

 private:
  void hear(void* object) {
    ++heard;
    if (then) then(object);
  }
};
