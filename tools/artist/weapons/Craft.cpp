#include "Craft.h"

#include <algorithm>
#include <cmath>

#include "Marks.h"

using style::Tone;
using style::tone;

void drawSubmarine(Figure& figure, const Request& request) {
  struct Make {
    const char* hull;
    const char* trim;
    const char* light;
  };
  constexpr Make kMakes[] = {
      {"#ffc52f", "#e8523a", "#8fe8ff"}, {"#e8453c", "gold", "#a8f4ff"}, {"#7a4fe0", "gold", "#ffe98a"}};
  int level = std::clamp(static_cast<int>(request.number("level")), 0, 2);
  const Make& make = kMakes[level];
  Tone hull = tone(make.hull);
  Tone trim = tone(make.trim);
  // The screw at its stern, seen from the side: it seems to flicker.
  double screw = std::abs(std::cos(kTurn * request.phase)) * 15 + 3;
  figure.shape(oval(-45, 8 - screw * 0.55, 3.4, screw * 0.55), polished(trim, 3));
  figure.shape(oval(-45, 8 + screw * 0.55, 3.4, screw * 0.55), polished(trim, 3));
  figure.shape("-30,-6! -46,-20! -48,-10 -38,8 -48,26 -46,34! -30,20!", polished(trim, 5));
  // Periscope and tower.
  figure.limb("2,-22 2,-40 13,-41", 5, 5, polished(tone("#c9d8ea"), 2));
  figure.shape("-14,-12! -11,-28 -4,-31 10,-31 16,-26 19,-12!", polished(trim, 6));
  auto plates = [=](cairo_t* pen) {
    marks::stripe(pen, {{-60, 22}, {60, 22}}, 5, trim);
    for (double x : {-22.0, 24.0})
      marks::stripe(pen, {{x, -30}, {x + 2, 5}, {x, 40}}, 1.2, hull.darker(0.45));
    for (double x : {-16.0, -4.0, 8.0}) marks::dot(pen, x, -8, 1.1, hull.darker(0.45));
  };
  figure.shape("-44,8 -38,-8 -18,-17 10,-18 32,-12 46,2 48,9 45,17 30,29 8,34 -18,32 -38,22",
               {hull.lighter(0.25), hull, hull.darker(0.3), 16, 1.1, plates});
  for (auto [x, size] : {std::pair{-15.0, 7.5}, {3.0, 7.5}}) {
    figure.shape(oval(x, 7, size + 2.6, size + 2.6), polished(trim, 2, 0.7));
    figure.shape(oval(x, 7, size, size),
                 {tone(make.light).lighter(0.5), tone(make.light), tone("sea"), 3, 1, nullptr, 1, 0.5});
  }
  figure.shape("26,-9 38,-2 44,7 40,14 28,16 22,4",
               {tone("white"), tone(make.light), tone("lagoon"), 6, 1.2, nullptr, 1, 0.8});
  if (level == 0) return;
  figure.shape(star(-32, 5, 8, 3.6, 5), polished(tone("#fff6c8"), 2, 0.5));  // the better ones are decorated
  if (level == 2) figure.shape("20,22! 34,34! 48,36! 42,24!", polished(trim, 3));
}

void drawRocket(Figure& figure, const Request& request) {
  Tone body = tone(request.text("tint", "#eef4fb"));
  Tone red = tone("coral");
  double lick = 5 * std::sin(kTurn * request.phase);
  figure.shape({{-9, 26, kCorner}, {0, 50 + lick, kCorner}, {9, 26, kCorner}},
               {tone("#fff2a0"), tone("#ffc52f"), tone("#ff6a2a"), 3, 0.5, nullptr, 1, 0.6});
  for (double side : {-1.0, 1.0})
    figure.shape(
        {{side * 11, 2, kCorner}, {side * 27, 20}, {side * 25, 33, kCorner}, {side * 9, 25, kCorner}},
        polished(red, 5));
  figure.shape(twoSided("0,-48! 10,-34 15,-14 14,12 9,28! 0,28!"), polished(body, 11));
  figure.shape(twoSided("0,-48! 8,-37 12,-26! 0,-23"), polished(red, 6, 0.8));
  figure.shape(oval(0, -8, 7.4, 7.4), polished(tone("gold"), 2, 0.7));
  figure.shape(oval(0, -8, 5, 5), polished(tone("lagoon"), 3, 0.5));
}
