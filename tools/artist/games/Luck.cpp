#include "Luck.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <vector>

#include "Outline.h"
#include "Request.h"
#include "Style.h"

using namespace style;

namespace {

constexpr double kRim = 0.1;  // of the radius

std::vector<Tone> tones(const std::string& names) {
  std::vector<Tone> result;
  std::istringstream list(names);
  for (std::string name; std::getline(list, name, ',');) result.push_back(tone(name));
  return result;
}

// From one angle to another, clockwise from the top, as parts of a turn.
void sector(cairo_t* pen, double radius, double from, double to) {
  constexpr double kTop = 0.25;
  cairo_move_to(pen, 0, 0);
  cairo_arc(pen, 0, 0, radius, kTurn * (from - kTop), kTurn * (to - kTop));
  cairo_close_path(pen);
}

}  // namespace

void drawLuckWheel(cairo_t* pen, const Request& request) {
  double radius = std::min(request.width, request.height) / 2 - 6;
  cairo_translate(pen, request.width / 2, request.height / 2);
  cairo_arc(pen, 0, 0, radius, 0, kTurn);
  shadow(pen, 4, 5);
  outline(pen, 2 * kLineWidth);
  useLinear(pen, 0, -radius, 0, radius,
            {{0, tone("gold").lighter(0.5)}, {0.5, tone("gold")}, {1, tone("honey").darker(0.2)}});
  cairo_fill_preserve(pen);
  cairo_new_path(pen);

  std::vector<Tone> colors = tones(request.text("colors"));
  if (colors.empty()) refuse(request, "a wheel needs colors");
  double inner = radius * (1 - kRim);
  double count = static_cast<double>(colors.size());
  for (size_t i = 0; i < colors.size(); ++i) {
    sector(pen, inner, i / count, (i + 1) / count);
    useRadial(pen, 0, 0, inner * 0.1, inner,
              {{0, colors[i].lighter(0.55)}, {0.7, colors[i]}, {1, colors[i].darker(0.2)}});
    cairo_fill_preserve(pen);
    outline(pen, 2, tone("cream"));
    cairo_new_path(pen);
  }
  cairo_arc(pen, 0, 0, inner, 0, kTurn);
  outline(pen, kLineWidth);
  cairo_new_path(pen);
  // Studs on the rim.
  for (size_t i = 0; i < 2 * colors.size(); ++i) {
    double angle = kTurn * i / (2 * count);
    double way = radius * (1 - kRim / 2);
    cairo_arc(pen, way * std::sin(angle), -way * std::cos(angle), radius * 0.028, 0, kTurn);
    outline(pen, 2);
    fillFlat(pen, tone(i % 2 ? "cream" : "coral"));
    cairo_new_path(pen);
  }
}

void drawLuckSector(cairo_t* pen, const Request& request) {
  double radius = std::min(request.width, request.height) / 2 - 6;
  cairo_translate(pen, request.width / 2, request.height / 2);
  double half = 0.5 / request.number("sectors", 8);
  sector(pen, radius * (1 - kRim), -half, half);
  useRadial(pen, 0, 0, 0, radius, {{0, tone("white").with(0.15)}, {1, tone("white").with(0.6)}});
  cairo_fill_preserve(pen);
  outline(pen, 6, tone("cream"));
  cairo_new_path(pen);
}

void drawLuckHand(cairo_t* pen, const Request& request) {
  double height = request.height;
  double hub = request.width * 0.4;
  cairo_translate(pen, request.width / 2, height / 2);
  cairo_move_to(pen, 0, -height / 2 + 6);
  cairo_line_to(pen, hub * 0.62, -hub * 0.6);
  cairo_line_to(pen, -hub * 0.62, -hub * 0.6);
  cairo_close_path(pen);
  shadow(pen, 3, 4);
  outline(pen, 2 * kLineWidth);
  fillLit(pen, tone("coral"));
  shine(pen, 0.4);
  cairo_new_path(pen);
  cairo_arc(pen, 0, 0, hub, 0, kTurn);
  shadow(pen, 3, 4);
  outline(pen, 2 * kLineWidth);
  fillLit(pen, tone("gold"));
  shine(pen, 0.5);
  cairo_new_path(pen);
}

void drawScratchCover(cairo_t* pen, const Request& request) {
  Tone silver = tone("steel");
  cairo_rectangle(pen, 0, 0, request.width, request.height);
  useLinear(pen, 0, 0, request.width, request.height,
            {{0, silver.lighter(0.65)},
             {0.35, silver.lighter(0.25)},
             {0.6, silver.lighter(0.7)},
             {1, silver.lighter(0.2)}});
  cairo_fill(pen);
  // Little waves, as on printed money.
  constexpr double kWave = 18;
  for (double y = kWave / 2; y < request.height + kWave; y += kWave) {
    cairo_move_to(pen, 0, y);
    for (double x = 0; x < request.width; x += kWave) {
      cairo_curve_to(pen, x + kWave * 0.3, y - kWave * 0.5, x + kWave * 0.7, y + kWave * 0.5, x + kWave, y);
    }
    outline(pen, 2, silver.darker(0.1).with(0.35));
    cairo_new_path(pen);
  }
}
