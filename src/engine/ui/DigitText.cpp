#include "engine/ui/DigitText.h"

namespace engine {

DigitText* DigitText::create(const std::string& text, const std::string& picture, float cellWidth,
                             float cellHeight, char first) {
  DigitText* digits = make<DigitText>();
  if (!picture.empty()) {
    digits->label_ = DigitLabel::create("", picture, cellWidth, cellHeight, first);
    digits->label_->setAnchor({0, 0});
    digits->setCells(picture, cellWidth, cellHeight, first);
  }
  digits->setText(text);
  return digits;
}

DigitText::DigitText() : label_(new DigitLabel) {
  label_->setAnchor({0, 0});
}

void DigitText::copyTo(Widget& copy) const {
  Widget::copyTo(copy);
  DigitText& digits = static_cast<DigitText&>(copy);
  digits.setCells(picture_, cell_.width, cell_.height, first_);
  digits.setText(text());
}

void DigitText::setText(const std::string& text) {
  label_->setText(text);
  Node::setSize(label_->size());
}

void DigitText::setCells(const std::string& picture, float cellWidth, float cellHeight, char first) {
  picture_ = picture;
  cell_ = {cellWidth, cellHeight};
  first_ = first;
  label_->setCells(picture, cellWidth, cellHeight, first);
  Node::setSize(label_->size());
}

void DigitText::draw(Painter& painter, const Affine& local) {
  label_->setColor(color());
  label_->setOpacity(opacity());
  label_->visit(painter, local);
}

}  // namespace engine
