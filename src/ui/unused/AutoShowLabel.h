#pragma once

#include <string>
#include <vector>

#include "engine/scene/Label.h"

// Nothing in the game calls this. It is for a text that writes itself, one character after the other, with or
// without a blinking cursor behind it.
class AutoShowLabel : public engine::Label {
 public:
  static AutoShowLabel* create(const std::string& text, const std::string& font, float size,
                               engine::Size box = {}, engine::AlignX alignX = engine::AlignX::Center,
                               engine::AlignY alignY = engine::AlignY::Top);

  void resetString(const std::string& text);  // begins anew, with nothing written
  void setAutoShowLabelCallback(const engine::Handler<>& done) { done_ = done; }
  // Writes all of it in that many seconds; 0 shows it at once.
  void start(float duration, bool cursor, const engine::Handler<>& done = {});
  float getDuration() const { return duration_; }
  void setDuration(float duration) { duration_ = duration; }

 private:
  void updateShow(float);
  void updateShowCursor(float);
  void show();

  std::string whole_;
  std::vector<std::string> glyphs_;
  size_t shown_ = 0;
  float duration_ = 0;
  bool cursor_ = false;
  engine::Handler<> done_;
};
