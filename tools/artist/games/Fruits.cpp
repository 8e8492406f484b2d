#include "Fruits.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <sstream>
#include <tuple>
#include <vector>

#include "Figure.h"
#include "Marks.h"

using style::Tone;
using style::tone;

namespace {

// Draws a fruit into a box of 100 x 100 units around (0, 0); y counts down.
using Draw = void (*)(Figure& figure);

Skin peel(const Tone& colour, double round = 26, double gloss = 0.75) {
  return {colour.lighter(0.3), colour, colour.darker(0.25), round, gloss};
}

void leaf(Figure& figure, double x, double y, double degrees, double length = 24) {
  Line outline = {{x, y, kCorner},
                  {x + length * 0.45, y - length * 0.3},
                  {x + length, y - length * 0.05, kCorner},
                  {x + length * 0.5, y + length * 0.25}};
  figure.shape(turned(outline, {x, y}, degrees), peel(tone("kelp"), 8, 0.4));
}

void cherry(Figure& figure) {
  Skin stem = peel(tone("kelp").darker(0.15), 3, 0.2);
  figure.limb("-20,14 -12,-20 12,-40", 4, 5, stem);
  figure.limb("24,10 22,-18 12,-40", 4, 5, stem);
  leaf(figure, 12, -38, 8, 32);
  figure.shape(oval(-21, 23, 23, 22), peel(tone("#e8283c")));
  figure.shape(oval(25, 19, 21, 20), peel(tone("#f2404a")));
}

void orange(Figure& figure) {
  Skin skin = peel(tone("#ff8a1e"), 34, 0.6);
  skin.marks = [](cairo_t* pen) {
    marks::dots(pen, {-36, -26}, {38, 42}, 11, 1.1, tone("#d65f08").with(0.6));
  };
  figure.shape(oval(0, 6, 40, 38), skin);
  leaf(figure, 2, -30, -14, 30);
  figure.shape(oval(0, -30, 5, 4), peel(tone("wood"), 3, 0.2));
}

void lemon(Figure& figure) {
  Skin skin = peel(tone("#ffe02e"), 30, 0.7);
  figure.shape(
      turned("-46,2! -36,-8 -20,-28 8,-30 32,-16 38,-6 47,-1! 47,5! 38,10 24,28 -4,33 -28,22 -38,10 -46,8!",
             {0, 0}, -18),
      skin);
  leaf(figure, 34, -18, -58, 26);
}

void grapes(Figure& figure) {
  figure.limb("0,-26 2,-40 12,-46", 5, 4, peel(tone("wood"), 3, 0.2));
  leaf(figure, -2, -32, 196, 32);
  const Spot kBerries[] = {{-27, -16}, {27, -14}, {0, -20}, {-16, 4}, {16, 5}, {-1, 26}, {0, 0}};
  for (const Spot& berry : kBerries)
    figure.shape(oval(berry.x, berry.y, 15.5, 15.5), peel(tone("#8a4be0"), 13));
}

void melon(Figure& figure) {
  // A slice, its rind below.
  figure.shape("-47,-18! 0,-24 47,-18! 40,16 22,35 0,40 -22,35 -40,16", peel(tone("#2f9e57"), 10, 0.5));
  figure.shape("-40,-16! 0,-21 40,-16! 34,10 18,26 0,31 -18,26 -34,10", peel(tone("#d8f2b4"), 4, 0.2));
  figure.shape("-36,-15! 0,-20 36,-15! 30,7 16,22 0,26 -16,22 -30,7", peel(tone("#ff4f5e"), 8, 0.5));
  for (const Spot& seed : {Spot{-17, -4}, {0, -7}, {17, -4}, {-9, 9}, {9, 9}})
    figure.shape(oval(seed.x, seed.y, 2.6, 4),
                 {tone("#4a1420"), tone("#4a1420"), tone("#4a1420"), 0, 0, nullptr, 1, 0});
}

void pineapple(Figure& figure) {
  for (double turn : {-62.0, 62.0, -36.0, 36.0, 0.0}) {
    Line blade = {{-6, -12, kCorner}, {-8, -32}, {0, -50, kCorner}, {8, -32}, {6, -12, kCorner}};
    figure.shape(turned(blade, {0, -12}, turn), peel(tone("kelp"), 6, 0.3));
  }
  Skin skin = peel(tone("#ffb21e"), 24, 0.5);
  skin.marks = [](cairo_t* pen) {
    for (double shift = -80; shift <= 80; shift += 13) {
      marks::stripe(pen, Line{{shift - 40, -20}, {shift + 40, 52}}, 1.8, tone("#b8620a").with(0.75));
      marks::stripe(pen, Line{{shift + 40, -20}, {shift - 40, 52}}, 1.8, tone("#b8620a").with(0.75));
    }
  };
  figure.shape(oval(0, 17, 27, 31), skin);
}

void coconut(Figure& figure) {
  Skin husk = peel(tone("#8a5230"), 26, 0.25);
  husk.marks = [](cairo_t* pen) {
    for (double x = -44; x < 44; x += 7)
      marks::stripe(pen, Line{{x, -44}, {x * 1.25, 0}, {x, 46}}, 1.3, tone("#5a3018").with(0.5));
  };
  figure.shape(oval(0, 2, 43, 41), husk);
  figure.shape(oval(2, -5, 34, 29), peel(tone("#fffdf2"), 8, 0.4));
  figure.shape(oval(2, -2, 24, 18),
               {tone("#c9ecf2"), tone("#e4f7f8"), tone("#ffffff"), 0, 0, nullptr, 1, 0.5});
}

// A shell that shows what it holds.
void openShell(Figure& figure, const Tone& shell, const Tone& pearl) {
  auto valve = [&](double tip, double foot) {
    Line fan = {{-10, foot, kCorner}};
    for (int rib = 0; rib < 7; ++rib) {
      double angle = (rib - 3) * 0.4;
      fan.push_back({46 * std::sin(angle), foot + (tip - foot) * std::cos(angle * 0.72)});
      if (rib < 6)
        fan.push_back(
            {42 * std::sin(angle + 0.2), foot + (tip - foot) * 0.92 * std::cos((angle + 0.2) * 0.72)});
    }
    fan.push_back({10, foot, kCorner});
    Skin skin = peel(shell, 9, 0.6);
    skin.marks = [=](cairo_t* pen) {
      for (int rib = 0; rib < 6; ++rib) {
        double angle = (rib - 2.5) * 0.4;
        marks::stripe(pen,
                      Line{{0, foot}, {44 * std::sin(angle), foot + (tip - foot) * std::cos(angle * 0.72)}},
                      2, shell.darker(0.35).with(0.55));
      }
    };
    figure.shape(fan, skin);
  };
  valve(-46, 18);
  figure.shape(oval(0, 22, 40, 11), peel(shell.darker(0.3), 5, 0.3));
  figure.shape(oval(0, 3, 21, 21), peel(pearl, 20, 1));
  figure.shape("-44,18! -20,24 0,25 20,24 44,18! 34,38 12,45 -12,45 -34,38", peel(shell, 10, 0.6));
  figure.glow(-7, -5, 8, {1, 1, 1, 0.95});
}

void shutShell(Figure& figure) {
  Tone grey = tone("steel").mixed(tone("violet"), 0.25);
  figure.shape("-44,4! -38,-22 -16,-38 0,-41 16,-38 38,-22 44,4!", peel(grey, 12, 0.5));
  for (double x : {-26.0, -13.0, 0.0, 13.0, 26.0})
    figure.stroke(Line{{x * 0.5, 4}, {x * 0.95, -16}, {x, -31 + std::abs(x) * 0.25}}, 1.6, grey.darker(0.35));
  figure.shape("-46,3! 0,9 46,3! 34,24 12,33 -12,33 -34,24", peel(grey.darker(0.15), 10, 0.5));
  figure.eye({-14, -6, 6, tone("sea"), Mood::kSleepy});
  figure.eye({14, -6, 6, tone("sea"), Mood::kSleepy});
}

void pearl(Figure& figure) {
  openShell(figure, tone("#ff6f9f"), tone("#ffc83a"));
}

void silverPearl(Figure& figure) {
  openShell(figure, tone("#58a8e8"), tone("#f2f6ff"));
}

void star(Figure& figure) {
  Line points;
  for (int i = 0; i < 10; ++i) {
    double radius = i % 2 ? 22 : 47;
    points.push_back({radius * std::sin(kTurn * i / 10), 4 - radius * std::cos(kTurn * i / 10)});
  }
  Skin skin = peel(tone("gold"), 16, 0.8);
  skin.marks = [](cairo_t* pen) {
    for (int i = 0; i < 5; ++i) {
      for (double r : {12.0, 22.0, 31.0})
        marks::dot(pen, r * std::sin(kTurn * i / 5), 4 - r * std::cos(kTurn * i / 5), 3.4 - r * 0.05,
                   tone("cream"));
    }
  };
  figure.shape(points, skin);
}

void wheel(Figure& figure, double x, double radius) {
  figure.shape(oval(x, 38 - radius, radius, radius), peel(tone("gold"), 5, 0.7));
  figure.shape(oval(x, 38 - radius, radius * 0.4, radius * 0.4), peel(tone("coral"), 3, 0.5));
}

void train(Figure& figure) {
  auto box = [](double x, double y, double width, double height) {
    return Line{
        {x, y, kCorner}, {x + width, y, kCorner}, {x + width, y + height, kCorner}, {x, y + height, kCorner}};
  };
  for (const auto& [x, y, size] : {std::tuple{-30.0, -40.0, 9.0}, {-17.0, -45.0, 7.0}})
    figure.shape(oval(x, y, size, size), peel(tone("foam"), 8, 0.2));
  figure.shape(box(-40, -34, 13, 26), peel(tone("deep").lighter(0.15), 5, 0.6));
  figure.shape(oval(-10, 2, 39, 18), peel(tone("coral"), 15, 0.8));
  figure.shape(box(6, -34, 36, 54), peel(tone("coral").darker(0.1), 8, 0.5));
  figure.shape(box(14, -25, 20, 17), peel(tone("shallow"), 3, 0.8));
  figure.shape(box(1, -40, 46, 9), peel(tone("gold"), 4, 0.7));
  figure.shape(box(-48, 16, 94, 8), peel(tone("deep").lighter(0.1), 4, 0.5));
  wheel(figure, -32, 10);
  wheel(figure, -7, 10);
  wheel(figure, 27, 16);
}

void cannon(Figure& figure) {
  for (int i = 0; i < 8; ++i) {
    Line spark = {{30, -40, kCorner}, {33, -50, kCorner}, {36, -40, kCorner}};
    figure.shape(turned(spark, {33, -30}, 45 * i), peel(tone("gold"), 2, 0.2));
  }
  figure.shape(turned("-42,-15! 0,-19 34,-14! 38,-17 42,0 38,17 34,14! 0,19 -42,15! -50,0", {0, 0}, -34),
               peel(tone("lagoon"), 14, 0.9));
  figure.shape(oval(-12, 18, 24, 24), peel(tone("wood"), 8, 0.4));
  figure.shape(oval(-12, 18, 9, 9), peel(tone("gold"), 6, 0.8));
}

const std::map<std::string, Draw> kFruits = {
    {"cherry", cherry}, {"orange", orange},       {"lemon", lemon},     {"grapes", grapes},
    {"melon", melon},   {"pineapple", pineapple}, {"coconut", coconut}, {"pearl", pearl},
    {"star", star},     {"silver", silverPearl},  {"shut", shutShell},  {"train", train},
    {"cannon", cannon},
};

// Draws a fruit in a box of that size around a point of the picture.
void drawOne(cairo_t* pen, const Request& request, const std::string& kind, double x, double y, double size) {
  auto fruit = kFruits.find(kind);
  if (fruit == kFruits.end()) refuse(request, "no fruit " + kind);
  drawInBox(pen, request, {x, y}, size, fruit->second);
}

}  // namespace

void drawFruit(cairo_t* pen, const Request& request) {
  drawOne(pen, request, request.text("kind"), request.width / 2, request.height / 2,
          std::min(request.width, request.height));
}

void drawFruits(cairo_t* pen, const Request& request) {
  std::istringstream kinds(request.text("kinds"));
  std::vector<std::string> row;
  for (std::string kind; std::getline(kinds, kind, ',');) row.push_back(kind);
  double step = (request.width - request.height) / std::max(1.0, static_cast<double>(row.size()) - 1);
  for (size_t i = 0; i < row.size(); ++i) {
    drawOne(pen, request, row[i], request.height / 2 + step * static_cast<double>(i), request.height / 2,
            request.height);
  }
}
