#include "Harbour.h"

#include <cmath>
#include <random>

#include "Marks.h"
#include "Things.h"

using style::Tone;
using style::tone;

namespace {

void drawSky(cairo_t* pen, double width, double sea, const Tone& high, const Tone& low) {
  style::useLinear(pen, 0, 0, 0, sea, {{0, high}, {1, low}});
  cairo_rectangle(pen, 0, 0, width, sea);
  cairo_fill(pen);
}

void drawCloud(cairo_t* pen, double x, double y, double size, const Tone& tone) {
  for (auto [right, up, reach] :
       {std::tuple{-1.6, 0.0, 0.8}, {-0.6, 0.5, 1.1}, {0.6, 0.6, 1.2}, {1.6, 0.1, 0.9}, {0.0, 0.0, 1.1}})
    marks::dot(pen, x + right * size, y - up * size * 0.7, size * reach, tone);
}

void drawWater(cairo_t* pen, double width, double height, double sea, const Tone& far, const Tone& near,
               unsigned seed) {
  style::useLinear(pen, 0, sea, 0, height, {{0, far}, {1, near}});
  cairo_rectangle(pen, 0, sea, width, height - sea);
  cairo_fill(pen);
  std::minstd_rand dice(seed);
  auto share = [&] { return dice() % 1000 / 999.0; };
  for (int i = 0; i < 38; ++i) {
    double deep = std::pow(share(), 1.3);
    double half = 4 + 16 * deep;
    double x = width * share();
    double y = sea + 3 + (height - sea) * deep;
    marks::stripe(pen, {{x - half, y}, {x, y - 1.5}, {x + half, y}}, 1.5, tone("white").with(0.4));
  }
}

void drawPalm(cairo_t* pen, double x, double y, double size) {
  marks::stripe(pen, {{x, y}, {x + size * 0.08, y - size * 0.5}, {x + size * 0.24, y - size}}, size * 0.09,
                tone("#8a5f38"));
  double topX = x + size * 0.24;
  double topY = y - size;
  for (double turn : {-0.36, -0.24, -0.1, 0.08, 0.22, 0.35}) {
    double outX = std::sin(turn * kTurn) * size * 0.62;
    double outY = -std::cos(turn * kTurn) * size * 0.3;
    marks::stripe(pen,
                  {{topX, topY},
                   {topX + outX * 0.6, topY + outY - size * 0.07},
                   {topX + outX, topY + outY + size * 0.16}},
                  size * 0.1, tone("#2f9a5a"));
  }
}

void drawLagoon(cairo_t* pen, double width, double height) {
  double sea = height * 0.5;
  drawSky(pen, width, sea, tone("#4fbdf3"), tone("#d9f6ff"));
  marks::blush(pen, width * 0.8, height * 0.14, 70, 70, tone("#fff3b0").with(0.6));
  marks::dot(pen, width * 0.8, height * 0.14, 15, tone("#fff6c8"));
  drawCloud(pen, width * 0.24, height * 0.2, 15, tone("white").with(0.95));
  drawWater(pen, width, height, sea, tone("#39bfe0"), tone("#1786c4"), 3);
  marks::patch(pen,
               {{width * 0.5, sea + 5, kCorner},
                {width * 0.66, sea - 9},
                {width * 0.86, sea - 13},
                {width * 1.06, sea + 5, kCorner}},
               tone("#f4dca0"));
  drawPalm(pen, width * 0.72, sea - 8, 50);
  drawPalm(pen, width * 0.86, sea - 10, 38);
}

void drawCliffs(cairo_t* pen, double width, double height) {
  double sea = height * 0.52;
  drawSky(pen, width, sea, tone("#5a9fe8"), tone("#ffe0b8"));
  drawCloud(pen, width * 0.62, height * 0.18, 17, tone("#fff1de").with(0.95));
  drawCloud(pen, width * 0.9, height * 0.3, 11, tone("#ffe6cc").with(0.9));
  marks::patch(pen,
               {{-10, sea + 6, kCorner},
                {-10, sea - 42, kCorner},
                {width * 0.13, sea - 48},
                {width * 0.24, sea - 34, kCorner},
                {width * 0.31, sea - 30},
                {width * 0.38, sea + 6, kCorner}},
               tone("#8b8fb0"));
  marks::patch(pen,
               {{-10, sea - 40, kCorner},
                {width * 0.13, sea - 50},
                {width * 0.24, sea - 33, kCorner},
                {-10, sea - 32, kCorner}},
               tone("#63b58a"));
  // A lighthouse on the cliff.
  double x = width * 0.12;
  double foot = sea - 46;
  marks::patch(pen,
               {{x - 9, foot, kCorner},
                {x - 6, foot - 42, kCorner},
                {x + 6, foot - 42, kCorner},
                {x + 9, foot, kCorner}},
               tone("white"));
  for (double up : {10.0, 27.0})
    marks::stripe(pen, {{x - 8, foot - up}, {x + 8, foot - up}}, 7, tone("coral"));
  marks::patch(pen, {{x - 9, foot - 42, kCorner}, {x, foot - 56, kCorner}, {x + 9, foot - 42, kCorner}},
               tone("coral"));
  marks::blush(pen, x, foot - 44, 34, 20, tone("#fff3b0").with(0.8));
  drawWater(pen, width, height, sea, tone("#4aa3d8"), tone("#1c5ea8"), 8);
}

void drawOpenSea(cairo_t* pen, double width, double height) {
  double sea = height * 0.5;
  drawSky(pen, width, sea, tone("#6a4fb8"), tone("#ffb38a"));
  marks::blush(pen, width * 0.5, sea, 120, 60, tone("#fff0a8").with(0.85));
  marks::dot(pen, width * 0.5, sea + 2, 26, tone("#ffe98a"));
  drawCloud(pen, width * 0.2, height * 0.2, 14, tone("#ff9fa8").with(0.75));
  drawCloud(pen, width * 0.82, height * 0.26, 17, tone("#c98ad0").with(0.7));
  drawWater(pen, width, height, sea, tone("#c06a98"), tone("#31357f"), 12);
  for (double y = sea + 5; y < height * 0.8; y += 8) {
    double half = 15 + (y - sea) * 0.16;
    marks::stripe(pen, {{width / 2 - half, y}, {width / 2 + half, y}}, 2.4, tone("#ffe08a").with(0.6));
  }
}

}  // namespace

void drawBay(cairo_t* pen, const Request& request) {
  style::roundedBox(pen, 0, 0, request.width, request.height, request.number("radius", 14));
  cairo_clip(pen);
  std::string scene = request.text("scene", "lagoon");
  if (scene == "lagoon") {
    drawLagoon(pen, request.width, request.height);
  } else if (scene == "cliffs") {
    drawCliffs(pen, request.width, request.height);
  } else {
    drawOpenSea(pen, request.width, request.height);
  }
}

void drawIslet(cairo_t* pen, const Request& request) {
  int kind = static_cast<int>(request.number("kind"));
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 2.4, [&](Figure& islet) {
    Tone sand = tone(kind == 1 ? "#ffcf5a" : "#f6dda6");
    Tone grass = tone(kind == 1 ? "coral" : kind == 2 ? "gold" : "#5cc46e");
    double half = request.width / 2 - 4;
    if (kind == 2) islet.glow(0, 0, half, tone("#fff0a0").with(0.9));
    islet.shape(twoSided({{0, 4, kCorner}, {half, 4, kCorner}, {half * 0.82, 26}, {half * 0.4, 42}, {0, 46}}),
                {tone("#b98a5a").lighter(0.2), tone("#a8744a"), tone("#7a4f3a"), 12, 0.3});
    islet.shape(oval(0, 2, half, 19, 20), {sand.lighter(0.3), sand, sand.darker(0.15), 6, 0.4});
    islet.shape(oval(0, -2, half * 0.8, 13, 20),
                {grass.lighter(0.35), grass, grass.darker(0.1), 5, 0.5, nullptr, 1, 0.6});
  });
}

void drawBillow(cairo_t* pen, const Request& request) {
  double width = request.width;
  double height = request.height;
  double start = request.number("seed", 1);
  cairo_push_group(pen);
  auto crest = [&](double lower) {
    cairo_move_to(pen, 0, height);
    for (double x = 0; x <= width; x += 3) {
      double turn = kTurn * x / width;
      cairo_line_to(pen, x,
                    lower + height * (0.3 + 0.14 * std::sin(turn * 5 + start) + 0.07 * std::sin(turn * 8)));
    }
    cairo_line_to(pen, width, height);
    cairo_close_path(pen);
  };
  crest(-3);
  style::useLinear(pen, 0, 0, 0, height, {{0.4, tone("white").with(0.85)}, {1, tone("white").with(0)}});
  cairo_fill(pen);
  crest(0);
  style::useLinear(pen, 0, 0, 0, height,
                   {{0, tone("#5fd0ee")}, {0.6, tone("#2a9fd6").with(0.85)}, {1, tone("#1c7cc0").with(0)}});
  cairo_fill(pen);
  cairo_pop_group_to_source(pen);
  cairo_pattern_t* fade = cairo_pattern_create_linear(0, 0, width, 0);
  for (auto [at, opacity] : {std::pair{0.0, 0.0}, {0.18, 1.0}, {0.82, 1.0}, {1.0, 0.0}})
    cairo_pattern_add_color_stop_rgba(fade, at, 0, 0, 0, opacity);
  cairo_mask(pen, fade);
  cairo_pattern_destroy(fade);
}
