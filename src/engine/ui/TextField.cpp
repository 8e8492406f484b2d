#include "engine/ui/TextField.h"

#include <algorithm>

#include "engine/draw/Painter.h"
#include "engine/scene/DrawnTexts.h"
#include "engine/ui/TextInput.h"

namespace engine {
namespace {

constexpr float kCaretWidth = 2;
// The hint's opacity when that of the text would be 255.
constexpr int kHintOpacity = 140;

// Whether the byte continues a UTF-8 character.
bool goesOn(char byte) {
  return (static_cast<unsigned char>(byte) & 0xC0) == 0x80;
}

int characters(const std::string& text) {
  return static_cast<int>(std::count_if(text.begin(), text.end(), [](char byte) { return !goesOn(byte); }));
}

}  // namespace

TextField* TextField::create(const std::string& hint, float fontSize) {
  TextField* field = make<TextField>();
  field->setFontSize(fontSize);
  field->setHint(hint);
  return field;
}

TextField::TextField() : label_(Label::create("", "", kFontSize)) {
  label_->setAnchor({0, 0.5f});
  setTouchable(true);
}

void TextField::copyTo(Widget& copy) const {
  Widget::copyTo(copy);
  TextField& field = static_cast<TextField&>(copy);
  field.text_ = text_;
  field.hint_ = hint_;
  field.longest_ = longest_;
  field.secret_ = secret_;
  field.align_ = align_;
  field.setFontSize(label_->fontSize());
}

void TextField::openKeyboard() {
  if (hasKeyboard()) return;
  if (TextField* other = TextInput::field()) other->closeKeyboard();
  if (TextInput::isOpen()) return;  // the other field's listener has opened it again
  TextInput::setField(this);
  listener_(this, TextFieldEvent::Attached);
}

void TextField::closeKeyboard() {
  if (!hasKeyboard()) return;
  TextInput::setField(nullptr);
  listener_(this, TextFieldEvent::Detached);
}

bool TextField::hasKeyboard() const {
  return TextInput::field() == this;
}

void TextField::leave() {
  if (hasKeyboard()) TextInput::setField(nullptr);
  Widget::leave();
}

void TextField::setText(const std::string& text) {
  text_ = text;
  showText();
}

void TextField::setHint(const std::string& hint) {
  hint_ = hint;
  showText();
}

void TextField::setFontSize(float points) {
  label_->setFontSize(points);
  showText();
}

void TextField::setSecret(bool secret) {
  secret_ = secret;
  showText();
}

void TextField::insert(const std::string& text) {
  std::string added;
  int room = longest_ > 0 ? longest_ - characters(text_) : characters(text);
  for (char byte : text) {
    if (static_cast<unsigned char>(byte) < ' ') continue;
    if (!goesOn(byte) && room-- <= 0) break;
    added += byte;
  }
  if (added.empty()) return;
  setText(text_ + added);
  listener_(this, TextFieldEvent::Inserted);
}

void TextField::eraseLast() {
  if (text_.empty()) return;
  size_t end = text_.size() - 1;
  while (end > 0 && goesOn(text_[end])) --end;
  setText(text_.substr(0, end));
  listener_(this, TextFieldEvent::Deleted);
}

void TextField::showText() {
  if (text_.empty()) {
    label_->setText(hint_);
  } else {
    label_->setText(secret_ ? std::string(characters(text_), '*') : text_);
  }
  fitTo(label_->size());
}

void TextField::draw(Painter& painter, const Affine& local) {
  DrawnTexts::By by(*this);
  Size text = label_->size();
  Size box = size();
  float room = box.width - text.width - kCaretWidth;
  float left = 0;  // a text that is too long shows its end
  if (room < 0) {
    left = room;
  } else if (align_ == AlignX::Center) {
    left = room / 2;
  } else if (align_ == AlignX::Right) {
    left = room;
  }
  painter.pushClip(apply(local, Rect({}, box)));
  label_->setPosition({left, box.height / 2});
  label_->setColor(color());
  label_->setOpacity(static_cast<uint8_t>(text_.empty() ? opacity() * kHintOpacity / 255 : opacity()));
  label_->visit(painter, local);
  if (hasKeyboard()) {
    float caret = text_.empty() ? left : left + text.width;
    float height = std::min(box.height, label_->fontSize() * 1.2f);
    painter.box({caret, (box.height - height) / 2, kCaretWidth, height}, local, color(), opacity());
  }
  painter.popClip();
}

}  // namespace engine
