#include "SeasonGrowth.h"

#include <algorithm>
#include <cmath>
#include <random>

#include "Marks.h"

using style::Tone;
using style::tone;

namespace {

int levelOf(const Request& request) {
  return static_cast<int>(request.number("level", 0));
}

void blossom(Figure& figure, double x, double y, double size, const Tone& petal) {
  for (int i = 0; i < 5; ++i) {
    double angle = kTurn * i / 5;
    figure.shape(oval(x + size * 0.55 * std::sin(angle), y - size * 0.55 * std::cos(angle), size * 0.48,
                      size * 0.48, 8),
                 {petal.lighter(0.4), petal, petal.darker(0.1), size * 0.3, 0.2, nullptr, 1, 0.35});
  }
  figure.shape(oval(x, y, size * 0.32, size * 0.32, 8), polished(tone("gold"), size * 0.2, 0.35));
}

// Petals that lie around each other, seen from above.
void rose(Figure& figure, double x, double y, double size, const Tone& petal) {
  figure.shape(oval(x, y, size, size, 9), matt(petal, size * 0.5, 0.6));
  for (auto [share, turn] : {std::pair{0.66, 0.0}, {0.36, 0.4}}) {
    Line fold;
    for (int i = 0; i < 6; ++i) {
      double angle = kTurn * (i / 8.0 + turn);
      fold.push_back({x + size * share * std::sin(angle), y - size * share * std::cos(angle)});
    }
    figure.stroke(fold, 0.7, petal.darker(0.45));
  }
}

}  // namespace

void drawSprout(Figure& figure, const Request&) {
  Tone green = tone("#5cc44a");
  figure.limb("0,46 -2,20 1,-6", 8, 5, matt(green.darker(0.15), 3));
  for (double side : {-1.0, 1.0}) {
    Line leaf = {{0, -4, kCorner},          {side * 12, -30}, {side * 42, -38},
                 {side * 48, -30, kCorner}, {side * 36, -8},  {side * 14, 0}};
    figure.shape(leaf, matt(green, 8, 1, [=](cairo_t* pen) {
                   marks::stripe(pen, {{0, -4}, {side * 22, -20}, {side * 44, -30}}, 2, green.darker(0.3));
                 }));
  }
}

void drawTrunk(Figure& figure, const Request& request) {
  int level = levelOf(request);
  Tone bark = tone("#a8693a");
  double half = 5 + 3.5 * level;
  auto grain = [=](cairo_t* pen) {
    for (double x = -half; x < half; x += 5)
      marks::stripe(pen, {{x * 1.5, 46}, {x, 10}, {x * 0.8, -46}}, 1.2, bark.darker(0.4).with(0.6));
    if (level > 2) marks::blush(pen, 0, 8, 6, 9, tone("#4a2416"));
  };
  if (level > 1) {
    for (double side : {-1.0, 1.0})
      figure.limb({{0, 6}, {side * 20, -18}, {side * 34, -46}}, half * 0.9, half * 0.5, matt(bark, 4));
  }
  figure.shape(twoSided({{0, 46, kCorner},
                         {half * 2.4, 47, kCorner},
                         {half * 1.2, 34},
                         {half * 0.9, 0},
                         {half * 0.8, -48, kCorner},
                         {0, -48, kCorner}}),
               matt(bark, half * 0.8, 1, grain));
}

void drawTreetop(Figure& figure, const Request& request) {
  int level = levelOf(request);
  Tone green = tone("#46b04a");
  struct Bush {
    double x, y, size;
  };
  constexpr Bush kBushes[] = {{-26, 16, 20},  {26, 16, 20},  {0, 20, 20},  {-32, -4, 17}, {32, -4, 17},
                              {-17, -22, 20}, {18, -23, 20}, {0, -30, 17}, {0, -4, 26}};
  std::minstd_rand dice(level + 5);
  auto share = [&] { return dice() % 1000 / 999.0; };
  for (const Bush& bush : kBushes) {
    Tone leaf = green.lighter(std::clamp((6 - bush.y) / 110, 0.0, 0.3)).darker(bush.y > 10 ? 0.14 : 0);
    auto leaves = [&](cairo_t* pen) {
      for (int i = 0; i < 16; ++i) {
        double x = bush.x + bush.size * (2 * share() - 1), y = bush.y + bush.size * (2 * share() - 1);
        marks::stripe(pen, {{x - 2.5, y + 1}, {x, y - 1.4}, {x + 2.5, y + 1}}, 1.3,
                      (i % 2 ? leaf.lighter(0.4) : leaf.darker(0.3)).with(0.55));
      }
    };
    Line edge;  // scalloped, as leaves make it
    for (int i = 0; i < 18; ++i) {
      double angle = kTurn * i / 18, reach = bush.size * (i % 2 ? 0.93 : 1.05);
      edge.push_back({bush.x + reach * std::sin(angle), bush.y - reach * std::cos(angle)});
    }
    figure.shape(edge, {leaf.lighter(0.3), leaf, leaf.darker(0.25), bush.size * 0.6, 0.15, leaves, 1, 0.35});
  }
  constexpr Spot kFruit[] = {{-28, 12}, {-10, -22}, {14, -4},  {30, 14},
                             {-8, 16},  {24, -22},  {-32, -8}, {5, 30}};
  for (const Spot& place : kFruit) {
    if (level == 3) blossom(figure, place.x, place.y, 6, tone("#ffb3cf"));
    if (level < 4) continue;
    figure.glow(place.x, place.y, 11, tone("#fff0a0").with(0.8));
    figure.shape(oval(place.x, place.y, 5.6, 5.8, 10), polished(tone("gold"), 4, 0.7));
    figure.limb({{place.x, place.y - 5}, {place.x + 2, place.y - 9}}, 1.6, 1.2,
                polished(tone("wood"), 0, 0.3));
  }
}

void drawButterfly(Figure& figure, const Request& request) {
  Tone wing = tone(request.text("color", "honey"));
  for (double side : {-1.0, 1.0}) {
    auto spots = [=](cairo_t* pen) {
      marks::dot(pen, side * 30, -22, 7, wing.lighter(0.6));
      marks::dot(pen, side * 22, 20, 5, wing.lighter(0.6));
    };
    figure.shape({{0, 0, kCorner}, {side * 16, -36}, {side * 42, -40}, {side * 44, -14}, {side * 20, 4}},
                 matt(wing, 8, 1.4, spots));
    figure.shape({{0, 2, kCorner}, {side * 26, 4}, {side * 36, 22}, {side * 22, 38}, {side * 6, 22}},
                 matt(wing.darker(0.12), 8, 1.4, spots));
  }
  figure.limb("0,-20 0,26", 8, 6, polished(tone("ink"), 3, 0.5));
}

void drawCrystals(Figure& figure, const Request& request) {
  Tone stone = tone(request.text("color", "lagoon"));
  figure.glow(0, 10, 48, stone.lighter(0.3).with(0.5));
  for (auto [x, lean, high, wide] : {std::tuple{-20.0, -26.0, 52.0, 9.0},
                                     {22.0, 24.0, 56.0, 9.0},
                                     {-8.0, -8.0, 78.0, 11.0},
                                     {10.0, 9.0, 66.0, 10.0}}) {
    Line outline = turned({{x - wide, 44, kCorner},
                           {x - wide, 44 - high * 0.78, kCorner},
                           {x - wide * 0.2, 44 - high, kCorner},
                           {x + wide, 44 - high * 0.72, kCorner},
                           {x + wide, 44, kCorner}},
                          {x, 44}, lean);
    Line facet = turned({{x - wide, 44, kCorner},
                         {x - wide, 44 - high * 0.78, kCorner},
                         {x - wide * 0.2, 44 - high, kCorner},
                         {x - wide * 0.1, 44, kCorner}},
                        {x, 44}, lean);
    figure.shape(outline, {stone.lighter(0.35), stone, stone.darker(0.2), 3, 0.8,
                           [=](cairo_t* pen) { marks::patch(pen, facet, stone.lighter(0.6).with(0.75)); }});
  }
  figure.sparkle(-6, -22, 16, 0);
}

void drawGeode(Figure& figure, const Request& request) {
  int level = levelOf(request);
  Tone rock = tone("#8a7c92"), gem = tone("#35c6ff");
  double open = level / 4.0;
  if (level > 0) figure.glow(0, 0, 49, gem.lighter(0.4).with(0.25 + 0.4 * open));
  // The gem, already in its final size.
  figure.within(0, -4, 0.74, [&] {
    figure.shape("-44,-12! -24,-44! 24,-44! 44,-12! 0,48!",
                 {gem.lighter(0.3), gem, gem.darker(0.2), 0, 0.6, [=](cairo_t* pen) {
                    marks::patch(pen, "-44,-12! -18,-12! 0,48!", gem.darker(0.12));
                    marks::patch(pen, "-18,-12! 18,-12! 0,48!", gem.lighter(0.35));
                    marks::patch(pen, "18,-12! 44,-12! 0,48!", gem.darker(0.25));
                    marks::patch(pen, "-24,-44! 0,-44! -18,-12! -44,-12!", gem.lighter(0.55));
                    marks::patch(pen, "-18,-12! 0,-44! 18,-12!", gem.lighter(0.8));
                    marks::patch(pen, "0,-44! 24,-44! 44,-12! 18,-12!", gem.lighter(0.2));
                  }});
  });
  // The rock around it breaks away from above.
  auto cracks = [=](cairo_t* pen) {
    std::minstd_rand dice(9);
    for (int i = 0; i < 16; ++i) {
      double x = -46 + dice() % 92, y = -40 + dice() % 86;
      marks::blush(pen, x, y, 9, 5, (i % 2 ? rock.lighter(0.35) : rock.darker(0.4)).with(0.5));
    }
    if (level > 0) return;
    marks::stripe(pen, "-4,-44! 4,-26! -6,-12! 6,2! 0,14!", 3.4, tone("#1d1430"));
    marks::stripe(pen, "-4,-40! 4,-26! -6,-12! 6,2! 0,10!", 1.6, gem.lighter(0.5));
    marks::stripe(pen, "-6,-12! -20,-4!", 1.4, gem.lighter(0.4));
  };
  if (level == 0) {
    figure.shape("-44,46! -48,14 -40,-18 -18,-40 12,-44 36,-28 48,4 46,46!", matt(rock, 14, 1, cracks));
    return;
  }
  double top = -30 + 24 * (level - 1);  // of what is left of the rock
  for (double side : {-1.0, 1.0}) {
    double in = 10 + 7 * level;
    figure.shape({{side * 49, 46, kCorner},
                  {side * 48, top + 22},
                  {side * 38, top + 4, kCorner},
                  {side * (in + 12), top, kCorner},
                  {side * (in + 3), top + 18, kCorner},
                  {side * in, 26, kCorner},
                  {side * 6, 46, kCorner}},
                 matt(rock, 8, 1, cracks));
  }
  figure.shape("-30,47! -26,32 -10,26 8,30 24,28 32,47!", matt(rock.lighter(0.1), 6));
  for (auto [x, y, size] : {std::tuple{-14.0, -22.0, 22.0}, {18.0, -8.0, 15.0}, {2.0, 12.0, 12.0}})
    if (size < 10 + 4 * level) figure.sparkle(x, y, size, 0);
}

void drawMineCart(Figure& figure, const Request& request) {
  int level = levelOf(request);
  const Tone kStones[] = {tone("coral"), tone("#35c6ff"), tone("lime"), tone("violet"), tone("gold")};
  for (int i = 0; i < 3 * level; ++i) {
    int row = i / 5;
    double x = -26 + 13 * (i % 5) + 5 * row, y = -14 - 10 * row;
    figure.gem({x, y}, 9, 6, kStones[i % 5]);
  }
  Tone iron = tone("#6d7f9c");
  auto rivets = [=](cairo_t* pen) {
    for (double x = -36; x < 40; x += 12) marks::dot(pen, x, -3, 1.6, iron.lighter(0.6));
    for (double x : {-18.0, 18.0}) marks::stripe(pen, {{x, -8}, {x * 0.85, 30}}, 2, iron.darker(0.4));
  };
  figure.shape("-44,-10! 44,-10! 34,28! -34,28!", matt(iron, 7, 1, rivets));
  figure.shape(roundBox(-47, -13, 47, -5, 3), polished(tone("gold"), 3));
  for (double x : {-20.0, 20.0}) {
    figure.shape(oval(x, 34, 12, 12), matt(tone("#46536c"), 4));
    figure.shape(oval(x, 34, 5, 5), polished(tone("gold"), 3, 0.6));
  }
}

void drawFlowerHeart(Figure& figure, const Request& request) {
  constexpr double kScale = 0.86;  // room for the leaves around it
  figure.within(0, 50 * (1 - kScale), kScale, [&] {
    int level = levelOf(request);
    Tone pot = tone("#d8713f"), green = tone("#4cae4a");
    Line heart = twoSided("0,-22! 9,-38 26,-44 41,-32 39,-12 24,8 0,26!");
    heart.push_back(heart.front());
    figure.limb("0,24 0,36", 5, 5, matt(green.darker(0.2), 2));
    figure.stroke(heart, 1.6, tone("#5a4632"));
    std::minstd_rand dice(4);
    // Leaves first, then buds, then roses, all along the wire.
    constexpr int kPlaces = 22;
    int grown = kPlaces * (level + 1) / 5;
    for (int i = 0; i < kPlaces; ++i) {
      int from = i % 2 ? kPlaces - 1 - i / 2 : i / 2;  // it climbs from below on both sides
      double share = std::fmod(0.5 + (from + 0.5) / kPlaces, 1.0);
      if (std::min(from, kPlaces - 1 - from) * 2 >= grown) continue;
      Spot at = along(heart, share);
      for (double turn : {0.0, 130.0, 230.0})
        figure.shape(turned(oval(at.x, at.y - 6, 3.4, 6.4, 8), at, turn + dice() % 60),
                     {green.lighter(0.3), green, green.darker(0.2), 3, 0.2, nullptr, 1, 0.4});
    }
    for (int i = 0; i < kPlaces; ++i) {
      if (std::min(i, kPlaces - 1 - i) * 2 >= grown || (level < 4 && i % 2)) continue;
      Spot at = along(heart, std::fmod(0.5 + (i + 0.5) / kPlaces, 1.0));
      rose(figure, at.x, at.y, level < 2 ? 3.4 : 4 + level * 0.7, tone(i % 3 ? "#ff5c8a" : "#ffd0de"));
    }
    if (level == 4) figure.glow(0, -8, 30, tone("#fff0b8").with(0.7));
    figure.shape("-22,30! 22,30! 16,48! -16,48!", matt(pot, 6));
    figure.shape(roundBox(-25, 26, 25, 34, 3), matt(pot.lighter(0.1), 4));
  });
}

void drawFlower(Figure& figure, const Request& request) {
  std::string kind = request.text("kind", "tulip");
  Tone green = tone("#4cae4a");
  figure.limb("0,46 -3,18 0,-8", 6, 5, matt(green, 2));
  for (double side : {-1.0, 1.0})
    figure.shape({{0, 40, kCorner}, {side * 14, 16}, {side * 30, 4, kCorner}, {side * 22, 28}},
                 matt(green, 5));
  if (kind == "tulip") {
    Tone red = tone("#ff5a5a");
    figure.shape("-22,-34! -24,-6 -10,8 10,8 24,-6 22,-34! 8,-22 0,-44! -8,-22", matt(red, 10));
    figure.shape("0,-40! 12,-18 8,6 -8,6 -12,-18", matt(red.lighter(0.15), 7, 0.6));
  } else if (kind == "daisy") {
    for (int i = 0; i < 10; ++i)
      figure.shape(turned(oval(0, -36, 7, 16, 10), {0, -16}, 36.0 * i),
                   {tone("white"), tone("white"), tone("#d5e2f2"), 5, 0.2, nullptr, 1, 0.6});
    figure.shape(oval(0, -16, 12, 12), polished(tone("gold"), 7));
  } else if (kind == "rose") {
    rose(figure, 0, -16, 28, tone("#ff4f86"));
  } else {
    for (double turn : {-64.0, 64.0, -32.0, 32.0, 0.0})
      figure.shape(turned("0,8! -12,-18 0,-44! 12,-18", {0, 6}, turn), matt(tone("#b48cff"), 7, 0.7));
    for (double side : {-1.0, 0.0, 1.0})
      figure.limb({{0, 2}, {side * 9, -22}}, 2, 3, polished(tone("gold"), 1, 0.4));
  }
}

void drawCake(Figure& figure, const Request& request) {
  constexpr double kScale = 0.88;  // room for the candles
  figure.within(0, 50 * (1 - kScale), kScale, [&] {
    int level = levelOf(request);
    const char* const kDough[] = {"#c9854a", "#ff9dbd", "#ffd977", "#9be0f5", "#c8a2ff"};
    figure.shape(oval(0, 44, 49, 5.5), matt(tone("#eef5ff"), 3));
    double foot = 42, high = 15.5;
    for (int layer = 0; layer <= level; ++layer) {
      double half = 42 - 7.6 * layer;
      Tone dough = tone(kDough[layer]);
      auto filling = [=](cairo_t* pen) {
        marks::stripe(pen, {{-half, foot - 5}, {half, foot - 5}}, 2, dough.lighter(0.6));
        for (double x = -half + 6; x < half; x += 9) marks::dot(pen, x, foot - 2.4, 1.2, tone("white"));
      };
      figure.shape(roundBox(-half, foot - high, half, foot, 4), matt(dough, 5, 1, filling));
      // Icing runs down its sides.
      Line icing = {
          {-half - 1.5, foot - high + 2}, {-half + 2, foot - high - 3}, {half - 2, foot - high - 3}};
      int drops = 10 - 2 * layer + 1;
      for (int i = 0; i <= drops; ++i) {
        double x = half + 1.5 - (2 * half + 3) * i / drops;
        icing.push_back({x, foot - high + (i % 2 ? 7.5 : 2.5)});
      }
      figure.shape(icing, {tone("white"), tone("#fff6fa"), tone("#e9cfe0"), 3, 0.5, nullptr, 1, 0.6});
      for (double x = -half + 8; x <= half - 7 && layer < level; x += 8)
        if (std::abs(x) > half - 9) rose(figure, x, foot - high - 3, 3, tone("coral"));
      foot -= high;
    }
    if (level == 4) {
      for (double x : {-7.0, 0.0, 7.0}) {
        figure.shape(roundBox(x - 1.3, foot - 14, x + 1.3, foot - 3, 1), polished(tone("coral"), 1, 0.5));
        figure.glow(x, foot - 17, 8, tone("#ffe27a").with(0.9));
        figure.shape(oval(x, foot - 17, 1.6, 3, 8), polished(tone("#fff3a0"), 1, 0.3));
      }
    } else {
      figure.limb({{0, foot - 8}, {3, foot - 15}, {9, foot - 17}}, 1.6, 1.2, polished(tone("kelp"), 0, 0.4));
      figure.shape(oval(0, foot - 6, 5.6, 5.4), polished(tone("#e8283c"), 4, 0.8));
    }
  });
}

void drawLollipop(Figure& figure, const Request& request) {
  Tone colour = tone(request.text("color", "coral"));
  figure.limb("0,48 0,0", 7, 7, {tone("white"), tone("#fff4f8"), tone("#d8c3d2"), 3, 0.4});
  auto swirl = [=](cairo_t* pen) {
    Line spiral;
    for (int i = 0; i <= 60; ++i) {
      double angle = kTurn * 2.6 * i / 60, reach = 34.0 * i / 60;
      spiral.push_back({reach * std::sin(angle), -14 - reach * std::cos(angle)});
    }
    marks::stripe(pen, spiral, 7, tone("white").with(0.92));
  };
  figure.shape(oval(0, -14, 33, 33, 20), {colour.lighter(0.15), colour, colour.darker(0.15), 9, 1, swirl});
}

void drawCottonCandy(Figure& figure, const Request&) {
  Tone pink = tone("#ff9fc8");
  figure.shape("-7,6! 7,6! 1,49! -1,49!", matt(tone("#f3dcae"), 3));
  for (auto [x, y, size] : {std::tuple{-20.0, 0.0, 18.0},
                            {20.0, 0.0, 18.0},
                            {-22.0, -20.0, 18.0},
                            {22.0, -20.0, 18.0},
                            {0.0, 4.0, 18.0},
                            {0.0, -32.0, 17.0},
                            {0.0, -14.0, 25.0}})
    figure.shape(oval(x, y, size, size * 0.92),
                 {pink.lighter(0.5), pink, pink.darker(0.08), size * 0.7, 0.1, nullptr, 1, 0.3});
}

void drawDoughnut(Figure& figure, const Request&) {
  auto ring = [](double outer, double inner, double y) {
    return [=](cairo_t* pen) {
      cairo_new_path(pen);
      cairo_arc(pen, 0, y, outer, 0, kTurn);
      cairo_new_sub_path(pen);
      cairo_arc_negative(pen, 0, y, inner, kTurn, 0);
    };
  };
  figure.shape(ring(44, 13, 3), matt(tone("#d9954a"), 12));
  figure.shape(ring(40, 16, -2),
               {tone("#ffb0d2"), tone("#ff7fb2"), tone("#e85a96"), 9, 0.7, nullptr, 1, 0.7});
  const char* const kSugar[] = {"white", "gold", "lagoon", "lime"};
  for (int i = 0; i < 14; ++i) {
    double angle = kTurn * i / 14, reach = i % 2 ? 23 : 33;
    Spot at = {reach * std::sin(angle), -2 - reach * std::cos(angle)};
    Line grain = turned({{at.x - 3.4, at.y}, {at.x + 3.4, at.y}}, at, 47.0 * i);
    figure.limb(grain, 3.2, 3.2, polished(tone(kSugar[i % 4]), 1, 0.3));
  }
}
