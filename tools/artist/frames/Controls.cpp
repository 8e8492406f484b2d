#include "Controls.h"

#include <algorithm>
#include <cmath>

#include "Icons.h"
#include "Lettering.h"
#include "Outline.h"
#include "Style.h"

using namespace style;

void drawPanel(cairo_t* pen, const Request& request) {
  constexpr double kMargin = 9;  // for line and shadow
  Tone ground = tone(request.text("color", "foam"));
  double radius = request.number("radius", 26);
  double height = request.height - request.number("foot", 0);  // clear room below, for buttons that hang out
  roundedBox(pen, kMargin, kMargin - 3, request.width - 2 * kMargin, height - 2 * kMargin, radius);
  shadow(pen, 4, 5);
  outline(pen, 11, kLine);
  useLinear(pen, 0, 0, 0, height, {{0, ground.lighter(0.5)}, {1, ground.mixed(tone("shallow"), 0.55)}});
  cairo_fill_preserve(pen);
  outline(pen, 6, tone("lagoon"));
  cairo_new_path(pen);
}

void drawButton(cairo_t* pen, const Request& request) {
  constexpr double kMargin = 6;
  double width = request.width - 2 * kMargin;
  double height = request.height - 2 * kMargin;
  Tone color = tone(request.text("color", "gold"));
  // The button's edge shows below its face, so that it looks as if it could be pressed down.
  double edge = height * 0.09;
  roundedBox(pen, kMargin, kMargin - 2, width, height, height / 2);
  shadow(pen, 3, 3);
  outline(pen, 2 * kLineWidth);
  fillFlat(pen, color.darker(0.4));
  cairo_new_path(pen);
  roundedBox(pen, kMargin, kMargin - 2, width, height - edge, (height - edge) / 2);
  fillLit(pen, color);
  cairo_new_path(pen);
  // The sky, reflected in its wet upper half.
  double inset = height * 0.07;
  double sky = (height - edge) * 0.42;
  roundedBox(pen, kMargin + height * 0.22, kMargin - 2 + inset, width - height * 0.44, sky, sky / 2);
  useLinear(pen, 0, kMargin - 2 + inset, 0, kMargin - 2 + inset + sky,
            {{0, {1, 1, 1, 0.7}}, {1, {1, 1, 1, 0.05}}});
  cairo_fill(pen);

  std::string text = request.text("text");
  std::string icon = request.text("icon");
  double face = height - edge;
  double left = kMargin + face * 0.3;
  double room = width - face * 0.6;
  if (!icon.empty()) {
    double radius = face * 0.31;
    cairo_save(pen);
    // The icon stands to the left of a caption, also of one that the game writes.
    bool isAlone = text.empty() && !request.has("caption");
    cairo_translate(pen, isAlone ? request.width / 2 : kMargin + face * 0.62, kMargin - 2 + face / 2);
    cairo_scale(pen, radius, radius);
    if (!drawIcon(pen, icon)) refuse(request, "no icon " + icon);
    cairo_restore(pen);
    left += face * 0.72;
    room -= face * 0.72;
  }
  drawCaption(pen, text, left, kMargin - 2, room, face, request.number("size", face * 0.58));
}

void drawSwitch(cairo_t* pen, const Request& request) {
  bool on = request.text("on") == "yes";
  double radius = request.height / 2 - 6;
  roundedBox(pen, 4, 4, request.width - 8, request.height - 12, radius);
  shadow(pen, 2, 3);
  outline(pen, 2 * kLineWidth);
  fillFlat(pen, tone(on ? "kelp" : "steel").darker(on ? 0 : 0.15));
  shine(pen, 0.25);
  cairo_new_path(pen);
  double knob = request.height / 2 - 8;
  cairo_arc(pen, on ? request.width - 8 - knob : 8 + knob, request.height / 2 - 2, knob, 0, 2 * M_PI);
  outline(pen, 2);
  fillLit(pen, tone(on ? "cream" : "white"));
  cairo_new_path(pen);
}

void drawWheel(cairo_t* pen, const Request& request) {
  constexpr int kDrops = 8;  // the wheel turns by one of them at a time
  double radius = std::min(request.width, request.height) / 2;
  cairo_translate(pen, request.width / 2, request.height / 2);
  for (int i = 0; i < kDrops; ++i) {
    double share = static_cast<double>(i + 1) / kDrops;
    double angle = kTurn * i / kDrops;
    cairo_new_path(pen);
    cairo_arc(pen, radius * 0.7 * std::sin(angle), -radius * 0.7 * std::cos(angle),
              radius * (0.1 + 0.1 * share), 0, kTurn);
    outline(pen, 6, kLine.with(0.5 + 0.5 * share));
    fillFlat(pen, tone("foam").mixed(tone("gold"), share).with(0.25 + 0.75 * share));
  }
  cairo_new_path(pen);
}

void drawDisc(cairo_t* pen, const Request& request) {
  double radius = std::min(request.width, request.height) / 2;
  Tone color = tone(request.text("color", "white"));
  useRadial(pen, request.width / 2, request.height / 2, radius * (1 - request.number("soft", 0.1)), radius,
            {{0, color}, {1, color.with(0)}});
  cairo_paint(pen);
}
