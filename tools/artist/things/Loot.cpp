#include "Loot.h"

#include <cmath>

#include "Marks.h"
#include "Things.h"

using style::Tone;
using style::tone;

void drawTreasure(Figure& figure, const Request&) {
  Tone wood = tone("#b5672f");
  Tone gold = tone("gold");
  auto planks = [=](cairo_t* pen) {
    for (double y : {14.0, 28.0}) marks::stripe(pen, {{-50, y}, {50, y}}, 2, wood.darker(0.5));
  };
  // The lid stands open; its dark inside shows behind the gold.
  figure.shape(twoSided("0,-46! 30,-46 42,-36 42,-8! 0,-8!"), polished(wood.darker(0.1), 5));
  figure.shape(twoSided("0,-38! 26,-38 34,-30 34,-6! 0,-6!"),
               {tone("#4a2016"), tone("#6b2f1a"), tone("#8d4322"), 0, 0, nullptr, 1, 0.6});
  for (double x : {-28.0, 28.0}) figure.shape(roundBox(x - 5, -45, x + 5, -8, 3), polished(gold, 4, 0.7));
  figure.glow(0, -10, 46, tone("#ffe27a").with(0.9));
  for (auto [x, y] : {std::pair{-27.0, -6.0},
                      {27.0, -6.0},
                      {-14.0, -15.0},
                      {14.0, -16.0},
                      {0.0, -22.0},
                      {-20.0, 2.0},
                      {20.0, 2.0},
                      {0.0, -6.0}})
    coin(figure, x, y, 12);
  figure.shape(roundBox(-44, 4, 44, 44, 7), {wood.lighter(0.25), wood, wood.darker(0.3), 9, 0.6, planks});
  figure.shape(roundBox(-47, 0, 47, 11, 4), polished(gold, 5));
  for (double x : {-31.0, 31.0}) figure.shape(roundBox(x - 6, 8, x + 6, 46, 3), polished(gold, 5, 0.7));
  figure.shape(roundBox(-10, 4, 10, 25, 5), polished(gold.lighter(0.2), 5));
  figure.shape(oval(0, 13, 3, 4), {tone("#4a2016"), tone("#4a2016"), tone("#4a2016"), 0, 0, nullptr, 1, 0.3});
  figure.sparkle(-20, -12, 20, 0.5);
  figure.sparkle(24, -18, 15, 0.5);
}

void drawHeap(Figure& figure, const Request& request) {
  static const std::vector<Line> kHeaps = {
      {{-17, 16}, {18, 12}, {0, -12}},
      {{-30, 22}, {0, 26}, {30, 22}, {-17, 4}, {15, 3}, {-2, -16}},
      {{-33, 28},
       {-11, 31},
       {12, 31},
       {34, 27},
       {-25, 11},
       {-1, 14},
       {24, 11},
       {-13, -5},
       {13, -6},
       {0, -22}},
  };
  size_t amount = static_cast<size_t>(request.number("amount"));
  if (amount >= kHeaps.size()) refuse(request, "amount is 0 to 2");
  constexpr double kRadius[] = {25, 19, 15.5};
  for (const Spot& spot : kHeaps[amount]) coin(figure, spot.x, spot.y, kRadius[amount]);
  figure.sparkle(kHeaps[amount].back().x - 8, kHeaps[amount].back().y - 10, 20, 0.5);
}

void drawSatchel(Figure& figure, const Request& request) {
  Tone cloth = tone(request.text("color", "lagoon"));
  Tone gold = tone("gold");
  figure.limb("-17,-22 -14,-42 14,-42 17,-22", 6, 6, polished(cloth.darker(0.25), 3));
  figure.shape(twoSided("0,-28! 24,-28 36,-16 42,20 36,42 16,46 0,46"),
               {cloth.lighter(0.2), cloth, cloth.darker(0.35), 16, 0.8});
  figure.shape(twoSided("0,-31! 26,-31 38,-18 38,2 20,12 0,15"), polished(cloth.lighter(0.12), 9));
  for (double x : {-25.0, 25.0}) {
    figure.shape(roundBox(x - 4, -6, x + 4, 24, 3), polished(tone("cream"), 2, 0.7));
    figure.shape(roundBox(x - 6, 8, x + 6, 18, 3), polished(gold, 3, 0.7));
  }
  figure.shape(oval(0, 10, 16, 16), polished(gold, 7));
  int stars = static_cast<int>(request.number("stars", 1));
  for (int i = 0; i < stars; ++i) {
    double angle = kTurn * i / stars;
    double out = stars == 1 ? 0 : 7.5;
    figure.shape(
        star(out * std::sin(angle), 10 - out * std::cos(angle), stars == 1 ? 11 : 6, stars == 1 ? 5 : 2.8, 5),
        {tone("white"), tone("#fff8d8"), tone("#ffe79a"), 1, 0.5, nullptr, 1, 0.5});
  }
}

void drawBorer(Figure& figure, const Request& request) {
  Tone metal = metalOf(request);
  Tone body = tone("coral");
  auto thread = [=](cairo_t* pen) {
    for (int i = 0; i < 6; ++i) {
      double x = 2 + i * 8;
      marks::stripe(pen, {{x - 5, -24}, {x + 6, 0}, {x + 1, 24}}, 2.6, metal.darker(0.45));
    }
  };
  figure.shape("-16,8! 0,8! -6,45! -24,45!", polished(tone("#3a4a6c"), 5));
  figure.shape(roundBox(-44, -24, 2, 16, 9), {body.lighter(0.25), body, body.darker(0.3), 11, 1});
  figure.shape(roundBox(-3, -27, 9, 19, 4), polished(tone("#5a6d90"), 5));
  figure.shape("8,-23! 49,-4! 8,15!", {metal.lighter(0.5), metal, metal.darker(0.3), 9, 1.3, thread});
  figure.shape(oval(-29, -4, 6, 6), polished(tone("#ffe79a"), 4, 0.6));
  figure.shape(roundBox(1, 17, 7, 27, 3), polished(tone("lime"), 2, 0.7));
  figure.sparkle(37, -12, 13, 0.5);
}

void drawFlame(Figure& figure, const Request&) {
  figure.glow(0, 8, 48, tone("#ff8a1e").with(0.55));
  figure.shape("0,46 -26,38 -37,14 -28,-8 -22,2 -15,-18 0,-47! 6,-26 20,-14 24,-24 34,-2 36,20 25,39",
               {tone("#ffb52e"), tone("#ff7a1e"), tone("#e8322a"), 12, 0.6});
  figure.shape("0,42 -17,34 -22,16 -12,4 -7,10 0,-17! 9,0 15,8 21,20 16,35",
               {tone("#fff3a0"), tone("#ffc62e"), tone("#ff8f1e"), 8, 0.3, nullptr, 1, 0.4});
  figure.shape("0,40 -9,33 -9,22 0,8! 9,22 9,33",
               {tone("white"), tone("#fffbd0"), tone("#ffe87a"), 4, 0, nullptr, 1, 0});
}

void drawFinger(Figure& figure, const Request& request) {
  Tone gold = tone("gold");
  Skin skin = {gold.lighter(0.5), gold, tone("#e08a12"), 8, 1.3};
  figure.glow(0, 0, 48, tone("#ffe27a").with(0.6));
  if (request.text("coins") == "yes") {
    for (auto [x, y] : {std::pair{-32.0, -26.0}, {31.0, -30.0}, {35.0, 3.0}}) coin(figure, x, y, 11);
  }
  figure.shape(roundBox(-17, 28, 23, 47, 4), polished(tone("coral"), 5));
  figure.shape("-20,30 -24,10 -13,2 -12,-38 -6,-45 2,-44 6,-37 7,-5 28,0 30,16 25,32", skin);
  for (double x : {13.0, 21.5}) figure.stroke({{x, 0}, {x - 0.5, 13}}, 1.4, tone("#a85a0a"));
  figure.limb("-21,14 -33,2 -36,-5", 8, 7, skin);
  figure.stroke("-8,-36 -3,-39 2,-36", 1.2, tone("#a85a0a"));
  figure.sparkle(-3, -43, 22, 0.5);
}

void drawGoldBall(Figure& figure, const Request&) {
  Tone gold = tone("gold");
  auto seams = [=](cairo_t* pen) {
    for (int i = 0; i < 5; ++i) {
      double angle = kTurn * i / 5;
      marks::stripe(
          pen, {{15 * std::sin(angle), -15 * std::cos(angle)}, {46 * std::sin(angle), -46 * std::cos(angle)}},
          2.4, tone("#b86a0a"));
    }
    Line middle;
    for (int i = 0; i < 5; ++i)
      middle.push_back({17 * std::sin(kTurn * i / 5), -17 * std::cos(kTurn * i / 5), kCorner});
    marks::patch(pen, middle, tone("#c9780e"));
  };
  figure.shape(oval(0, 0, 45, 45), {tone("#fff3a8"), gold, tone("#e8921a"), 26, 1.4, seams});
  figure.glow(-16, -20, 18, {1, 1, 1, 0.85});
}

void drawPhone(Figure& figure, const Request& request) {
  figure.shape(roundBox(-27, -46, 27, 46, 9), polished(tone("#2c3d66"), 6));
  figure.shape(roundBox(-22, -37, 22, 34, 3),
               {tone("#bff4ff"), tone("#7fdcec"), tone("#2aa3cf"), 0, 0.5, nullptr, 1, 0.5});
  figure.shape(oval(0, 40, 3.4, 3.4), polished(tone("shallow"), 2, 0.4));
  if (request.text("sign", "money") == "money") {
    coin(figure, 0, -2, 17);
  } else {
    figure.shape(star(0, -1, 19, 9, 5), polished(tone("gold"), 6, 0.8));
  }
}

void drawClover(Figure& figure, const Request&) {
  Tone green = tone("#3fb96f");
  figure.limb("0,4 4,26 16,44", 4, 7, polished(green.darker(0.3), 2));
  for (int i = 0; i < 4; ++i) {
    Line leaf =
        turned("0,0 -16,-12 -24,-28 -17,-41 -4,-40 0,-33! 4,-40 17,-41 24,-28 16,-12", {0, 0}, 90.0 * i + 45);
    figure.shape(moved(leaf, 0, -2), {green.lighter(0.45), green, green.darker(0.2), 9, 0.7});
  }
  for (int i = 0; i < 4; ++i) {
    Line vein = turned({{0, -4}, {0, -24}}, {0, 0}, 90.0 * i + 45);
    figure.stroke(moved(vein, 0, -2), 1.5, green.lighter(0.65));
  }
}

void drawCrown(Figure& figure, const Request&) {
  Tone gold = tone("gold");
  figure.shape(twoSided("0,-34! 15,-4! 38,-24! 34,30! 0,30!"),
               {gold.lighter(0.5), gold, tone("#e08a12"), 9, 1.3});
  for (auto [x, y] : {std::pair{-38.0, -27.0}, {0.0, -37.0}, {38.0, -27.0}})
    figure.shape(oval(x, y, 7, 7), polished(tone("coral"), 4, 0.8));
  figure.shape(roundBox(-37, 20, 37, 37, 5), polished(gold.lighter(0.1), 5));
  figure.gem({0, 6}, 9, 6, tone("#37b7f0"));
  for (double x : {-21.0, 21.0}) figure.gem({x, 28}, 6, 6, tone("#e2484f"));
  figure.gem({0, 28}, 6, 6, tone("#3fb96f"));
}

void drawDice(Figure& figure, const Request&) {
  auto die = [&](double x, double y, double lean, std::initializer_list<Spot> pips) {
    constexpr double kHalf = 21;
    Line face = {{-kHalf, -kHalf}, {0, -kHalf - 1.5}, {kHalf, -kHalf}, {kHalf + 1.5, 0},
                 {kHalf, kHalf},   {0, kHalf + 1.5},  {-kHalf, kHalf}, {-kHalf - 1.5, 0}};
    figure.shape(moved(turned(face, {0, 0}, lean), x, y + 4), polished(tone("#d7b25a"), 4));
    figure.shape(moved(turned(face, {0, 0}, lean), x, y),
                 {tone("white"), tone("#fffaf0"), tone("#f3dfb0"), 8, 0.8});
    for (const Spot& pip : pips) {
      Spot at = turned({pip}, {0, 0}, lean)[0];
      figure.shape(oval(x + at.x, y + at.y, 4.6, 4.6),
                   {tone("#c92a35"), tone("#ea4048"), tone("#ff8a80"), 2, 0.4, nullptr, 1, 0.3});
    }
  };
  die(16, -17, 14, {{-10, -10}, {10, 10}, {0, 0}});
  die(-15, 16, -12, {{-10, -10}, {10, -10}, {-10, 10}, {10, 10}, {0, 0}});
}

void drawWing(Figure& figure, const Request&) {
  constexpr Spot kShoulder = {-42, 24};
  // A feather from the shoulder, `degrees` clockwise from up, bent outwards.
  auto feather = [&](double degrees, double length, double wide, const Tone& tone) {
    Line vane = {{0, 0}, {-length * 0.1, -length * 0.55}, {length * 0.06, -length}};
    figure.limb(moved(turned(vane, {0, 0}, degrees), kShoulder.x, kShoulder.y), wide * 0.6, wide,
                polished(tone, wide * 0.5));
  };
  Tone plume = tone("white");
  for (int i = 0; i < 6; ++i)
    feather(104 - 14 * i, 50 + 5 * i, 14, plume.mixed(tone("gold"), 0.5 - 0.06 * i));
  for (int i = 0; i < 5; ++i) feather(100 - 15 * i, 33 + 4 * i, 14, plume.mixed(tone("honey"), 0.16));
  for (int i = 0; i < 4; ++i) feather(92 - 17 * i, 19 + 2 * i, 13, plume);
}

void drawFestivalCoin(Figure& figure, const Request&) {
  for (double side : {-1.0, 1.0})
    figure.shape({{side * 4, 16, kCorner},
                  {side * 24, 12, kCorner},
                  {side * 30, 46, kCorner},
                  {side * 17, 40, kCorner},
                  {side * 8, 47, kCorner}},
                 polished(tone("coral"), 4));
  Tone gold = tone("gold");
  figure.shape(star(0, -7, 38, 32, 14), {gold.lighter(0.55), gold, tone("#e08a12"), 5, 1.2});
  figure.shape(oval(0, -7, 25, 25),
               {tone("#c92a35"), tone("#ea4048"), tone("#ff8a80"), 4, 0.6, nullptr, 1, 0.6});
  figure.shape(star(0, -8, 18, 8, 5), polished(tone("#fff3a8"), 5, 0.7));
}

void drawSweet(Figure& figure, const Request&) {
  Tone pink = tone("#ff6f9c");
  for (double side : {-1.0, 1.0}) {
    Line wing = {{side * 20, 0, kCorner}, {side * 44, -20, kCorner}, {side * 38, -6}, {side * 47, 0, kCorner},
                 {side * 38, 7},          {side * 44, 20, kCorner}};
    figure.shape(turned(wing, {0, 0}, -24), polished(tone("#ffd0e0"), 4));
  }
  auto swirl = [](cairo_t* pen) {
    for (int i = 0; i < 6; ++i) {
      Line arm = turned({{0, 0}, {9, -13}, {4, -34}}, {0, 0}, 60.0 * i);
      marks::stripe(pen, arm, 7, tone("white"));
    }
  };
  figure.shape(oval(0, 0, 27, 27), {pink.lighter(0.2), pink, pink.darker(0.15), 13, 1.3, swirl});
}

void drawDumpling(Figure& figure, const Request&) {
  Tone leaf = tone("#57a84a");
  auto folds = [=](cairo_t* pen) {
    for (double x : {-26.0, -13.0, 13.0, 26.0})
      marks::stripe(pen, {{x * 0.15, -44}, {x, 40}}, 2, leaf.darker(0.4));
    marks::patch(pen, "0,-46! 15,-8! -12,-2!", leaf.lighter(0.35));
  };
  figure.shape("0,-44 14,-24 40,22 40,34 28,40 -28,40 -40,34 -40,22 -14,-24",
               {leaf.lighter(0.3), leaf, leaf.darker(0.3), 13, 0.7, folds});
  figure.limb("-33,8 0,17 33,8", 4.5, 4.5, polished(tone("#e8433f"), 2, 0.7));
  figure.limb("-2,16 -12,30", 4, 3, polished(tone("#e8433f"), 2, 0.7));
  figure.limb("2,16 13,29", 4, 3, polished(tone("#e8433f"), 2, 0.7));
}

void drawOrchid(Figure& figure, const Request&) {
  Tone petal = tone("#d66be0");
  for (double degrees : {0.0, 72.0, 144.0, 216.0, 288.0}) {
    Line leaf = turned("0,0 -13,-12 -19,-29 -10,-44 0,-47 10,-44 19,-29 13,-12", {0, 0}, degrees);
    figure.shape(leaf, {petal.lighter(0.6), petal.lighter(0.15), petal, 11, 0.6});
    figure.stroke(turned({{0, -11}, {0, -30}}, {0, 0}, degrees), 1.7, petal.darker(0.3));
  }
  figure.shape(oval(0, 0, 9, 9), polished(tone("#ffd23a"), 5, 0.8));
}

void drawLantern(Figure& figure, const Request&) {
  Tone red = tone("#ea3a3c");
  Tone gold = tone("gold");
  figure.limb("0,-36 0,-48", 3, 3, polished(gold, 1, 0.7));
  figure.glow(0, -2, 48, tone("#ffb02e").with(0.5));
  auto ribs = [=](cairo_t* pen) {
    for (double x : {-30.0, -15.0, 0.0, 15.0, 30.0})
      marks::stripe(pen, {{x * 0.4, -30}, {x, -2}, {x * 0.4, 26}}, 1.8, red.darker(0.35));
    marks::blush(pen, 0, -2, 22, 20, tone("#ffd45a").with(0.75));
  };
  figure.shape(oval(0, -2, 40, 28), {red.lighter(0.25), red, red.darker(0.2), 14, 0.6, ribs});
  figure.shape(roundBox(-15, -36, 15, -26, 3), polished(gold, 4, 0.8));
  figure.shape(roundBox(-15, 22, 15, 31, 3), polished(gold, 4, 0.8));
  for (double x : {-6.0, 0.0, 6.0}) figure.limb({{x, 31}, {x * 1.3, 47}}, 3, 3, polished(gold, 1, 0.5));
}

void drawGems(Figure& figure, const Request&) {
  figure.gem({-19, 15}, 22, 6, tone("#3fc46f"));
  figure.gem({20, 17}, 21, 6, tone("#e8484f"));
  figure.gem({0, -13}, 27, 8, tone("#37b7f0"));
  figure.sparkle(-9, -24, 18, 0.5);
}
