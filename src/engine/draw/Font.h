#pragma once

#include <string>
#include <vector>

#include "engine/draw/Decoder.h"

struct _TTF_Font;

namespace engine {

// A font at one size, ready to measure texts and to draw them.
class Font {
 public:
  static constexpr int kLargest = 512;              // pixels
  static constexpr const char* kTitles = "titles";  // the name of the font for titles and praise, Latin only

  // Any name that is no font file means the default font, and so does, after a log line, a broken one. Valid
  // until the next call.
  static Font* find(const std::string& name, int pixels);
  // Whether the font for titles has all letters of a text.
  static bool titleHas(const std::string& text);
  ~Font();
  Font(const Font&) = delete;
  Font& operator=(const Font&) = delete;

  int lineHeight() const;
  int width(const std::string& line) const;
  // How many of its first characters fit into that width.
  int fitting(const std::string& line, int width) const;
  // The lines of a text: broken where it says so, and to the width, unless that is 0.
  std::vector<std::string> breakLines(const std::string& text, int width) const;
  // The width that a line needs so that no word is cut.
  int longestWord(const std::string& text) const;
  // One line in white; null when there is nothing to see.
  Surface draw(const std::string& line) const;

 private:
  explicit Font(_TTF_Font* handle) : handle_(handle) {}

  _TTF_Font* handle_;
};

}  // namespace engine
