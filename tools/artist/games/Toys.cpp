#include "Toys.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>

#include "Figure.h"
#include "Marks.h"

using style::Tone;
using style::tone;

namespace {

// Draws a toy into a box of 100 x 100 units around (0, 0); y counts down.
using Draw = void (*)(Figure& figure);

Skin coat(const Tone& colour, double round = 12, double gloss = 0.6) {
  return {colour.lighter(0.3), colour, colour.darker(0.25), round, gloss};
}

Line box(double x, double y, double width, double height) {
  return {
      {x, y, kCorner}, {x + width, y, kCorner}, {x + width, y + height, kCorner}, {x, y + height, kCorner}};
}

// A path with round corners, turned about its middle.
std::function<void(cairo_t*)> tile(double x, double y, double width, double height, double radius,
                                   double degrees) {
  return [=](cairo_t* pen) {
    cairo_save(pen);
    cairo_translate(pen, x, y);
    cairo_rotate(pen, degrees * kTurn / 360);
    style::roundedBox(pen, -width / 2, -height / 2, width, height, radius);
    cairo_restore(pen);
  };
}

void die(Figure& figure, double x, double y, double size, double degrees, int points, const Tone& colour) {
  figure.shape(tile(x, y, size, size, size * 0.2, degrees), coat(colour, 10, 0.7));
  const Line kPips[] = {{},
                        {{0, 0}},
                        {{-1, -1}, {1, 1}},
                        {{-1, -1}, {0, 0}, {1, 1}},
                        {{-1, -1}, {1, -1}, {-1, 1}, {1, 1}},
                        {{-1, -1}, {1, -1}, {0, 0}, {-1, 1}, {1, 1}},
                        {{-1, -1}, {1, -1}, {-1, 0}, {1, 0}, {-1, 1}, {1, 1}}};
  for (const Spot& pip : kPips[points]) {
    Spot at = turned({{pip.x * size * 0.26, pip.y * size * 0.26}}, {0, 0}, degrees)[0];
    figure.shape(oval(x + at.x, y + at.y, size * 0.09, size * 0.09),
                 {tone("white"), tone("white"), tone("foam"), 2, 0.2, nullptr, 1, 0.3});
  }
}

void dice(Figure& figure) {
  die(figure, 20, -14, 48, 14, 6, tone("coral"));
  die(figure, -18, 16, 54, -10, 5, tone("#e8283c"));
}

void heart(Figure& figure, double x, double y, double size, const Tone& colour) {
  Line half = {{x, y + size, kCorner},
               {x + size * 0.9, y},
               {x + size * 0.75, y - size * 0.7},
               {x + size * 0.3, y - size * 0.75},
               {x, y - size * 0.35, kCorner},
               {x - size * 0.3, y - size * 0.75},
               {x - size * 0.75, y - size * 0.7},
               {x - size * 0.9, y}};
  figure.shape(half, {colour.lighter(0.2), colour, colour.darker(0.1), 3, 0.4, nullptr, 1, 0.3});
}

void cards(Figure& figure) {
  figure.shape(tile(-24, 4, 42, 62, 6, -22), coat(tone("lagoon"), 5, 0.4));
  figure.shape(tile(24, 4, 42, 62, 6, 22), coat(tone("violet"), 5, 0.4));
  figure.shape(tile(0, -2, 46, 68, 6, 0), coat(tone("cream").lighter(0.5), 5, 0.3));
  heart(figure, 0, 2, 17, tone("#e8283c"));
  heart(figure, -15, -27, 4.5, tone("#e8283c"));
  heart(figure, 15, 25, 4.5, tone("#e8283c"));
}

void wheel(Figure& figure) {
  const char* const kColours[] = {"coral", "gold", "kelp", "lagoon", "violet", "rose", "honey", "lime"};
  figure.shape(oval(0, 3, 46, 46), coat(tone("gold"), 7, 0.9));
  for (int i = 0; i < 8; ++i) {
    Line slice = {{0, 3, kCorner}};
    for (int step = 0; step <= 4; ++step) {
      double angle = kTurn * (i + step / 4.0) / 8;
      slice.push_back({38 * std::sin(angle), 3 - 38 * std::cos(angle), step == 0 || step == 4});
    }
    Tone colour = tone(kColours[i]);
    figure.shape(slice, {colour.lighter(0.2), colour, colour, 3, 0.3, nullptr, 1, 0.4});
  }
  figure.shape(oval(0, 3, 11, 11), coat(tone("cream"), 8, 0.9));
  figure.shape(Line{{-8, -50, kCorner}, {8, -50, kCorner}, {0, -30, kCorner}}, coat(tone("#e8283c"), 4, 0.6));
}

void car(Figure& figure) {
  Tone paint = tone("#e8283c");
  figure.shape("-30,-6! -18,-26 6,-28 26,-6!", coat(paint.darker(0.1), 8, 0.7));
  figure.shape("-20,-7! -12,-21 1,-22 1,-7!", coat(tone("shallow"), 3, 0.9));
  figure.shape("5,-7! 5,-22 11,-20 20,-7!", coat(tone("shallow"), 3, 0.9));
  figure.shape("-48,12! -48,-4 -30,-8 24,-9 44,-2 49,10 48,18! -46,18!", coat(paint, 12, 0.95));
  figure.shape(box(-46, 2, 92, 4), {tone("white"), tone("white"), tone("foam"), 0, 0, nullptr, 1, 0});
  figure.shape(oval(44, 3, 4, 4), coat(tone("gold"), 3, 1));
  for (double x : {-26.0, 27.0}) {
    figure.shape(oval(x, 18, 13, 13), coat(tone("deep").darker(0.4), 5, 0.4));
    figure.shape(oval(x, 18, 6, 6), coat(tone("steel").lighter(0.4), 4, 0.9));
  }
}

void reels(Figure& figure) {
  figure.shape(tile(-5, 3, 82, 74, 12, 0), coat(tone("violet"), 10, 0.7));
  figure.shape(tile(-5, 6, 68, 40, 6, 0), coat(tone("gold"), 4, 0.8));
  for (int i = -1; i <= 1; ++i) {
    double x = -5 + 21 * i;
    figure.shape(tile(x, 6, 19, 32, 3, 0), coat(tone("white"), 3, 0.1));
    figure.shape(Line{{x - 6, -3, kCorner},
                      {x + 7, -3, kCorner},
                      {x + 1, 16, kCorner},
                      {x - 4, 16, kCorner},
                      {x + 1, 2, kCorner},
                      {x - 6, 2, kCorner}},
                 {tone("#ff5a5a"), tone("#e8283c"), tone("#c01030"), 2, 0.4, nullptr, 1, 0.35});
  }
  figure.limb("38,10 46,4 46,-20", 4, 4, coat(tone("steel"), 3, 0.8));
  figure.shape(oval(46, -26, 7, 7), coat(tone("coral"), 6, 1));
}

void lever(Figure& figure) {
  figure.shape(tile(0, 30, 40, 34, 10, 0), coat(tone("gold"), 8, 0.8));
  figure.limb("0,30 0,0 0,-26", 8, 7, coat(tone("steel"), 6, 0.9));
  figure.shape(oval(0, -32, 17, 17), coat(tone("coral"), 14, 1));
}

void lion(Figure& figure) {
  Line mane;
  for (int i = 0; i < 24; ++i) {
    double radius = i % 2 ? 38 : 48;
    mane.push_back({radius * std::sin(kTurn * i / 24), -radius * std::cos(kTurn * i / 24)});
  }
  figure.shape(mane, coat(tone("honey").darker(0.12), 12, 0.3));
  for (double x : {-24.0, 24.0}) figure.shape(oval(x, -24, 9, 9), coat(tone("gold"), 5, 0.3));
  figure.shape(oval(0, 2, 29, 28), coat(tone("gold"), 18, 0.4));
  figure.shape(oval(0, 15, 15, 11), coat(tone("cream"), 8, 0.3));
  figure.shape(Line{{-6, 7, kCorner}, {6, 7, kCorner}, {0, 14, kCorner}},
               coat(tone("wood").darker(0.3), 2, 0.6));
  figure.stroke("-8,18 -3,21 0,15! 3,21 8,18", 1.8);
  figure.eye({-11, -3, 6, tone("wood")});
  figure.eye({11, -3, 6, tone("wood")});
}

void crown(Figure& figure) {
  figure.shape("-39,26! -43,-18! -21,2! 0,-34! 21,2! 43,-18! 39,26!", coat(tone("gold"), 10, 0.9));
  figure.shape(box(-40, 24, 80, 11), coat(tone("honey"), 5, 0.8));
  for (const auto& [x, y] : {std::pair{-43.0, -21.0}, {0.0, -38.0}, {43.0, -21.0}})
    figure.shape(oval(x, y, 6, 6), coat(tone("coral"), 5, 1));
}

const std::map<std::string, Draw> kToys = {{"dice", dice}, {"cards", cards}, {"wheel", wheel},
                                           {"car", car},   {"reels", reels}, {"lever", lever},
                                           {"lion", lion}, {"crown", crown}};

}  // namespace

void drawToy(cairo_t* pen, const Request& request) {
  auto toy = kToys.find(request.text("kind"));
  if (toy == kToys.end()) refuse(request, "no toy " + request.text("kind"));
  drawInBox(pen, request, {request.width / 2, request.height / 2}, std::min(request.width, request.height),
            toy->second);
}
