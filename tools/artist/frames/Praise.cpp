#include "Praise.h"

#include <algorithm>
#include <cmath>

#include "Things.h"

using style::Tone;
using style::tone;

void drawWinPlate(cairo_t* pen, const Request& request) {
  constexpr int kLamps = 12;
  double reach = std::min(request.width, request.height) / 2 - 3;
  int rays = static_cast<int>(request.number("rays"));
  double radius = rays > 0 ? reach * 0.74 : reach;
  Tone ground = tone(request.text("color", "violet"));
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 2.4, [&](Figure& plate) {
    Tone gold = tone("gold");
    if (rays > 0) {
      plate.glow(0, 0, reach, gold.with(0.8));
      double turn = 2 * request.phase / rays;  // by two rays in a cycle, since long and short ones alternate
      for (int i = 0; i < rays; ++i) {
        double long_ = i % 2 == 0 ? 1 : 0.88;
        Line ray = {{-reach * 0.09, -radius * 0.9, kCorner},
                    {0, -reach * long_, kCorner},
                    {reach * 0.09, -radius * 0.9, kCorner}};
        plate.shape(turned(ray, {0, 0}, 360 * (turn + static_cast<double>(i) / rays)),
                    {tone("#fff6b8"), gold, tone("honey"), 3, 0.9, nullptr, 1, 0.8});
      }
    }
    plate.shape(oval(0, 0, radius, radius), {gold.lighter(0.5), gold, tone("honey"), radius * 0.08, 1.2});
    plate.shape(oval(0, 0, radius * 0.8, radius * 0.8),
                {ground.darker(0.45), ground.darker(0.15), ground.lighter(0.25), radius * 0.06, 0.6, nullptr,
                 1, 0.7});
    plate.glow(0, radius * 0.1, radius * 0.75, ground.lighter(0.6).with(0.5));
    for (int i = 0; i < kLamps; ++i) {
      double angle = kTurn * i / kLamps;
      double since = (request.phase * request.number("frames") + i) / 3;  // every third lamp is lit
      bool lit = since - std::floor(since + 0.01) < 0.3;
      double x = radius * 0.9 * std::sin(angle);
      double y = -radius * 0.9 * std::cos(angle);
      if (lit) plate.glow(x, y, radius * 0.2, tone("#fffbe0").with(0.95));
      plate.shape(oval(x, y, radius * 0.062, radius * 0.062),
                  lit ? Skin{tone("white"), tone("#fffbe0"), tone("#ffe98a"), 2, 1, nullptr, 1, 0.6}
                      : polished(tone("#e0562e"), 2, 0.6));
    }
  });
}
