#pragma once

#include <string>

#include "ui/LayoutGroup.h"
#include "ui/Widgets.h"

// What dialogs and pages have in common: a layout, the operations that answer its buttons, and what is done
// to all nodes in it at a time. Dialog.h shows how one is written.
class LayoutLayer : public engine::Layer {
 public:
  static constexpr int kTouchPriority = -256;  // asked before the screen that they cover

  // Without a name the layout is an empty one.
  explicit LayoutLayer(const std::string& layout);

  // Closes; what is closing already goes on with it. From now on no timer, touch, answer or notice reaches
  // it.
  virtual void destroy();
  bool isClosing() const { return isRetired(); }
  // Whether an open one is in the way of what lies below: then the cannon of a room rests.
  static bool isAnyInTheWay() { return inTheWay_ > 0; }

  // Every coloured node below starts unseen and comes to the opacity that it has now, or fades away.
  static void fadeIn(engine::Node* node, float seconds);
  static void fadeOut(engine::Node* node, float seconds);
  // Neither the node nor any layer or widget in it takes a touch any more.
  static void stopAllNodeTouch(engine::Node* node);

  void enter() override;
  void leave() override;

  // --- Nothing in the game calls these (ui/unused/SpareTools.cpp) ---

  // The direct children pop in, each to the size that it has now.
  static void breakOut(engine::Node* node, float seconds);

 protected:
  // For the constructor: which operation answers which button, check box or text field. LayoutGroup::on()
  // tells what the operation may take. "Btn_Close" closes by itself.
  template <class T, class... Args>
  void on(const std::string& name, void (T::*operation)(Args...), int sound = LayoutGroup::kUsualClick) {
    group_->on(name, static_cast<T*>(this), operation, sound);
  }
  // Another layout than the constructor's; only before the layer enters.
  void setJsonFile(const std::string& layout) { layout_ = layout; }

  // The layout has been read: put in what the player shall see. Not called when there is none; the layer then
  // leaves at once.
  virtual void fill() {}

  // The layout's own widget, null before the layer enters; and the widgets in it, by name or by name and
  // number: `get<ImageView>("Img_Day_{}", 3)`. They are never null.
  engine::Widget* root() const { return group_->root(); }
  template <class T = engine::Widget>
  T* get(const std::string& name) const {
    return root()->get<T>(name);
  }
  template <class T = engine::Widget>
  T* get(const std::string& name, int number) const {
    return root()->get<T>(numbered(name, number));
  }

  // One row for each of `count` things, copied from the layout's row of that name:
  //   setRows("Row", ranks.size(), &RankDialog::fillRow);  // void fillRow(engine::Widget* row, int number)
  // Buttons in rows are bound like others; their operation gets the row's number.
  template <class T>
  void setRows(const std::string& row, size_t count, void (T::*fill)(engine::Widget*, int)) {
    group_->setRows(row, static_cast<int>(count), {static_cast<T*>(this), fill});
  }

  // As the player's tap on it, if he could tap it now.
  void pressButton(const std::string& name) { group_->press(name); }

  engine::TouchGroup* group() const { return group_.get(); }
  // For widgets that are made in code after fill().
  void listenTo(engine::Node* node) { group_->listenTo(node); }

  // Answers whether it was still open.
  bool beginClosing();

  // Nothing below it takes a touch.
  virtual bool isInTheWay() const { return false; }

 private:
  void stepInTheWay(bool steps);

  std::string layout_;
  engine::Ref<LayoutGroup> group_;
  bool standsInTheWay_ = false;
  inline static int inTheWay_ = 0;  // how many do
};
