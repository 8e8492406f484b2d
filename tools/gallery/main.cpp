// Puts all pictures of a folder and of those in it on one sheet, small and with their names: what looks wrong
// there is worth a look at the picture itself.

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <string>
#include <vector>

#include "Surface.h"

namespace fs = std::filesystem;

namespace {

constexpr int kFewestColumns = 5;
constexpr int kHighest = 16384;  // the highest picture that many viewers can show
constexpr int kWidth = 380;      // of a picture on the sheet
constexpr int kHeight = 214;
constexpr int kGap = 8;
constexpr int kNameHeight = 18;

void place(const Surface& sheet, const fs::path& file, const std::string& name, int x, int y) {
  Surface picture = Surface::load(file.string());
  if (picture.width() < 1) return;
  cairo_t* pen = sheet.pen();
  cairo_save(pen);
  cairo_translate(pen, x, y);
  double scale = std::min(1.0 * kWidth / picture.width(), 1.0 * kHeight / picture.height());
  picture.paintOn(pen, scale);
  cairo_move_to(pen, 2, kHeight + kNameHeight - 4);
  cairo_set_source_rgb(pen, 1, 1, 1);
  cairo_set_font_size(pen, 14);
  cairo_show_text(pen, name.c_str());
  cairo_restore(pen);
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 3) {
    std::fputs("usage: gallery FOLDER SHEET.png\n", stderr);
    return 2;
  }
  fs::path folder = arguments[1];
  std::vector<fs::path> files;
  for (const auto& entry : fs::recursive_directory_iterator(folder)) {
    if (entry.path().extension() == ".png") files.push_back(entry.path());
  }
  std::sort(files.begin(), files.end());
  int pictures = static_cast<int>(files.size());
  constexpr int kMostRows = (kHighest - kGap) / (kHeight + kNameHeight);
  int columns = std::max(kFewestColumns, (pictures + kMostRows - 1) / kMostRows);
  int rows = (pictures + columns - 1) / columns;
  Surface sheet(columns * (kWidth + kGap) + kGap, std::max(1, rows) * (kHeight + kNameHeight) + kGap);
  cairo_set_source_rgb(sheet.pen(), 0.1, 0.12, 0.16);
  cairo_paint(sheet.pen());
  for (int i = 0; i < pictures; ++i) {
    std::string name = files[i].lexically_relative(folder).replace_extension().string();
    place(sheet, files[i], name, kGap + i % columns * (kWidth + kGap),
          kGap + i / columns * (kHeight + kNameHeight));
  }
  return sheet.save(arguments[2]) ? 0 : 1;
}
