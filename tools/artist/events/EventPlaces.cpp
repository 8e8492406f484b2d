#include "EventPlaces.h"

#include <cmath>

#include "Landscape.h"
#include "Loot.h"
#include "Marks.h"

using namespace landscape;
using style::Tone;
using style::tone;

namespace {

constexpr double kHeight = 490;

void palm(Figure& figure, double x, double foot, double high, double lean) {
  Tone bark = tone("#a8743f"), green = tone("#3fae5a");
  Line stem = {{x, foot}, {x + lean * 0.3, foot - high * 0.5}, {x + lean, foot - high}};
  figure.limb(stem, 17, 11, matt(bark, 5, 1, [=](cairo_t* pen) {
                for (double y = foot - high; y < foot; y += 13)
                  marks::stripe(pen, {{x - 60, y + 4}, {x + lean + 60, y - 4}}, 2,
                                bark.darker(0.35).with(0.6));
              }));
  Spot top = stem.back();
  for (auto [out, up] :
       {std::pair{-92.0, 34.0}, {92.0, 34.0}, {-84.0, -12.0}, {84.0, -12.0}, {-42.0, -46.0}, {46.0, -46.0}}) {
    Line leaf = {{top.x, top.y, kCorner},
                 {top.x + out * 0.5, top.y + up * 0.3 - 26},
                 {top.x + out, top.y + up, kCorner},
                 {top.x + out * 0.55, top.y + up * 0.45 - 4}};
    figure.shape(leaf, matt(green, 6, 1, [=](cairo_t* pen) {
                   marks::stripe(
                       pen, {top, {top.x + out * 0.52, top.y + up * 0.35 - 15}, {top.x + out, top.y + up}}, 2,
                       green.darker(0.35));
                 }));
  }
  for (double side : {-9.0, 8.0})
    figure.shape(oval(top.x + side, top.y + 8, 8, 9, 10), matt(tone("#7a4a2a"), 4));
}

void beach(cairo_t* pen, const Request& request) {
  sky(pen, {{0, tone("#6fcdf8")}, {1, tone("#eafcff")}}, 200);
  sun(pen, 610, 110, tone("#fff4b0"));
  ridge(pen, 168, 9, 70, 0.5, tone("#9fd6c8"));
  water(pen, 190, 262, tone("#39b4e0"), tone("#7fe4e6"), 5);
  ridge(pen, 252, 5, 90, 2, tone("#f6e0a6"));
  Dice dice(3);
  for (int i = 0; i < 150; ++i) {
    double size = dice.between(0.8, 2), y = dice.between(268, kHeight), x = dice.between(0, kWidth);
    marks::dot(pen, x, y, size, tone(i % 3 ? "#c9a05a" : "white").with(0.6));
  }
  drawFigure(pen, request, {0, 0}, 2.2, [](Figure& figure) {
    palm(figure, 22, 292, 150, 26);
    palm(figure, 716, 286, 130, -22);
    for (auto [x, y, size] :
         {std::tuple{252.0, 300.0, 12.0}, {488.0, 290.0, 14.0}, {30.0, 372.0, 14.0}, {706.0, 380.0, 12.0}})
      figure.shape(star(x, y, size, size * 0.5, 5, x), matt(tone("coral"), 4));
  });
}

void stall(cairo_t* pen, const Request& request) {
  sky(pen, {{0, tone("#3a3f96")}, {0.7, tone("#c8709a")}, {1, tone("#ffc48a")}}, 120);
  drawFigure(pen, request, {0, 0}, 2.4, [&](Figure& figure) {
    Tone wood = tone("#b4703c"), inside = tone("#6b3c2a");
    auto planks = [](const Tone& tone) {
      return
          [=](cairo_t* boards) { stripes(boards, 0, 60, kWidth, kHeight, 46, tone.darker(0.4).with(0.7)); };
    };
    figure.shape(roundBox(8, 70, 726, 360, 4), matt(inside, 8, 1, planks(inside)));
    for (double x : {4.0, 712.0}) figure.shape(roundBox(x, 60, x + 18, kHeight + 8, 3), matt(wood, 5));
    figure.shape(roundBox(-6, 356, 740, kHeight + 8, 3), matt(wood, 8, 1, planks(wood)));
    figure.shape(roundBox(-8, 340, 742, 364, 5), matt(wood.lighter(0.25), 6));
  });
}

void street(cairo_t* pen, const Request& request) {
  sky(pen, {{0, tone("#4a1f5e")}, {0.5, tone("#b83a5c")}, {1, tone("#ffb25a")}}, 340);
  marks::blush(pen, 367, 250, 300, 190, tone("#ffe08a").with(0.55));
  drawFigure(pen, request, {0, 0}, 2.2, [&](Figure& figure) {
    // Houses on both sides, their windows lit.
    for (auto [x, wide, top] : {std::tuple{-20.0, 120.0, 190.0},
                                {92.0, 90.0, 246.0},
                                {634.0, 120.0, 200.0},
                                {552.0, 90.0, 252.0}}) {
      Tone wall = tone("#7a2f4a");
      figure.shape(roundBox(x, top, x + wide, 400, 2), matt(wall, 8));
      figure.shape({{x - 16, top + 4, kCorner},
                    {x + 8, top - 20},
                    {x + wide / 2, top - 34},
                    {x + wide - 8, top - 20},
                    {x + wide + 16, top + 4, kCorner}},
                   matt(tone("#3f2a5a"), 6));
      for (double y = top + 24; y < 350; y += 44)
        for (double w = x + 16; w < x + wide - 24; w += 34)
          figure.shape(roundBox(w, y, w + 20, y + 24, 3),
                       {tone("#fff0b0"), tone("#ffd45a"), tone("#ff9f3a"), 3, 0.3, nullptr, 1, 0.7});
    }
    for (auto [y, sag] : {std::pair{70.0, 44.0}, {130.0, 50.0}}) {
      Line rope = {{-10, y}, {367, y + sag}, {744, y}};
      figure.stroke(rope, 0.9, tone("#3a1f2a"));
      for (int i = 0; i < 9; ++i) {
        double x = 40 + 82 * i + (y > 100 ? -22 : 0), share = (x + 10) / 754;
        stand(figure, request, drawLantern, x, y + 4 * sag * share * (1 - share) + 48, 50);
      }
    }
  });
  style::useLinear(pen, 0, 384, 0, kHeight, {{0, tone("#9a4a4a")}, {1, tone("#5a2640")}});
  cairo_rectangle(pen, 0, 386, kWidth, 110);
  cairo_fill(pen);
  for (int row = 0; row < 5; ++row) {
    double y = 390 + 5.0 * row * row + 8 * row;
    marks::stripe(pen, {{0, y}, {kWidth, y}}, 1.6, tone("#3f1a30").with(0.6));
  }
  for (double x = -9; x < 10; ++x)
    marks::stripe(pen, {{367 + x * 44, 386}, {367 + x * 104, kHeight}}, 1.6, tone("#3f1a30").with(0.6));
}

}  // namespace

void drawEventPlace(cairo_t* pen, const Request& request) {
  std::string scene = request.text("scene");
  if (scene == "beach") return beach(pen, request);
  if (scene == "stall") return stall(pen, request);
  if (scene == "street") return street(pen, request);
  refuse(request, "no such place");
}

void drawAwning(cairo_t* pen, const Request& request) {
  constexpr int kStripes = 15;
  double wide = (request.width - 8) / kStripes, foot = request.height - 18;
  drawFigure(pen, request, {4, 4}, 2.4, [&](Figure& figure) {
    for (int i = 0; i < kStripes; ++i) {
      Tone cloth = tone(i % 2 ? "white" : "#f0524a");
      double left = i * wide, middle = left + wide / 2;
      figure.shape({{left, 0, kCorner},
                    {left + wide, 0, kCorner},
                    {left + wide, foot - 10, kCorner},
                    {middle + wide * 0.3, foot + 4},
                    {middle, foot + 8},
                    {middle - wide * 0.3, foot + 4},
                    {left, foot - 10, kCorner}},
                   matt(cloth, 5, 0.8));
    }
  });
}

void drawPlaceFrame(cairo_t* pen, const Request& request) {
  constexpr double kInset = 5;
  style::roundedBox(pen, kInset, kInset, request.width - 2 * kInset, request.height - 2 * kInset, 14);
  style::outline(pen, 10);
  style::outline(pen, 5, tone("gold"));
  style::outline(pen, 1.6, tone("cream"));
}
