#include "Boating.h"

#include <cmath>

#include "Marks.h"

using style::Tone;
using style::tone;

void drawPlanks(Figure& figure, const Request&) {
  Tone wood = tone("#c98a4b");
  auto grain = [=](cairo_t* pen) {
    for (double y : {-4.0, 1.0, 5.0})
      marks::stripe(pen, {{-46, y}, {-10, y + 1.5}, {20, y - 1}, {46, y}}, 1.1, wood.darker(0.4).with(0.7));
  };
  struct Plank {
    double x, y, lean, shade;
  };
  for (Plank plank : {Plank{0, 24, 4, 0.2}, {2, 4, -7, 0.1}, {-1, -18, 9, 0}}) {
    auto [x, y, lean, shade] = plank;
    Line outline = turned("-45,-10! 45,-10! 45,10! -45,10!", {0, 0}, lean);
    Tone tone = wood.darker(shade);
    figure.shape(moved(outline, x, y), {tone.lighter(0.25), tone, tone.darker(0.3), 5, 0.4});
    figure.within(x, y, 1, [&] {
      figure.shape(turned("-43,-8! 43,-8! 43,8! -43,8!", {0, 0}, plank.lean),
                   {tone.lighter(0.2), tone, tone.darker(0.2), 3, 0.4, grain, 1, 0});
    });
    for (double side : {-1.0, 1.0}) {
      Spot nail = turned({{side * 36, 0}}, {0, 0}, lean)[0];
      figure.shape(oval(x + nail.x, y + nail.y, 3, 3), polished(style::tone("steel"), 2, 0.4));
    }
  }
}

void drawRope(Figure& figure, const Request&) {
  Tone hemp = tone("#e3bd7c");
  auto strands = [=](cairo_t* pen) {
    for (int i = 0; i < 48; ++i) {
      double angle = kTurn * i / 48;
      marks::stripe(pen,
                    {{10 * std::cos(angle), 10 * std::sin(angle)},
                     {48 * std::cos(angle + 0.22), 48 * std::sin(angle + 0.22)}},
                    1.5, hemp.darker(0.45).with(0.65));
    }
  };
  figure.limb("20,30 34,42 46,36", 9, 8, polished(hemp.darker(0.1), 4));
  for (auto [reach, shade] : {std::pair{43.0, 0.12}, {31.0, 0.05}, {19.0, 0.0}}) {
    Tone tone = hemp.darker(shade);
    figure.shape(oval(0, -2, reach, reach),
                 {tone.lighter(0.3), tone, tone.darker(0.25), 8, 0.4, strands, 1, 0.8});
  }
  figure.shape(oval(0, -2, 7, 7), {tone("#5b3a1c"), tone("#6d4724"), tone("#8a5c31"), 0, 0, nullptr, 1, 0.7});
}

void drawSail(Figure& figure, const Request&) {
  figure.shape(roundBox(-4, -47, 4, 47, 3), polished(tone("wood"), 3));
  Tone cloth = tone("#fff6e2");
  auto seams = [](cairo_t* pen) {
    for (double y : {-14.0, 8.0})
      marks::stripe(pen, {{-60, y}, {0, y + 6}, {60, y}}, 8, tone("#f0483f").with(0.9));
  };
  figure.shape("5,-42! 27,-20 44,10 45,33! 24,37 5,34!",
               {tone("white"), cloth, tone("#e3cfa6"), 14, 0.3, seams});
  figure.shape("-6,-36! -24,-12 -36,12 -41,30! -22,33 -6,31!",
               {tone("white"), cloth, tone("#e3cfa6"), 12, 0.3, seams});
  figure.shape("3,-48! 22,-44! 3,-38!", polished(tone("lagoon"), 3, 0.8));
}

void drawCompass(Figure& figure, const Request&) {
  figure.shape(roundBox(-8, -49, 8, -37, 5), polished(tone("gold"), 4));
  figure.shape(oval(0, 3, 43, 43), polished(tone("gold"), 8));
  figure.shape(oval(0, 3, 33, 33), {tone("white"), tone("cream"), tone("#e6cf96"), 4, 0.5, nullptr, 1, 0.7});
  for (int i = 0; i < 8; ++i) {
    Line mark = {{0, -29 + 3}, {0, i % 2 ? -23.0 : -19.0}};
    figure.stroke(moved(turned(mark, {0, 0}, 45.0 * i), 0, 3), i % 2 ? 0.7 : 1.2, tone("#7a5a2a"));
  }
  figure.shape(moved(turned("0,-24! 7,0! -7,0!", {0, 0}, 35), 0, 3), polished(tone("#f0352f"), 3, 0.7));
  figure.shape(moved(turned("0,24! 7,0! -7,0!", {0, 0}, 35), 0, 3), polished(tone("sea"), 3, 0.7));
  figure.shape(oval(0, 3, 4.4, 4.4), polished(tone("gold"), 2, 0.6));
}

void drawSpyglass(Figure& figure, const Request&) {
  Tone brass = tone("gold");
  auto part = [&](double from, double to, double half, const Tone& tone) {
    Line tube = {{from, -half, kCorner}, {to, -half, kCorner}, {to, half, kCorner}, {from, half, kCorner}};
    figure.shape(turned(tube, {0, 0}, -38), polished(tone, half * 0.7));
  };
  part(-47, -22, 9, tone("#a8552c"));
  part(-24, -19, 11, brass);
  part(-20, 8, 12.5, tone("#b8633a"));
  part(6, 12, 15, brass);
  part(10, 42, 16.5, tone("#a8552c"));
  part(38, 48, 19, brass);
  figure.sparkle(37, -31, 16, 0);
}

void drawHelm(Figure& figure, const Request&) {
  Tone wood = tone("#b8733a");
  for (int i = 0; i < 8; ++i) {
    figure.limb(turned("0,-10 0,-36", {0, 0}, 45.0 * i), 6, 6, polished(wood, 3));
    figure.limb(turned("0,-37 0,-46", {0, 0}, 45.0 * i), 6, 8.5, polished(tone("gold"), 3));
  }
  auto wheel = [](cairo_t* pen) {
    cairo_new_path(pen);
    cairo_arc(pen, 0, 0, 34, 0, kTurn);
    cairo_new_sub_path(pen);
    cairo_arc_negative(pen, 0, 0, 24, kTurn, 0);
  };
  figure.shape(wheel, polished(wood, 4));
  figure.shape(oval(0, 0, 12, 12), polished(tone("gold"), 6));
  figure.shape(star(0, 0, 8, 3.6, 4), polished(tone("cream"), 2, 0.5));
}
