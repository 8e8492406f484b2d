/*
 * Draws a wreath of two leafy branches tied with a ribbon, and a row of three banded bullets. Both
 * lay down their parts from back to front, since what is drawn later covers what is there already.
 */
#include "MatchThings.h"

#include <cmath>

using style::Tone;
using style::tone;

void drawLaurel(Figure& figure, const Request& request) {
  Tone metal = metalOf(request);
  constexpr int kLeaves = 9;
  for (double side : {-1.0, 1.0}) {
    Line stem;
    for (int i = 0; i <= 12; ++i) {
      double angle = kTurn * (0.5 - i / 12.0 * 0.43);
      // Half a turn is the bottom, so at i = 0 the stem starts at y = 38 - 2 = 36, where the knot
      // will hide it. It ends at 0.07 of a turn, which leaves the wreath open at the top.
      stem.push_back({side * 36 * std::sin(angle), -38 * std::cos(angle) - 2});
    }
    figure.limb(stem, 3.6, 2, polished(metal.darker(0.25), 2));
    for (int i = 0; i < kLeaves; ++i) {
      Spot root = along(stem, 0.06 + 0.92 * i / (kLeaves - 1));
      double lean = side * (165 - i * 19);
      for (double out : {-1.0, 1.0}) {
        Line leaf = {{0, 0, kCorner}, {-4.4, -7}, {-3.4, -14}, {0, -19, kCorner}, {3.4, -14}, {4.4, -7}};
        figure.shape(moved(turned(leaf, {0, 0}, lean - side * 90 + out * 38), root.x, root.y),
                     {metal.lighter(0.5), metal, metal.darker(0.25), 3, 1.1, nullptr, 1, 0.7});
      }
    }
  }
  // The ribbon that holds both branches.
  Skin ribbon = polished(tone("coral"), 4);
  figure.shape("-2,34! -17,40! -11,43! -13,49! 2,39!", ribbon);
  figure.shape("2,34! 17,40! 11,43! 13,49! -2,39!", ribbon);
  figure.shape(oval(0, 36, 4.6, 4.6), ribbon);
}

void drawBullets(Figure& figure, const Request&) {
  // The middle one comes last and stands 10 lower, so its band lies over the inner ends of the
  // other two.
  for (double x : {-25.0, 25.0, 0.0}) {
    double low = x == 0 ? 44 : 34;
    figure.shape({{x - 12, low, kCorner},
                  {x - 12, low - 46},
                  {x, low - 76},
                  {x + 12, low - 46},
                  {x + 12, low, kCorner}},
                 polished(tone("gold"), 8));
    figure.shape(roundBox(x - 13, low - 14, x + 13, low - 7, 2), polished(tone("coral"), 3, 0.6));
  }
}
