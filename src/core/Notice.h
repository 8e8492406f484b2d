#pragma once

#include <algorithm>
#include <concepts>
#include <type_traits>
#include <vector>

#include "engine/base/Object.h"

// Whether it can hear anything now: a node does only on the stage.
bool isThere(const engine::Object& listener);

// Something has happened, and its observers hear it: the score changed, a purchase was granted, the game came
// back to the foreground. Each notice is an object that says what comes with it. Main thread only.
//
// It is declared in the header of the class that posts it, under the name that the whole game knows it by:
//
//   namespace notice {
//   inline Notice<uint16_t> UpdateServerScore;  // the chair
//   }
//   notice::UpdateServerScore.post(chair);
//
// Who listens says so once, best in the constructor, with an operation that takes the same:
//
//   notice::UpdateServerScore.listen({this, &ScoreBar::onScore});  // void ScoreBar::onScore(uint16_t chair)
//
// Layers, dialogs and all other nodes hear it from enter() to leave() only, so none of them has to take
// itself off the list; who is destroyed has left by himself. Several screens post it, or nobody yet? Then it
// stands in core/Notices.h.
template <class... What>
class Notice {
 public:
  using Listener = engine::Handler<What...>;

  // An object listens once: a second operation is ignored.
  void listen(const Listener& listener) {
    if (!listener || isHeardBy(listener.target())) return;
    tidy();
    listeners_.push_back(listener);
  }
  void leave(const engine::Object* target) {
    for (Listener& listener : listeners_) {
      if (target && listener.target() == target) listener = {};
    }
    tidy();
  }
  bool isHeardBy(const engine::Object* target) const {
    return target && std::any_of(listeners_.begin(), listeners_.end(),
                                 [=](const Listener& listener) { return listener.target() == target; });
  }

  // Calls the listeners before it returns, oldest first. Who comes during a post waits for the next one; who
  // leaves isn't called any more. Exactly the declared types: numbers don't turn into other numbers unseen.
  template <class... Given>
    requires(std::same_as<std::remove_cvref_t<Given>, std::remove_cvref_t<What>> && ...)
  void post(Given&&... what) {
    ++posts_;
    size_t present = listeners_.size();
    for (size_t i = 0; i < present; ++i) {
      Listener listener = listeners_[i];  // the list may grow and move during the call
      if (engine::Object* target = listener.target(); target && isThere(*target)) listener(what...);
    }
    --posts_;
    tidy();
  }

 private:
  // Closes the gaps, unless somebody is walking the list.
  void tidy() {
    if (posts_ == 0) std::erase_if(listeners_, [](const Listener& listener) { return !listener; });
  }

  std::vector<Listener> listeners_;
  int posts_ = 0;  // under way; until they end, who leaves only leaves a gap
};
