#pragma once

#include <initializer_list>

#include "engine/scene/Layer.h"

namespace engine {

// A picture to press, in a Menu. It may have another picture while it is pressed, and a third while it is
// disabled. Each has its lower left corner at its own position in the item.
class MenuItem : public Node {
 public:
  using Chosen = Handler<Node*>;  // gets the item

  static MenuItem* create(Node* normal, Node* pressed = nullptr, Node* disabled = nullptr,
                          const Chosen& chosen = {});
  MenuItem();
  bool init(Node* normal, Node* pressed, Node* disabled, const Chosen& chosen);

  // The item is as large as its normal picture.
  void setNormal(Node* picture);
  void setPressed(Node* picture);
  void setDisabled(Node* picture);
  Node* normal() const { return normal_.get(); }
  void setChosen(const Chosen& chosen) { chosen_ = chosen; }

  void setEnabled(bool enabled);
  bool isEnabled() const { return enabled_; }
  // Changes only how the item looks; choose() is what happens when the player lifts his finger on it.
  void setLooksPressed(bool pressed);
  bool looksPressed() const { return looksPressed_; }
  void choose();

  bool hasColor() const override { return true; }
  void setColor(Color color) override;
  void setOpacity(uint8_t opacity) override;
  bool takesTouch() const override { return enabled_; }

 private:
  void replace(Ref<Node>& old, Node* picture);
  void showState();

  Ref<Node> normal_;
  Ref<Node> pressed_;
  Ref<Node> disabled_;
  Chosen chosen_;
  bool enabled_ = true;
  bool looksPressed_ = false;
};

// Items to choose from with one finger. The menu swallows a touch that begins on an item, and no other.
class Menu : public Layer {
 public:
  static Menu* create(std::initializer_list<MenuItem*> items = {});
  Menu();

  // A menu that is switched off lets go of the item under the finger.
  virtual void setEnabled(bool enabled);
  bool isEnabled() const { return enabled_; }
  bool takesTouch() const override { return false; }  // its items do

  bool hasColor() const override { return true; }
  void setColor(Color color) override;
  void setOpacity(uint8_t opacity) override;

  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override;
  void setTouchEnabled(bool enabled) override;
  void leave() override;

 protected:
  // The item under the finger, or null: enabled, and visible with all its parents.
  MenuItem* itemAt(Vec2 screenPoint) const;
  // The item that is pressed now, or null.
  MenuItem* pressedItem() const;
  void press(MenuItem* item);

 private:
  Weak<MenuItem> pressed_;
  bool enabled_ = true;
};

}  // namespace engine
