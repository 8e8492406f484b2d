#pragma once

#include <string>

#include "ui/LayoutGroup.h"
#include "ui/Widgets.h"

// What dialogs and pages have in common: a layout, the operations bound to its buttons, and effects on all
// nodes in it at once. Dialog.h shows how to write one.
class LayoutLayer : public engine::Layer {
 public:
  static constexpr int kTouchPriority = -256;  // gets touches before the screen below it

  // Without a name the layout is an empty one.
  explicit LayoutLayer(const std::string& layout);

  // Closes the layer, unless it is closing already. From now on it gets no timer, touch, answer or notice.
  virtual void destroy();
  bool isClosing() const { return isRetired(); }
  // Whether any open layer keeps touches from the screen below it. The room's cannon doesn't shoot meanwhile.
  static bool isAnyInTheWay() { return inTheWay_ > 0; }

  // Fades in all coloured nodes below `node`, up to the opacity that they have now; or fades them out.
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
  // For the constructor: binds an operation to a button, check box or text field. LayoutGroup::on() lists
  // what the operation may take. "Btn_Close" is bound already.
  template <class T, class... Args>
  void on(const std::string& name, void (T::*operation)(Args...), int sound = LayoutGroup::kUsualClick) {
    group_->on(name, static_cast<T*>(this), operation, sound);
  }
  // Replaces the constructor's layout. Call it before the layer enters.
  void setJsonFile(const std::string& layout) { layout_ = layout; }

  // Called when the layout has been loaded: fill in what the player is to see. When loading fails, the layer
  // leaves at once instead.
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

  // Does what the player's tap on the button does, if he could tap it now.
  void pressButton(const std::string& name) { group_->press(name); }

  engine::TouchGroup* group() const { return group_.get(); }
  // For widgets that are made in code after fill().
  void listenTo(engine::Node* node) { group_->listenTo(node); }

  // False when the layer was closing already.
  bool beginClosing();

  // Whether the layer keeps touches from everything below it.
  virtual bool isInTheWay() const { return false; }

 private:
  void stepInTheWay(bool steps);

  std::string layout_;
  engine::Ref<LayoutGroup> group_;
  bool standsInTheWay_ = false;
  inline static int inTheWay_ = 0;  // open layers that are in the way
};
