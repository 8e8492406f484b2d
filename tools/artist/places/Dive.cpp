/*
 * Paints one tall sea scene as layers laid over each other, and apart from it a loose cloud and a
 * loose row of waves, with the same helpers so that they match. Each call of drawDive draws the
 * whole scene anew and shifts it. The slices join because nothing random differs between calls:
 * the engines start from fixed seeds, and places are in scene points, not pixels. Water, walls,
 * floor and motes take their tint from waterAt.
 */
#include "Dive.h"

#include <algorithm>
#include <cmath>
#include <random>
#include <vector>

#include "Coral.h"
#include "Marks.h"
#include "Ruins.h"

using coral::Growth;
using style::Tone;
using style::tone;

namespace {

// All places are in points of the whole background, counted from the top of the sky.
constexpr double kWidth = 1136;
constexpr double kScreen = 640;
constexpr double kDepth = 4 * kScreen;
constexpr double kSurface = 470;
constexpr double kFloor = kDepth - 70;

// The water darkens on the way down.
Tone waterAt(double y) {
  struct Depth {
    double y;
    Tone tone;
  };
  // Must stay sorted from top to bottom without a depth twice: the search takes the first fit and
  // divides by the gap between neighbours.
  static const std::vector<Depth> depths = {{kSurface, tone("#8fecef")},
                                            {760, tone("#3fbcd6")},
                                            {1280, tone("#1f86c0")},
                                            {1920, tone("#175a9c")},
                                            {kDepth, tone("#12346f")}};
  // For y = 1020 the span is 760 to 1280 and the share 260 / 520 = 0.5. The clamp gives points
  // above kSurface the first tone; points below kDepth fall through to the last.
  for (size_t i = 1; i < depths.size(); ++i) {
    const Depth& upper = depths[i - 1];
    const Depth& lower = depths[i];
    if (y <= lower.y)
      return upper.tone.mixed(lower.tone, std::clamp((y - upper.y) / (lower.y - upper.y), 0.0, 1.0));
  }
  return depths.back().tone;
}

// Built in a group of its own, so that the cut along the underside clears the puffs and not the
// sky behind them.
void drawCloud(cairo_t* pen, double x, double y, double size, double opacity) {
  constexpr double kPuffs[][3] = {
      {-1.3, 0.1, 0.55}, {-0.6, -0.25, 0.8}, {0.25, -0.4, 0.95}, {1.0, -0.05, 0.7}, {1.6, 0.15, 0.45}};
  cairo_push_group(pen);
  for (bool shade : {true, false}) {
    cairo_new_path(pen);
    for (const auto& puff : kPuffs) {
      cairo_new_sub_path(pen);
      cairo_arc(pen, x + puff[0] * size, y + puff[1] * size - (shade ? 0 : 6), puff[2] * size, 0, kTurn);
    }
    style::fillFlat(pen, shade ? tone("#cfeaf8") : tone("white"));
  }
  // Clouds are flat below.
  cairo_new_path(pen);
  cairo_set_operator(pen, CAIRO_OPERATOR_CLEAR);
  cairo_rectangle(pen, x - 3 * size, y + 0.42 * size, 6 * size, 2 * size);
  cairo_fill(pen);
  cairo_pop_group_to_source(pen);
  cairo_paint_with_alpha(pen, opacity);
}

void drawIsland(cairo_t* pen, double x, double width, double height) {
  cairo_move_to(pen, x, kSurface);
  cairo_curve_to(pen, x + width * 0.2, kSurface - height * 1.2, x + width * 0.35, kSurface - height * 1.1,
                 x + width * 0.5, kSurface - height * 0.6);
  cairo_curve_to(pen, x + width * 0.65, kSurface - height * 0.9, x + width * 0.8, kSurface - height * 0.2,
                 x + width, kSurface);
  cairo_close_path(pen);
  style::useLinear(pen, 0, kSurface - height, 0, kSurface, {{0, tone("#8fd0b0")}, {1, tone("#7db8cc")}});
  cairo_fill(pen);
}

void drawSky(cairo_t* pen) {
  style::useLinear(pen, 0, 0, 0, kSurface,
                   {{0, tone("#49b4ea")}, {0.7, tone("#b5ecfb")}, {1, tone("#fff3d0")}});
  // Goes 20 points below the surface, as the troughs of the first row of waves dip up to 14 * 0.35
  // = 4.9 points and must show sky.
  cairo_rectangle(pen, 0, 0, kWidth, kSurface + 20);
  cairo_fill(pen);
  marks::blush(pen, 830, 150, 330, 330, tone("cream").with(0.85));
  marks::dot(pen, 830, 150, 52, tone("#fffbe6"));
  drawCloud(pen, 210, 200, 62, 0.95);
  drawCloud(pen, 560, 120, 40, 0.8);
  drawCloud(pen, 1010, 290, 50, 0.9);
  drawCloud(pen, 430, 330, 34, 0.7);
  drawIsland(pen, 60, 330, 90);
  drawIsland(pen, 760, 240, 60);
}

// Two sines of unlike length make an uneven swell of at most 14 points. A higher order shortens
// the longer one: its divisor falls from 83 to 56 at order 3.
double waveAt(double x, double order) {
  return 9 * std::sin(x / (83 - 9 * order) + order * 2) + 5 * std::sin(x / 37 + order);
}

// The factor grows from 0.35 in row 0 to 1.25 in row 3, so the swing stays within 17.5 points.
// drawWaveRow needs it below its kCrest of 20.
double waveHeight(double x, int row) {
  return waveAt(x, row) * (0.35 + 0.3 * row);
}

Tone crestOf(int row) {
  return tone("#4fc6e4").mixed(tone("#8fecef"), row / 3.0);
}

// The waves from the side, one row in front of the other; the last is the edge under which one dives.
void drawWaves(cairo_t* pen) {
  constexpr int kRows = 4;
  for (int row = 0; row < kRows; ++row) {
    // The rows lie 0, 15, 48 and 99 points below kSurface, so the gaps widen towards the viewer.
    double y = kSurface + row * row * 9 + row * 6;
    cairo_move_to(pen, 0, kDepth);
    for (double x = 0; x <= kWidth; x += 8) cairo_line_to(pen, x, y + waveHeight(x, row));
    cairo_line_to(pen, kWidth, kDepth);
    cairo_close_path(pen);
    Tone crest = crestOf(row);
    style::useLinear(pen, 0, y - 10, 0, y + 90, {{0, crest.lighter(0.35)}, {1, crest}});
    cairo_fill_preserve(pen);
    style::outline(pen, 3, tone("white").with(0.55));
    cairo_new_path(pen);
  }
}

void drawWater(cairo_t* pen) {
  constexpr double kBand = 4;
  constexpr double kWaves = kSurface + 80;  // here the last row of waves begins to give way
  for (double y = kWaves; y < kDepth; y += kBand) {
    // Opacity is 0 at y = 550, 0.5 at 610 and 1 from 670 on, where the fill of the waves no longer
    // shows through.
    use(pen, waterAt(y).with(std::min(1.0, (y - kWaves) / 120)));
    cairo_rectangle(pen, 0, y, kWidth, kBand);
    cairo_fill(pen);
  }
}

// Light falls in from the sun and fades on the way down.
void drawShafts(cairo_t* pen) {
  constexpr double kCoarse = 12;
  std::minstd_rand dice(8);
  auto share = [&] { return dice() % 1000 / 999.0; };
  // Drawn at a twelfth of the size and enlarged, which softens the beams. The 2 extra pixels make
  // up for the cut fraction: 94 * 12 would fall short of 1136, 96 * 12 = 1152 does not.
  Surface sheet(static_cast<int>(kWidth / kCoarse) + 2, static_cast<int>(kDepth / kCoarse) + 2);
  cairo_t* soft = sheet.pen();
  cairo_scale(soft, 1 / kCoarse, 1 / kCoarse);
  for (int i = 0; i < 12; ++i) {
    double x = 120 + i * 92 + 50 * share();
    double wide = 26 + 56 * share();
    // Beams spread away from the sun, which drawSky puts at x = 830: one at x = 430 ends 320
    // points further left. Both numbers must change together.
    double lean = (x - 830) * 0.8;
    double reach = 900 + 700 * share();
    Tone beam = tone("#e9fffb");
    style::useLinear(soft, 0, kSurface + 60, 0, kSurface + reach,
                     {{0, beam.with(0)}, {0.1, beam.with(0.14 + 0.2 * share())}, {1, beam.with(0)}});
    cairo_move_to(soft, x, kSurface + 60);
    cairo_line_to(soft, x + wide, kSurface + 60);
    cairo_line_to(soft, x + wide * 3 + lean, kSurface + reach);
    cairo_line_to(soft, x - wide + lean, kSurface + reach);
    cairo_fill(soft);
  }
  sheet.paintOn(pen, kCoarse);
}

using Plant = void (*)(Figure&, const Growth&);

// One side's wall of rock: ledge below ledge, each with a garden on it.
void drawWall(Figure& figure, double side, double distance, double reach, unsigned seed) {
  static const std::vector<std::pair<Plant, const char*>> life = {
      {coral::branches, "coral"}, {coral::branches, "rose"}, {coral::fan, "violet"},   {coral::fan, "rose"},
      {coral::tubes, "honey"},    {coral::brain, "kelp"},    {coral::anemone, "rose"}, {coral::grass, "lime"},
      {coral::anemone, "cream"},  {coral::tubes, "violet"}};
  std::minstd_rand dice(seed);
  auto share = [&] { return dice() % 1000 / 999.0; };
  // Runs on past the bottom, because rocks and plants that stand below the picture can still reach
  // up into it.
  for (double y = 800 + 60 * share(); y < kDepth + 200; y += 118 + 40 * share()) {
    // The share of water grows with depth: for distance 0.6 and y = 2080 it is 0.6 + 0.5 * 0.35 =
    // 0.775. The cap keeps some of the thing's own colour.
    auto drowned = [&](const Tone& tone) {
      return tone.mixed(waterAt(y), std::min(0.85, distance + (y - 800) / kDepth * 0.35));
    };
    double out = reach * (0.55 + 0.6 * share());
    auto x = [&](double part) { return side < 0 ? out * part : kWidth - out * part; };
    coral::rock(figure,
                {x(0.1), y + 70, 150, drowned(tone("#957fa8").mixed(tone("#7f8fb0"), share())),
                 static_cast<unsigned>(y)},
                out * 1.9);
    for (int plant = 0; plant < 3; ++plant) {
      auto [grow, colour] = life[dice() % life.size()];
      double size = (54 + 50 * share()) * (1 - 0.6 * distance);
      grow(figure, {x(0.15 + 0.3 * plant), y - 48 + 26 * plant, size, drowned(tone(colour)),
                    static_cast<unsigned>(dice() % 1000)});
    }
  }
}

// The figure holds the scene at 1 / coarse of its size and is enlarged again, so coarse = 2 looks
// softer, as things far off do. With seed + 1 the right wall does not mirror the left.
void drawWalls(cairo_t* pen, double coarse, double distance, double reach, unsigned seed) {
  Figure figure(static_cast<int>(kWidth / coarse) + 1, static_cast<int>(kDepth / coarse) + 1, 0, 0,
                1 / coarse, 1);
  drawWall(figure, -1, distance, reach, seed);
  drawWall(figure, 1, distance, reach, seed + 1);
  figure.finish().paintOn(pen, coarse);
}

// The sea floor: sand, an old gate, and what people have left there.
void drawFloor(cairo_t* pen) {
  Tone sand = tone("sand").mixed(waterAt(kFloor), 0.22);
  Figure far(static_cast<int>(kWidth / 2) + 1, static_cast<int>(kDepth / 2) + 1, 0, 0, 0.5, 1);
  // Gate and columns come before the sand, which then buries their feet: the column at x = 330
  // stands at kFloor + 8, where the sand begins near kFloor + 4.
  ruins::gate(far, 568, kFloor + 4, 330, tone("sand").mixed(waterAt(kFloor), 0.66));
  for (double x : {330.0, 806.0})
    ruins::column(far, x, kFloor + 8, 250, 0.7, sand.mixed(waterAt(kFloor), 0.4));
  far.finish().paintOn(pen, 2);
  cairo_move_to(pen, 0, kDepth);
  for (double x = 0; x <= kWidth; x += 16) cairo_line_to(pen, x, kFloor + 10 * std::sin(x / 120));
  cairo_line_to(pen, kWidth, kDepth);
  cairo_close_path(pen);
  style::useLinear(pen, 0, kFloor - 10, 0, kDepth, {{0, sand.lighter(0.15)}, {1, sand.darker(0.25)}});
  cairo_fill(pen);
}

void drawMotes(cairo_t* pen) {
  std::minstd_rand dice(77);
  auto share = [&] { return dice() % 1000 / 999.0; };
  for (int i = 0; i < 240; ++i) {
    double y = kSurface + 160 + (kDepth - kSurface - 160) * share();
    Tone light = waterAt(y).lighter(0.8).with(0.1 + 0.25 * share());
    double size = 0.8 + 2 * share() * share();
    marks::dot(pen, kWidth * share(), y, size, light);
  }
}

}  // namespace

void drawDive(cairo_t* pen, const Request& request) {
  // Scaled first, so that the shift counts in scene points: part = 2 moves the scene up by 1280
  // and shows 1280 to 1920.
  cairo_scale(pen, request.width / kWidth, request.height / kScreen);
  cairo_translate(pen, 0, -kScreen * request.number("part"));
  drawSky(pen);
  drawWaves(pen);
  drawWater(pen);
  drawShafts(pen);
  // The far walls come before the floor, so the sand covers their lower end; the near walls come
  // after it and stand in front.
  drawWalls(pen, 2, 0.6, 150, 4);
  drawFloor(pen);
  drawWalls(pen, 1, 0.12, 84, 21);
  drawMotes(pen);
}

void drawCloudRecipe(cairo_t* pen, const Request& request) {
  double size = request.number("size", 40);
  // The puffs reach about 1.35 sizes up but are cut 0.42 below their point, hence the shift by
  // half a size: at size 40 the cloud spans 40 points above the middle to about 37 below.
  drawCloud(pen, request.width / 2.0, request.height / 2.0 + size / 2, size, 0.9);
}

void drawWaveRow(cairo_t* pen, const Request& request) {
  constexpr double kCrest = 20;
  int row = static_cast<int>(request.number("row"));
  cairo_move_to(pen, 0, request.height);
  for (double x = 0; x <= request.width; x += 8) cairo_line_to(pen, x, kCrest + waveHeight(x, row));
  cairo_line_to(pen, request.width, request.height);
  cairo_close_path(pen);
  Tone crest = crestOf(row);
  style::useLinear(pen, 0, kCrest - 10, 0, request.height,
                   {{0, crest.lighter(0.35).with(0.9)}, {1, crest.with(0)}});
  cairo_fill(pen);
  // The fill has emptied the path, so this traces the crest alone. Outlining the closed shape
  // would also line the sides and the bottom.
  for (double x = 0; x <= request.width; x += 8) cairo_line_to(pen, x, kCrest + waveHeight(x, row));
  style::outline(pen, 3, tone("white").with(0.6));
}
