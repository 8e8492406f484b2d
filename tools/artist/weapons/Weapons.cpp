#include "Weapons.h"

#include <algorithm>
#include <cmath>

#include "CannonKinds.h"
#include "Figure.h"
#include "Marks.h"
#include "Things.h"

using style::Tone;
using style::tone;

namespace {

Line otherSide(Line line) {
  for (Spot& spot : line) spot.x = -spot.x;
  return line;
}

Line ring(double x, double y, double wide, double high) {
  return oval(x, y, wide, high, 12);
}

void drawCrest(Figure& gun, const Make& make) {
  Skin skin = polished(tone(make.trim), 4);
  std::vector<Line> pieces;
  switch (make.crest) {
    case Crest::kNone:
      return;
    case Crest::kFins:
      pieces = {"14,-30! 33,-44 40,-62! 26,-58 16,-62!"};
      break;
    case Crest::kWings:
      pieces = {"14,-26! 36,-32 45,-46! 30,-44 15,-40!", "14,-36! 37,-46 44,-62! 29,-58 15,-50!",
                "14,-46! 32,-60 36,-78! 24,-70 14,-60!"};
      break;
    case Crest::kHorns:
      pieces = {"13,-34! 30,-36 40,-48 38,-68 33,-78! 32,-62 26,-52 13,-50!"};
      break;
    case Crest::kCrystals:
      pieces = {"13,-24! 32,-26! 45,-36! 34,-38! 14,-38!", "13,-38! 32,-50! 41,-68! 28,-62! 12,-52!"};
      break;
    case Crest::kFlames:
      pieces = {"14,-26! 30,-26 41,-40 38,-52! 33,-46 34,-62 27,-76! 25,-60 19,-56 14,-50!"};
      break;
    case Crest::kPetals:
      pieces = {"12,-28! 30,-26 42,-38 34,-48 14,-44!", "12,-42! 32,-48 37,-66 24,-66 12,-56!"};
      break;
  }
  for (const Line& piece : pieces) {
    gun.shape(piece, skin);
    gun.shape(otherSide(piece), skin);
  }
}

// A barrel that stands on (x, 0) and leans.
void drawBarrel(Figure& gun, const Make& make, double x, double lean, double length, double width) {
  auto at = [&](const Line& line) { return moved(turned(line, {0, 0}, lean), x, 0); };
  double half = width / 2;
  auto block = [&](double from, double to, double wide, double top) {
    return at({{-wide, -from, kCorner}, {-top, -to, kCorner}, {top, -to, kCorner}, {wide, -from, kCorner}});
  };
  gun.shape(block(8, length - 6, half, half * 0.8), polished(tone(make.metal), width * 0.45));
  gun.shape(block(length * 0.5, length * 0.5 + 7, half * 1.02, half), polished(tone(make.trim), 4, 0.7));
  gun.shape(block(length - 17, length - 5, half * 0.96, half * 1.16),
            polished(tone(make.metal).lighter(0.12), width * 0.4));
  gun.shape(at(ring(0, -length + 5, half * 1.16, width * 0.17)), polished(tone(make.trim), 3));
  gun.shape(at(ring(0, -length + 5, half * 0.76, width * 0.1)),
            {tone(make.core).darker(0.5), tone(make.core).darker(0.75), tone(make.core).darker(0.3), 0, 0,
             nullptr, 1, 0.5});
}

}  // namespace

void drawGun(Figure& gun, const Request& request, double length) {
  const Make& make = makeOf(request);
  int barrels = static_cast<int>(request.number("barrels", 1));
  drawCrest(gun, make);
  if (barrels == 1) {
    drawBarrel(gun, make, 0, 0, length, 29);
  } else {
    double spread = barrels == 2 ? 10 : 15;
    drawBarrel(gun, make, -spread, barrels == 2 ? -2 : -7, length - (barrels == 2 ? 0 : 9), 21);
    drawBarrel(gun, make, spread, barrels == 2 ? 2 : 7, length - (barrels == 2 ? 0 : 9), 21);
    if (barrels == 3) drawBarrel(gun, make, 0, 0, length, 24);
  }
  // The breech, with a light that shows its power.
  gun.shape("-21,-3! -25,-14 -21,-34 -10,-42 10,-42 21,-34 25,-14 21,-3!", polished(tone(make.metal), 14));
  gun.shape(ring(0, -25, 13, 13), polished(tone(make.trim), 4));
  gun.shape(ring(0, -25, 8.6, 8.6), {tone(make.core).lighter(0.5), tone(make.core),
                                     tone(make.core).darker(0.2), 6, 1.3, nullptr, 1, 0.6});
  gun.glow(0, -25, 17, tone(make.core).lighter(0.4).with(0.45));
}

void drawCannon(cairo_t* pen, const Request& request) {
  drawFigure(pen, request, {request.width / 2, request.height}, 2, [&](Figure& gun) {
    gun.lightFrom({-0.45, -0.45, 0.8});
    drawGun(gun, request, request.height - 5);
  });
}

void drawStand(cairo_t* pen, const Request& request) {
  drawFigure(pen, request, {request.width / 2, request.height}, 2.4, [&](Figure& stand) {
    stand.lightFrom({-0.3, -0.6, 0.75});
    double half = request.width / 2 - 4;
    double high = request.height - 4;
    stand.shape({{-half, 6, kCorner},
                 {-half, -high * 0.3},
                 {-half * 0.72, -high * 0.8},
                 {0, -high},
                 {half * 0.72, -high * 0.8},
                 {half, -high * 0.3},
                 {half, 6, kCorner}},
                polished(tone(request.text("color", "#3f6fb0")), 16));
    stand.shape({{-half * 0.94, 6, kCorner},
                 {-half * 0.9, -high * 0.3},
                 {-half * 0.64, -high * 0.7},
                 {0, -high * 0.86},
                 {half * 0.64, -high * 0.7},
                 {half * 0.9, -high * 0.3},
                 {half * 0.94, 6, kCorner},
                 {half * 0.8, 6, kCorner},
                 {half * 0.76, -high * 0.24},
                 {half * 0.5, -high * 0.58},
                 {0, -high * 0.72},
                 {-half * 0.5, -high * 0.58},
                 {-half * 0.76, -high * 0.24},
                 {-half * 0.8, 6, kCorner}},
                polished(tone("gold"), 4, 0.6));
    // The plate for the cannon's value.
    double plate = half * 0.8;
    stand.shape({{-plate, -8},
                 {-plate, -28},
                 {-plate + 7, -34},
                 {plate - 7, -34},
                 {plate, -28},
                 {plate, -8},
                 {plate - 7, -2},
                 {-plate + 7, -2}},
                {tone("abyss"), tone("#123264"), tone("#1d4a86"), 4, 0.3});
  });
}

void drawFlash(cairo_t* pen, const Request& request) {
  double life = request.phase;
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 1, [&](Figure& flash) {
    double size = (request.width / 2 - 3) * (0.72 + 0.28 * std::sin(kTurn / 2 * std::min(1.0, life + 0.25)));
    flash.glow(0, 0, request.width / 2 - 1, tone("gold").with(0.9 - 0.6 * life));
    Skin hot = {tone("#ffe45a"), tone("gold"), tone("honey"), 0, 0, nullptr, 1 - 0.5 * life, 0};
    flash.shape(star(0, 0, size, size * 0.46, 9, life * 0.05), hot);
    flash.shape(star(0, 0, size * 0.66, size * 0.34, 9, 0.05 + life * 0.05),
                {tone("foam"), tone("cream"), tone("#ffe45a"), 0, 0, nullptr, 1 - 0.5 * life, 0});
  });
}

void drawShell(cairo_t* pen, const Request& request) {
  const Make& make = makeOf(request);
  double reach = request.width / 2 - 5;
  double high = request.height - 8;
  drawFigure(pen, request, {request.width / 2, request.height}, 2.2, [&](Figure& shell) {
    constexpr int kRibs = 9;
    Tone side = tone(request.text("color", make.metal));
    auto tip = [&](double i, double share) {
      double angle = (i / kRibs - 0.5) * kTurn * 0.56;
      return Spot{reach * share * std::sin(angle), -high * share * std::cos(angle)};
    };
    // Each rib ends in a round scallop.
    Line edge;
    for (int i = 0; i < kRibs; ++i) {
      Spot notch = tip(i, 0.9);
      edge.push_back({notch.x, notch.y, kCorner});
      for (double share : {0.25, 0.5, 0.75}) edge.push_back(tip(i + share, share == 0.5 ? 1 : 0.98));
    }
    Spot last = tip(kRibs, 0.9);
    edge.push_back({last.x, last.y, kCorner});
    edge.push_back({0, 0, kCorner});
    auto ribs = [&](cairo_t* on) {
      for (int i = 1; i < kRibs; ++i)
        marks::stripe(on, {{0, 0}, tip(i, 0.92)}, 2.4, side.darker(0.4).with(0.8));
      for (int i = 0; i < kRibs; ++i)
        marks::stripe(on, {{0, 0}, tip(i + 0.4, 0.93)}, 4, side.lighter(0.6).with(0.5));
    };
    shell.shape(edge, polished(tone(make.trim), 4));
    for (Spot& spot : edge) spot = {spot.x * 0.92, spot.y * 0.92, spot.corner};
    shell.shape(edge, {side.lighter(0.3), side, side.darker(0.3), 6, 0.9, ribs, 1, 0.6});
  });
}
