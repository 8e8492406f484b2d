#include "Events.h"

#include <cmath>

#include "Marks.h"

using style::Tone;
using style::tone;

namespace {

const Tone kRed = tone("#e8323c");

Skin paper(const Tone& colour, Marks marks = nullptr) {
  return {colour.lighter(0.2), colour, colour.darker(0.2), 7, 0.7, std::move(marks)};
}

void flap(Figure& figure, double tip) {
  Tone gold = tone("gold");
  Line edge = {{-34, -30, kCorner},
               {34, -30, kCorner},
               {24, -30 + tip * 0.55},
               {0, -30 + tip},
               {-24, -30 + tip * 0.55}};
  auto rim = [=](cairo_t* pen) {
    marks::stripe(pen,
                  {{34, -30}, {24, -30 + tip * 0.55}, {0, -30 + tip}, {-24, -30 + tip * 0.55}, {-34, -30}}, 6,
                  gold);
  };
  figure.shape(edge, paper(kRed.lighter(0.12), rim));
}

}  // namespace

void drawEnvelope(Figure& figure, const Request& request) {
  std::string part = request.text("part");
  bool open = request.text("open") == "yes";
  Tone gold = tone("gold");
  if (part.empty() || part == "back") {
    if (open) flap(figure, -24);
    figure.shape(roundBox(-36, -32, 36, 46, 6), paper(kRed.darker(0.45)));
  }
  if (open) {
    for (auto [x, y] : {std::pair{-17.0, -22.0}, {16.0, -23.0}, {0.0, -28.0}}) coin(figure, x, y, 13);
  }
  if (part.empty() || part == "front") {
    auto print = [=](cairo_t* pen) {
      marks::stripe(pen, {{-36, -20, kCorner}, {0, 4, kCorner}, {36, -20, kCorner}}, 7, gold);
      for (double x : {-22.0, 0.0, 22.0}) {
        for (double radius : {9.0, 5.0}) {
          cairo_new_path(pen);
          cairo_arc(pen, x, 46, radius, kTurn / 2, 0);
          cairo_set_line_width(pen, 2);
          style::use(pen, gold.with(0.75));
          cairo_stroke(pen);
        }
      }
    };
    figure.shape("-36,-20! 0,4! 36,-20! 36,41! 31,46! -31,46! -36,41!", paper(kRed, print));
  }
  if (open) return;
  if (part.empty() || part == "flap") {
    flap(figure, 40);
    coin(figure, 0, 9, 14);
  }
}

void drawJar(Figure& figure, const Request& request) {
  double full = request.number("full", 0) / 9;
  Tone glass = tone("foam");
  Line body = twoSided("0,-34! 24,-34 30,-24 36,-10 37,20 33,42 20,46! 0,46!");
  auto light = [=](cairo_t* pen) {
    if (full <= 0) return;
    double top = 46 - 74 * full;
    style::useLinear(pen, 0, top - 8, 0, 46,
                     {{0, tone("cream").with(0)}, {0.25, tone("#fff0a8")}, {1, tone("#ffd24a")}});
    cairo_rectangle(pen, -50, top - 8, 100, 110);
    cairo_fill(pen);
  };
  figure.shape(body, {glass.lighter(0.4), glass, tone("lagoon").lighter(0.3), 9, 1.2, light, 0.8});
  int stars = static_cast<int>(std::round(full * 9));
  const Spot kStars[] = {{-16, 34}, {2, 36},  {19, 33}, {-22, 19}, {-4, 20},
                         {14, 18},  {-14, 4}, {6, 4},   {-3, -12}};
  for (int i = 0; i < stars; ++i) {
    Line shape = star(kStars[i].x, kStars[i].y, 10, 5, 5, i * 0.07);
    for (Spot& spot : shape) spot.corner = false;
    figure.shape(shape, {tone("cream"), tone("gold"), tone("honey"), 4, 1, nullptr, 1, 0.5});
  }
  figure.shape(roundBox(-27, -46, 27, -32, 6), polished(tone("#b9814a"), 5));
  // The light on its glass.
  cairo_t* pen = figure.pen();
  marks::stripe(pen, {{-27, -14}, {-29, 6}, {-27, 26}}, 5, tone("white").with(0.7));
}

void drawFifth(Figure& figure, const Request& request) {
  bool isLit = request.text("lit") == "yes";
  Line arc;
  for (int i = 0; i <= 10; ++i) {
    double angle = kTurn * (0.016 + 0.168 * i / 10);
    arc.push_back({43 * std::sin(angle), -43 * std::cos(angle)});
  }
  if (isLit) figure.halo(5, tone("#fff0a0"));
  figure.limb(arc, 8, 8, isLit ? polished(tone("gold"), 3) : matt(tone("#3f5f8a"), 3));
}

void drawNightSky(cairo_t* pen, const Request& request) {
  using namespace style;
  double width = request.width, height = request.height;
  roundedBox(pen, 2, 2, width - 4, height - 4, 22);
  cairo_clip(pen);
  useLinear(pen, 0, 0, 0, height,
            {{0, tone("#141a4e")}, {0.55, tone("#2b3f94")}, {0.8, tone("#5a6fc4")}, {1, tone("#8a8fd8")}});
  cairo_paint(pen);
  for (int i = 0; i < 120; ++i) {
    double x = std::fmod(i * 97.3, width), y = std::fmod(i * i * 13.7 + i * 31, height * 0.74);
    cairo_arc(pen, x, y, 0.7 + (i % 4) * 0.35, 0, kTurn);
    use(pen, tone("white").with(0.35 + (i % 5) * 0.12));
    cairo_fill(pen);
  }
  double moon = height * 0.11;
  useRadial(pen, width * 0.9, height * 0.17, moon * 0.8, moon * 3,
            {{0, tone("cream").with(0.35)}, {1, tone("cream").with(0)}});
  cairo_paint(pen);
  cairo_arc(pen, width * 0.9, height * 0.17, moon, 0, kTurn);
  use(pen, tone("cream"));
  cairo_fill(pen);
  // The sea below, wave behind wave.
  for (int row = 0; row < 3; ++row) {
    double y = height * (0.83 + row * 0.06);
    cairo_move_to(pen, 0, height);
    for (double x = 0; x <= width; x += 6)
      cairo_line_to(pen, x, y + 4 * std::sin(x / (26 + row * 7) + row * 2));
    cairo_line_to(pen, width, height);
    use(pen, tone("#1f4c9a").darker(0.16 * row));
    cairo_fill(pen);
  }
  cairo_reset_clip(pen);
  roundedBox(pen, 2, 2, width - 4, height - 4, 22);
  cairo_set_line_width(pen, 4);
  use(pen, tone("gold"));
  cairo_stroke(pen);
}

void drawEgg(Figure& figure, const Request& request) {
  Tone shell = request.text("metal") == "ruby" ? tone("#f0436a") : metalOf(request);
  int state = static_cast<int>(request.number("state", 0));
  Line egg = twoSided("0,-48! 16,-42 32,-12 36,12 28,36 0,47!");
  auto marks = [=](cairo_t* pen) {
    for (double y : {-8.0, 16.0}) {
      Line wave;
      for (int i = -5; i <= 5; ++i) wave.push_back({i * 8.0, y + (i % 2 ? 4.0 : -4.0)});
      marks::stripe(pen, wave, 5, shell.lighter(0.55));
    }
    if (state == 1)
      marks::stripe(
          pen,
          {{-4, -46, kCorner}, {6, -26, kCorner}, {-8, -10, kCorner}, {10, 8, kCorner}, {-2, 26, kCorner}}, 3,
          style::kLine);
  };
  if (state < 2) return figure.shape(egg, {shell.lighter(0.5), shell, shell.darker(0.3), 20, 1.3, marks});
  // The broken egg, full of gold.
  figure.shape(oval(0, 8, 33, 12), polished(shell.darker(0.5), 3));
  for (auto [x, y] : {std::pair{-17.0, 2.0}, {17.0, 2.0}, {0.0, -6.0}, {-8.0, 10.0}, {9.0, 10.0}})
    coin(figure, x, y, 12);
  figure.shape("-36,10! -26,20! -16,10! -5,21! 6,10! 17,21! 27,10! 36,12! 28,36 0,47 -28,36",
               {shell.lighter(0.5), shell, shell.darker(0.3), 14, 1.2});
}

void drawNest(cairo_t* pen, const Request& request) {
  using namespace style;
  double x = request.width / 2, y = request.height / 2;
  for (int ring = 0; ring < 5; ++ring) {
    cairo_save(pen);
    cairo_translate(pen, x, y + ring * 5 - 8);
    cairo_scale(pen, 1, 0.26);
    cairo_arc(pen, 0, 0, x - 8 - ring * 6, 0, kTurn);
    cairo_restore(pen);
    outline(pen, 3);
    fillLit(pen, tone(ring % 2 ? "#e8c98a" : "#c9a05a"));
    cairo_new_path(pen);
  }
}

void drawCrossing(cairo_t* pen, const Request& request) {
  using namespace style;
  double width = request.width, height = request.height;
  roundedBox(pen, 2, 2, width - 4, height - 4, 22);
  cairo_clip(pen);
  useLinear(pen, 0, 0, 0, height,
            {{0, tone("#bff2ff")}, {0.25, tone("#eafcff")}, {0.26, tone("#5fd0e8")}, {1, tone("#1f86c0")}});
  cairo_paint(pen);
  for (double side : {0.0, width}) {
    cairo_save(pen);
    cairo_translate(pen, side, height * 0.66);
    cairo_scale(pen, 1, 1.7);
    cairo_arc(pen, 0, 0, 120, 0, kTurn);
    cairo_restore(pen);
    useRadial(pen, side, height * 0.66, 20, 200, {{0, tone("#ffe9b0")}, {1, tone("#e0b878")}});
    cairo_fill(pen);
  }
  for (int i = 0; i < 26; ++i) {
    double x = std::fmod(i * 137.0, width), y = height * 0.32 + std::fmod(i * 61.0, height * 0.6);
    cairo_move_to(pen, x, y);
    cairo_curve_to(pen, x + 8, y - 5, x + 16, y - 5, x + 24, y);
    cairo_set_line_width(pen, 2.5);
    use(pen, tone("white").with(0.45));
    cairo_stroke(pen);
  }
  // The stones on which one crosses the bay.
  drawFigure(pen, request, {0, 0}, 2.4, [&](Figure& figure) {
    for (int i = 0; i < 5; ++i) {
      double x = width * (0.1 + 0.161 * i), y = height * (i % 2 ? 0.56 : 0.645);
      figure.shape(oval(x, y + 9, 72, 20, 20),
                   {tone("white"), tone("white"), tone("white"), 0, 0, nullptr, 0.5, 0});
      figure.shape(oval(x, y, 62, 19, 14), matt(tone("#a9a3b4"), 9));
      figure.shape(oval(x - 4, y - 5, 44, 9, 12),
                   {tone("#8fd07a"), tone("#7cc468"), tone("#6fb55c"), 4, 0.2, nullptr, 1, 0.3});
    }
  });
  cairo_reset_clip(pen);
}
