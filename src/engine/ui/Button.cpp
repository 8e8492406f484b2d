#include "engine/ui/Button.h"

#include "engine/scene/DrawnTexts.h"

namespace engine {
namespace {

constexpr float kTitleSize = 24;
constexpr float kTitleRoom = 0.86f;  // of the button's width
// How bright a button without a pressed picture is under the finger, of 255.
constexpr uint8_t kPressedLight = 190;

}  // namespace

Button* Button::create(const std::string& picture, const std::string& pressed, const std::string& disabled) {
  Button* button = make<Button>();
  button->setPicture(picture);
  button->setPressedPicture(pressed);
  button->setDisabledPicture(disabled);
  return button;
}

Button::Button() {
  setTouchable(true);
}

void Button::copyTo(Widget& copy) const {
  Widget::copyTo(copy);
  Button& button = static_cast<Button&>(copy);
  button.picture_ = picture_;
  button.pressedPicture_ = pressedPicture_;
  button.disabledPicture_ = disabledPicture_;
  if (title_) button.title_ = title_->clone();
}

void Button::setPicture(const std::string& name) {
  picture_.set(name);
  fitTo(picture_.size());
}

void Button::setMiddle(const Rect& middle) {
  for (WidgetPicture* picture : {&picture_, &pressedPicture_, &disabledPicture_}) picture->setMiddle(middle);
}

void Button::setBorder(float sides, float ends) {
  for (WidgetPicture* picture : {&picture_, &pressedPicture_, &disabledPicture_})
    picture->setBorder(sides, ends);
}

TextLabel& Button::titleLabel() {
  if (!title_) title_ = TextLabel::create("", kTitleSize);
  return *title_;
}

void Button::setTitle(const std::string& text) {
  titleLabel().setText(text);
}

std::string Button::title() const {
  return title_ ? title_->text() : std::string();
}

void Button::setTitleSize(float points) {
  titleLabel().setFontSize(points);
}

void Button::setTitleColor(Color color) {
  titleLabel().setColor(color);
}

void Button::setTitleOutline(Color color) {
  titleLabel().setOutline(color);
}

const WidgetPicture& Button::look() const {
  if (!isBright() && disabledPicture_) return disabledPicture_;
  if (isPressed() && pressedPicture_) return pressedPicture_;
  return picture_;
}

std::string Button::shownPicture() const {
  return look().name();
}

void Button::draw(Painter& painter, const Affine& local) {
  bool darkens = isPressed() && !pressedPicture_;
  look().draw(painter, local, size(), darkens ? multiplied(color(), kPressedLight) : color(), opacity());
  if (!title_ || title_->text().empty()) return;
  title_->setWidest(size().width * kTitleRoom);
  title_->setPosition({size().width / 2, size().height / 2});
  title_->setOpacity(opacity());
  DrawnTexts::By by(*this);
  title_->visit(painter, local);
}

}  // namespace engine
