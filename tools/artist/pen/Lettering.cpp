#include "Lettering.h"

#include <algorithm>
#include <cmath>

#include "Figure.h"
#include "Sea.h"

using namespace style;

namespace {

constexpr const char* kCaptionFont = "Comic Neue";
constexpr const char* kTitleFont = "Leckerli One";

// The letters, each standing on the wave and leaning with it.
void letterPaths(cairo_t* pen, const std::string& text, double width, double baseline, double swell) {
  cairo_text_extents_t whole;
  cairo_text_extents(pen, text.c_str(), &whole);
  double x = (width - whole.width) / 2 - whole.x_bearing;
  for (size_t i = 0; i < text.size(); ++i) {
    std::string letter = text.substr(i, 1);
    cairo_text_extents_t extents;
    cairo_text_extents(pen, letter.c_str(), &extents);
    double turn = (x + extents.x_advance / 2) / width * 6.283;
    cairo_save(pen);
    cairo_translate(pen, x + extents.x_advance / 2, baseline - swell * std::sin(turn));
    cairo_rotate(pen, -0.09 * std::cos(turn));
    cairo_move_to(pen, -extents.x_advance / 2, 0);
    cairo_text_path(pen, letter.c_str());
    cairo_restore(pen);
    x += extents.x_advance;
  }
}

void wave(cairo_t* pen, double width, double y, double height, double shift, const Tone& tone) {
  double left = width * 0.06;
  double right = width * 0.94;
  cairo_move_to(pen, left, y);
  constexpr int kSteps = 60;
  for (int i = 0; i <= kSteps; ++i) {
    double share = static_cast<double>(i) / kSteps;
    double ends = std::sin(share * 3.1416);
    cairo_line_to(pen, left + share * (right - left),
                  y - height * 0.5 * std::sin(share * 12.566 + shift) * ends);
  }
  for (int i = kSteps; i >= 0; --i) {
    double share = static_cast<double>(i) / kSteps;
    double ends = std::sin(share * 3.1416);
    cairo_line_to(pen, left + share * (right - left),
                  y + height * (0.9 * ends) - height * 0.4 * std::sin(share * 12.566 + shift + 0.5) * ends);
  }
  cairo_close_path(pen);
  outline(pen, 6);
  fillLit(pen, tone);
  cairo_new_path(pen);
}

}  // namespace

void drawCaption(cairo_t* pen, const std::string& text, double x, double y, double width, double height,
                 double size) {
  if (text.empty()) return;
  cairo_save(pen);
  cairo_select_font_face(pen, kCaptionFont, CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
  cairo_set_font_size(pen, size);
  cairo_text_extents_t extents;
  cairo_text_extents(pen, text.c_str(), &extents);
  if (extents.width > width) {
    cairo_set_font_size(pen, size * width / extents.width);
    cairo_text_extents(pen, text.c_str(), &extents);
  }
  // All captions of a row share a baseline, whatever letters they have.
  cairo_font_extents_t font;
  cairo_font_extents(pen, &font);
  double baseline = y + height / 2 + (font.ascent - font.descent) * 0.42;
  cairo_new_path(pen);
  cairo_move_to(pen, std::round(x + width / 2 - extents.width / 2 - extents.x_bearing), std::round(baseline));
  cairo_text_path(pen, text.c_str());
  outline(pen, std::max(3.0, size / 7));
  fillFlat(pen, tone("white"));
  cairo_new_path(pen);
  cairo_restore(pen);
}

void drawTitle(cairo_t* pen, const Request& request) {
  double width = request.width;
  double height = request.height;
  std::string text = request.text("text", "Tidewick");
  cairo_select_font_face(pen, kTitleFont, CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
  cairo_set_font_size(pen, height * 0.66);
  cairo_text_extents_t extents;
  cairo_text_extents(pen, text.c_str(), &extents);
  if (extents.width > width * 0.86) cairo_set_font_size(pen, height * 0.66 * width * 0.86 / extents.width);

  wave(pen, width, height * 0.72, height * 0.16, 0, tone("sea"));
  letterPaths(pen, text, width, height * 0.68, height * 0.05);
  shadow(pen, height * 0.035, height * 0.05, 0.5);
  outline(pen, height * 0.13, tone("foam"));
  outline(pen, height * 0.095, kLine);
  fillLit(pen, tone("gold"));
  cairo_save(pen);  // a second, warmer light in the lower half
  cairo_clip(pen);
  useLinear(pen, 0, height * 0.25, 0, height * 0.78,
            {{0, {1, 1, 0.85, 0.85}},
             {0.42, {1, 0.9, 0.4, 0.1}},
             {0.44, {0.95, 0.5, 0.05, 0.4}},
             {1, {0.95, 0.35, 0.1, 0.55}}});
  cairo_paint(pen);
  cairo_restore(pen);
  cairo_new_path(pen);
  wave(pen, width, height * 0.8, height * 0.13, 2, tone("lagoon"));
}

void drawCaptionOnly(cairo_t* pen, const Request& request) {
  drawCaption(pen, request.text("text"), 3, 0, request.width - 6, request.height, request.height * 0.78);
}

void drawCover(cairo_t* pen, const Request& request) {
  cairo_save(pen);
  drawSea(pen, request);
  cairo_restore(pen);
  Request title = request;
  title.width = request.width * 0.55;
  title.height = title.width * 0.4;
  cairo_translate(pen, (request.width - title.width) / 2, (request.height - title.height) / 2);
  drawTitle(pen, title);
}

void drawWords(cairo_t* pen, const Request& request) {
  std::string text = request.text("text");
  Tone colour = tone(request.text("color", "gold"));
  double line = std::clamp(request.height * 0.045, 1.6, 4.0);
  double margin = 2 * line + (request.has("rim") ? line : 0);
  constexpr double kSize = 100;
  cairo_select_font_face(pen, kTitleFont, CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
  cairo_set_font_size(pen, kSize);
  cairo_text_extents_t whole;
  cairo_text_extents(pen, text.c_str(), &whole);
  double scale = std::min((request.width - 2 * margin) / whole.width,
                          (request.height - 2 * margin) / std::max(whole.height, 72.0));
  auto letters = [&](cairo_t* on) {
    cairo_select_font_face(on, kTitleFont, CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
    cairo_set_font_size(on, kSize * scale);
    cairo_move_to(on, request.width / 2 - (whole.x_bearing + whole.width / 2) * scale,
                  request.height / 2 - (whole.y_bearing + whole.height / 2) * scale);
    cairo_text_path(on, text.c_str());
  };
  drawFigure(pen, request, {0, 0}, line, [&](Figure& word) {
    if (request.has("rim")) word.halo(line * 1.6, tone(request.text("rim")));
    Skin skin = {colour.lighter(0.7), colour, colour.darker(0.2), request.height * 0.09, 0.9};
    word.shape(letters, skin);
  });
}
