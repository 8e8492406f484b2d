// What one goes to sea with: rods and yachts.

#include <cmath>

#include "Loot.h"
#include "Marks.h"
#include "Things.h"

using style::Tone;
using style::tone;

void drawRod(Figure& figure, const Request& request) {
  Tone metal = request.text("metal") == "wood" ? tone("#b9c24a") : metalOf(request);
  figure.stroke("40,-45 46,-10 38,18", 1.3, tone("white"));
  figure.limb("-40,43 -5,5 40,-45", 7, 2.4, {metal.lighter(0.5), metal, metal.darker(0.25), 3, 1.2});
  for (double share : {0.35, 0.6, 0.82}) {
    Spot at = along("-40,43 -5,5 40,-45", share);
    figure.shape(oval(at.x, at.y, 4.2, 4.2), polished(tone("coral"), 2, 0.7));
  }
  figure.limb("-43,46 -27,29", 10, 9, polished(tone("#7a4a2a"), 3));
  figure.shape(oval(-12, 25, 12, 12), polished(tone("#4c6a9a"), 6));
  figure.shape(oval(-12, 25, 5, 5), polished(metal.lighter(0.2), 3, 0.7));
  figure.limb("-3,32 6,38", 4, 4, polished(tone("white"), 1, 0.7));
  // The float at the line's end.
  figure.shape(oval(37, 25, 7, 9), {tone("coral"), tone("#ff8f7a"), tone("white"), 4, 0.9});
}

void drawYacht(Figure& figure, const Request& request) {
  int size = static_cast<int>(request.number("size"));
  Tone hull = tone(size == 0 ? "lagoon" : size == 1 ? "coral" : "gold");
  Tone white = tone("white");
  Skin cabin = {white, tone("#f2f8ff"), tone("#c7d9ee"), 6, 0.8};
  for (int deck = size; deck >= 0; --deck) {
    double top = 2 - 15.0 * (deck + 1);
    double half = 30 - 7.0 * deck;
    figure.shape({{-half, top + 17, kCorner},
                  {-half + 4, top, kCorner},
                  {half - 12, top, kCorner},
                  {half, top + 17, kCorner}},
                 cabin);
    for (double x = -half + 10; x < half - 10; x += 11) {
      figure.shape(roundBox(x, top + 4, x + 7, top + 11, 2),
                   {tone("deep"), tone("lagoon"), tone("shallow"), 0, 0.6, nullptr, 1, 0.4});
    }
  }
  double mast = 2 - 15.0 * (size + 1);
  figure.limb({{-6, mast}, {-6, mast - 13}}, 2.4, 2, polished(tone("steel"), 1, 0.7));
  figure.shape({{-5, mast - 13, kCorner}, {9, mast - 9, kCorner}, {-5, mast - 5, kCorner}},
               polished(tone("coral"), 2, 0.6));
  figure.shape("-44,2! 47,-2! 36,22 24,28 -32,28 -41,18",
               {hull.lighter(0.35), hull, hull.darker(0.25), 10, 1});
  figure.stroke("-42,9 41,6", 2.4, white);
  figure.shape("-48,27 -36,21 -22,28 -8,22 6,28 20,22 34,28 48,22 46,38 0,42 -46,38",
               {tone("shallow"), tone("lagoon"), tone("sea"), 5, 0.7, nullptr, 0.95, 0.8});
}

void drawHourglass(Figure& figure, const Request&) {
  Tone gold = tone("gold");
  figure.shape(twoSided("0,-36! 25,-36! 24,-20 5,-1 5,1 24,20 25,36! 0,36!"),
               {tone("white"), tone("#d8f6ff"), tone("#a8e4f2"), 7, 1, nullptr, 0.95});
  Tone sand = tone("#ffbe4a");
  figure.shape(twoSided("0,-17! 18,-20! 4,-2! 0,-1!"),
               {sand.lighter(0.4), sand, sand.darker(0.1), 2, 0.3, nullptr, 1, 0.3});
  figure.shape(twoSided("0,12! 8,20 21,33! 0,34!"),
               {sand.lighter(0.4), sand, sand.darker(0.1), 3, 0.3, nullptr, 1, 0.3});
  figure.stroke("0,-2 0,14", 2, sand);
  for (double y : {-41.0, 41.0}) figure.shape(roundBox(-32, y - 6, 32, y + 6, 5), polished(gold, 5));
  for (double x : {-29.0, 29.0})
    figure.limb({{x, -36}, {x, 36}}, 4.5, 4.5, polished(gold.darker(0.1), 2, 0.8));
}
