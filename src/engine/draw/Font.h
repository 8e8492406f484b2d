#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Decoder.h"
#include "engine/draw/Face.h"

namespace engine {

// The letters of the game at one size, ready to measure texts and to draw them. Each piece of a line is
// written in the first font file that has its letters.
class Font {
 public:
  static constexpr int kLargest = 512;  // pixels

  // The name of a font file, or "" for the plain letters of the game; so does any other name, and, after a
  // log line, a broken file. Valid until the next call.
  static Font* find(const std::string& name, int pixels);
  // The letters of titles and praise for that text: merry ones where they have all it needs, or thick ones.
  static const char* forTitle(const std::string& text);
  // Whether it has all letters of a text.
  bool has(const std::string& text) const;

  // Of so many lines that have the letters of that text.
  int height(const std::string& text, size_t lines) const;
  int width(const std::string& line) const;
  // The lines of a text: broken where it says so, and to the width, unless that is 0.
  std::vector<std::string> breakLines(const std::string& text, int width) const;
  // The width that a text needs so that no word is cut.
  int longestWord(const std::string& text) const;

  // Lines in white, and below them in the same picture their rims: layers of the same size, as large as all
  // that is seen, since letters may reach out of their line.
  struct Drawn {
    Surface picture;  // null when there is nothing to see
    int left = 0;     // where a layer's upper left corner lies, from that of the first line, y down
    int top = 0;
    int layerHeight = 0;
    int width = 0;  // of the lines
    int height = 0;
  };
  // `before`: the share of the free room that lies to the left of shorter lines. `rims`: their widths in
  // pixels.
  Drawn draw(const std::vector<std::string>& lines, float before, const std::vector<float>& rims = {}) const;

 private:
  // Letters that stand side by side and come from one font file.
  struct Piece {
    Face* face;
    size_t end;
  };

  Font(std::vector<Face::Source> sources, int pixels);
  Face* face(size_t number) const;  // opened when it is first needed
  std::vector<Piece> pieces(const std::u32string& line) const;
  // A letter, ready to be drawn.
  struct Stamp {
    Face* face;
    Face::Letter letter;
  };
  // The line's letters, and how far each of its characters moves the pen. Answers how far all of them do.
  float shape(const std::u32string& line, std::vector<Stamp>& stamps, std::vector<float>& advances) const;
  // Where the pen is behind each character.
  std::vector<float> ends(const std::u32string& line) const;

  std::vector<Face::Source> sources_;
  int pixels_;
  mutable std::vector<std::unique_ptr<Face>> faces_;
};

}  // namespace engine
