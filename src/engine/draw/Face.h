#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace engine {

// One font file at one size in pixels: shapes texts into glyphs, and caches the glyphs' bitmaps.
class Face {
 public:
  // A font file, and what it is for.
  struct Source {
    std::string file;
    const char* script = nullptr;  // its script's four-letter code, "Thai"; null = found from the text
    float lowered = 0;             // moves glyphs down, by this share of their size, to match other fonts
    bool thick = false;            // draws its glyphs bolder than they are
    const char32_t* wrong = U"";   // characters for which it has a wrong glyph
    bool standsIn = false;         // a fallback for single glyphs: it doesn't change the height of the line
  };
  // A glyph of a shaped text: its number in the font, and where it goes. One glyph may stand for several
  // characters.
  struct Letter {
    uint32_t picture;
    size_t character;  // the first one that the glyph stands for
    float x, y;        // from the start of the text's baseline, y up
  };
  // A glyph's bitmap: the opacity of its pixels, row by row from the top.
  struct Ink {
    int left = 0;  // from the glyph's place on the baseline
    int top = 0;   // y up
    int width = 0;
    int height = 0;
    std::vector<uint8_t> shades;
  };

  // Null, and one log line, where there is no such font.
  static std::unique_ptr<Face> open(const Source& source, int pixels);
  static bool isThere(const Source& source);
  static bool has(const Source& source, char32_t character);
  ~Face();
  Face(const Face&) = delete;
  Face& operator=(const Face&) = delete;

  // How much room a line needs above and below its baseline.
  int above() const { return above_; }
  int below() const { return below_; }
  // How far the glyphs are moved down; lines have to be that much further apart.
  int lowered() const { return lowered_; }

  // Shapes a part of the text. Appends its glyphs, placed from `x` on, to `letters`, and adds to `advances`
  // how far each character moves the pen. Returns where the pen is at the end.
  float shape(const std::u32string& text, size_t begin, size_t end, float x, std::vector<Letter>& letters,
              std::vector<float>& advances) const;
  // The glyph's bitmap, shifted right by `quarters` / 4 pixel. With a rim: only its outline, `rim` pixels
  // wide. Valid as long as the face.
  const Ink& ink(uint32_t picture, int quarters, float rim = 0);

 private:
  struct File;
  struct Size;

  static File* find(const std::string& name);
  Face(File& file, const Source& source, int pixels);

  std::unique_ptr<Size> size_;
  Source source_;
  int lowered_;  // pixels
  int above_;
  int below_;
  std::unordered_map<uint64_t, Ink> inks_;  // the cached bitmaps, by picture, quarters and rim
};

}  // namespace engine
