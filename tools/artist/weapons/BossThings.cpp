#include "BossThings.h"

#include <cmath>

#include "Marks.h"

using style::Tone;
using style::tone;

void drawBeam(Figure& figure, const Request& request) {
  std::string of = request.text("of", "light");
  Spot end = {36, -36};
  if (of == "light") {
    figure.glow(end.x * 0.7, end.y * 0.7, 34, tone("#fff6b0").with(0.9));
    figure.limb("-38,38 34,-34", 9, 30, {tone("#fff3a0"), tone("#ffd23a"), tone("honey"), 8, 0.8});
    figure.limb("-34,34 32,-32", 3, 14, {tone("white"), tone("white"), tone("cream"), 0, 0, nullptr, 1, 0});
    figure.shape(star(24, -24, 24, 8, 4),
                 {tone("white"), tone("white"), tone("cream"), 0, 0, nullptr, 1, 0.3});
  } else if (of == "bolt") {
    Line bolt = "-40,40! -10,18! -20,8! 12,-8! 2,-18! 40,-40!";
    figure.glow(0, 0, 46, tone("#7fe8ff").with(0.8));
    figure.limb(bolt, 17, 17, {tone("#c9f7ff"), tone("#5fd0ff"), tone("#2f8fe8"), 5, 0.9});
    figure.limb(bolt, 6, 6, {tone("white"), tone("white"), tone("white"), 0, 0, nullptr, 1, 0});
  } else {
    figure.shape(
        "-42,42! -30,16 -16,10 -8,-14 8,-20 18,-40! 22,-26 42,-42! 34,-18 44,-10! 24,-6 20,10 -4,14 -12,30",
        {tone("#ffb52e"), tone("#ff6a1c"), tone("#e0301c"), 8, 0.7});
    figure.shape("-34,34! -20,14 -6,6 0,-10 14,-14 26,-28! 26,-12 12,2 4,10 -10,16 -18,26",
                 {tone("#fff6b0"), tone("#ffe14a"), tone("#ffb52e"), 5, 0.5, nullptr, 1, 0.3});
  }
}

void drawPointer(Figure& figure, const Request&) {
  figure.shape("-18,-46! 18,-46! 18,-4! 42,-4! 0,46! -42,-4! -18,-4!", polished(tone("gold"), 9));
  marks::stripe(figure.pen(), "-10,-38 -10,2", 5, tone("white").with(0.55));
}

void drawNoGun(Figure& figure, const Request&) {
  Tone pale = tone("#bfe6ff");
  constexpr int kDashes = 10;
  for (int i = 0; i < kDashes; ++i) {
    Line dash;
    for (double part : {0.0, 0.3, 0.6}) {
      double angle = kTurn * (i + part) / kDashes;
      dash.push_back({41 * std::sin(angle), -41 * std::cos(angle)});
    }
    figure.limb(dash, 6, 6, {pale.lighter(0.4), pale, pale.darker(0.2), 2, 0.4, nullptr, 1, 0.5});
  }
  figure.glow(0, 0, 36, pale.with(0.45));
  figure.shape("-6,-22! 6,-22! 6,-6! 22,-6! 22,6! 6,6! 6,22! -6,22! -6,6! -22,6! -22,-6! -6,-6!",
               polished(tone("lime"), 5));
}

void drawShaft(cairo_t* pen, const Request& request) {
  Tone colour = tone(request.text("color", "gold"));
  Tone core = tone(request.text("core", "white"));
  style::useLinear(pen, 0, 0, request.width, 0,
                   {{0, colour.with(0)},
                    {0.25, colour.with(0.55)},
                    {0.4, core},
                    {0.6, core},
                    {0.75, colour.with(0.55)},
                    {1, colour.with(0)}});
  cairo_rectangle(pen, 0, 0, request.width, request.height);
  cairo_fill(pen);
}
