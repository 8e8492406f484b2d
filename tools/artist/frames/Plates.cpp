#include "Plates.h"

#include <algorithm>

#include "Outline.h"
#include "Style.h"

using namespace style;

void drawPill(cairo_t* pen, const Request& request) {
  constexpr double kMargin = 3;
  Tone ground = tone(request.text("color", "deep"));
  double width = request.width - 2 * kMargin;
  double height = request.height - 2 * kMargin;
  double radius = request.number("radius", std::min(width, height) / 2);
  double opacity = request.number("opacity", 0.72);
  roundedBox(pen, kMargin, kMargin, width, height, radius);
  useLinear(pen, 0, 0, 0, request.height,
            {{0, ground.darker(0.2).with(opacity)}, {1, ground.lighter(0.12).with(opacity)}});
  cairo_fill_preserve(pen);
  outline(pen, 2.5, tone("shallow").with(0.55));
  cairo_new_path(pen);
}

void drawRedDot(cairo_t* pen, const Request& request) {
  double radius = std::min(request.width, request.height) / 2 - 4;
  cairo_arc(pen, request.width / 2, request.height / 2, radius, 0, kTurn);
  shadow(pen, 1, 2);
  outline(pen, 5, tone("white"));
  fillLit(pen, tone("#f2303c"));
  shine(pen, 0.6);
  cairo_new_path(pen);
}

void drawRoomCard(cairo_t* pen, const Request& request) {
  constexpr double kMargin = 9;
  constexpr double kFrame = 9;  // the gold around the blue
  Tone gold = tone(request.text("color", "gold"));
  double width = request.width - 2 * kMargin;
  double height = request.height - 2 * kMargin;
  roundedBox(pen, kMargin, kMargin - 3, width, height, 34);
  shadow(pen, 5, 6);
  outline(pen, 2 * kLineWidth);
  useLinear(pen, 0, 0, 0, request.height,
            {{0, gold.lighter(0.55)}, {0.4, gold}, {0.6, gold.darker(0.18)}, {1, gold.lighter(0.1)}});
  cairo_fill(pen);
  roundedBox(pen, kMargin + kFrame, kMargin - 3 + kFrame, width - 2 * kFrame, height - 2 * kFrame, 26);
  outline(pen, 4);
  useLinear(pen, 0, 0, 0, request.height, {{0, tone("lagoon")}, {0.6, tone("sea")}, {1, tone("deep")}});
  cairo_fill(pen);
}
