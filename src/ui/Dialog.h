#pragma once

#include <string>

#include "engine/scene/Layer.h"
#include "engine/ui/TouchGroup.h"

// A window over the game: it shows one layout in the middle of the screen, blocks every touch below it, may
// dim the screen behind it, and pops in and out.
//
// Whoever opens a dialog adds it to his layer. In its enter() a dialog calls the base, loads its layout with
// setJsonFile(), finds its widgets and ends with display(true). Its close button calls destroy().
class Dialog : public engine::Layer {
 public:
  static constexpr int kTouchPriority = -256;

  Dialog() = default;

  // The layout, centred; an empty name makes an empty one. Where it can't be read the dialog leaves its
  // parent, and the answer is false; root() is then null.
  bool setJsonFile(const std::string& name, int z = 0, int tag = 0);
  // Where the dialog stands among its siblings from its entering on; only numbers above 0 count.
  void setInitalZOlder(int z);

  virtual void display(bool shadow);
  virtual void destroy();
  // The dimmed backdrop, one below the dialog. It goes with the dialog.
  void addShadow();
  void removeShadow();

  engine::Widget* root() const { return root_; }
  engine::TouchGroup* group() const { return group_; }

  void fadeIn(engine::Node* node, float seconds);
  void fadeOut(engine::Node* node, float seconds);
  void breakOut(engine::Node* node, float seconds);
  void stopAllNodeTouch(engine::Node* node);
  // `handler` is an operation of the dialog: void clicked(Widget* button, TouchEvent event).
  void addAllButtonListener(engine::Node* node, const engine::Widget::TouchListener& handler);

  bool touchBegan(const engine::Touch&) override { return true; }
  void enter() override;
  void leave() override;

 protected:
  void popIn(float scale);

 private:
  engine::Widget* root_ = nullptr;
  engine::TouchGroup* group_ = nullptr;
  engine::Weak<engine::Node> shadow_;
  int initialZ_ = 100;
};
