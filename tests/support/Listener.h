#pragma once

#include <functional>

#include "core/Notice.h"

// Counts how often something is announced: `Listener prize(notice::dropprize);`
template <class... What>
class Listener : public engine::Object {
 public:
  explicit Listener(Notice<What...>& notice) {
    retain();
    notice.listen({this, &Listener::hear});
  }
  int heard = 0;
  std::function<void(What...)> then;

 private:
  void hear(What... what) {
    ++heard;
    if (then) then(what...);
  }
};
