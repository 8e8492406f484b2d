#include "engine/draw/Face.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_SIZES_H
#include FT_STROKER_H
#include <hb.h>

#include <cmath>
#include <map>
#include <string_view>

#include "engine/base/Log.h"
#include "engine/files/Files.h"

namespace engine {
namespace {

constexpr int kUnit = 64;            // FreeType and HarfBuzz count in 64th parts of a pixel
constexpr float kThick = 1.0f / 24;  // how much thicker thick letters are, as a share of their size

int roundedUp(FT_Pos length) {
  return static_cast<int>((length + kUnit - 1) / kUnit);
}

// Replaces the glyph with its outline, drawn with a round pen.
void stroke(FT_Glyph& glyph, FT_Fixed radius) {
  FT_Stroker pen = nullptr;
  if (FT_Stroker_New(glyph->library, &pen) != 0) return;
  FT_Stroker_Set(pen, radius, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
  FT_Glyph_Stroke(&glyph, pen, true);
  FT_Stroker_Done(pen);
}

// Invisible characters, which join letters or allow a line break: a font needs no glyphs for them.
bool isUnseen(char32_t character) {
  return character >= 0x200B && character <= 0x200D;
}

// Chinese punctuation that the font draws in the middle of its square, as if a blank came before it. It
// belongs at the left, like the full stop.
bool standsInTheMiddle(char32_t character) {
  return character == U'！' || character == U'？';
}

}  // namespace

// What all sizes of a font share. FreeType goes on reading from `bytes`, so they stay as long as the game
// runs.
struct Face::File {
  std::string bytes;
  FT_Face face = nullptr;
  hb_face_t* letters = nullptr;
};

struct Face::Size {
  File& file;
  FT_Size size = nullptr;
  hb_font_t* letters = nullptr;

  ~Size() {
    hb_font_destroy(letters);
    FT_Done_Size(size);
  }
};

Face::File* Face::find(const std::string& name) {
  static auto* files = new std::map<std::string, File>;
  static FT_Library library = nullptr;
  if (!library && FT_Init_FreeType(&library) != 0) return nullptr;
  auto [known, isNew] = files->try_emplace(name);
  File& file = known->second;
  if (isNew) {
    file.bytes = Files::read(name);
    auto size = static_cast<FT_Long>(file.bytes.size());
    auto* bytes = reinterpret_cast<const FT_Byte*>(file.bytes.data());
    if (file.bytes.empty() || FT_New_Memory_Face(library, bytes, size, 0, &file.face) != 0 ||
        !FT_IS_SCALABLE(file.face)) {
      Log::error("%s font %s", file.bytes.empty() ? "No" : "Broken", name.c_str());
      file.face = nullptr;
    } else {
      hb_blob_t* blob = hb_blob_create(file.bytes.data(), static_cast<unsigned>(file.bytes.size()),
                                       HB_MEMORY_MODE_READONLY, nullptr, nullptr);
      file.letters = hb_face_create(blob, 0);
      hb_blob_destroy(blob);
    }
  }
  return file.face ? &file : nullptr;
}

std::unique_ptr<Face> Face::open(const Source& source, int pixels) {
  File* file = find(source.file);
  return file ? std::unique_ptr<Face>(new Face(*file, source, pixels)) : nullptr;
}

bool Face::isThere(const Source& source) {
  return find(source.file) != nullptr;
}

bool Face::has(const Source& source, char32_t character) {
  if (std::u32string_view(source.wrong).find(character) != std::u32string_view::npos) return false;
  File* file = find(source.file);
  return file && (isUnseen(character) || FT_Get_Char_Index(file->face, character) != 0);
}

Face::Face(File& file, const Source& source, int pixels) : size_(new Size{file}), source_(source) {
  FT_New_Size(file.face, &size_->size);
  FT_Activate_Size(size_->size);
  FT_Set_Pixel_Sizes(file.face, 0, static_cast<FT_UInt>(pixels));
  FT_Fixed scale = file.face->size->metrics.y_scale;
  lowered_ = static_cast<int>(std::lround(source.lowered * static_cast<float>(pixels)));
  int ascent = roundedUp(FT_MulFix(file.face->ascender, scale));
  above_ = source.standsIn ? 0 : ascent - lowered_;
  below_ = source.standsIn ? 0 : roundedUp(FT_MulFix(file.face->height, scale)) - ascent;
  size_->letters = hb_font_create(file.letters);
  hb_font_set_scale(size_->letters, pixels * kUnit, pixels * kUnit);
}

Face::~Face() = default;

float Face::shape(const std::u32string& text, size_t begin, size_t end, float x, std::vector<Letter>& letters,
                  std::vector<float>& advances) const {
  static hb_buffer_t* buffer = hb_buffer_create();
  hb_buffer_clear_contents(buffer);
  hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(text.data()), static_cast<int>(text.size()),
                      static_cast<unsigned>(begin), static_cast<int>(end - begin));
  hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
  if (source_.script) hb_buffer_set_script(buffer, hb_script_from_string(source_.script, -1));
  hb_buffer_guess_segment_properties(buffer);
  hb_shape(size_->letters, buffer, nullptr, 0);
  unsigned count = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
  for (unsigned i = 0; i < count; ++i) {
    float advance = static_cast<float>(places[i].x_advance) / kUnit;
    float blank = standsInTheMiddle(text[infos[i].cluster]) ? advance / 4 : 0;
    letters.push_back({infos[i].codepoint, infos[i].cluster,
                       x + static_cast<float>(places[i].x_offset) / kUnit - blank,
                       static_cast<float>(places[i].y_offset) / kUnit});
    if (infos[i].cluster + 1 == text.size()) advance -= 2 * blank;  // no blank at the end, to centre captions
    advances[infos[i].cluster] += advance;
    x += advance;
  }
  return x;
}

const Face::Ink& Face::ink(uint32_t picture, int quarters, float rim) {
  auto radius = static_cast<FT_Fixed>(std::lround(rim * kUnit));
  uint64_t key = (static_cast<uint64_t>(picture) * 4 + static_cast<uint64_t>(quarters)) << 32;
  auto [known, isNew] = inks_.try_emplace(key + static_cast<uint64_t>(radius));
  Ink& ink = known->second;
  if (!isNew) return ink;
  FT_Face face = size_->file.face;
  FT_Activate_Size(size_->size);
  if (FT_Load_Glyph(face, picture, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0) return ink;
  FT_Outline& outline = face->glyph->outline;
  if (source_.thick) {
    auto grows = static_cast<FT_Pos>(static_cast<float>(face->size->metrics.y_ppem * kUnit) * kThick);
    FT_Outline_Embolden(&outline, grows);
    FT_Outline_Translate(&outline, -grows / 2, -grows / 2);
  }
  FT_Outline_Translate(&outline, quarters * kUnit / 4, 0);
  FT_Glyph glyph = nullptr;
  if (FT_Get_Glyph(face->glyph, &glyph) != 0) return ink;
  if (radius > 0) stroke(glyph, radius);
  if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
    auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
    const FT_Bitmap& bitmap = drawn->bitmap;
    ink = {drawn->left,
           drawn->top - lowered_,
           static_cast<int>(bitmap.width),
           static_cast<int>(bitmap.rows),
           {}};
    for (int row = 0; row < ink.height; ++row) {
      const uint8_t* first = bitmap.buffer + static_cast<ptrdiff_t>(row) * bitmap.pitch;
      ink.shades.insert(ink.shades.end(), first, first + ink.width);
    }
  }
  FT_Done_Glyph(glyph);
  return ink;
}

}  // namespace engine
