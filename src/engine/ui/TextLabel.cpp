#include "engine/ui/TextLabel.h"

#include "engine/scene/DrawnTexts.h"

namespace engine {

TextLabel* TextLabel::create(const std::string& text, float fontSize) {
  TextLabel* label = make<TextLabel>();
  label->setFontSize(fontSize);
  label->setText(text);
  return label;
}

TextLabel::TextLabel() : label_(Label::create("", "", kFontSize)) {
  label_->setAnchor({0, 0});
}

void TextLabel::copyTo(Widget& copy) const {
  Widget::copyTo(copy);
  TextLabel& other = static_cast<TextLabel&>(copy);
  other.label_->setFont(label_->font());
  other.label_->setFontSize(label_->fontSize());
  other.label_->setAlign(label_->alignX(), label_->alignY());
  other.label_->setBox(label_->textBox());
  other.label_->setText(label_->text());
  other.label_->setWidest(label_->widest());
  other.label_->setOutline(label_->outline());
  other.label_->setMerry(label_->isMerry());
}

void TextLabel::setText(const std::string& text) {
  label_->setText(text);
  fit();
}

void TextLabel::setFont(const std::string& font) {
  label_->setFont(font);
  fit();
}

void TextLabel::setFontSize(float points) {
  label_->setFontSize(points);
  fit();
}

void TextLabel::setMerry(bool merry) {
  label_->setMerry(merry);
  fit();
}

void TextLabel::setSize(Size box) {
  label_->setBox(box);
  fit();
}

void TextLabel::setWidest(float points) {
  label_->setWidest(points);
  fit();
}

void TextLabel::draw(Painter& painter, const Affine& local) {
  DrawnTexts::By by(*this);
  label_->setColor(color());
  label_->setOpacity(opacity());
  label_->visit(painter, local);
}

}  // namespace engine
