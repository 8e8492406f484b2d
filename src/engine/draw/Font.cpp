#include "engine/draw/Font.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <list>
#include <map>
#include <memory>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/files/Files.h"

namespace engine {
namespace {

constexpr const char* kDefaultFont = "lumaroke/fonts/wqy-microhei.ttc";  // below the root, never downloaded
constexpr const char* kTitleFont = "lumaroke/fonts/LeckerliOne-Regular.ttf";
constexpr size_t kMostKept = 32;  // sizes that stay open

struct Kept {
  std::string name;
  int pixels;
  std::unique_ptr<Font> font;
};

// The latest used come first.
std::list<Kept>& kept() {
  static auto* all = new std::list<Kept>;
  return *all;
}

bool isFontFile(const std::string& name) {
  std::string ending = name.substr(std::min(name.size(), name.rfind('.')));
  std::transform(ending.begin(), ending.end(), ending.begin(), ::tolower);
  return (ending == ".ttf" || ending == ".ttc" || ending == ".otf") && Files::exists(name);
}

// An open font reads from its file's bytes as long as it lives.
const std::string& bytesOf(const std::string& file) {
  static auto* files = new std::map<std::string, std::string>;
  auto known = files->find(file);
  return known != files->end() ? known->second : files->emplace(file, Files::read(file)).first->second;
}

TTF_Font* open(const std::string& file, int pixels) {
  if (!TTF_WasInit() && TTF_Init() != 0) return nullptr;
  const std::string& bytes = bytesOf(file);
  TTF_Font* font = nullptr;
  if (!bytes.empty())
    font = TTF_OpenFontRW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1, pixels);
  if (!font && Log::firstTime("font " + file))
    Log::error("%s font %s", bytes.empty() ? "No" : "Broken", file.c_str());
  if (font) TTF_SetFontHinting(font, TTF_HINTING_LIGHT_SUBPIXEL);
  return font;
}

// Chinese, Japanese and Korean texts may break between any two characters.
bool isIdeograph(char32_t character) {
  return character >= 0x2E80;
}

// Marks that stay with what stands before them.
bool closes(char32_t character) {
  return std::u32string_view(U"、。，．：；！？）》」』】〉”’%,.:;!?)]}").find(character) !=
         std::u32string_view::npos;
}

bool mayBreakBefore(const std::u32string& text, size_t place) {
  if (text[place - 1] == U' ') return true;
  return (isIdeograph(text[place - 1]) || isIdeograph(text[place])) && !closes(text[place]);
}

// Where the first line ends when so many characters fit: at the last place that allows it, or in the middle
// of a word that is too long for any line.
size_t lineEnd(const std::u32string& text, size_t fitting) {
  if (fitting >= text.size()) return text.size();
  if (text[fitting] == U' ') return fitting;
  for (size_t place = fitting; place > 0; --place)
    if (mayBreakBefore(text, place)) return place;
  return std::max<size_t>(fitting, 1);
}

}  // namespace

Font* Font::find(const std::string& name, int pixels) {
  std::string wanted = name == kTitles ? Files::root() + kTitleFont : isFontFile(name) ? name : "";
  pixels = std::clamp(pixels, 1, kLargest);
  std::list<Kept>& fonts = kept();
  auto known = std::find_if(fonts.begin(), fonts.end(),
                            [&](const Kept& font) { return font.pixels == pixels && font.name == wanted; });
  if (known != fonts.end()) {
    fonts.splice(fonts.begin(), fonts, known);
    return fonts.front().font.get();
  }
  TTF_Font* handle = wanted.empty() ? nullptr : open(wanted, pixels);
  if (!handle) handle = open(Files::root() + kDefaultFont, pixels);
  if (!handle) return nullptr;
  fonts.push_front({wanted, pixels, std::unique_ptr<Font>(new Font(handle))});
  if (fonts.size() > kMostKept) fonts.pop_back();
  return fonts.front().font.get();
}

bool Font::titleHas(const std::string& text) {
  constexpr int kAnySize = 40;
  Font* font = find(kTitles, kAnySize);
  std::u32string characters = fromUtf8(text);
  return font && std::all_of(characters.begin(), characters.end(), [font](char32_t character) {
           return character == U'\n' || TTF_GlyphIsProvided32(font->handle_, character) != 0;
         });
}

Font::~Font() {
  TTF_CloseFont(handle_);
}

int Font::lineHeight() const {
  return TTF_FontLineSkip(handle_);
}

int Font::width(const std::string& line) const {
  int width = 0;
  TTF_SizeUTF8(handle_, line.c_str(), &width, nullptr);
  return width;
}

int Font::fitting(const std::string& line, int width) const {
  int used = 0;
  int count = 0;
  TTF_MeasureUTF8(handle_, line.c_str(), width, &used, &count);
  return count;
}

std::vector<std::string> Font::breakLines(const std::string& text, int width) const {
  std::vector<std::string> lines;
  std::u32string rest = fromUtf8(text);
  std::erase(rest, U'\r');
  for (size_t start = 0; start <= rest.size();) {
    size_t end = std::min(rest.find(U'\n', start), rest.size());
    std::u32string paragraph = rest.substr(start, end - start);
    start = end + 1;
    while (width > 0 && !paragraph.empty()) {
      size_t cut = lineEnd(paragraph, fitting(toUtf8(paragraph), width));
      if (cut == paragraph.size()) break;
      lines.push_back(toUtf8(paragraph.substr(0, paragraph.find_last_not_of(U' ', cut - 1) + 1)));
      paragraph.erase(0, std::min(paragraph.find_first_not_of(U' ', cut), paragraph.size()));
    }
    lines.push_back(toUtf8(paragraph));
  }
  return lines;
}

int Font::longestWord(const std::string& text) const {
  std::u32string characters = fromUtf8(text);
  int longest = 0;
  size_t start = 0;
  for (size_t place = 1; place <= characters.size(); ++place) {
    if (place < characters.size() && characters[place] != U' ' && characters[place] != U'\n' &&
        !mayBreakBefore(characters, place)) {
      continue;
    }
    longest = std::max(longest, width(toUtf8(characters.substr(start, place - start))));
    start = place + (place < characters.size() && characters[place] <= U' ');
  }
  return longest;
}

Surface Font::draw(const std::string& line) const {
  if (line.empty()) return nullptr;
  return Surface(TTF_RenderUTF8_Blended(handle_, line.c_str(), {255, 255, 255, 255}));
}

}  // namespace engine
