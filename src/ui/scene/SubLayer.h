#pragma once

#include <string>

#include "engine/scene/Layer.h"
#include "ui/scene/ScreenPlaces.h"

namespace engine {
class Menu;
}

// A part of a screen: the login view, the lobby's pages, tips. Its create() takes the owner and adds the part
// to it.
class SubLayer : public engine::Layer, public ScreenPlaces {
 public:
  void removeAllChildByTag(int tag);
  void alertMessage(const std::string& text);

  // An image button that calls callbackBt() with its tag; it gets touches before this layer does.
  virtual engine::Menu* CustomButton(const std::string& frame, engine::Vec2 point, int tag);
  virtual void callbackBt(engine::Node* sender);
  virtual void callbackBt(int) {}
  virtual void removeSelf() { removeFromParent(); }
  virtual void delayRemove(float seconds);
  // Fades the topmost coloured nodes below `node`.
  virtual void fadeIn(engine::Node* node, float seconds);
  virtual void fadeOut(engine::Node* node, float seconds);
};
