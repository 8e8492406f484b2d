#include "engine/draw/Font.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <list>

#include "engine/base/Text.h"
#include "engine/draw/LineBreaks.h"
#include "engine/draw/Texture.h"
#include "engine/files/Files.h"

namespace engine {
namespace {

constexpr size_t kMostKept = 32;        // fonts in the cache
constexpr float kKhmerLowered = 0.17f;  // letters stand high in its font, to leave room for those below them
constexpr const char* kTitles = "titles";
constexpr const char* kThick = "thick";

// The game's own fonts lie below the root and are never downloaded.
Face::Source own(const char* file, const char* script = nullptr, float lowered = 0) {
  return {Files::root() + "lumaroke/fonts/" + file, script, lowered};
}

Face::Source titleFont() {
  return own("LeckerliOne-Regular.ttf");
}

// Latin, Chinese and most others first, then those that need a font of their own.
std::vector<Face::Source> gameFonts(const char* thai, const char* khmer, bool thick) {
  Face::Source most = own("wqy-microhei.ttc");
  most.wrong = U"ờỡ";  // it draws them as ớ and õ, which are other words in Vietnamese
  Face::Source vietnamese = own("OpenSans-Regular.ttf");
  vietnamese.standsIn = true;
  most.thick = vietnamese.thick = thick;
  return {most, own(thai, "Thai"), own(khmer, "Khmr", kKhmerLowered), vietnamese};
}

std::vector<Face::Source> plainFonts() {
  return gameFonts("NotoSansThaiUI-Regular.ttf", "NotoSansKhmerUI-Regular.ttf", false);
}

std::vector<Face::Source> thickFonts() {
  return gameFonts("NotoSansThaiUI-Bold.ttf", "NotoSansKhmerUI-Bold.ttf", true);
}

bool isFontFile(const std::string& name) {
  std::string ending = name.substr(std::min(name.size(), name.rfind('.')));
  std::transform(ending.begin(), ending.end(), ending.begin(), ::tolower);
  return (ending == ".ttf" || ending == ".ttc" || ending == ".otf") && Files::exists(name);
}

// `name` is one of the two names above, a font file, or empty.
std::vector<Face::Source> fontsFor(const std::string& name) {
  std::vector<Face::Source> fonts = name == kThick || name == kTitles ? thickFonts() : plainFonts();
  if (name == kTitles) {
    fonts.insert(fonts.begin(), titleFont());
  } else if (name != kThick && !name.empty()) {
    fonts.insert(fonts.begin(), {name});
  }
  return fonts;
}

bool haveAll(const std::vector<Face::Source>& fonts, const std::string& text) {
  std::u32string characters = fromUtf8(text);
  return std::all_of(characters.begin(), characters.end(), [&fonts](char32_t character) {
    return character == U'\n' ||
           std::any_of(fonts.begin(), fonts.end(),
                       [character](const Face::Source& font) { return Face::has(font, character); });
  });
}

// How high the lines of a text are, from the fonts of its letters.
struct Room {
  int above, below, between;

  explicit Room(const Face& face) : above(face.above()), below(face.below()), between(face.lowered()) {}
  void hold(const Face& face) {
    above = std::max(above, face.above());
    below = std::max(below, face.below());
    between = std::max(between, face.lowered());
  }
  int pitch() const { return above + below + between; }
  int height(int lines) const { return lines * pitch() - between; }
};

struct Kept {
  std::string name;
  int pixels;
  std::unique_ptr<Font> font;
};

// The font cache; the latest used come first.
std::list<Kept>& kept() {
  static auto* all = new std::list<Kept>;
  return *all;
}

std::vector<std::u32string> paragraphs(const std::string& text) {
  std::u32string characters = fromUtf8(text);
  std::erase(characters, U'\r');
  std::vector<std::u32string> result(1);
  for (char32_t character : characters) {
    if (character == U'\n') {
      result.emplace_back();
    } else {
      result.back() += character;
    }
  }
  return result;
}

// Draws a glyph in white, multiplied by its alpha as textures want it.
void print(const Face::Ink& ink, int left, int top, int layerHeight, int layer, SDL_Surface& picture) {
  for (int y = 0; y < std::min(ink.height, layerHeight - top); ++y) {
    const uint8_t* shade = ink.shades.data() + y * ink.width;
    uint8_t* row = static_cast<uint8_t*>(picture.pixels) + (layer * layerHeight + top + y) * picture.pitch;
    uint8_t* pixel = row + left * 4;
    for (int x = 0; x < std::min(ink.width, picture.w - left); ++x, ++shade, pixel += 4) {
      std::fill_n(pixel, 4, std::max(*pixel, *shade));
    }
  }
}

int pixelsOf(float length) {
  return static_cast<int>(std::ceil(length - 0.01f));
}

}  // namespace

Font* Font::find(const std::string& name, int pixels) {
  std::string wanted = name == kTitles || name == kThick || isFontFile(name) ? name : "";
  pixels = std::clamp(pixels, 1, kLargest);
  std::list<Kept>& fonts = kept();
  auto known = std::find_if(fonts.begin(), fonts.end(),
                            [&](const Kept& font) { return font.pixels == pixels && font.name == wanted; });
  if (known != fonts.end()) {
    fonts.splice(fonts.begin(), fonts, known);
    return fonts.front().font.get();
  }
  std::vector<Face::Source> sources = fontsFor(wanted);
  std::erase_if(sources, [](const Face::Source& source) { return !Face::isThere(source); });
  if (sources.empty()) return nullptr;
  fonts.push_front({wanted, pixels, std::unique_ptr<Font>(new Font(std::move(sources), pixels))});
  if (fonts.size() > kMostKept) fonts.pop_back();
  return fonts.front().font.get();
}

const char* Font::forTitle(const std::string& text) {
  return haveAll({titleFont()}, text) ? kTitles : kThick;
}

bool Font::has(const std::string& text) const {
  return haveAll(sources_, text);
}

Font::Font(std::vector<Face::Source> sources, int pixels)
    : sources_(std::move(sources)), pixels_(pixels), faces_(sources_.size()) {}

Face* Font::face(size_t number) const {
  if (!faces_[number]) faces_[number] = Face::open(sources_[number], pixels_);
  return faces_[number].get();
}

std::vector<Font::Piece> Font::pieces(const std::u32string& line) const {
  std::vector<Piece> result;
  size_t current = 0;
  for (size_t i = 0; i < line.size(); ++i) {
    char32_t character = line[i];
    bool stays = i > 0 && (LineBreaks::isMark(character) || LineBreaks::isBlank(character)) &&
                 Face::has(sources_[current], character);
    size_t number = stays ? current : 0;
    while (!stays && number < sources_.size() && !Face::has(sources_[number], character)) ++number;
    if (number == sources_.size()) number = 0;  // no font has it
    if (result.empty() || number != current) result.push_back({face(number), i});
    result.back().end = i + 1;
    current = number;
  }
  return result;
}

float Font::shape(const std::u32string& line, std::vector<Stamp>& stamps,
                  std::vector<float>& advances) const {
  advances.assign(line.size(), 0);
  std::vector<Face::Letter> letters;
  float pen = 0;
  size_t begin = 0;
  for (const Piece& piece : pieces(line)) {
    letters.clear();
    pen = piece.face->shape(line, begin, piece.end, pen, letters, advances);
    for (const Face::Letter& letter : letters) stamps.push_back({piece.face, letter});
    begin = piece.end;
  }
  return pen;
}

std::vector<float> Font::ends(const std::u32string& line) const {
  std::vector<Stamp> stamps;
  std::vector<float> pen;
  shape(line, stamps, pen);
  for (size_t i = 1; i < pen.size(); ++i) pen[i] += pen[i - 1];
  return pen;
}

int Font::height(const std::string& text, size_t lines) const {
  Room room(*face(0));
  for (const Piece& piece : pieces(fromUtf8(text))) room.hold(*piece.face);
  return room.height(static_cast<int>(lines));
}

int Font::width(const std::string& line) const {
  std::vector<float> all = ends(fromUtf8(line));
  return all.empty() ? 0 : pixelsOf(all.back());
}

std::vector<std::string> Font::breakLines(const std::string& text, int width) const {
  std::vector<std::string> lines;
  for (const std::u32string& paragraph : paragraphs(text)) {
    std::vector<float> pen = width > 0 ? ends(paragraph) : std::vector<float>();
    size_t start = 0;
    while (!pen.empty()) {
      float room = (start > 0 ? pen[start - 1] : 0) + static_cast<float>(width) + 0.01f;
      auto fitting = std::upper_bound(pen.begin() + static_cast<long>(start), pen.end(), room) - pen.begin();
      size_t cut = LineBreaks::lineEnd(paragraph, start, static_cast<size_t>(fitting) - start);
      if (cut == paragraph.size()) break;
      size_t end = cut;
      while (end > start && LineBreaks::isBlank(paragraph[end - 1])) --end;
      lines.push_back(toUtf8(paragraph.substr(start, end - start)));
      for (start = cut; start < paragraph.size() && LineBreaks::isBlank(paragraph[start]);) ++start;
      if (start == paragraph.size()) break;
    }
    lines.push_back(toUtf8(paragraph.substr(start)));
  }
  return lines;
}

int Font::longestWord(const std::string& text) const {
  float longest = 0;
  for (const std::u32string& paragraph : paragraphs(text)) {
    std::vector<float> pen = ends(paragraph);
    float start = 0;
    for (size_t i = 0; i < paragraph.size(); ++i) {
      if (LineBreaks::isBlank(paragraph[i])) {
        start = pen[i];
      } else {
        if (i > 0 && LineBreaks::mayBreak(paragraph, i)) start = pen[i - 1];
        longest = std::max(longest, pen[i] - start);
      }
    }
  }
  return pixelsOf(longest);
}

Font::Drawn Font::draw(const std::vector<std::string>& lines, float before,
                       const std::vector<float>& rims) const {
  struct Ink {
    const Face::Ink* ink;
    int x, y;  // of its upper left corner
    int layer;
  };
  std::vector<std::vector<Stamp>> stamps(lines.size());
  std::vector<int> widths;
  std::vector<float> advances;
  Drawn drawn;
  Room room(*face(0));
  for (size_t i = 0; i < lines.size(); ++i) {
    widths.push_back(pixelsOf(shape(fromUtf8(lines[i]), stamps[i], advances)));
    drawn.width = std::max(drawn.width, widths[i]);
    for (const Stamp& each : stamps[i]) room.hold(*each.face);
  }
  drawn.height = room.height(static_cast<int>(lines.size()));

  int layers = 1 + static_cast<int>(rims.size());
  std::vector<Ink> inks;
  int left = drawn.width, top = drawn.height, right = 0, bottom = 0;
  for (size_t i = 0; i < lines.size(); ++i) {
    int start = static_cast<int>(static_cast<float>(drawn.width - widths[i]) * before);
    int baseline = static_cast<int>(i) * room.pitch() + room.above;
    for (const auto& [face, letter] : stamps[i]) {
      int quarters = static_cast<int>(std::lround(letter.x * 4));
      for (int layer = 0; layer < layers; ++layer) {
        const Face::Ink& ink = face->ink(letter.picture, quarters & 3, layer > 0 ? rims[layer - 1] : 0);
        if (ink.width == 0) continue;
        int x = start + (quarters >> 2) + ink.left;
        int y = baseline - static_cast<int>(std::lround(letter.y)) - ink.top;
        inks.push_back({&ink, x, y, layer});
        left = std::min(left, x);
        top = std::min(top, y);
        right = std::max(right, x + ink.width);
        bottom = std::max(bottom, y + ink.height);
      }
    }
  }
  if (inks.empty()) return drawn;

  constexpr int kRim = 1;  // clear, so that the glyphs keep soft edges when they are stretched
  drawn.left = left - kRim;
  drawn.top = top - kRim;
  int width = std::min(right - left + 2 * kRim, Texture::kLargestSide);
  int height = std::min(bottom - top + 2 * kRim, Texture::kLargestSide / layers);
  drawn.picture.reset(SDL_CreateRGBSurfaceWithFormat(0, width, height * layers, 32, SDL_PIXELFORMAT_RGBA32));
  if (!drawn.picture) return drawn;
  drawn.layerHeight = height;
  for (const auto& [ink, x, y, layer] : inks) {
    print(*ink, x - drawn.left, y - drawn.top, height, layer, *drawn.picture);
  }
  return drawn;
}

}  // namespace engine
