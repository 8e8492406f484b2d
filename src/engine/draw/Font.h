#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Decoder.h"
#include "engine/draw/Face.h"

namespace engine {

// One of the game's fonts at one size: measures texts and draws them. Each piece of a line is drawn with the
// first font file that has its glyphs; the other files are fallbacks.
class Font {
 public:
  static constexpr int kLargest = 512;  // pixels

  // `name` is a font file, or "" for the game's default font. Any other name gives the default font, too, and
  // so does, after a log line, a broken file. Valid until the next call.
  static Font* find(const std::string& name, int pixels);
  // The name of the font for a title or a word of praise: the title font if it has all glyphs of that text,
  // else the bold one.
  static const char* forTitle(const std::string& text);
  // Whether the font has all letters of a text.
  bool has(const std::string& text) const;

  // The height of that many lines, in the fonts that the text needs.
  int height(const std::string& text, size_t lines) const;
  int width(const std::string& line) const;
  // The lines of a text: broken at its own line ends, and to `width` unless that is 0.
  std::vector<std::string> breakLines(const std::string& text, int width) const;
  // The width that a text needs so that no word is cut.
  int longestWord(const std::string& text) const;

  // Lines drawn in white, and below them in the same picture a layer for each of their rims. All layers have
  // one size, which holds everything that is visible: glyphs may reach out of their line.
  struct Drawn {
    Surface picture;  // null when there is nothing to see
    int left = 0;     // where a layer's upper left corner is, from the first line's, y down
    int top = 0;
    int layerHeight = 0;
    int width = 0;  // of the lines
    int height = 0;
  };
  // `before`: the share of the free room that lies to the left of shorter lines. `rims`: their widths in
  // pixels.
  Drawn draw(const std::vector<std::string>& lines, float before, const std::vector<float>& rims = {}) const;

 private:
  // Characters side by side that one font file draws.
  struct Piece {
    Face* face;
    size_t end;
  };

  Font(std::vector<Face::Source> sources, int pixels);
  Face* face(size_t number) const;  // opened when it is first needed
  std::vector<Piece> pieces(const std::u32string& line) const;
  // A glyph, ready to be drawn.
  struct Stamp {
    Face* face;
    Face::Letter letter;
  };
  // Finds the line's glyphs, and how far each of its characters moves the pen. Returns how far all of them
  // do.
  float shape(const std::u32string& line, std::vector<Stamp>& stamps, std::vector<float>& advances) const;
  // Where the pen is after each character.
  std::vector<float> ends(const std::u32string& line) const;

  std::vector<Face::Source> sources_;
  int pixels_;
  mutable std::vector<std::unique_ptr<Face>> faces_;
};

}  // namespace engine
