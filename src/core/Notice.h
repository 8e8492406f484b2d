#pragma once

#include <algorithm>
#include <concepts>
#include <type_traits>
#include <vector>

#include "engine/base/Object.h"

// Whether the listener can hear anything now: a node does only on the stage.
bool isThere(const engine::Object& listener);

// Something has happened, and its observers hear it: the score changed, a purchase was granted, the game came
// back to the foreground. Each notice is an object whose type says which arguments come with it. Main thread
// only.
//
// It is declared in the header of the class that posts it, under the name that the whole game knows it by:
//
//   namespace notice {
//   inline Notice<uint16_t> UpdateServerScore;  // the chair
//   }
//   notice::UpdateServerScore.post(chair);
//
// A listener registers once, best in its constructor, with an operation that takes the same arguments:
//
//   notice::UpdateServerScore.listen({this, &ScoreBar::onScore});  // void ScoreBar::onScore(uint16_t chair)
//
// Layers, dialogs and all other nodes hear it from enter() to leave() only, so none of them has to take
// itself off the list. An object that is destroyed leaves by itself. Notices that several screens post, or
// nobody yet, stand in core/Notices.h.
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

  // Calls the listeners before it returns, oldest first. A listener that comes during a post waits for the
  // next one; one that leaves isn't called any more. The types must be exactly the declared ones, so that no
  // number is converted unseen.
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
  // Removes the empty entries, unless a post is going through the list.
  void tidy() {
    if (posts_ == 0) std::erase_if(listeners_, [](const Listener& listener) { return !listener; });
  }

  std::vector<Listener> listeners_;
  int posts_ = 0;  // posts under way; until they end, a listener that leaves stays as an empty entry
};
