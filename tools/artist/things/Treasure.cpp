#include "Treasure.h"

#include <algorithm>
#include <cmath>

#include "Outline.h"
#include "Style.h"

using namespace style;

namespace {

void coin(cairo_t* pen, double x, double y, double radius, double tilt) {
  cairo_save(pen);
  cairo_translate(pen, x, y);
  cairo_scale(pen, 1, tilt);
  cairo_new_path(pen);
  cairo_arc(pen, 0, 0, radius, 0, kTurn);
  cairo_restore(pen);
  outline(pen, 3);
  fillLit(pen, tone("gold"));
  cairo_new_path(pen);
  cairo_save(pen);
  cairo_translate(pen, x, y);
  cairo_scale(pen, 1, tilt);
  cairo_arc(pen, 0, 0, radius * 0.66, 0, kTurn);
  cairo_restore(pen);
  outline(pen, 2, tone("honey"));
  cairo_new_path(pen);
}

// Light that is strongest in the middle and gone at the rim.
void glow(cairo_t* pen, double x, double y, double radius, const Tone& tone) {
  useRadial(pen, x, y, 0, radius, {{0, tone}, {0.4, tone.with(tone.alpha * 0.45)}, {1, tone.with(0)}});
  cairo_paint(pen);
}

void band(cairo_t* pen, double x, double y, double width, double height) {
  roundedBox(pen, x, y, width, height, 4);
  fillLit(pen, tone("gold"));
  outline(pen, 2.5);
  cairo_new_path(pen);
}

void planks(cairo_t* pen, double x, double y, double width, double height, int count) {
  use(pen, kLine.with(0.35));
  cairo_set_line_width(pen, 2);
  for (int i = 1; i < count; ++i) {
    cairo_move_to(pen, x, y + height * i / count);
    cairo_line_to(pen, x + width, y + height * i / count);
  }
  cairo_stroke(pen);
}

void chestBox(cairo_t* pen, double width, double height) {
  double left = 6;
  double right = width - 6;
  double bottom = height - 8;
  cairo_move_to(pen, left, 4);
  cairo_line_to(pen, right, 4);
  cairo_line_to(pen, right - width * 0.04, bottom);
  cairo_line_to(pen, left + width * 0.04, bottom);
  cairo_close_path(pen);
  shadow(pen, 5, 6, 0.4);
  fillLit(pen, tone("wood"));
  outline(pen, 4);
  cairo_new_path(pen);
  planks(pen, left + 8, 4, right - left - 16, bottom - 4, 3);
  for (double share : {0.13, 0.78}) band(pen, width * share, 4, width * 0.09, bottom - 4);
  band(pen, left - 2, 1, right - left + 4, height * 0.13);
  roundedBox(pen, width * 0.42, 2, width * 0.16, height * 0.42, 7);
  fillLit(pen, tone("cream").mixed(tone("gold"), 0.5));
  outline(pen, 3);
  cairo_new_path(pen);
  cairo_arc(pen, width / 2, height * 0.2, height * 0.06, 0, kTurn);
  cairo_rectangle(pen, width / 2 - height * 0.022, height * 0.2, height * 0.044, height * 0.15);
  fillFlat(pen, kLine);
  cairo_new_path(pen);
}

void lidArch(cairo_t* pen, double left, double top, double right, double bottom) {
  double width = right - left;
  cairo_move_to(pen, left, bottom);
  cairo_curve_to(pen, left, top, left + width * 0.17, top, left + width * 0.3, top);
  cairo_line_to(pen, right - width * 0.3, top);
  cairo_curve_to(pen, right - width * 0.17, top, right, top, right, bottom);
  cairo_close_path(pen);
}

// The open lid, seen from inside: a rim of wood and gold, and the dark within.
void chestLid(cairo_t* pen, double width, double height) {
  constexpr double kRim = 15;
  double left = 6;
  double right = width - 6;
  double bottom = height - 4;
  lidArch(pen, left, 4, right, bottom);
  fillLit(pen, tone("wood").lighter(0.08));
  shine(pen, 0.3);
  outline(pen, 4);
  cairo_new_path(pen);
  for (double share : {0.13, 0.78}) band(pen, width * share, 4, width * 0.09, kRim);
  lidArch(pen, left + kRim, 4 + kRim, right - kRim, bottom);
  fillFlat(pen, tone("wood").darker(0.62));
  outline(pen, 3);
  cairo_save(pen);
  cairo_clip(pen);
  for (double y = 4 + kRim; y < bottom; y += (bottom - kRim) / 4) {
    cairo_move_to(pen, left, y);
    cairo_line_to(pen, right, y);
  }
  use(pen, tone("wood").darker(0.75));
  cairo_set_line_width(pen, 3);
  cairo_stroke(pen);
  glow(pen, width / 2, bottom, width * 0.42, tone("gold").with(0.55));
  cairo_restore(pen);
  cairo_new_path(pen);
}

void chestInside(cairo_t* pen, double width, double height) {
  glow(pen, width / 2, height * 0.7, width * 0.5, tone("gold").with(0.8));
  // The heap, row by row from the back.
  constexpr int kRows = 4;
  for (int row = 0; row < kRows; ++row) {
    int count = 5 + 2 * row;
    double spread = width * (0.2 + 0.075 * row);
    for (int i = 0; i < count; ++i) {
      double share = count == 1 ? 0 : 2.0 * i / (count - 1) - 1;
      double heap = (1 - share * share) * height * 0.16;
      coin(pen, width / 2 + share * spread, height * (0.62 + 0.09 * row) - heap, width * 0.052,
           0.45 + 0.35 * std::fabs(std::sin(i * 2.1 + row)));
    }
  }
  for (auto [x, y, color] : {std::tuple{0.36, 0.5, "coral"}, {0.6, 0.46, "kelp"}, {0.5, 0.6, "violet"}}) {
    double r = width * 0.045;
    cairo_new_path(pen);
    for (auto [dx, dy] : {std::pair{0.0, -1.0}, {0.9, -0.35}, {0.55, 0.8}, {-0.55, 0.8}, {-0.9, -0.35}}) {
      cairo_line_to(pen, width * x + dx * r, height * y + dy * r);
    }
    cairo_close_path(pen);
    outline(pen, 3);
    fillLit(pen, tone(color));
    shine(pen, 0.7);
    cairo_new_path(pen);
  }
}

}  // namespace

void drawChest(cairo_t* pen, const Request& request) {
  std::string part = request.text("part");
  if (part == "box") return chestBox(pen, request.width, request.height);
  if (part == "lid") return chestLid(pen, request.width, request.height);
  if (part == "inside") return chestInside(pen, request.width, request.height);
  refuse(request, "a chest has box, lid and inside");
}

void drawRays(cairo_t* pen, const Request& request) {
  double radius = std::min(request.width, request.height) / 2;
  int rays = static_cast<int>(request.number("rays", 12));
  Tone light = tone(request.text("color", "cream"));
  cairo_translate(pen, request.width / 2, request.height / 2);
  for (int i = 0; i < rays; ++i) {
    double angle = kTurn * i / rays;
    double half = kTurn / rays * (i % 2 ? 0.2 : 0.3);
    cairo_move_to(pen, 0, 0);
    cairo_arc(pen, 0, 0, radius, angle - half, angle + half);
    cairo_close_path(pen);
  }
  useRadial(pen, 0, 0, radius * 0.1, radius, {{0, light.with(0.6)}, {1, light.with(0)}});
  cairo_fill(pen);
  glow(pen, 0, 0, radius * 0.6, light.with(0.5));
}

void drawSpark(cairo_t* pen, const Request& request) {
  double radius = std::min(request.width, request.height) / 2;
  Tone light = tone(request.text("color", "cream"));
  cairo_translate(pen, request.width / 2, request.height / 2);
  glow(pen, 0, 0, radius * 0.8, light.with(0.5));
  for (int i = 0; i < 4; ++i) {
    double angle = kTurn * i / 4;
    double between = angle + kTurn / 8;
    cairo_line_to(pen, radius * std::cos(angle), radius * std::sin(angle));
    cairo_line_to(pen, radius * 0.16 * std::cos(between), radius * 0.16 * std::sin(between));
  }
  cairo_close_path(pen);
  fillFlat(pen, light.lighter(0.6));
  cairo_new_path(pen);
}

void drawBubble(cairo_t* pen, const Request& request) {
  double radius = std::min(request.width, request.height) / 2 - 1;
  cairo_translate(pen, request.width / 2, request.height / 2);
  cairo_arc(pen, 0, 0, radius, 0, kTurn);
  useRadial(pen, 0, 0, radius * 0.5, radius,
            {{0, {1, 1, 1, 0.05}}, {0.85, {0.8, 0.97, 1, 0.35}}, {1, {1, 1, 1, 0.85}}});
  cairo_fill(pen);
  cairo_arc(pen, -radius * 0.38, -radius * 0.42, radius * 0.2, 0, kTurn);
  use(pen, tone("white").with(0.95));
  cairo_fill(pen);
}

void drawEmblem(cairo_t* pen, const Request& request) {
  double r = std::min(request.width, request.height) / 2 - 14;
  cairo_translate(pen, request.width / 2, request.height / 2 - 4);
  cairo_arc(pen, 0, 0, r, 0, kTurn);
  shadow(pen, 7, 8, 0.5);
  fillLit(pen, tone("gold"));
  outline(pen, 5);
  cairo_new_path(pen);
  cairo_arc(pen, 0, 0, r * 0.87, 0, kTurn);
  fillFlat(pen, tone("abyss"));
  cairo_save(pen);
  cairo_clip(pen);
  glow(pen, 0, -r * 0.3, r * 1.15, tone("lagoon"));
  glow(pen, 0, -r * 0.3, r * 0.62, tone("gold").with(0.85));

  // The candle, then the water that it stands in.
  roundedBox(pen, -r * 0.17, -r * 0.02, r * 0.34, r * 0.8, r * 0.08);
  fillLit(pen, tone("cream"));
  outline(pen, 5);
  cairo_new_path(pen);
  cairo_move_to(pen, 0, -r * 0.02);
  cairo_line_to(pen, 0, -r * 0.14);
  use(pen, kLine);
  cairo_set_line_width(pen, 6);
  cairo_stroke(pen);
  auto flame = [&](double size, const Tone& color, bool line) {
    double foot = -r * 0.1;
    cairo_move_to(pen, 0, foot - size * 1.9);
    cairo_curve_to(pen, size * 0.35, foot - size * 1.2, size * 0.85, foot - size * 0.9, size * 0.62,
                   foot - size * 0.3);
    cairo_curve_to(pen, size * 0.45, foot + size * 0.1, -size * 0.45, foot + size * 0.1, -size * 0.62,
                   foot - size * 0.3);
    cairo_curve_to(pen, -size * 0.8, foot - size * 0.75, -size * 0.15, foot - size * 1.1, 0,
                   foot - size * 1.9);
    cairo_close_path(pen);
    if (line) outline(pen, 8);
    fillFlat(pen, color);
    cairo_new_path(pen);
  };
  flame(r * 0.32, tone("honey"), true);
  flame(r * 0.23, tone("gold"), false);
  flame(r * 0.13, tone("cream"), false);

  const char* waters[] = {"sea", "lagoon", "shallow"};
  for (int i = 0; i < 3; ++i) {
    double y = r * (0.34 + 0.19 * i);
    cairo_move_to(pen, -r, r);
    for (double x = -r; x <= r; x += 4) {
      cairo_line_to(pen, x, y - r * 0.075 * std::sin(x / r * 7 + 2.1 * i));
    }
    cairo_line_to(pen, r, r);
    cairo_close_path(pen);
    fillLit(pen, tone(waters[i]));
    outline(pen, 4);
    cairo_new_path(pen);
  }
  cairo_restore(pen);
  cairo_new_path(pen);
  cairo_arc(pen, 0, 0, r * 0.87, 0, kTurn);
  outline(pen, 5);
  cairo_new_path(pen);
}
