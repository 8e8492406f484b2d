#pragma once

#include <map>
#include <string>
#include <variant>
#include <vector>

#include "engine/ui/CheckBox.h"
#include "engine/ui/TextField.h"
#include "engine/ui/TouchGroup.h"

// A layout on the screen: centred, in a touch group of its own, with buttons that click and the operations
// bound to them. Dialogs and pages have one; any other screen can add one to itself.
class LayoutGroup : public engine::TouchGroup {
 public:
  static constexpr const char* kCloseButton = "Btn_Close";  // a layout doesn't need one
  static constexpr int kUsualClick = 0;

  static LayoutGroup* create();

  // `on("Btn_Share", this, &HonorDialog::share)`. The operation may take
  //   nothing, or the widget itself            a button was tapped, or a picture that takes touches
  //   int                                      the number in the name, for "Btn_Day_{}"; else that of the row
  //   bool, or int and bool                    a check box was switched on or off
  //   const std::string&                       the text of the field, after each change
  //   engine::Widget*, engine::TouchEvent      each step of a touch, without a click
  //   engine::TextField*, engine::TextFieldEvent
  // Binding a name again replaces what was bound. A `sound` is played instead of the usual click.
  template <class T, class Base, class... Args>
  void on(const std::string& name, T* target, void (Base::*operation)(Args...), int sound = kUsualClick) {
    answer(name, engine::Handler<Args...>(target, operation), sound);
  }

  // Loads a layout in place of the present one; without a name, an empty one. False when it can't be read.
  bool show(const std::string& layout);
  // The layout's root widget; null before show().
  engine::Widget* root() const { return root_; }

  // Copies the layout's row of that name `count` times and calls `fill` for each copy; a list lines them up.
  // Earlier copies are removed.
  void setRows(const std::string& name, int count, const engine::Handler<engine::Widget*, int>& fill);
  // The number of the row that a widget lies in; -1 = in none.
  int rowOf(const engine::Widget* widget) const;

  // Does what a tap on the button does, if the player could tap it now: the button exists, is visible and
  // bright, and takes touches.
  void press(const std::string& button);

  // For widgets that are added in code after show().
  void listenTo(engine::Node* node);
  // Logs bound names that the layout lacks, and visible buttons without an operation.
  void reportGaps() const;

 private:
  using Answer =
      std::variant<engine::Handler<>, engine::Handler<engine::Widget*>, engine::Handler<int>,
                   engine::Handler<bool>, engine::Handler<int, bool>, engine::Handler<const std::string&>,
                   engine::Handler<engine::Widget*, engine::TouchEvent>,
                   engine::Handler<engine::TextField*, engine::TextFieldEvent>>;
  struct Bound {
    std::string name;
    Answer answer;
    int sound;
  };
  // What the rows of a list are copied from.
  struct Template {
    engine::Ref<engine::Widget> row;
    engine::Weak<engine::Widget> parent;
    std::vector<engine::Ref<engine::Widget>> copies;
  };

  void answer(const std::string& name, const Answer& answer, int sound);
  const Bound* boundTo(const engine::Widget* widget) const;
  // Whether a widget of that name is in the layout, or in a row that is copied.
  bool exists(const std::string& name) const;
  static void click(const Bound& bound);
  void tapped(const engine::Widget* widget, const Bound& bound);
  void touched(engine::Widget* widget, engine::TouchEvent event);
  void switched(engine::CheckBox* box, bool on);
  void written(engine::TextField* field, engine::TextFieldEvent event);
  void makeRoom(const engine::TextField* field, bool isWriting);

  std::string layout_;
  engine::Widget* root_ = nullptr;
  std::vector<Bound> bound_;
  std::map<std::string, Template> templates_;
};
