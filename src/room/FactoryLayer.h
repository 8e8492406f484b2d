#pragma once

#include <algorithm>
#include <vector>

#include "engine/scene/Sprite.h"
#include "ui/scene/BaseViewLayer.h"

// A layer of sprites that come and go many times a second: bullets, nets, fish, coins. Who has gone waits to
// come again. The living stand in the order in which they came.
template <class T>
class FactoryLayer : public BaseViewLayer {
 public:
  using Sprites = std::vector<engine::Ref<T>>;

  explicit FactoryLayer(GameScene* scene) : BaseViewLayer(scene) {}

  // May change while you walk it: walk a copy when your calls may bring or free any.
  const Sprites& live() const { return live_; }
  // The one that has waited longest lives again; null when none waits.
  T* activeObject() {
    return activeObject([](const T&) { return true; });
  }
  // The same among those that suit.
  template <class Suits>
  T* activeObject(Suits suits) {
    auto waiting = std::find_if(free_.begin(), free_.end(), [&](const auto& each) { return suits(*each); });
    if (waiting == free_.end()) return nullptr;
    engine::Ref<T> sprite = *waiting;
    free_.erase(waiting);
    pushObject(sprite.get());
    return sprite.get();
  }
  // Waits to live for the first time.
  void prepareObject(T* sprite) { free_.push_back(sprite); }
  void pushObject(T* sprite) { live_.push_back(sprite); }
  // Back to those that wait, and off the screen. Answers whether it was alive.
  bool freeObject(T* sprite) {
    engine::Ref<T> kept = sprite;
    if (!take(live_, sprite)) return false;
    sprite->removeFromParent();
    free_.push_back(kept);
    return true;
  }
  // Gone for good.
  void releaseObject(T* sprite) {
    engine::Ref<T> kept = sprite;
    if (!take(live_, sprite)) take(free_, sprite);
    sprite->removeFromParent();
  }
  void releaseAll() {
    for (Sprites* list : {&live_, &free_}) {
      Sprites all = std::exchange(*list, {});
      for (const auto& sprite : all) sprite->removeFromParent();
    }
  }

  void leave() override {
    releaseAll();
    BaseViewLayer::leave();
  }

 protected:
  const Sprites& waiting() const { return free_; }

 private:
  static bool take(Sprites& list, const T* sprite) {
    auto place = std::find(list.begin(), list.end(), sprite);
    if (place == list.end()) return false;
    list.erase(place);
    return true;
  }

  Sprites live_;
  Sprites free_;
};
