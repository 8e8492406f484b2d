#include "Landscape.h"

#include <cmath>

#include "Marks.h"

using style::Tone;
using style::tone;

namespace landscape {

namespace {
constexpr double kDeep = 600;  // below every picture
}

void sky(cairo_t* pen, std::initializer_list<style::Stop> stops, double bottom) {
  style::useLinear(pen, 0, 0, 0, bottom, stops);
  cairo_paint(pen);
}

void sun(cairo_t* pen, double x, double y, const Tone& light) {
  marks::blush(pen, x, y, 150, 150, light.with(0.55));
  marks::dot(pen, x, y, 26, light.lighter(0.4));
}

void ridge(cairo_t* pen, double top, double wave, double length, double start, const Tone& colour) {
  auto edge = [&](double deeper) {
    cairo_move_to(pen, -10, kDeep);
    for (double x = -10; x <= kWidth + 10; x += 6)
      cairo_line_to(
          pen, x,
          top + deeper + wave * std::sin(x / length + start) + wave * 0.4 * std::sin(x / length * 2.3));
    cairo_line_to(pen, kWidth + 10, kDeep);
    cairo_close_path(pen);
  };
  edge(0);
  style::use(pen, colour.lighter(0.35));
  cairo_fill(pen);
  edge(4);
  style::useLinear(pen, 0, top, 0, top + 130, {{0, colour}, {1, colour.darker(0.25)}});
  cairo_fill(pen);
}

void water(cairo_t* pen, double top, double bottom, const Tone& far, const Tone& near, unsigned seed) {
  style::useLinear(pen, 0, top, 0, bottom, {{0, far}, {1, near}});
  cairo_rectangle(pen, 0, top, kWidth, bottom - top);
  cairo_fill(pen);
  Dice dice(seed);
  for (int i = 0; i < 70; ++i) {
    double deep = std::pow(dice.between(0, 1), 1.3);
    double half = 5 + 24 * deep, x = dice.between(0, kWidth), y = top + 4 + (bottom - top) * deep;
    marks::stripe(pen, {{x - half, y}, {x, y - 2}, {x + half, y}}, 1 + deep, tone("white").with(0.35));
  }
}

void tufts(cairo_t* pen, double top, double bottom, const Tone& grass, int count, unsigned seed) {
  Dice dice(seed);
  for (int i = 0; i < count; ++i) {
    double x = dice.between(0, kWidth), y = top + (bottom - top) * i / count, size = 4 + 6.0 * i / count;
    for (double lean : {-0.5, 0.0, 0.5})
      marks::stripe(pen, {{x, y}, {x + lean * size, y - size}}, 1.6,
                    (i % 3 ? grass.lighter(0.25) : grass.darker(0.25)));
    if (i % 4) continue;
    Tone petal = tone(i % 8 ? "white" : "#ffd45a");
    for (int p = 0; p < 5; ++p)
      marks::dot(pen, x + 9 + 3 * std::sin(kTurn * p / 5), y - 3 - 3 * std::cos(kTurn * p / 5), 2, petal);
    marks::dot(pen, x + 9, y - 3, 1.6, tone("honey"));
  }
}

void stripes(cairo_t* pen, double left, double top, double right, double bottom, double step,
             const Tone& colour) {
  for (double x = left; x < right; x += step) marks::stripe(pen, {{x, top}, {x, bottom}}, 1.4, colour);
}

void stand(Figure& figure, const Request& place, Thing thing, double x, double foot, double size,
           std::map<std::string, std::string> values) {
  Request one = place;
  one.values = std::move(values);
  figure.within(x, foot - size * 0.47, size / 100, [&] { thing(figure, one); });
}

void bunting(Figure& figure, const Spot& from, const Spot& to, double sag, int flags) {
  Spot middle = {(from.x + to.x) / 2, (from.y + to.y) / 2 + sag};
  Line rope = {from, middle, to};
  figure.stroke(rope, 0.8, tone("#5a4632"));
  const char* const kCloth[] = {"coral", "gold", "lagoon", "white", "lime"};
  for (int i = 0; i < flags; ++i) {
    double share = (i + 0.5) / flags;
    double x = from.x + (to.x - from.x) * share,
           y = from.y + (to.y - from.y) * share + 4 * sag * share * (1 - share);
    figure.shape({{x - 8, y, kCorner}, {x + 8, y, kCorner}, {x, y + 17, kCorner}},
                 {tone(kCloth[i % 5]), tone(kCloth[i % 5]), tone(kCloth[i % 5]), 2, 0.2, nullptr, 1, 0.6});
  }
}

}  // namespace landscape
