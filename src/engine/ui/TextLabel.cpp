#include "engine/ui/TextLabel.h"

#include <algorithm>

namespace engine {
namespace {

constexpr float kOutline = 0.06f;  // its width, as a part of the font's size
constexpr Vec2 kAround[] = {{-1, 0},        {1, 0},        {0, -1},       {0, 1},
                            {-0.7f, -0.7f}, {0.7f, -0.7f}, {-0.7f, 0.7f}, {0.7f, 0.7f}};

}  // namespace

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
  other.outline_ = outline_;
  other.hasOutline_ = hasOutline_;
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

void TextLabel::setOutline(Color color) {
  outline_ = color;
  hasOutline_ = true;
}

void TextLabel::setSize(Size box) {
  label_->setBox(box);
  fit();
}

void TextLabel::draw(Painter& painter, const Affine& local) {
  label_->setOpacity(opacity());
  if (hasOutline_) {
    float width = std::max(1.0f, fontSize() * kOutline);
    label_->setColor(outline_);
    for (Vec2 way : kAround) {
      label_->setPosition(way * width);
      label_->visit(painter, local);
    }
    label_->setPosition({});
  }
  label_->setColor(color());
  label_->visit(painter, local);
}

}  // namespace engine
