#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace engine {

// The letters of one font file at one size, in pixels.
class Face {
 public:
  // A font file, and what it is for.
  struct Source {
    std::string file;
    const char* script = nullptr;  // the four letters of its writing: "Thai"; null = as the text has it
    float lowered = 0;   // by this share of their size, so that its letters stand in line with others
    bool thick = false;  // draws its letters bolder than they are
    const char32_t* wrong = U"";  // letters that it has, but draws as others
    bool standsIn = false;        // for single letters, in lines as high as the others' are
  };
  // A letter of a shaped text: a picture of the font, and where it goes. One may stand for several
  // characters.
  struct Letter {
    uint32_t picture;
    size_t character;  // the first that it stands for
    float x, y;        // from where the text begins, y up
  };
  // What is seen of a letter: its shades, row by row from the top.
  struct Ink {
    int left = 0;  // from the letter's place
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

  // The room that a line needs over and under the height on which its letters stand.
  int above() const { return above_; }
  int below() const { return below_; }
  // By how much more lines have to be apart.
  int lowered() const { return lowered_; }

  // Puts the letters of a part of the text behind those that are there, from `x` on, and adds to `advances`
  // how far each character moves the pen. Answers where the pen then is.
  float shape(const std::u32string& text, size_t begin, size_t end, float x, std::vector<Letter>& letters,
              std::vector<float>& advances) const;
  // `quarters` of a pixel are how far it is moved to the right. With a rim only that is seen, so many pixels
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
  std::unordered_map<uint64_t, Ink> inks_;  // by picture, quarters and rim
};

}  // namespace engine
