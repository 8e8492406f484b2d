// Draws the game's pictures: artist ART RESOURCES CONTACT-SHEET
//
// Each text file in ART becomes a sheet with its property list, or loose pictures, below RESOURCES; then the
// index of all sheets is written, and one picture that shows everything with its name. A sheet is drawn again
// only when its text or this program has changed.

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <optional>
#include <span>

#include "InParallel.h"
#include "Packer.h"
#include "Recipes.h"
#include "SheetText.h"
#include "SpeciesTable.h"
#include "Surface.h"

namespace fs = std::filesystem;

namespace {

// No larger, as a sheet is uploaded to the graphics card in one go, between two frames.
constexpr SheetSize kLargestSheet = {2048, 1024};
constexpr int kGap = 2;  // clear pixels around each picture, so that its neighbours don't bleed into it

// A drawn picture without its clear rims.
struct Drawn {
  const Request* request;
  Surface surface;
  Box part;  // in the sheet
  int left;  // of the part in the whole picture
  int top;
};

bool isClear(const unsigned char* pixel) {
  return pixel[3] == 0;
}

// Whether the picture is a tile, to be laid side by side with itself. A tile keeps its clear rims, and on the
// sheet it is repeated a little beyond its edges.
bool isTile(const Request& request) {
  return request.text("tile") == "yes";
}

Drawn draw(const Request& request) {
  Recipe recipe = findRecipe(request.recipe);
  if (!recipe) refuse(request, "no recipe " + request.recipe);
  Surface surface(static_cast<int>(request.width), static_cast<int>(request.height));
  recipe(surface.pen(), request);
  if (cairo_status(surface.pen()) != CAIRO_STATUS_SUCCESS) {
    refuse(request, cairo_status_to_string(cairo_status(surface.pen())));
  }
  surface.finish();
  if (isTile(request)) {
    Box whole = {surface.width(), surface.height(), 0, 0};
    return {&request, std::move(surface), whole, 0, 0};
  }
  int left = surface.width();
  int right = -1;
  int top = surface.height();
  int bottom = -1;
  for (int y = 0; y < surface.height(); ++y) {
    for (int x = 0; x < surface.width(); ++x) {
      if (isClear(surface.row(y) + 4 * x)) continue;
      left = std::min(left, x);
      right = std::max(right, x);
      top = std::min(top, y);
      bottom = y;
    }
  }
  if (right < 0) left = right = top = bottom = 0;  // an empty picture keeps one pixel
  return {&request, std::move(surface), {right - left + 1, bottom - top + 1, 0, 0}, left, top};
}

void writeList(const fs::path& file, const std::string& texture, std::span<const Drawn> pictures,
               const std::string& next) {
  std::ofstream out(file);
  out << "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist version=\"1.0\">\n<dict>\n  <key>frames</key>\n "
         " <dict>\n";
  for (const Drawn& drawn : pictures) {
    const Box& part = drawn.part;
    double offsetX = drawn.left + part.width / 2.0 - drawn.surface.width() / 2.0;
    double offsetY = drawn.surface.height() / 2.0 - drawn.top - part.height / 2.0;
    out << "    <key>" << drawn.request->name << "</key>\n    <dict>\n"
        << "      <key>frame</key><string>{{" << part.x << ',' << part.y << "},{" << part.width << ','
        << part.height << "}}</string>\n"
        << "      <key>offset</key><string>{" << offsetX << ',' << offsetY << "}</string>\n"
        << "      <key>rotated</key><false/>\n"
        << "      <key>sourceSize</key><string>{" << drawn.surface.width() << ',' << drawn.surface.height()
        << "}</string>\n    </dict>\n";
  }
  out << "  </dict>\n  <key>metadata</key>\n  <dict>\n    <key>textureFileName</key><string>" << texture
      << "</string>\n";
  if (!next.empty()) out << "    <key>nextSheet</key><string>" << next << ".plist</string>\n";
  out << "  </dict>\n</dict>\n</plist>\n";
}

// Places as many of the first pictures as one sheet holds, and says how many those are.
size_t place(std::span<Drawn> pictures, SheetSize& size) {
  size_t placed = 0;
  size_t tooMany = pictures.size() + 1;
  for (size_t count = pictures.size(); count > placed; count = (placed + tooMany) / 2) {
    std::vector<Box> boxes;
    for (const Drawn& drawn : pictures.first(count)) boxes.push_back(drawn.part);
    SheetSize needed = pack(boxes, kGap, kLargestSheet);
    if (needed.width == 0) {
      tooMany = count;
      continue;
    }
    placed = count;
    size = needed;
    for (size_t i = 0; i < count; ++i) pictures[i].part = boxes[i];
  }
  return placed;
}

bool paintSheet(std::span<const Drawn> pictures, SheetSize size, const std::string& file) {
  Surface sheet(size.width, size.height);
  for (const Drawn& drawn : pictures) {
    cairo_save(sheet.pen());
    double beyond = isTile(*drawn.request) ? kGap / 2.0 : 0;
    cairo_rectangle(sheet.pen(), drawn.part.x - beyond, drawn.part.y - beyond, drawn.part.width + 2 * beyond,
                    drawn.part.height + 2 * beyond);
    cairo_clip(sheet.pen());
    cairo_set_source_surface(sheet.pen(), drawn.surface.get(), drawn.part.x - drawn.left,
                             drawn.part.y - drawn.top);
    if (beyond > 0) cairo_pattern_set_extend(cairo_get_source(sheet.pen()), CAIRO_EXTEND_REPEAT);
    cairo_paint(sheet.pen());
    cairo_restore(sheet.pen());
  }
  return sheet.save(file);
}

// Pictures that don't fit on one sheet go on "NAME-2", which the first sheet's list names, and so on.
void saveSheets(const SheetText& text, std::span<Drawn> pictures, const fs::path& folder) {
  std::string name = text.name;
  for (int number = 2; !name.empty(); ++number) {
    SheetSize size = {1, 1};  // a sheet may be empty so far
    size_t count = place(pictures, size);
    if (count == 0 && !pictures.empty()) refuse(*pictures[0].request, "it is larger than a sheet");
    std::string next = count < pictures.size() ? text.name + "-" + std::to_string(number) : "";
    if (!paintSheet(pictures.first(count), size, (folder / (name + ".png")).string())) {
      std::fprintf(stderr, "the sheet %s can't be written\n", name.c_str());
      std::exit(1);
    }
    writeList(folder / (name + ".plist"), name + ".png", pictures.first(count), next);
    pictures = pictures.subspan(count);
    name = next;
  }
}

void saveAnimations(const SheetText& text, const fs::path& folder) {
  for (const FrameAnimation& animation : text.animations) {
    std::ofstream(folder / (animation.name + ".plist"))
        << "delay " << animation.delay << "\nframes " << animation.pictures << ' ' << animation.first << ' '
        << animation.first + animation.count - 1 << '\n';
  }
}

// All pictures of a sheet with their names, on a background on which both dark and light rims show.
Surface drawStrip(const std::vector<Drawn>& pictures) {
  constexpr int kCell = 132;
  constexpr int kCaption = 12;
  constexpr int kColumns = 14;
  int rows = static_cast<int>((pictures.size() + kColumns - 1) / kColumns);
  Surface strip(kColumns * kCell, rows * (kCell + kCaption));
  cairo_t* pen = strip.pen();
  cairo_set_source_rgb(pen, 0.25, 0.42, 0.5);
  cairo_paint(pen);
  cairo_select_font_face(pen, "sans-serif", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
  for (size_t i = 0; i < pictures.size(); ++i) {
    const Request& request = *pictures[i].request;
    int x = static_cast<int>(i) % kColumns * kCell;
    int y = static_cast<int>(i) / kColumns * (kCell + kCaption);
    double scale = std::min({1.0, (kCell - 6) / request.width, (kCell - 6) / request.height});
    cairo_save(pen);
    cairo_translate(pen, x + (kCell - request.width * scale) / 2, y + (kCell - request.height * scale) / 2);
    cairo_scale(pen, scale, scale);
    cairo_set_source_surface(pen, pictures[i].surface.get(), 0, 0);
    cairo_paint(pen);
    cairo_restore(pen);
    cairo_set_source_rgb(pen, 1, 1, 1);
    cairo_set_font_size(pen, 9);
    cairo_text_extents_t extents;
    cairo_text_extents(pen, request.name.c_str(), &extents);
    if (extents.width > kCell - 6) cairo_set_font_size(pen, 9 * (kCell - 6) / extents.width);
    cairo_move_to(pen, x + 3, y + kCell + kCaption - 4);
    cairo_show_text(pen, request.name.c_str());
  }
  return strip;
}

// A sheet that has changed: its pictures, and the stamp by which the next run knows whether it has changed
// again.
struct Job {
  const SheetText* text;
  std::string stamp;
  std::vector<Drawn> pictures;
};

// With TIDEWICK_KEEP_ART set, a picture stays as it is while its own text is the same, though this program
// has changed: for those who build often and draw something else.
bool isDrawn(const std::string& last, const std::string& stamp) {
  if (!std::getenv("TIDEWICK_KEEP_ART")) return last == stamp;
  size_t text = last.find('\n');
  return text != std::string::npos && last.substr(text) == stamp.substr(stamp.find('\n'));
}

void finish(Job& job, const fs::path& resources, const fs::path& stamps) {
  fs::path folder = resources / job.text->folder;
  fs::create_directories(folder);
  if (!job.pictures.empty()) drawStrip(job.pictures).save((stamps / (job.text->name + ".png")).string());
  if (job.text->loose) {
    for (const Drawn& drawn : job.pictures) {
      if (!drawn.surface.save((folder / drawn.request->name).string()))
        refuse(*drawn.request, "can't write it");
    }
  } else {
    saveSheets(*job.text, job.pictures, folder);
  }
  saveAnimations(*job.text, folder);
  std::ofstream(stamps / (job.text->name + ".txt")) << job.stamp;
  job.pictures.clear();
}

// Everything at a glance: the strips of all sheets, in columns low enough for programs that show pictures.
void drawContactSheet(const std::vector<SheetText>& sheets, const fs::path& stamps, const std::string& file) {
  constexpr int kHeight = 9000;
  struct Strip {
    Surface surface;
    int x, y;
  };
  std::vector<Strip> strips;
  int x = 0, y = 0, width = 1;
  for (const SheetText& sheet : sheets) {
    if (sheet.pictures.empty()) continue;
    Surface strip = Surface::load((stamps / (sheet.name + ".png")).string());
    if (y + strip.height() > kHeight) {
      x = width;
      y = 0;
    }
    width = x + strip.width();
    strips.push_back({std::move(strip), x, y});
    y += strips.back().surface.height();
  }
  Surface all(width, kHeight);
  for (const Strip& strip : strips) {
    cairo_set_source_surface(all.pen(), strip.surface.get(), strip.x, strip.y);
    cairo_paint(all.pen());
  }
  if (all.save(file)) return;
  std::fprintf(stderr, "%s can't be written\n", file.c_str());
  std::exit(1);
}

void writeIndex(const std::vector<SheetText>& sheets, const fs::path& resources) {
  std::ofstream out(resources / "SheetIndex.txt");
  for (const SheetText& sheet : sheets) {
    if (sheet.loose || sheet.pictures.empty()) continue;
    out << sheet.name << ".plist\n";
    for (const Request& picture : sheet.pictures) out << "  " << picture.name << '\n';
  }
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 4) {
    std::fprintf(stderr, "usage: artist ART RESOURCES CONTACT-SHEET\n");
    return 2;
  }
  fs::path art = arguments[1];
  fs::path resources = arguments[2];
  std::string program =
      std::to_string(std::hash<std::string>{}(contentOf(fs::read_symlink("/proc/self/exe"))));

  std::vector<fs::path> files;
  for (const auto& entry : fs::directory_iterator(art / "sheets")) {
    if (entry.path().extension() == ".txt") files.push_back(entry.path());
  }
  std::sort(files.begin(), files.end());
  fs::path stamps = resources.parent_path() / "art-stamps";
  fs::create_directories(stamps);

  std::vector<SheetText> sheets;
  for (const fs::path& file : files) sheets.push_back(readSheetText(file.string()));
  checkSpecies((art / "species.txt").string(), sheets);
  std::vector<Job> jobs;
  std::vector<std::pair<size_t, const Request*>> pictures;  // the index of its job, and the picture
  for (const SheetText& sheet : sheets) {
    std::string stamp = program + "\n" + sheet.source;
    if (isDrawn(contentOf(stamps / (sheet.name + ".txt")), stamp)) continue;
    for (const Request& picture : sheet.pictures) pictures.emplace_back(jobs.size(), &picture);
    jobs.push_back({&sheet, stamp, {}});
  }
  std::vector<std::optional<Drawn>> drawn(pictures.size());
  inParallel(pictures.size(), [&](size_t i) { drawn[i] = draw(*pictures[i].second); });
  for (size_t i = 0; i < drawn.size(); ++i) jobs[pictures[i].first].pictures.push_back(std::move(*drawn[i]));
  inParallel(jobs.size(), [&](size_t i) { finish(jobs[i], resources, stamps); });
  writeIndex(sheets, resources);
  drawContactSheet(sheets, stamps, arguments[3]);
  return 0;
}
