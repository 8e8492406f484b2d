#include "engine/scene/Label.h"

namespace engine {

Label* Label::create(const std::string& text, const std::string& font, float fontSize, Size box,
                     AlignX alignX, AlignY alignY) {
  auto* label = make<Label>();
  label->font_ = font;
  label->fontSize_ = fontSize;
  label->textBox_ = box;
  label->alignX_ = alignX;
  label->alignY_ = alignY;
  label->setText(text);
  return label;
}

Label::Label() {
  setAnchor({0.5f, 0.5f});
}

void Label::setText(const std::string& text) {
  text_ = text;
}
void Label::setFont(const std::string& font) {
  font_ = font;
}
void Label::setFontSize(float points) {
  fontSize_ = points;
}
void Label::setBox(Size box) {
  textBox_ = box;
}

void Label::setAlign(AlignX x, AlignY y) {
  alignX_ = x;
  alignY_ = y;
}

void Label::draw(Painter&, const Affine&) {}

}  // namespace engine
