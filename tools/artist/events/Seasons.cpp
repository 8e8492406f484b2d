#include "Seasons.h"

#include "Marks.h"

using style::Tone;
using style::tone;

void drawWateringCan(Figure& figure, const Request& request) {
  Tone metal = metalOf(request);
  figure.limb("14,-16 40,-22 42,10 20,22", 6, 6, polished(metal.darker(0.2), 3));
  figure.limb("-14,14 -30,-4 -40,-24", 12, 7, polished(metal, 4));
  figure.shape("-52,-24! -30,-34! -32,-20!", polished(metal.lighter(0.2), 4));
  figure.shape("-18,-14! 22,-14! 26,36! -22,36!", {metal.lighter(0.35), metal, metal.darker(0.3), 12, 1});
  figure.shape(oval(2, -14, 20, 6), polished(metal.darker(0.35), 3));
  for (auto [x, y] : {std::pair{-50.0, -8.0}, {-42.0, 0.0}, {-49.0, 7.0}})
    figure.shape(oval(x, y, 3.5, 5), polished(tone("#6fd8ff"), 2, 0.5));
}

void drawPickaxe(Figure& figure, const Request& request) {
  Tone metal = metalOf(request);
  figure.limb("-30,44 24,-24", 10, 9, polished(tone("#a8693a"), 4));
  figure.shape("-18,-42! 8,-40 30,-26 44,0 46,26! 32,4 14,-14 -2,-26",
               {metal.lighter(0.4), metal, metal.darker(0.25), 7, 1.1});
}

void drawHammer(Figure& figure, const Request& request) {
  Tone metal = metalOf(request);
  figure.limb("-28,44 16,-14", 10, 10, polished(tone("#a8693a"), 4));
  auto head = turned("-20,-14! 26,-14! 26,14! -20,14!", {0, 0}, 37);
  figure.shape(moved(head, 16, -20), {metal.lighter(0.4), metal, metal.darker(0.25), 8, 1.1});
}

void drawPaddle(Figure& figure, const Request& request) {
  Tone metal = metalOf(request);
  figure.limb("36,-44 -10,12", 7, 7, polished(tone("#b8733a"), 3));
  figure.shape("-4,2! 2,12 -12,40 -32,46 -40,36 -32,14 -14,0",
               {metal.lighter(0.4), metal, metal.darker(0.25), 9, 1});
  figure.limb("30,-48 42,-40", 8, 8, polished(metal, 3));
}

void drawLeaf(Figure& figure, const Request&) {
  Tone green = tone("#57b84a");
  auto veins = [=](cairo_t* pen) {
    marks::stripe(pen, {{-30, 36}, {30, -32}}, 3, green.darker(0.35));
    for (double at : {0.3, 0.5, 0.7}) {
      double x = -30 + 60 * at, y = 36 - 68 * at;
      marks::stripe(pen, {{x, y}, {x + 2, y - 20}}, 2, green.darker(0.3));
      marks::stripe(pen, {{x, y}, {x + 20, y + 2}}, 2, green.darker(0.3));
    }
  };
  figure.limb("-28,34 -42,46", 6, 5, polished(green.darker(0.3), 2));
  figure.shape("-30,36! -34,0 -10,-32 38,-40! 34,10 4,36",
               {green.lighter(0.4), green, green.darker(0.25), 10, 0.9, veins});
}

void drawPlainHeart(Figure& figure, const Request&) {
  Tone red = tone("#f0436a");
  figure.shape(twoSided("0,-20! 10,-38 32,-38 44,-20 38,6 18,30 0,44!"),
               {red.lighter(0.35), red, red.darker(0.25), 16, 1.2});
}

void drawShipGun(Figure& figure, const Request& request) {
  Tone metal = metalOf(request);
  Tone wood = tone("#a8693a");
  auto rings = [=](cairo_t* pen) {
    for (double x : {-18.0, 4.0, 26.0})
      marks::stripe(pen, {{x - 12, -30}, {x + 14, 16}}, 5, metal.darker(0.3));
  };
  figure.shape("-40,2 -34,-12 -22,-14! 34,-45! 46,-26! -10,14! -26,18 -38,14",
               {metal.lighter(0.45), metal, metal.darker(0.25), 10, 1.1, rings});
  figure.shape(turned(oval(40, -36, 6, 12, 12), {40, -36}, -30), polished(tone("#33415f"), 2, 0.8));
  figure.shape("-42,30! -30,8! 12,6! 30,30!", polished(wood, 6));
  for (auto [x, radius] : {std::pair{-24.0, 14.0}, {16.0, 14.0}}) {
    figure.shape(oval(x, 32, radius, radius), polished(wood.darker(0.2), 5));
    figure.shape(oval(x, 32, 5, 5), polished(tone("gold"), 3, 0.7));
  }
}

void drawDrop(Figure& figure, const Request& request) {
  Tone colour = tone(request.text("color", "#6fd8ff"));
  figure.shape("0,-46! 22,-6 30,18 18,40 0,46 -18,40 -30,18 -22,-6",
               {colour.lighter(0.6), colour, colour.darker(0.15), 14, 0.9});
}
