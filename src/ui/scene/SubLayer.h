#pragma once

#include <string>

#include "engine/scene/Layer.h"
#include "ui/scene/ScreenPlaces.h"

namespace engine {
class Menu;
}

// A part of a screen: the login view, the lobby's pages, tips. Its create() takes the owner and hangs the
// part into it, so that nobody has to add it.
class SubLayer : public engine::Layer, public ScreenPlaces {
 public:
  void removeAllChildByTag(int tag);
  void alertMessage(const std::string& text);

  // An image button that calls callbackBt() with its tag; it is asked for touches before this layer.
  virtual engine::Menu* CustomButton(const std::string& frame, engine::Vec2 point, int tag);
  virtual void callbackBt(engine::Node* sender);
  virtual void callbackBt(int) {}
  virtual void removeSelf() { removeFromParent(); }
  virtual void delayRemove(float seconds);
  // Coloured children fade as they are, the others pass it on to their own.
  virtual void fadeIn(engine::Node* node, float seconds);
  virtual void fadeOut(engine::Node* node, float seconds);
};
