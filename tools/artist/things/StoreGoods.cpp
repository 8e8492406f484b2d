/*
 * Draws what a store shows: packs of gold and gems that grow with their amount, a bag for day or
 * night, and a toothed sticker. The packs rest on one routine that works out where the pieces of a
 * heap lie and hands each place to a callback, which draws a coin or a gem there. Larger packs put
 * such a heap into an open chest, between its back and its front. The callbacks run before the
 * call returns, so they may refer to local variables.
 */
#include "StoreGoods.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "Loot.h"
#include "Marks.h"
#include "Prizes.h"

using style::Tone;
using style::tone;

namespace {

// A heap seen from the front: rows from the back to the front, each lower and wider than the one before.
// `put` lays one piece there.
void heap(double bottom, double width, double height, int rows, double piece,
          const std::function<void(double x, double y, int number)>& put) {
  // The number runs on through all rows. It feeds the disorder below and lets the caller vary the
  // pieces.
  int number = 0;
  for (int row = 0; row < rows; ++row) {
    // 0 is the back row and 1 the front row. A single row counts as the front one, which also
    // avoids dividing by 0.
    double depth = rows == 1 ? 1 : static_cast<double>(row) / (rows - 1);
    double half = width * (0.3 + 0.7 * depth) / 2;
    // The step is 1.35 pieces, less than the two radii of a coin, so neighbours overlap. For width
    // 38 and radius 11, the back row has 11.4 / 14.85, rounded to 1, and the front row 38 / 14.85,
    // rounded to 3.
    int pieces = std::max(1, static_cast<int>(std::lround(2 * half / (piece * 1.35))));
    for (int i = 0; i < pieces; ++i) {
      // Runs from -1 at the left to 1 at the right. A lone piece lies in the middle.
      double share = pieces == 1 ? 0 : 2.0 * i / (pieces - 1) - 1;
      double top = height * (1 - depth);
      // The ends of a row hang lower than its middle, by up to 0.16 of the height, which rounds
      // off the heap.
      double sag = share * share * height * 0.16;
      // A sine takes the place of chance, so the same heap comes out the same on every drawing. It
      // shifts a piece by 0.18 of its size at most.
      double disorder = std::sin(number * 2.4 + row) * piece * 0.18;
      put(share * half + disorder, bottom - top + sag, number++);
    }
  }
}

void coins(Figure& figure, double bottom, double width, double height, int rows, double radius) {
  // The heap gives the spot a piece stands on, and coin wants its centre, so it is lifted by one
  // radius.
  heap(bottom, width, height, rows, radius,
       [&](double x, double y, int) { coin(figure, x, y - radius, radius); });
}

void brilliant(Figure& figure, double x, double y, double size, const Tone& color) {
  auto at = [=](double right, double down) {
    // Size 50 gives the measures of drawStone, whose corners and shades these are. Size 13 shrinks
    // its width of 90 to 23.4.
    return Spot{x + right * size / 50, y + down * size / 50, kCorner};
  };
  auto facets = [=](cairo_t* pen) {
    marks::patch(pen, {at(-20, -36), at(20, -36), at(14, -14), at(-14, -14)}, color.lighter(0.75));
    marks::patch(pen, {at(20, -36), at(45, -12), at(14, -14)}, color.lighter(0.3));
    marks::patch(pen, {at(-20, -36), at(-45, -12), at(-14, -14)}, color.lighter(0.55));
    marks::patch(pen, {at(-14, -14), at(14, -14), at(0, 42)}, color.lighter(0.25));
    marks::patch(pen, {at(14, -14), at(45, -12), at(0, 42)}, color.darker(0.25));
    marks::patch(pen, {at(-14, -14), at(-45, -12), at(0, 42)}, color.lighter(0.08));
  };
  figure.shape({at(-20, -36), at(20, -36), at(45, -12), at(0, 42), at(-45, -12)},
               {color, color, color, 0, 0, facets, 1, 0.8});
}

void gems(Figure& figure, double bottom, double width, double height, int rows, double size) {
  static const Tone kTints[] = {tone("#37b7f0"), tone("#5cc9f5"), tone("#2aa5e4")};
  heap(bottom, width, height, rows, size,
       [&](double x, double y, int number) { brilliant(figure, x, y - size, size, kTints[number % 3]); });
}

// An open chest; `fill` draws what lies in it, behind its front.
void chest(Figure& figure, const Tone& wood, const std::function<void()>& fill) {
  Tone gold = tone("gold");
  auto planks = [=](cairo_t* pen) {
    for (double y : {16.0, 29.0}) marks::stripe(pen, {{-50, y}, {50, y}}, 2, wood.darker(0.5));
  };
  figure.shape(twoSided("0,-42! 30,-42 42,-33 42,-4! 0,-4!"), polished(wood.darker(0.1), 5));
  figure.shape(twoSided("0,-35! 26,-35 34,-27 34,-2! 0,-2!"),
               {wood.darker(0.75), wood.darker(0.65), wood.darker(0.5), 0, 0, nullptr, 1, 0.6});
  // The contents must come between the dark inside and the front. The front then hides their lower
  // part, so a heap may reach down to 16 although the gold rim starts at 2.
  fill();
  figure.shape(roundBox(-44, 6, 44, 44, 7), {wood.lighter(0.25), wood, wood.darker(0.3), 9, 0.6, planks});
  figure.shape(roundBox(-47, 2, 47, 13, 4), polished(gold, 5));
  for (double x : {-31.0, 31.0}) figure.shape(roundBox(x - 6, 10, x + 6, 46, 3), polished(gold, 5, 0.7));
  figure.shape(roundBox(-10, 6, 10, 26, 5), polished(gold.lighter(0.2), 5));
}

}  // namespace

void drawGoldPack(Figure& figure, const Request& request) {
  // A fraction is cut off, so 2.7 draws pack 2. Packs 0 to 2 are bare heaps, 3 is a purse among
  // coins, and from 4 on there is a chest.
  int amount = static_cast<int>(request.number("amount"));
  Tone glow = tone("#ffe27a").with(0.7);
  if (amount == 0) coins(figure, 34, 38, 10, 2, 11);
  if (amount == 1) coins(figure, 38, 58, 24, 3, 10.5);
  if (amount == 2) coins(figure, 42, 78, 40, 5, 9.5);
  if (amount == 3) {
    figure.within(0, -6, 0.8, [&] { drawPurse(figure, request); });
    coins(figure, 46, 72, 12, 2, 9);
  }
  if (amount >= 4) {
    double size = amount == 4 ? 0.8 : 0.86;
    // The two purses are drawn before the chest and so stand behind it, half hidden.
    if (amount == 6) {
      for (double side : {-1.0, 1.0}) figure.within(side * 27, -16, 0.5, [&] { drawPurse(figure, request); });
    }
    figure.glow(0, -8, 50, glow);
    figure.within(0, amount == 6 ? -10 : -6, size, [&] {
      chest(figure, tone("#b5672f"), [&] { coins(figure, 16, 72, amount == 4 ? 16 : 34, 4, 10); });
    });
    if (amount >= 5) coins(figure, 47, 74, amount == 5 ? 8 : 16, amount == 5 ? 2 : 3, 8.5);
  }
  // The gleam climbs with the bare heaps, to y = 8, 0 and -8 for amounts 0, 1 and 2, and stays at
  // -22 for the larger packs.
  figure.sparkle(-14, amount < 3 ? 8 - 8 * amount : -22, 17, 0.5);
  if (amount >= 3) figure.sparkle(22, -12, 14, 0.5);
}

void drawGemPack(Figure& figure, const Request& request) {
  int amount = static_cast<int>(request.number("amount"));
  if (amount == 0) gems(figure, 36, 30, 12, 2, 13);
  if (amount == 1) gems(figure, 40, 54, 26, 3, 12);
  if (amount == 2) gems(figure, 44, 76, 42, 4, 11.5);
  if (amount == 3) {
    figure.shape(twoSided("0,-2! 44,-2! 38,30 22,44 0,45"),
                 {tone("#e9d7b0"), tone("#c98d52"), tone("#9a5f2c"), 12, 0.8});
    gems(figure, 12, 70, 38, 4, 11.5);
    // The rim follows the gems and lies over the feet of the front ones, so that they seem to sit
    // in the bowl.
    figure.shape(roundBox(-46, 2, 46, 12, 5), polished(tone("gold"), 4));
  }
  if (amount >= 4) {
    figure.glow(0, -8, 50, tone("#a6ecff").with(0.7));
    figure.within(0, amount == 6 ? -9 : -5, amount == 4 ? 0.8 : 0.88, [&] {
      chest(figure, tone("#3f6fb5"), [&] { gems(figure, 16, 72, amount == 4 ? 18 : 38, 4, 11); });
    });
    if (amount >= 5) gems(figure, 48, 74, amount == 5 ? 8 : 18, amount == 5 ? 2 : 3, 9);
  }
  figure.sparkle(-14, amount < 3 ? 6 - 9 * amount : -20, 18, 0.5);
  if (amount >= 3) figure.sparkle(22, -14, 15, 0.5);
}

void drawHourBag(Figure& figure, const Request& request) {
  // Only the presence of night is asked for here, not its value.
  bool isNight = request.has("night");
  Tone cloth = tone(isNight ? "#4a55a8" : "#3fa35f");
  Tone light = tone(isNight ? "#ffe9a8" : "#ffd23a");
  figure.shape(twoSided("0,-26! 16,-27! 27,-42! 15,-39 7,-44 0,-40"), polished(cloth.lighter(0.25), 5));
  figure.shape(twoSided("0,-24! 15,-24! 34,-6 43,18 36,40 16,46 0,46"),
               {cloth.lighter(0.2), cloth, cloth.darker(0.35), 20, 1});
  figure.shape(roundBox(-19, -30, 19, -20, 5), polished(tone("gold"), 4));
  if (isNight) {
    figure.shape("6,-8 -10,-2 -15,14 -6,30 12,33 22,26 8,23 0,12 2,0", polished(light, 5, 0.8));
    figure.shape(star(17, 4, 7, 3, 5), polished(light, 2, 0.7));
  } else {
    figure.shape(star(0, 13, 24, 15, 10), polished(tone("honey"), 3, 0.8));
    figure.shape(oval(0, 13, 13.5, 13.5), polished(light, 6, 0.7));
  }
}

void drawSticker(Figure& figure, const Request& request) {
  Tone color = tone(request.text("color", "coral"));
  // The teeth are 47 - 40 = 7 deep. The disc of 35 stays inside them and leaves an even ground for
  // writing.
  figure.shape(star(0, 0, 47, 40, 14), {color.lighter(0.25), color, color.darker(0.2), 8, 0.8});
  figure.shape(oval(0, 0, 35, 35), {color, color, color.lighter(0.08), 0, 0, nullptr, 1, 0.35});
}
