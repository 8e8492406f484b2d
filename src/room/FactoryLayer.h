#pragma once

#include <algorithm>
#include <vector>

#include "engine/scene/Sprite.h"
#include "ui/scene/BaseViewLayer.h"

// A layer of sprites that come and go many times a second: bullets, nets, fish, coins. It is an object pool:
// sprites that have gone wait to be used again. The living ones stand in the order in which they came.
template <class T>
class FactoryLayer : public BaseViewLayer {
 public:
  using Sprites = std::vector<engine::Ref<T>>;

  explicit FactoryLayer(GameScene* scene) : BaseViewLayer(scene) {}

  // Changes when a sprite comes or goes: iterate over a copy if your calls may cause that.
  const Sprites& live() const { return live_; }
  // Reuses the sprite that has waited longest; null when none waits.
  T* activeObject() {
    return activeObject([](const T&) { return true; });
  }
  // The same, but only a sprite that `suits` accepts.
  template <class Suits>
  T* activeObject(Suits suits) {
    auto waiting = std::find_if(free_.begin(), free_.end(), [&](const auto& each) { return suits(*each); });
    if (waiting == free_.end()) return nullptr;
    engine::Ref<T> sprite = *waiting;
    free_.erase(waiting);
    pushObject(sprite.get());
    return sprite.get();
  }
  // Adds a new sprite to those that wait.
  void prepareObject(T* sprite) { free_.push_back(sprite); }
  void pushObject(T* sprite) { live_.push_back(sprite); }
  // Takes a sprite off the screen and keeps it for reuse. False when it wasn't alive.
  bool freeObject(T* sprite) {
    engine::Ref<T> kept = sprite;
    if (!take(live_, sprite)) return false;
    sprite->removeFromParent();
    free_.push_back(kept);
    return true;
  }
  // Removes a sprite for good.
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
