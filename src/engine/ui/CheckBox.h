#pragma once

#include "engine/ui/Widget.h"
#include "engine/ui/WidgetPicture.h"

namespace engine {

// A switch: a box with a mark on it while it is selected. It is touchable from the start.
class CheckBox : public Widget {
 public:
  using Listener = Handler<CheckBox*, bool>;

  static CheckBox* create(const std::string& box = "", const std::string& mark = "");
  CheckBox();
  CheckBox* clone() const override { return copied(new CheckBox); }

  // Called each time the player changes the box, with its new state; not when code changes it.
  void setListener(const Listener& listener) { listener_ = listener; }
  void setSelected(bool selected) { selected_ = selected; }
  bool isSelected() const { return selected_; }

  void setPicture(const std::string& box);
  void setMark(const std::string& mark) { mark_.set(mark); }
  void setDisabledPicture(const std::string& box) { disabledBox_.set(box); }

  std::string shownPicture() const override;

 protected:
  void copyTo(Widget& copy) const override;
  void tapped() override;
  void draw(Painter& painter, const Affine& local) override;

 private:
  Listener listener_;
  WidgetPicture box_;
  WidgetPicture disabledBox_;
  WidgetPicture mark_;
  bool selected_ = false;
};

}  // namespace engine
