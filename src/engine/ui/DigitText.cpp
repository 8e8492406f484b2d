#include "engine/ui/DigitText.h"

namespace engine {

DigitText* DigitText::create(const std::string& text, const std::string& picture, float cellWidth,
                             float cellHeight, char first) {
  DigitText* digits = make<DigitText>();
  if (!picture.empty()) digits->setCells(picture, cellWidth, cellHeight, first);
  digits->setText(text);
  return digits;
}

DigitText::DigitText() : label_(new DigitLabel) {
  label_->setAnchor({0, 0});
}

void DigitText::copyTo(Widget& copy) const {
  Widget::copyTo(copy);
  DigitText& digits = static_cast<DigitText&>(copy);
  digits.label_->setCells(*label_);
  digits.setText(text());
}

void DigitText::setText(const std::string& text) {
  label_->setText(text);
  Node::setSize(label_->size());
}

void DigitText::setCells(const std::string& picture, float cellWidth, float cellHeight, char first) {
  label_->setCells(picture, cellWidth, cellHeight, first);
  Node::setSize(label_->size());
}

void DigitText::draw(Painter& painter, const Affine& local) {
  label_->setColor(color());
  label_->setOpacity(opacity());
  label_->visit(painter, local);
}

}  // namespace engine
