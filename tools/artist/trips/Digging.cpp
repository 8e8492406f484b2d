#include "Digging.h"

#include <cmath>

#include "Dice.h"
#include "Marks.h"
#include "Otters.h"

using style::Tone;
using style::tone;

namespace {

void drawBody(Figure& figure, const Tone& metal) {
  Tone dark = tone("#33415f");
  figure.limb("20,-36 20,-50 25,-54", 7, 7, polished(dark, 3, 0.8));
  // Its belts, with a tread every few units.
  for (double side : {-1.0, 1.0}) {
    auto treads = [=](cairo_t* pen) {
      for (double y = -34; y < 34; y += 7)
        marks::stripe(pen, {{side * 30, y}, {side * 52, y - 2}}, 2.4, dark.darker(0.6));
    };
    auto belt = side < 0 ? roundBox(-49, -33, -30, 33, 9) : roundBox(30, -33, 49, 33, 9);
    figure.shape(belt, {dark.lighter(0.3), dark, dark.darker(0.3), 7, 0.5, treads});
  }
  figure.shape(roundBox(-35, -40, 35, 30, 17), {metal.lighter(0.35), metal, metal.darker(0.3), 14, 1.2});
  figure.shape(roundBox(-38, 18, 38, 34, 6), polished(tone("coral"), 6));
  for (double x : {-24.0, -8.0, 8.0, 24.0})
    figure.shape(oval(x, 26, 2.6, 2.6), polished(tone("cream"), 2, 0.4));
  // The window.
  figure.shape(oval(0, -9, 25, 25), polished(metal.lighter(0.3), 5));
  figure.shape(oval(0, -9, 20, 20), {tone("#143a5c"), tone("#1d5a86"), tone("#2f86b5"), 4, 0.3});
  for (double side : {-1.0, 1.0}) {
    figure.glow(side * 37, -36, 11, tone("#ffe98a").with(0.9));
    figure.shape(oval(side * 36, -36, 6, 6), polished(tone("#fff3b0"), 4, 0.8));
  }
}

void drawBit(Figure& figure, const Tone& metal, double phase) {
  auto thread = [=](cairo_t* pen) {
    constexpr double kPitch = 15;
    for (int i = -2; i < 7; ++i) {
      double y = -36 + (i + phase) * kPitch;
      marks::stripe(pen, {{-46, y - 8}, {0, y + 5}, {46, y - 2}}, 4.2, metal.darker(0.5));
      marks::stripe(pen, {{-46, y - 4}, {0, y + 9}, {46, y + 2}}, 1.8, metal.lighter(0.7));
    }
  };
  figure.shape(roundBox(-36, -45, 36, -34, 4), polished(tone("#4a5b7e"), 5));
  figure.shape("-35,-36! 35,-36! 26,-14 13,17 0,46! -13,17 -26,-14",
               {metal.lighter(0.45), metal, metal.darker(0.35), 13, 1.3, thread});
}

// Something that lies in the ground, centred on (x, y).
void drawFind(cairo_t* pen, const std::string& kind, double x, double y, double size, double turn,
              const Tone& soil) {
  cairo_save(pen);
  cairo_translate(pen, x, y);
  cairo_rotate(pen, turn * kTurn);
  cairo_scale(pen, size / 20, size / 20);
  if (kind == "roots") {
    Tone root = soil.lighter(0.32).with(0.8);
    marks::stripe(pen, "0,-22 3,-10 -2,2 2,16", 2.6, root);
    marks::stripe(pen, "2,-10 10,-3 12,5", 1.7, root);
    marks::stripe(pen, "-1,1 -9,7 -11,14", 1.5, root);
  } else if (kind == "shells") {
    Tone shell = soil.lighter(0.5).with(0.75);
    marks::patch(pen, "0,10! -10,4 -12,-5 -6,-11 0,-12 6,-11 12,-5 10,4", shell);
    for (double ray : {-7.0, -2.5, 2.5, 7.0}) marks::stripe(pen, {{0, 9}, {ray, -9}}, 1, soil.with(0.8));
  } else if (kind == "bones") {
    Tone bone = soil.lighter(0.55).with(0.65);
    marks::stripe(pen, "-14,0 12,0", 1.8, bone);
    for (double rib = -9; rib < 10; rib += 4.5)
      marks::stripe(pen, {{rib, -7 + std::abs(rib) * 0.3}, {rib + 2, 0}, {rib, 7 - std::abs(rib) * 0.3}}, 1.4,
                    bone);
    marks::patch(pen, "12,-5 19,-3 21,0 19,3 12,5", bone);
    marks::patch(pen, "-13,0! -20,-6! -18,0! -20,6!", bone);
  } else {
    for (auto [at, lean, high] : {std::tuple{-6.0, -0.09, 15.0}, {6.0, 0.08, 13.0}, {0.0, 0.0, 20.0}}) {
      Tone crystal = tone("#63d6ff").with(0.75);
      Line stone = {{at - 4, 8, kCorner},
                    {at - 4, 8 - high * 0.8, kCorner},
                    {at, 8 - high, kCorner},
                    {at + 4, 8 - high * 0.8, kCorner},
                    {at + 4, 8, kCorner}};
      stone = turned(stone, {at, 8}, lean * 360);
      marks::patch(pen, stone, crystal);
      marks::stripe(pen, {{at, 7}, {at + high * lean * 5, 10 - high}}, 1.2, tone("white").with(0.7));
    }
    marks::blush(pen, 0, 0, 24, 20, tone("#63d6ff").with(0.3));
  }
  cairo_restore(pen);
}

}  // namespace

void drawDigger(Figure& figure, const Request& request) {
  Tone metal = metalOf(request);
  std::string part = request.text("part", "all");
  if (part == "all") {
    figure.within(0, 34, 0.52, [&] { drawBit(figure, metal, 0.2); });
    figure.within(0, -14, 0.72, [&] { drawBody(figure, metal); });
    figure.within(0, -21, 0.27, [&] { drawOtter(figure, request); });
  } else if (part == "body") {
    drawBody(figure, metal);
  } else {
    drawBit(figure, metal, request.phase);
  }
}

void drawOre(Figure& figure, const Request&) {
  Tone stone = tone("#9a8878");
  figure.shape("-40,18 -44,-4 -30,-28 -6,-38 22,-34 41,-14 44,10 34,32 8,42 -22,38",
               {stone.lighter(0.35), stone, stone.darker(0.35), 12, 0.4});
  figure.shape("-24,14 -27,-6 -14,-22 8,-25 26,-10 28,10 14,25 -10,26",
               {stone.darker(0.55), stone.darker(0.5), stone.darker(0.3), 4, 0, nullptr, 1, 0.5});
  coin(figure, 0, 0, 20);
  figure.shape("-30,20 -16,12 -2,19 12,13 29,19 22,34 0,39 -20,35", polished(stone.darker(0.08), 5, 0.6));
  figure.sparkle(8, -14, 20, 0.5);
}

void drawSoil(cairo_t* pen, const Request& request) {
  double width = request.width;
  double lap = request.number("lap", 0);
  double height = request.height - lap;
  Tone soil = tone(request.text("color", "#9c6b43"));
  Dice dice(static_cast<unsigned>(request.number("seed", 1)));
  // The lower edge waves; the layer below shows under it.
  auto edge = [&](double x) {
    double turn = kTurn * x / width;
    return height + lap * (0.5 + 0.3 * std::sin(turn * 2 + 1) + 0.16 * std::sin(turn * 5));
  };
  auto ground = [&](double deeper) {
    cairo_move_to(pen, -20, -20);
    cairo_line_to(pen, width + 20, -20);
    for (double x = width + 20; x >= -20; x -= 5) cairo_line_to(pen, x, edge(x) + deeper);
    cairo_close_path(pen);
  };
  if (lap > 0) {
    ground(lap * 0.04);
    style::use(pen, soil.darker(0.6).with(0.7));
    cairo_fill(pen);
  }
  ground(lap > 0 ? -lap * 0.08 : 40);
  cairo_clip(pen);
  style::use(pen, soil);
  cairo_paint(pen);

  for (int i = 0; i < 70; ++i) {
    double reach = dice.between(14, 66);
    Tone patch = (i % 2 ? soil.lighter(0.14) : soil.darker(0.2)).with(0.36);
    double y = dice.between(0, request.height);
    double flat = dice.between(0.3, 0.6);
    allAround(width, dice.between(0, width), reach,
              [&](double x) { marks::blush(pen, x, y, reach, reach * flat, patch); });
  }
  for (int i = 0; i < 260; ++i) {
    double size = 0.8 + 2.2 * std::pow(dice.share(), 3);
    Tone grain = (i % 3 ? soil.darker(0.32) : soil.lighter(0.35)).with(0.5);
    double y = dice.between(0, request.height);
    allAround(width, dice.between(0, width), size, [&](double x) { marks::dot(pen, x, y, size, grain); });
  }
  // Pebbles, lit from above.
  for (int i = 0; i < 26; ++i) {
    double reach = dice.between(4, 13);
    double lean = dice.between(-25, 25);
    double y = dice.between(10, height - 10);
    Tone stone = soil.mixed(tone("#b9b4b0"), dice.between(0.25, 0.6)).darker(0.1);
    allAround(width, dice.between(0, width), reach + 4, [&](double x) {
      Line pebble = turned(oval(x, y, reach, reach * 0.68, 9), {x, y}, lean);
      marks::patch(pen, moved(pebble, 0, reach * 0.2), soil.darker(0.55).with(0.7));
      marks::patch(pen, pebble, stone);
      marks::blush(pen, x - reach * 0.2, y - reach * 0.3, reach * 0.7, reach * 0.4,
                   stone.lighter(0.6).with(0.7));
    });
  }
  std::string kind = request.text("holds", "roots");
  for (int i = 0; i < 5; ++i) {
    double size = dice.between(20, 32);
    double turn = kind == "roots" ? dice.between(-0.05, 0.05) : dice.between(-0.15, 0.15);
    double y = (i + dice.between(0.25, 0.75)) * height / 5;
    allAround(width, dice.between(0, width), size * 1.5,
              [&](double x) { drawFind(pen, kind, x, y, size, turn, soil); });
  }
}

void drawBurrow(cairo_t* pen, const Request& request) {
  Tone dark = tone("#1d1322");
  Dice dice(3);
  double middle = request.width / 2;
  // Ragged and soft at its rim, so that neighbours run into one tunnel.
  constexpr int kSteps = 9;
  for (int step = 0; step < kSteps; ++step) {
    double reach = middle - 1 - step * 1.5;
    Line hollow;
    constexpr int kPoints = 40;
    for (int i = 0; i < kPoints; ++i) {
      double angle = kTurn * i / kPoints;
      double x = std::cos(angle);
      double y = std::sin(angle);
      double square = std::pow(std::pow(std::abs(x), 7) + std::pow(std::abs(y), 7), -1 / 7.0);
      double far = reach * square * dice.between(0.965, 1);
      hollow.push_back({middle + x * far, middle + y * far});
    }
    marks::patch(pen, hollow, dark.with(0.42));
  }
}

void drawPlot(cairo_t* pen, const Request& request) {
  for (auto [inset, light] : {std::pair{0.0, 0.035}, {3.0, 0.03}, {7.0, 0.02}}) {
    style::roundedBox(pen, inset, inset, request.width - 2 * inset, request.height - 2 * inset, 12);
    style::use(pen, tone("white").with(light));
    cairo_fill(pen);
  }
}

void drawBeach(cairo_t* pen, const Request& request) {
  double width = request.width;
  double height = request.height;
  double sea = height * 0.52;    // its horizon
  double shore = height * 0.76;  // where the sand begins
  style::useLinear(pen, 0, 0, 0, sea, {{0, tone("#4db8f2")}, {0.7, tone("#a6e4fb")}, {1, tone("#e8fbff")}});
  cairo_paint(pen);
  Dice dice(12);
  for (int cloud = 0; cloud < 4; ++cloud) {
    double x = width * (cloud + 0.3 + 0.4 * dice.share()) / 4;
    double y = height * dice.between(0.2, 0.38);
    double size = dice.between(15, 27);
    allAround(width, x, size * 5, [&](double at) {
      for (auto [right, up, reach] : {std::tuple{-1.7, 0.0, 0.8},
                                      {-0.7, 0.5, 1.1},
                                      {0.5, 0.65, 1.25},
                                      {1.6, 0.1, 0.95},
                                      {0.0, -0.05, 1.1}}) {
        marks::dot(pen, at + right * size, y - up * size * 0.7 + 3, size * reach, tone("#bfe3f5").with(0.55));
        marks::dot(pen, at + right * size, y - up * size * 0.7, size * reach, tone("white").with(0.93));
      }
    });
  }
  // Islands on the horizon, and the sea before them.
  for (auto [share, wide, high] : {std::tuple{0.16, 90.0, 24.0}, {0.62, 130.0, 34.0}, {0.7, 70.0, 20.0}}) {
    double x = width * share;
    marks::patch(pen,
                 {{x - wide, sea + 4, kCorner},
                  {x - wide * 0.45, sea - high * 0.7},
                  {x, sea - high},
                  {x + wide * 0.5, sea - high * 0.5},
                  {x + wide, sea + 4, kCorner}},
                 tone("#6fb9b4").mixed(tone("#cdeefa"), 0.35));
  }
  cairo_rectangle(pen, 0, sea, width, height - sea);
  style::useLinear(pen, 0, sea, 0, shore, {{0, tone("#1f9fd6")}, {1, tone("#6fe0e2")}});
  cairo_fill(pen);
  for (int i = 0; i < 46; ++i) {
    double y = sea + 3 + (shore - sea) * std::pow(dice.share(), 1.4);
    double long_ = 6 + (y - sea) * 0.5;
    allAround(width, dice.between(0, width), long_, [&](double x) {
      marks::stripe(pen, {{x - long_, y}, {x + long_, y}}, 1.6, tone("white").with(0.45));
    });
  }
  // Sand, with a hem of foam.
  auto beach = [&](double higher) {
    cairo_move_to(pen, -10, height + 10);
    for (double x = -10; x <= width + 10; x += 6) {
      double turn = kTurn * x / width;
      cairo_line_to(pen, x, shore + 5 * std::sin(turn * 3) + 3 * std::sin(turn * 7 + 1) - higher);
    }
    cairo_line_to(pen, width + 10, height + 10);
    cairo_close_path(pen);
  };
  beach(7);
  style::use(pen, tone("white").with(0.85));
  cairo_fill(pen);
  beach(0);
  style::useLinear(pen, 0, shore, 0, height, {{0, tone("#f2d79a")}, {1, tone("#dcae68")}});
  cairo_fill(pen);
  for (int i = 0; i < 150; ++i) {
    double y = dice.between(shore + 8, height);
    double size = dice.between(0.7, 1.6);
    marks::dot(pen, dice.between(3, width - 3), y, size, tone(i % 3 ? "#b98345" : "white").with(0.5));
  }
}
