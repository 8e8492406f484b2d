#include "Seats.h"

#include <algorithm>
#include <cmath>

#include "Lettering.h"
#include "Things.h"

using style::Tone;
using style::tone;

namespace {

// The skin of a hollow in a plate, in which something is written.
Skin sunk(double line = 0.6) {
  return {tone("abyss"), tone("#123264"), tone("#1d4a86"), 3, 0, nullptr, 1, line};
}

}  // namespace

void drawPlate(cairo_t* pen, const Request& request) {
  bool own = request.text("own") == "yes";
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 2.2, [&](Figure& plate) {
    double wide = request.width / 2 - 4;
    double high = request.height / 2 - 4;
    Tone rim = tone(own ? "gold" : "#7fb2dc");
    Tone ground = tone(own ? "#e2762a" : "#2a5f94");
    if (own) plate.halo(3, tone("gold").with(0.9));
    plate.shape(roundBox(-wide, -high, wide, high, 15), {rim.lighter(0.45), rim, rim.darker(0.3), 4, 1});
    plate.shape(roundBox(-wide + 4, -high + 4, wide - 4, high - 4, 12),
                {ground.lighter(0.18), ground, ground.darker(0.25), 8, 0.6, nullptr, 1, 0.5});
    // The hollow for the gold, and in one's own plate a smaller one above it.
    plate.shape(roundBox(-52, -2, wide - 8, high - 7, 9), sunk());
    if (own) plate.shape(roundBox(14, -high + 7, wide - 8, -7, 7), sunk(0.5));
  });
}

void drawStep(cairo_t* pen, const Request& request) {
  double radius = std::min(request.width, request.height) / 2 - 4;
  drawFigure(pen, request, {request.width / 2, request.height / 2 - 1}, 2.2, [&](Figure& button) {
    Tone colour = tone(request.text("color", "gold"));
    button.shape(oval(0, 3, radius, radius), polished(colour.darker(0.5), 0));
    button.shape(oval(0, 0, radius, radius), {colour.lighter(0.4), colour, colour.darker(0.25), 6, 1.1});
    double reach = radius * 0.56;
    double half = radius * 0.19;
    Skin sign = {tone("white"), tone("white"), tone("cream"), 2, 0.3, nullptr, 1, 0.9};
    if (request.text("sign") == "plus") {
      button.shape({{-half, -reach, kCorner},
                    {half, -reach, kCorner},
                    {half, -half, kCorner},
                    {reach, -half, kCorner},
                    {reach, half, kCorner},
                    {half, half, kCorner},
                    {half, reach, kCorner},
                    {-half, reach, kCorner},
                    {-half, half, kCorner},
                    {-reach, half, kCorner},
                    {-reach, -half, kCorner},
                    {-half, -half, kCorner}},
                   sign);
    } else {
      button.shape(roundBox(-reach, -half, reach, half, 1), sign);
    }
  });
}

void drawPointer(cairo_t* pen, const Request& request) {
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 2.6, [&](Figure& pointer) {
    double wide = request.width / 2 - 5;
    double high = request.height / 2 - 5;
    Tone colour = tone(request.text("color", "gold"));
    pointer.shape({{-wide * 0.42, -high},
                   {wide * 0.42, -high},
                   {wide * 0.42, -high * 0.05, kCorner},
                   {wide, -high * 0.05},
                   {0, high},
                   {-wide, -high * 0.05},
                   {-wide * 0.42, -high * 0.05, kCorner}},
                  {colour.lighter(0.6), colour, colour.darker(0.2), 8, 1.2});
  });
}

void drawWaiting(cairo_t* pen, const Request& request) {
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 2.2, [&](Figure& sign) {
    double wide = request.width / 2 - 4;
    double high = request.height / 2 - 4;
    sign.shape(roundBox(-wide, -high, wide, high, high),
               {tone("#3f7fb5"), tone("#2a5f94"), tone("#1d4a78"), 7, 0.6});
    double x = -wide * 0.52;
    double size = high * 0.72;
    Tone wood = tone("gold");
    Line glass = {{x - size * 0.6, -size * 0.8, kCorner},
                  {x + size * 0.6, -size * 0.8, kCorner},
                  {x + size * 0.5, -size * 0.4},
                  {x + size * 0.1, 0},
                  {x + size * 0.5, size * 0.4},
                  {x + size * 0.6, size * 0.8, kCorner},
                  {x - size * 0.6, size * 0.8, kCorner},
                  {x - size * 0.5, size * 0.4},
                  {x - size * 0.1, 0},
                  {x - size * 0.5, -size * 0.4}};
    sign.shape(glass, {tone("#dff8ff"), tone("#b8ecfa"), tone("#ffdf8a"), 3, 0.7, nullptr, 1, 0.8});
    for (double y : {-size, size})
      sign.shape(roundBox(x - size * 0.8, y - 3, x + size * 0.8, y + 3, 2.5), polished(wood, 2, 0.8));
    for (int i = 0; i < 3; ++i)
      sign.shape(oval(wide * (0.04 + 0.28 * i), high * 0.12, high * 0.2, high * 0.2),
                 {tone("white"), tone("foam"), tone("shallow"), 3, 0.6, nullptr, 1, 0.8});
  });
}

void drawVip(cairo_t* pen, const Request& request) {
  // Steel, then blue, green, violet and coral, and gold for the highest levels.
  int level = static_cast<int>(request.number("level"));
  static const char* const kColours[] = {"steel", "#58a6d8", "#3fb96f", "violet", "coral", "gold"};
  Tone colour = tone(kColours[std::min(level == 0 ? 0 : 1 + (level - 1) / 2, 5)]);
  double width = request.width;
  double height = request.height;
  drawFigure(pen, request, {width / 2, height / 2}, 2, [&](Figure& badge) {
    double wide = width / 2 - 3;
    double high = height / 2 - 3;
    badge.shape({{-wide, -high * 0.55},
                 {-wide * 0.5, -high * 0.86},
                 {0, -high * 0.94},
                 {wide * 0.5, -high * 0.86},
                 {wide, -high * 0.55},
                 {wide * 0.92, high * 0.3},
                 {wide * 0.5, high * 0.84},
                 {0, high},
                 {-wide * 0.5, high * 0.84},
                 {-wide * 0.92, high * 0.3}},
                {colour.lighter(0.4), colour, colour.darker(0.35), 6, 1});
  });
  drawCaption(pen, "VIP", width * 0.1, height * 0.06, width * 0.5, height * 0.82, height * 0.42);
  drawCaption(pen, request.text("level"), width * 0.54, height * 0.02, width * 0.38, height * 0.9,
              height * 0.62);
}

void drawMedal(cairo_t* pen, const Request& request) {
  // Every four levels another metal; within it, more stars.
  int level = static_cast<int>(request.number("level"));
  static const char* const kMetals[] = {"steel", "#d98545", "#c9d8ea", "gold", "#ff5f7a"};
  int grade = level == 0 ? 0 : 1 + (level - 1) / 4;
  int stars = level == 0 ? 0 : 1 + (level - 1) % 4;
  Tone metal = tone(kMetals[grade]);
  double unit = std::min(request.width, request.height) / 120;
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 3.4 * unit, [&](Figure& medal) {
    auto at = [unit](Line line) {
      for (Spot& spot : line) spot = {spot.x * unit, spot.y * unit, spot.corner};
      return line;
    };
    Tone ribbon = tone(grade == 4 ? "violet" : grade == 3 ? "coral" : "sea");
    for (double side : {-1.0, 1.0}) {
      medal.shape(at({{side * 4, -52, kCorner},
                      {side * 34, -52, kCorner},
                      {side * 26, -8, kCorner},
                      {side * 2, -14, kCorner}}),
                  polished(ribbon, 4 * unit));
      if (grade >= 3)
        medal.shape(at({{side * 30, 4, kCorner},
                        {side * 56, -14},
                        {side * 50, 6},
                        {side * 54, 16},
                        {side * 40, 34},
                        {side * 28, 36, kCorner}}),
                    polished(metal.lighter(0.3), 4 * unit));
    }
    medal.shape(at(star(0, 14, 42, 35, 12)), polished(metal.darker(0.12), 5 * unit));
    medal.shape(at(oval(0, 14, 31, 31)), {metal.lighter(0.5), metal, metal.darker(0.2), 5 * unit, 1.2});
    medal.shape(at(oval(0, 14, 25, 25)),
                {metal.darker(0.3), metal.darker(0.1), metal.lighter(0.4), 2 * unit, 0.4, nullptr, 1, 0.5});
    static const Spot kPlaces[4][4] = {{{0, 14}},
                                       {{-10, 14}, {10, 14}},
                                       {{-11, 20}, {11, 20}, {0, 5}},
                                       {{-11, 22}, {11, 22}, {-9, 4}, {9, 4}}};
    for (int i = 0; i < stars; ++i) {
      Spot place = kPlaces[stars - 1][i];
      medal.shape(at(star(place.x, place.y,
                          stars == 1   ? 19
                          : stars == 2 ? 12
                                       : 10.5,
                          stars == 1   ? 8.4
                          : stars == 2 ? 5.4
                                       : 4.8,
                          5)),
                  {tone("white"), tone("#fff6c8"), tone("#ffe17a"), 3 * unit, 0.8, nullptr, 1, 0.7});
    }
    if (level == 0) medal.shape(at(oval(0, 14, 9, 9)), polished(metal.lighter(0.3), 5 * unit, 0.6));
  });
}
