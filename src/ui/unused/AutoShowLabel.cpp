#include "ui/unused/AutoShowLabel.h"

#include "engine/base/Scheduler.h"

using namespace engine;

namespace {

constexpr float kBlink = 0.5f;  // s

std::vector<std::string> glyphsOf(const std::string& text) {
  std::vector<std::string> glyphs;
  for (char byte : text) {
    bool goesOn = (byte & 0xC0) == 0x80;  // a later byte of a character
    if (goesOn && !glyphs.empty()) {
      glyphs.back() += byte;
    } else {
      glyphs.emplace_back(1, byte);
    }
  }
  return glyphs;
}

}  // namespace

AutoShowLabel* AutoShowLabel::create(const std::string& text, const std::string& font, float size, Size box,
                                     AlignX alignX, AlignY alignY) {
  AutoShowLabel* label = engine::make<AutoShowLabel>();
  label->setFont(font);
  label->setFontSize(size);
  label->setBox(box);
  label->setAlign(alignX, alignY);
  label->whole_ = text;
  return label;
}

void AutoShowLabel::resetString(const std::string& text) {
  Scheduler::stop({this, &AutoShowLabel::updateShow});
  Scheduler::stop({this, &AutoShowLabel::updateShowCursor});
  whole_ = text;
  setText("");
}

void AutoShowLabel::start(float duration, bool cursor, const Handler<>& done) {
  resetString(whole_);
  done_ = done;
  duration_ = duration;
  cursor_ = cursor;
  glyphs_ = glyphsOf(whole_);
  shown_ = duration > 0 ? 0 : glyphs_.size();
  show();
  Scheduler::every({this, &AutoShowLabel::updateShow},
                   glyphs_.empty() ? 0 : duration / static_cast<float>(glyphs_.size()));
}

void AutoShowLabel::updateShow(float) {
  if (shown_ < glyphs_.size()) ++shown_;
  show();
  if (shown_ < glyphs_.size()) return;
  Scheduler::stop({this, &AutoShowLabel::updateShow});
  Scheduler::every({this, &AutoShowLabel::updateShowCursor}, kBlink);
  if (done_) done_();
}

void AutoShowLabel::updateShowCursor(float) {
  cursor_ = !cursor_;
  show();
}

void AutoShowLabel::show() {
  std::string text;
  for (size_t i = 0; i < shown_; ++i) text += glyphs_[i];
  setText(cursor_ ? text + '|' : text);
}
