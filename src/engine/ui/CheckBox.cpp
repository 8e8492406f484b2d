#include "engine/ui/CheckBox.h"

namespace engine {

CheckBox* CheckBox::create(const std::string& box, const std::string& mark) {
  CheckBox* result = make<CheckBox>();
  result->setPicture(box);
  result->setMark(mark);
  return result;
}

CheckBox::CheckBox() {
  setTouchable(true);
}

void CheckBox::copyTo(Widget& copy) const {
  Widget::copyTo(copy);
  CheckBox& other = static_cast<CheckBox&>(copy);
  other.box_ = box_;
  other.disabledBox_ = disabledBox_;
  other.mark_ = mark_;
  other.selected_ = selected_;
}

void CheckBox::setPicture(const std::string& box) {
  box_.set(box);
  fitTo(box_.size());
}

void CheckBox::tapped() {
  selected_ = !selected_;
  listener_(this, selected_);
}

std::string CheckBox::shownPicture() const {
  return selected_ && mark_ ? mark_.name() : box_.name();
}

void CheckBox::draw(Painter& painter, const Affine& local) {
  const WidgetPicture& box = !isBright() && disabledBox_ ? disabledBox_ : box_;
  box.draw(painter, local, size(), color(), opacity());
  if (!selected_ || !mark_) return;
  // The mark keeps its own size, in the middle of the box.
  Affine inMiddle = local.after(
      {1, 0, 0, 1, (size().width - mark_.size().width) / 2, (size().height - mark_.size().height) / 2});
  mark_.draw(painter, inMiddle, mark_.size(), color(), opacity());
}

}  // namespace engine
