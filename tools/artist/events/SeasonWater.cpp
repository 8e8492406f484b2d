/*
 * Draws the boat, the harbour, the fort and the lamps of the water scenes, each as a stack of
 * shapes on a Figure, within about 50 of the origin each way. Later shapes cover earlier ones, so
 * the order of the calls sets what stands in front. Patterns such as bricks, tiles or planks are
 * small functions on a cairo pen, handed over with the finish of a shape. What varies is read from
 * the request, with a default, and nothing is kept between calls. drawDragonBoat and drawOars need
 * the same crew, as both work out the seats from it.
 */
#include "SeasonWater.h"

#include <algorithm>
#include <cmath>

#include "Marks.h"
#include "Otters.h"

using style::Tone;
using style::tone;

namespace {

// Splits the box into equal cells and sets a pane in the middle of each, from 22 to 78 percent of
// its width and 20 to 80 percent of its height. One cell from -39 to -21 gives a pane from about
// -35 to -25. With rows 0, as for a house of one floor, the loop does not run and high is never
// read.
void windows(Figure& figure, double left, double top, double right, double bottom, int columns, int rows) {
  double wide = (right - left) / columns, high = (bottom - top) / rows;
  for (int row = 0; row < rows; ++row) {
    for (int column = 0; column < columns; ++column) {
      double x = left + wide * column, y = top + high * row;
      figure.shape(roundBox(x + wide * 0.22, y + high * 0.2, x + wide * 0.78, y + high * 0.8, 1.5),
                   {tone("#fff6c8"), tone("#ffe48a"), tone("#ffc95a"), 1, 0.5, nullptr, 1, 0.5});
    }
  }
}

// Courses of stone or brick.
Marks bricks(const Tone& tone, double size) {
  // Copies tone and size into the returned function, which outlives this call; references to them
  // would dangle.
  return [=](cairo_t* pen) {
    int row = 0;
    for (double y = -50; y < 50; y += size, ++row) {
      marks::stripe(pen, {{-50, y}, {50, y}}, 0.8, tone.darker(0.35).with(0.55));
      // A brick is two sizes long and odd rows start one size later, so a joint sits over the
      // middle of the brick below. With size 7 the joints fall at -50, -36 and so on in one row,
      // and at -43, -29 in the next.
      for (double x = -50 + (row % 2) * size; x < 50; x += 2 * size)
        marks::stripe(pen, {{x, y}, {x, y + size}}, 0.8, tone.darker(0.35).with(0.5));
    }
  };
}

}  // namespace

void drawDragonBoat(Figure& figure, const Request& request) {
  Tone hull = tone(request.text("color", "#e8433f"));
  Tone gold = tone("gold");
  int crew = static_cast<int>(request.number("crew", 3));
  // Its tail curls up behind.
  figure.limb("-40,10 -48,0 -46,-12 -39,-13", 6, 2.5, matt(gold, 2));
  for (int i = 0; i < crew; ++i) {
    // Seats in the middle of equal shares of the span from -24 to 20: a crew of 3 sits at about
    // -16.7, -2 and 12.7. drawOars repeats this formula, so change both together. A crew of 0
    // skips the loop and with it the division.
    double x = -24 + 44.0 * (i + 0.5) / crew;
    Request rower = request;
    rower.values = {{"mood", i % 2 ? "happy" : "calm"}, {"girl", i % 2 ? "yes" : "no"}};
    figure.within(x, 3, 0.16, [&] { drawOtterBody(figure, rower); });
    figure.within(x, -6.5, 0.18, [&] {
      drawOtterHead(figure, rower);
      drawOtterFace(figure, rower);
    });
    figure.shape({{x - 6.6, -9.5, kCorner},
                  {x, -11.5},
                  {x + 6.6, -9.5, kCorner},
                  {x + 6.2, -12.5, kCorner},
                  {x, -14.5},
                  {x - 6.2, -12.5, kCorner}},
                 {hull.lighter(0.2), hull, hull, 1, 0.3, nullptr, 1, 0.5});
  }
  auto scales = [=](cairo_t* pen) {
    marks::stripe(pen, {{-46, 8}, {40, 8}}, 2.2, gold);
    for (double x = -42; x < 40; x += 7) {
      // Drops any point left on the path, since cairo_arc would draw a line from it to the start
      // of the arc. Half a turn from 0 runs through the bottom, as y grows downward, so the scales
      // hang like scallops.
      cairo_new_path(pen);
      cairo_arc(pen, x, 11, 3.2, 0, kTurn / 2);
      cairo_set_line_width(pen, 1);
      style::use(pen, gold.with(0.9));
      cairo_stroke(pen);
    }
  };
  // Comes after the crew, so the side of the boat hides their lower bodies and they seem to sit in
  // it.
  figure.shape("-45,5! 36,5! 40,9 33,19 26,20 -34,20 -41,16", matt(hull, 5, 1, scales));
  // The head looks ahead from the bow.
  figure.shape("30,8! 33,-4 35,-12 41,-16 45,-13! 49,-9! 48,-5 43,-4 41,4 38,12!", matt(hull, 4));
  figure.shape("33,-3! 28,-6! 32,-8! 28,-12! 33,-13! 32,-18! 38,-17! 36,-11 35,-6", matt(gold, 1.5, 0.7));
  figure.limb("38,-16 35,-22 30,-23", 2.2, 1, matt(gold, 1, 0.7));
  figure.shape(oval(41.4, -11.6, 2.2, 2.2, 10),
               {tone("white"), tone("white"), tone("white"), 0, 0, nullptr, 1, 0.5});
  figure.shape(oval(42, -11.6, 1.1, 1.2, 8), {tone("ink"), tone("ink"), tone("ink"), 0, 0, nullptr, 1, 0});
  figure.limb("47,-6 49,-2 47,2", 1.2, 0.6, matt(gold, 0, 0.5));
}

void drawOars(Figure& figure, const Request& request) {
  int crew = static_cast<int>(request.number("crew", 3));
  for (int i = 0; i < crew; ++i) {
    double x = -24 + 44.0 * (i + 0.5) / crew;
    // The shaft slopes back from x + 3 to x - 7, and the blade starts at y 19, before the shaft
    // ends at 21, so no gap shows between them. The blade ends at 28, below the hull, which
    // reaches down to 20.
    figure.limb({{x + 3, 1}, {x - 7, 21}}, 1.8, 1.8, matt(tone("#d9a868"), 0.5, 0.7));
    figure.limb({{x - 6, 19}, {x - 10, 28}}, 4, 5, matt(tone("gold"), 1.5, 0.8));
  }
}

void drawFinishGate(Figure& figure, const Request&) {
  for (double x : {-40.0, 40.0}) {
    auto rings = [=](cairo_t* pen) {
      for (double y = -40; y < 50; y += 16)
        marks::stripe(pen, {{x - 6, y}, {x + 6, y + 5}}, 6, tone("white"));
    };
    figure.shape(roundBox(x - 4, -34, x + 4, 49, 2), matt(tone("coral"), 3, 1, rings));
    figure.shape(oval(x, -37, 6, 6), polished(tone("gold"), 4));
  }
  auto squares = [](cairo_t* pen) {
    for (int row = 0; row < 2; ++row) {
      // Twelve columns of 7 fill the 84 from -42 to 42, and the parity of row plus column
      // alternates the colours both ways. The grid is straight while the cloth dips by 3 in the
      // middle, so a little white cloth remains below -17 there.
      for (int column = 0; column < 12; ++column) {
        cairo_rectangle(pen, -42 + 7 * column, -31 + 7 * row, 7, 7);
        style::use(pen, tone((row + column) % 2 ? "#17305c" : "white"));
        cairo_fill(pen);
      }
    }
  };
  figure.shape("-42,-31! 0,-28 42,-31! 42,-17! 0,-14 -42,-17!",
               {tone("white"), tone("white"), tone("white"), 2, 0.2, squares});
}

void drawLighthouse(Figure& figure, const Request&) {
  auto stripes = [](cairo_t* pen) {
    for (double y : {-14.0, 10.0, 34.0}) marks::stripe(pen, {{-30, y}, {30, y}}, 11, tone("#f0524a"));
  };
  figure.shape("-11,-24! 11,-24! 17,46! -17,46!",
               {tone("white"), tone("#f8fbff"), tone("#dfe8f4"), 9, 0.3, stripes});
  figure.shape(roundBox(-15, -27, 15, -22, 2), matt(tone("#46536c"), 2));
  // The glow goes before the lantern room and its roof, which therefore stay clear in front of the
  // light.
  figure.glow(0, -33, 22, tone("#fff0a0").with(0.8));
  figure.shape(roundBox(-8, -38, 8, -26, 2), {tone("#fffbe0"), tone("#ffe98a"), tone("#ffc94a"), 2, 0.8});
  figure.shape("-12,-37! 0,-48! 12,-37!", matt(tone("#f0524a"), 3));
  figure.shape(roundBox(-5, 32, 5, 47, 4), matt(tone("wood"), 2, 0.7));
  figure.shape(roundBox(-3, -3, 3, 6, 3), polished(tone("deep"), 1, 0.5));
}

void drawWarehouse(Figure& figure, const Request&) {
  Tone wall = tone("#e0955a"), roof = tone("#b4473c");
  figure.shape(roundBox(-42, -10, 42, 46, 2), matt(wall, 4, 1, bricks(wall, 7)));
  auto tiles = [=](cairo_t* pen) {
    for (double x = -50; x < 50; x += 7) marks::stripe(pen, {{x * 0.7, -40}, {x, -8}}, 1, roof.darker(0.35));
  };
  figure.shape("-48,-8! -30,-36! 30,-36! 48,-8!", matt(roof, 4, 1, tiles));
  figure.shape("-14,-8! 0,-30! 14,-8!", matt(tone("cream"), 3));
  figure.shape(oval(0, -15, 4, 4), polished(tone("deep"), 1, 0.6));
  auto planks = [](cairo_t* pen) {
    for (double x : {-8.0, 0.0, 8.0}) marks::stripe(pen, {{x, 0}, {x, 50}}, 1, tone("#5a3420"));
  };
  figure.shape(roundBox(-15, 12, 15, 46, 3), matt(tone("#8a5430"), 3, 1, planks));
  for (double x : {-30.0, 30.0}) windows(figure, x - 9, 8, x + 9, 26, 1, 1);
}

void drawDockCrane(Figure& figure, const Request&) {
  Tone steel = tone("#ffb52e");
  for (double side : {-1.0, 1.0})
    figure.limb({{side * 14, 46}, {side * 6, -20}}, 5, 5, matt(steel.darker(0.1), 1.5));
  // Struts between the legs. (30 - y) * 0.08 shortens them as the legs draw together: the lowest
  // runs from -11 to 10, the highest from -8.12 to 7.12.
  for (double y : {30.0, 12.0, -6.0})
    figure.limb({{-11 + (30 - y) * 0.08, y}, {10 - (30 - y) * 0.08, y - 12}}, 2.6, 2.6, matt(steel, 1, 0.7));
  auto braces = [=](cairo_t* pen) {
    for (double x = -34; x < 50; x += 8)
      marks::stripe(pen, {{x, -22, kCorner}, {x + 4, -28, kCorner}, {x + 8, -22, kCorner}}, 1.4,
                    steel.darker(0.45));
  };
  figure.shape("-34,-29! 48,-27! 48,-22! -34,-21!", matt(steel, 2, 1, braces));
  figure.shape(roundBox(-38, -27, -24, -13, 2), matt(tone("#46536c"), 3));
  figure.shape(roundBox(-9, -22, 9, -6, 3), matt(tone("coral"), 3));
  figure.shape(roundBox(-5, -18, 6, -11, 1), polished(tone("shallow"), 1, 0.5));
}

void drawTownHouse(Figure& figure, const Request& request) {
  Tone wall = tone(request.text("color", "rose"));
  int floors = static_cast<int>(request.number("floors", 2));
  // A floor is 24 high, counted up from the ground at 46. Two floors put the top of the wall at -2
  // and the peak of the roof at -20; three put them at -26 and -44. A fourth would lift the peak
  // to -68, out of the box that the other pieces keep to.
  double top = 46 - 24.0 * floors;
  figure.shape(roundBox(-22, top, 22, 46, 2), matt(wall, 4));
  figure.shape({{-27, top + 2, kCorner}, {0, top - 18, kCorner}, {27, top + 2, kCorner}},
               matt(tone("#b4473c"), 4));
  windows(figure, -20, top + 4, 20, top + 4 + 22 * (floors - 1), 2, floors - 1);
  figure.shape(roundBox(-7, 26, 7, 46, 4), matt(tone("#7a4a2a"), 2, 0.8));
  for (double x : {-15.0, 15.0}) windows(figure, x - 6, 26, x + 6, 40, 1, 1);
}

void drawSailingShip(Figure& figure, const Request& request) {
  Tone sail = tone(request.text("color", "cream"));
  figure.limb("-4,24 -4,-44", 3, 2.4, matt(tone("wood"), 1));
  figure.limb("22,24 22,-30", 2.6, 2, matt(tone("wood"), 1));
  figure.shape("-30,-34! 4,-36! 12,-16 6,-8! -32,-8! -24,-20",
               {sail.lighter(0.4), sail, sail.darker(0.12), 8, 0.2});
  figure.shape("-32,-5! 7,-5! 14,8 8,16! -34,16! -26,6",
               {sail.lighter(0.4), sail, sail.darker(0.12), 8, 0.2});
  figure.shape("14,-26! 32,-24! 42,-4 36,12! 14,12! 21,-6",
               {sail.lighter(0.4), sail, sail.darker(0.12), 8, 0.2});
  figure.shape("-4,-46! 12,-42! -4,-38!", polished(tone("coral"), 1, 0.7));
  auto planks = [](cairo_t* pen) {
    marks::stripe(pen, {{-48, 27}, {50, 26}}, 2.4, tone("gold"));
    marks::stripe(pen, {{-48, 35}, {50, 35}}, 1, tone("#5a3420"));
  };
  // The hull comes last, so that it covers the feet of the masts at y 24.
  figure.shape("-46,18! -30,22 30,22 49,15! 38,42 26,46 -30,46 -40,40", matt(tone("#a85f34"), 7, 1, planks));
}

void drawScaffold(Figure& figure, const Request&) {
  Tone wood = tone("#d9a868");
  for (double x : {-36.0, 0.0, 36.0}) figure.limb({{x, 47}, {x, -20}}, 4, 4, matt(wood.darker(0.1), 1.5));
  figure.limb("-36,44 0,6", 2.6, 2.6, matt(wood, 1, 0.7));
  figure.limb("36,44 0,6", 2.6, 2.6, matt(wood, 1, 0.7));
  for (double y : {-14.0, 18.0}) figure.shape(roundBox(-44, y, 44, y + 6, 1), matt(wood.lighter(0.15), 2));
  // Three layers of a pile: each starts 3 further right, ends 2 further left and lies 5 higher, so
  // the pile narrows. The lowest ends at -13.5, on the upper deck, whose top is at -14.
  for (int i = 0; i < 3; ++i)
    figure.shape(roundBox(8 + 3 * i, -18.0 - 5 * i, 34 - 2 * i, -13.5 - 5 * i, 1),
                 matt(tone("#b4573c"), 1, 0.7));
}

// Built from back to front: keep, side towers, wall with its gate, cannons, and the rock last,
// over their feet. Level 1 is the wall alone; level 2 raises it from 14 to 8 and adds towers and
// cannons; level 3 makes those towers taller, with roofs, and adds a keep with battlements; level
// 4 raises the keep and roofs it.
void drawFort(Figure& figure, const Request& request) {
  int level = static_cast<int>(request.number("level", 0));
  Tone stone = tone("#c8cfdc"), rock = tone("#9a8f86"), roof = tone("#3f7fd0");
  auto tower = [&](double x, double half, double top, double foot, bool pointed) {
    figure.shape(roundBox(x - half, top, x + half, foot, 1), matt(stone, half * 0.5, 1, bricks(stone, 5)));
    figure.shape(roundBox(x - half - 2.5, top - 4, x + half + 2.5, top + 2, 1), matt(stone.lighter(0.1), 2));
    if (pointed) {
      // The tip lies at top - 8 - 1.7 * half. For the keep of level 4, with top -26 and half 9,
      // that is -49.3, so a higher or wider keep would leave the box.
      figure.shape({{x - half - 3, top - 3, kCorner},
                    {x, top - 8 - 1.7 * half, kCorner},
                    {x + half + 3, top - 3, kCorner}},
                   matt(roof, half * 0.4));
    } else {
      for (double part : {-0.8, 0.0, 0.8})
        figure.shape(roundBox(x + part * half - 2, top - 8, x + part * half + 2, top - 3, 0.5),
                     matt(stone, 1, 0.8));
    }
    figure.shape(roundBox(x - 1.6, top + 6, x + 1.6, top + 13, 1.6), polished(tone("#33415f"), 0.5, 0.5));
  };
  if (level >= 4) {
    tower(0, 9, -26, 26, true);
  } else if (level == 3) {
    tower(0, 9, -12, 26, false);
  }
  if (level >= 2) {
    for (double side : {-1.0, 1.0}) tower(side * 28, 8, level >= 3 ? -8 : 4, 28, level >= 3);
  }
  if (level >= 1) {
    double top = level == 1 ? 14 : 8;
    figure.shape(roundBox(-26, top, 26, 30, 1), matt(stone.darker(0.05), 4, 1, bricks(stone, 5)));
    for (double x = -23; x < 25; x += 9.2)
      figure.shape(roundBox(x - 2.6, top - 5, x + 2.6, top + 1, 0.5), matt(stone, 1, 0.8));
    figure.shape("-7,30! -7,20 0,13 7,20 7,30!", matt(tone("#7a4a2a"), 2));
    for (double x = -4; x < 6; x += 4) figure.stroke({{x, 16}, {x, 30}}, 0.5, tone("#4a2a18"));
  }
  if (level >= 2) {
    for (double side : {-1.0, 1.0}) {
      figure.limb({{side * 15, 22}, {side * 20, 19}}, 5, 4.4, matt(tone("#46536c"), 2, 0.7));
      figure.shape(oval(side * 15, 23, 2.6, 2.6, 8), polished(tone("wood"), 1, 0.6));
    }
  }
  auto cliffs = [=](cairo_t* pen) {
    for (double x = -44; x < 46; x += 11)
      marks::stripe(pen, {{x, 28, kCorner}, {x + 4, 38, kCorner}, {x - 1, 50, kCorner}}, 1.4,
                    rock.darker(0.35).with(0.7));
    marks::stripe(pen, "-46,30 -20,26 0,29 22,26 46,31", 5, tone("#7cc468"));
  };
  figure.shape("-49,48! -44,34 -34,27 -10,28 12,27 34,27 45,35 49,48!", matt(rock, 6, 1, cliffs));
  // The signboard below belongs to the bare rock of level 0, so every higher level ends here.
  if (level > 0) return;
  figure.limb("0,28 0,4", 2.4, 2.4, matt(tone("wood"), 1));
  figure.shape(roundBox(-13, 3, 13, 15, 1.5), matt(tone("#d9a868"), 2));
  figure.stroke("-8,7 8,7", 0.6, tone("#7a4a2a"));
  figure.stroke("-8,11 4,11", 0.6, tone("#7a4a2a"));
}

void drawPennant(Figure& figure, const Request& request) {
  Tone cloth = tone(request.text("color", "coral"));
  figure.shape(
      "-40,-30! -10,-38 20,-24 46,-32! 34,-4! 46,24! 20,32 -10,18 -40,28!",
      matt(cloth, 10, 1, [](cairo_t* pen) { marks::patch(pen, star(-8, -4, 17, 8, 5), tone("gold")); }));
  figure.limb("-43,-46 -43,47", 7, 7, matt(tone("wood"), 2));
}

void drawLotusLamp(Figure& figure, const Request& request) {
  Tone petal = tone(request.text("tint", "#ff8fc0"));
  figure.glow(0, 0, 49, tone("#ffd76a").with(0.55));
  figure.shape(oval(0, 28, 44, 10), matt(tone("#2f9a6a"), 4, 0.8));
  for (double turn : {-66.0, 66.0, -36.0, 36.0})
    figure.shape(turned("0,30! -14,6 0,-26! 14,6", {0, 28}, turn),
                 {petal.lighter(0.65), petal.lighter(0.15), petal.darker(0.1), 6, 0.2, nullptr, 1, 0.7});
  figure.glow(0, -8, 26, tone("#fff3b0").with(0.95));
  figure.shape("-5,0! 5,0! 5,22! -5,22!",
               {tone("#fffdf0"), tone("#ffefc0"), tone("#f0c070"), 3, 0.2, nullptr, 1, 0.6});
  figure.shape("0,-24! 6,-8 0,0 -6,-8",
               {tone("#fff6b0"), tone("#ffc52e"), tone("#ff8a1e"), 2, 0.2, nullptr, 1, 0.4});
  // The front petals come after the candle and its flame, which then seem to stand inside the
  // flower. The turns work out at -28.8, 28.8 and 0, and the upright petal is last, so it lies on
  // top of the other two.
  for (double turn : {-18.0, 18.0, 0.0})
    figure.shape(turned("0,32! -15,16 0,-2! 15,16", {0, 30}, turn * 1.6),
                 {petal.lighter(0.7), petal.lighter(0.2), petal, 6, 0.2, nullptr, 0.94, 0.7});
}

void drawSkyLantern(Figure& figure, const Request&) {
  figure.glow(0, 4, 49, tone("#ffb04a").with(0.5));
  auto ribs = [](cairo_t* pen) {
    marks::blush(pen, 0, 24, 26, 30, tone("#fff6b8"));
    // The ribs bow outward with the paper: 11 from the middle at both ends, 18.7 at half height.
    for (double x : {-11.0, 11.0})
      marks::stripe(pen, {{x, -40}, {x * 1.7, 0}, {x, 40}}, 1.2, tone("#d8642a").with(0.6));
  };
  figure.shape("-14,-38! 0,-42 14,-38! 29,-14 22,32! 0,36 -22,32! -29,-14",
               {tone("#ff9a4a"), tone("#ffb85a"), tone("#ffe48a"), 8, 0.2, ribs});
  figure.shape(oval(0, 33, 21, 4.5, 14),
               {tone("#fffbe0"), tone("#ffef9a"), tone("#ffd24a"), 1, 0.2, nullptr, 1, 0.6});
}
