#include "Aim.h"

#include <algorithm>
#include <cmath>
#include <random>

#include "Things.h"

using style::Tone;
using style::tone;

namespace {

// A piece of a ring between two angles, in degrees clockwise from up.
Line arc(double inner, double outer, double from, double to) {
  constexpr int kSteps = 10;
  Line line;
  auto add = [&](double radius, double degrees, bool corner) {
    double angle = degrees * kTurn / 360;
    line.push_back({radius * std::sin(angle), -radius * std::cos(angle), corner});
  };
  for (int i = 0; i <= kSteps; ++i) add(outer, from + (to - from) * i / kSteps, i == 0 || i == kSteps);
  for (int i = kSteps; i >= 0; --i) add(inner, from + (to - from) * i / kSteps, i == 0 || i == kSteps);
  return line;
}

}  // namespace

void drawAim(cairo_t* pen, const Request& request) {
  int part = static_cast<int>(request.number("part"));
  double radius = request.width / 2 - 6;
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 5, [&](Figure& aim) {
    Tone red = tone("#ff4a3d");
    Tone gold = tone("#ffd24a");
    auto around = [&](const Line& line, int count, double turn, const Skin& skin) {
      for (int i = 0; i < count; ++i) aim.shape(turned(line, {0, 0}, turn + 360.0 * i / count), skin);
    };
    if (part == 0) {
      aim.glow(0, 0, radius, red.with(0.7));
      around({{-6, -radius, kCorner}, {6, -radius, kCorner}, {0, -radius * 0.34, kCorner}}, 4, 0,
             polished(gold, 4));
      aim.shape(oval(0, 0, 9, 9), polished(red.lighter(0.1), 6));
    } else if (part == 1) {
      around(arc(radius - 9, radius, -33, 33), 4, 45, polished(gold, 5));
    } else if (part == 2) {
      around(arc(radius - 13, radius, -24, 24), 3, 0, polished(red, 6));
      around({{-11, -radius + 14, kCorner}, {11, -radius + 14, kCorner}, {0, -radius + 34, kCorner}}, 3, 0,
             polished(red, 5));
    } else {
      around(arc(radius - 8, radius, -50, 50), 3, 60, polished(tone("white"), 4));
      around({{-15, -radius, kCorner}, {15, -radius, kCorner}, {0, -radius + 34, kCorner}}, 3, 0,
             polished(gold, 6));
    }
  });
}

void drawBolt(cairo_t* pen, const Request& request) {
  bool upright = request.height > request.width;
  double length = std::max(request.width, request.height);
  double wide = std::min(request.width, request.height);
  Tone colour = tone(request.text("color", "#6fd8ff"));
  std::minstd_rand dice(17 + static_cast<unsigned>(request.phase * 64) * 31);
  auto random = [&] { return dice() % 1000 / 500.0 - 1; };
  auto flash = [&](double reach, int steps) {
    Line line;
    for (int i = 0; i <= steps; ++i) {
      double share = static_cast<double>(i) / steps;
      double room = std::sin(share * kTurn / 2);  // both ends stay where they are
      line.push_back(
          {length * share, wide / 2 + random() * wide * reach * std::min(1.0, 0.25 + room), kCorner});
    }
    line.front().y = line.back().y = wide / 2;
    return line;
  };
  cairo_save(pen);
  if (upright) {
    cairo_translate(pen, request.width, 0);
    cairo_rotate(pen, kTurn / 4);
  }
  cairo_set_line_join(pen, CAIRO_LINE_JOIN_ROUND);
  cairo_set_line_cap(pen, CAIRO_LINE_CAP_ROUND);
  for (auto [reach, steps, weight] : {std::tuple{0.32, 11, 0.4}, {0.36, 15, 0.4}, {0.22, 9, 1.0}}) {
    Line line = flash(reach, steps);
    for (auto [width, tone] : {std::pair{0.42, colour.with(0.16)},
                               {0.26, colour.with(0.3)},
                               {0.13, colour.lighter(0.4)},
                               {0.06, colour.lighter(0.92)}}) {
      trace(pen, line, false);
      cairo_set_line_width(pen, wide * width * weight);
      style::use(pen, tone);
      cairo_stroke(pen);
    }
  }
  cairo_restore(pen);
}

void drawDot(cairo_t* pen, const Request& request) {
  double radius = request.width / 2;
  Tone colour = tone(request.text("color", "gold"));
  drawFigure(pen, request, {radius, radius}, 1.4, [&](Figure& dot) {
    dot.glow(0, 0, radius, colour.with(0.8));
    dot.shape(oval(0, 0, radius * 0.46, radius * 0.46),
              {colour.lighter(0.8), colour.lighter(0.2), colour, 3, 1});
  });
}

void drawRay(cairo_t* pen, const Request& request) {
  Tone colour = tone(request.text("color", "gold"));
  for (double share : {1.0, 0.6, 0.28}) {
    double half = request.height / 2 * share;
    style::roundedBox(pen, 0, request.height / 2 - half, request.width, 2 * half, half);
    Tone light = colour.lighter(1 - share);
    style::useLinear(pen, 0, 0, request.width, 0,
                     {{0, light.with(0.1)}, {1, light.with(1.1 - 0.75 * share)}});
    cairo_fill(pen);
  }
}
