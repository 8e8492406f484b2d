/*
 * Paints sea layers whose left and right edges are to fit together. The ridges manage it with
 * whole waves across the width; single things go through allAround, which gets the width, the
 * place and the reach of the thing, and hands back the places to draw at. Dice are thrown outside
 * its callbacks and seeds do not depend on the place handed back, so each copy of a thing looks
 * the same. The reef is gathered in a figure wider than the picture.
 */
#include "Drift.h"

#include <cmath>
#include <iterator>

#include "Coral.h"
#include "Dice.h"
#include "Marks.h"

using coral::Growth;
using style::Tone;
using style::tone;

namespace {

const Tone kWater = tone("#2f9ccb");

constexpr unsigned kSkipped = 3;  // throws of the dice

// --- The open water, and ridges far away in it ---

void drawBeams(cairo_t* pen, const Request& request) {
  constexpr double kLean = 150;
  Dice dice(4, kSkipped);
  for (int i = 0; i < 9; ++i) {
    double x = request.width * (i + 0.7 * dice.share()) / 9;
    double wide = 26 + 60 * dice.share();
    double reach = request.height * (0.55 + 0.35 * dice.share());
    // Kept faint because six beams lie over each other in the core: at 0.05 each they add up to
    // about 0.26 at the top.
    double strength = 0.025 + 0.025 * dice.share();
    // Several beams, one inside the other, so that the edges are soft.
    for (double part : {1.0, 0.86, 0.72, 0.58, 0.44, 0.3}) {
      // The 300 must cover the furthest corner: the widest beam has half = 43, and 43 * 2.2 + 150
      // is about 245.
      allAround(request.width, x, 300, [&](double at) {
        double half = wide * part / 2;
        style::useLinear(pen, 0, 0, 0, reach,
                         {{0, tone("white").with(strength)}, {1, tone("white").with(0)}});
        cairo_move_to(pen, at - half, -10);
        cairo_line_to(pen, at + half, -10);
        cairo_line_to(pen, at + half * 2.2 - kLean, reach);
        cairo_line_to(pen, at - half * 2.2 - kLean, reach);
        cairo_close_path(pen);
        cairo_fill(pen);
      });
    }
  }
}

void drawRidge(cairo_t* pen, const Request& request, double top, double swing, double start, const Tone& high,
               const Tone& low) {
  cairo_move_to(pen, -10, request.height + 10);
  for (double x = -10; x <= request.width + 10; x += 5) {
    // The factors 2, 5, 13 and 29 below are whole numbers, so the ridge is equally high at x = 0
    // and at the full width. A factor of 2.5 would leave a step at the seam.
    double turn = kTurn * x / request.width;
    double waves = std::sin(turn * 2 + start) + 0.6 * std::sin(turn * 5 + 2 * start) +
                   0.25 * std::sin(turn * 13 + start) + 0.12 * std::sin(turn * 29);
    cairo_line_to(pen, x, top - swing * waves);
  }
  cairo_line_to(pen, request.width + 10, request.height + 10);
  cairo_close_path(pen);
  // The sines add up to less than 1.97, so the gradient starts just above the highest possible
  // crest.
  style::useLinear(pen, 0, top - 2 * swing, 0, request.height, {{0, high}, {1, low}});
  cairo_fill(pen);
}

void drawWater(cairo_t* pen, const Request& request) {
  style::useLinear(pen, 0, 0, 0, request.height,
                   {{0, tone("#b5f1f0")}, {0.4, tone("#4cc0dd")}, {1, tone("#1766a6")}});
  cairo_paint(pen);
  drawRidge(pen, request, 400, 34, 1, tone("#58bcd8").with(0.8), tone("#2479b3"));
  drawRidge(pen, request, 470, 26, 4, tone("#3f9fc8"), tone("#1d68a6"));
  drawBeams(pen, request);
  Dice dice(9, kSkipped);
  for (int i = 0; i < 90; ++i) {
    double y = request.height * dice.share();
    double size = 0.8 + 2 * dice.share() * dice.share();
    double light = 0.15 + 0.3 * dice.share();
    allAround(request.width, request.width * dice.share(), 5,
              [&](double x) { marks::dot(pen, x, y, size, tone("white").with(light)); });
  }
}

// --- The reef ---

using Plant = void (*)(Figure&, const Growth&);

// A hill of rock, with all that grows on it.
struct Hill {
  double x;
  double wide;
  double high;
  unsigned seed;
};

void drawHill(Figure& figure, const Request& request, const Hill& hill, double foot, double plants,
              double distance) {
  constexpr std::pair<Plant, const char*> kLife[] = {
      {coral::branches, "coral"}, {coral::branches, "honey"}, {coral::fan, "violet"},
      {coral::fan, "rose"},       {coral::tubes, "honey"},    {coral::tubes, "violet"},
      {coral::brain, "kelp"},     {coral::brain, "coral"},    {coral::anemone, "rose"},
      {coral::anemone, "lime"},   {coral::grass, "lime"},     {coral::branches, "rose"}};
  constexpr double kReach = 200;  // of the widest thing, from its middle
  constexpr int kRocks = 5;
  Dice dice(hill.seed, kSkipped);
  Tone stone = tone("#8088a8").mixed(kWater, distance);
  // Rocks are drawn from both sides to the middle, which lies in front.
  for (int i : {0, 4, 1, 3, 2}) {
    // Runs from -1 to 1, and the outer rocks are lower: for a hill 150 high they measure 60,
    // 127.5, 150, 127.5 and 60.
    double aside = (i - kRocks / 2) / 2.0;
    double high = hill.high * (1 - 0.6 * aside * aside);
    double middle = hill.x + aside * hill.wide / 2;
    // As i stays below 11, no two hills with different seeds share the seed of a rock.
    unsigned seed = hill.seed * 11 + i;
    allAround(request.width, middle, kReach,
              [&](double x) { coral::rock(figure, {x, foot, high, stone, seed}, hill.wide * 0.62); });
    for (int plant = 0; plant < 3; ++plant) {
      const auto& life = kLife[dice.below(std::size(kLife))];
      double place = middle + (plant - 1 + 0.4 * dice.share()) * hill.wide * 0.13;
      // Plants root below the top of their rock, at 0.79 to 0.94 of its height in the middle and
      // 0.49 to 0.64 beside it.
      double up = high * (0.94 - 0.3 * std::abs(plant - 1) - 0.15 * dice.share());
      double size = plants * (0.6 + 0.6 * dice.share());
      Tone tint = tone(life.second).mixed(kWater, distance);
      auto kind = static_cast<unsigned>(dice.below(1000));
      allAround(request.width, place, kReach,
                [&](double x) { life.first(figure, {x, foot - up, size, tint, kind}); });
    }
  }
}

void drawKelp(Figure& figure, const Request& request, double x, double high, double distance) {
  Tone leaf = tone("kelp").mixed(tone("lime"), 0.25).mixed(kWater, distance);
  allAround(request.width, x, 100, [&](double at) {
    // Rooted 10 points below the picture, so the foot stays out of sight. The seed comes from x
    // and not from the place handed in, or the copies would differ.
    coral::kelp(figure, {at, request.height + 10, high, leaf, static_cast<unsigned>(x)});
  });
}

void drawReef(Figure& figure, const Request& request, bool isNear) {
  double foot = request.height + 20;
  Tone stone = tone("#8088a8").mixed(kWater, isNear ? 0.3 : 0.62);
  // The spacing stays even across the seam when the width is a multiple of it, as 1136 = 4 * 284 =
  // 8 * 142.
  for (double x = 0; x < request.width; x += isNear ? 284 : 142) {
    allAround(request.width, x, 200, [&](double at) {
      coral::rock(figure, {at, foot, isNear ? 50.0 : 110.0, stone, static_cast<unsigned>(x)}, 300);
    });
  }
  // Kelp goes in before the hills and so stands behind them.
  if (isNear) {
    for (auto [x, high] : {std::pair{70.0, 330.0}, {104.0, 260.0}, {610.0, 300.0}, {650.0, 350.0}})
      drawKelp(figure, request, x, high, 0.25);
    for (const Hill& hill : {Hill{190, 300, 150, 5}, {760, 260, 130, 8}})
      drawHill(figure, request, hill, foot, 84, 0.34);
  } else {
    for (auto [x, high] : {std::pair{330.0, 330.0}, {362.0, 280.0}, {905.0, 340.0}})
      drawKelp(figure, request, x, high, 0.62);
    for (const Hill& hill : {Hill{60, 330, 215, 21}, {470, 300, 200, 22}, {840, 280, 225, 23}})
      drawHill(figure, request, hill, foot, 74, 0.62);
  }
}

}  // namespace

void drawDrift(cairo_t* pen, const Request& request) {
  constexpr double kMargin = 200;  // beyond the picture, for what reaches over its edges
  std::string layer = request.text("layer");
  if (layer == "back") return drawWater(pen, request);
  // Nothing further down checks the name again: a layer that got past this line would be drawn as
  // mid.
  if (layer != "mid" && layer != "front") refuse(request, "no layer " + layer);
  Figure figure(static_cast<int>(request.width + 2 * kMargin), static_cast<int>(request.height), kMargin, 0,
                1, 1);
  drawReef(figure, request, layer == "front");
  cairo_save(pen);
  // The figure begins 200 points to the left of the picture, so it has to be painted that much
  // further left for x = 0 to meet the edge.
  cairo_translate(pen, -kMargin, 0);
  figure.finish().paintOn(pen, 1);
  cairo_restore(pen);
}
