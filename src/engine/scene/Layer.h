#pragma once

#include "engine/scene/Node.h"
#include "engine/touch/Touch.h"

namespace engine {

enum class Key { Back, Menu };

// A node as large as the screen that can take touches and the phone's keys: the base of every screen, dialog
// and overlay.
class Layer : public Node, public TouchDelegate {
 public:
  static constexpr int kTouchPriority = -128;

  static Layer* create();
  Layer();

  // Switching touch on again changes nothing. A new priority or mode registers the layer anew, as the latest.
  // Touches come only while the layer is on the stage.
  virtual void setTouchEnabled(bool enabled);
  void setTouchPriority(int priority);
  int touchPriority() const { return touchPriority_; }
  void setTouchSwallows(bool swallows);
  // The back and menu keys go to one layer, the top-most on the stage that has keys on, and end there.
  void setKeysEnabled(bool enabled) { keysEnabled_ = enabled; }
  bool areKeysEnabled() const { return keysEnabled_; }

  bool touchBegan(const Touch&) override { return true; }
  const Node* touchNode() const override { return this; }
  bool takesTouch() const override { return touchEnabled_; }
  virtual void keyPressed(Key) {}

  void enter() override;
  void leave() override;

 protected:
  // Adds the layer to Touches; a subclass may do it in its own way, or not at all. Called when touch is
  // switched on, when mode or priority change, and on entering.
  virtual void registerTouches();
  void registerAnew();

 private:
  int touchPriority_ = kTouchPriority;
  bool touchSwallows_ = false;
  bool touchEnabled_ = false;
  bool keysEnabled_ = false;
};

// A layer of one colour; it may be given another size.
class ColorLayer : public Layer {
 public:
  static ColorLayer* create(Color color, uint8_t opacity);
  bool hasColor() const override { return true; }

 protected:
  void draw(Painter& painter, const Affine& local) override;
};

}  // namespace engine
