#include "engine/ui/DigitText.h"

#include "engine/scene/DrawnTexts.h"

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
  digits.widest_ = widest_;
  digits.setText(text());
}

void DigitText::setText(const std::string& text) {
  label_->setText(text);
  fit();
}

void DigitText::setWidest(float points) {
  widest_ = points;
  fit();
}

void DigitText::fit() {
  Size size = label_->size();
  float scale = widest_ > 0 && size.width > widest_ ? widest_ / size.width : 1;
  label_->setScale(scale);
  Node::setSize({size.width * scale, size.height * scale});
}

void DigitText::setCells(const std::string& picture, float cellWidth, float cellHeight, char first) {
  label_->setCells(picture, cellWidth, cellHeight, first);
  fit();
}

void DigitText::draw(Painter& painter, const Affine& local) {
  DrawnTexts::By by(*this);
  label_->setColor(color());
  label_->setOpacity(opacity());
  label_->visit(painter, local);
}

}  // namespace engine
