#include "Icons.h"

#include <cmath>
#include <map>

#include "LobbySigns.h"
#include "Outline.h"
#include "Style.h"

using namespace style;

namespace {

// Adds a sign's parts to the path. The outline is drawn before the fill, so that the parts become one shape.
using Shape = void (*)(cairo_t* pen);

void line(cairo_t* pen, std::initializer_list<double> points) {
  bool first = true;
  for (auto p = points.begin(); p != points.end(); p += 2) {
    first ? cairo_move_to(pen, p[0], p[1]) : cairo_line_to(pen, p[0], p[1]);
    first = false;
  }
}

void disc(cairo_t* pen, double x, double y, double radius) {
  cairo_new_sub_path(pen);
  cairo_arc(pen, x, y, radius, 0, kTurn);
}

void news(cairo_t* pen) {  // a speaking trumpet
  line(pen, {-0.75, -0.28, -0.35, -0.3, 0.55, -0.8, 0.55, 0.6, -0.35, 0.2, -0.75, 0.2});
  cairo_close_path(pen);
  line(pen, {-0.5, 0.25, -0.32, 0.85, -0.05, 0.8, -0.15, 0.3});
  cairo_close_path(pen);
  roundedBox(pen, 0.66, -0.33, 0.22, 0.46, 0.11);
}

void headset(cairo_t* pen) {
  cairo_new_sub_path(pen);
  cairo_arc(pen, 0, 0, 0.78, kTurn / 2, 0);
  cairo_arc_negative(pen, 0, 0, 0.56, 0, kTurn / 2);
  cairo_close_path(pen);
  roundedBox(pen, -0.9, -0.08, 0.36, 0.66, 0.16);
  roundedBox(pen, 0.54, -0.08, 0.36, 0.66, 0.16);
  line(pen, {0.62, 0.5, 0.78, 0.5, 0.72, 0.78, 0.3, 0.92, 0.25, 0.76, 0.58, 0.66});
  cairo_close_path(pen);
  disc(pen, 0.14, 0.82, 0.16);
}

void info(cairo_t* pen) {
  disc(pen, 0, -0.62, 0.2);
  roundedBox(pen, -0.18, -0.3, 0.36, 1.1, 0.14);
  roundedBox(pen, -0.34, 0.62, 0.68, 0.2, 0.1);
  roundedBox(pen, -0.32, -0.3, 0.4, 0.2, 0.1);
}

void hand(cairo_t* pen) {  // a finger that taps
  roundedBox(pen, -0.38, -0.7, 0.26, 1.1, 0.13);
  roundedBox(pen, -0.14, -0.22, 0.25, 0.7, 0.12);
  roundedBox(pen, 0.09, -0.16, 0.25, 0.7, 0.12);
  roundedBox(pen, 0.32, -0.08, 0.24, 0.6, 0.12);
  roundedBox(pen, -0.4, 0.05, 0.96, 0.82, 0.3);
  line(pen, {-0.34, 0.66, -0.78, 0.1, -0.62, -0.06, -0.3, 0.2});
  cairo_close_path(pen);
}

void more(cairo_t* pen) {  // four tiles
  for (double x : {-0.7, 0.08}) {
    for (double y : {-0.7, 0.08}) roundedBox(pen, x, y, 0.62, 0.62, 0.16);
  }
}

void friends(cairo_t* pen) {
  disc(pen, 0.36, -0.4, 0.28);
  roundedBox(pen, 0.0, 0.0, 0.78, 0.66, 0.3);
  disc(pen, -0.3, -0.26, 0.34);
  roundedBox(pen, -0.8, 0.2, 1.0, 0.66, 0.32);
}

void check(cairo_t* pen) {
  line(pen, {-0.85, 0.02, -0.55, -0.3, -0.2, 0.08, 0.55, -0.72, 0.86, -0.42, -0.2, 0.72});
  cairo_close_path(pen);
}

void ahead(cairo_t* pen) {  // to the right
  line(pen, {-0.5, -0.8, 0.65, 0, -0.5, 0.8, -0.15, 0});
  cairo_close_path(pen);
}

void back(cairo_t* pen) {
  cairo_scale(pen, -1, 1);
  ahead(pen);
  cairo_scale(pen, -1, 1);
}

void bar(cairo_t* pen, double x, double y, double length, double turn) {
  cairo_save(pen);
  cairo_translate(pen, x, y);
  cairo_rotate(pen, turn);
  roundedBox(pen, -length, -0.17, 2 * length, 0.34, 0.14);
  cairo_restore(pen);
}

void cross(cairo_t* pen) {
  bar(pen, 0, 0, 0.82, kTurn / 8);
  bar(pen, 0, 0, 0.82, -kTurn / 8);
}

void arrow(cairo_t* pen) {  // back
  line(pen, {-0.85, 0, 0.1, -0.8, 0.1, -0.3, 0.85, -0.3, 0.85, 0.3, 0.1, 0.3, 0.1, 0.8});
  cairo_close_path(pen);
}

void plus(cairo_t* pen) {
  bar(pen, 0, 0, 0.75, 0);
  bar(pen, 0, 0, 0.75, kTurn / 4);
}

void question(cairo_t* pen) {
  cairo_new_sub_path(pen);
  cairo_arc(pen, 0, -0.38, 0.5, kTurn / 2, kTurn * 0.14);
  line(pen, {0.18, 0.2, 0.18, 0.4, -0.18, 0.4, -0.18, 0.05, 0.1, -0.14});
  cairo_arc_negative(pen, 0, -0.38, 0.2, kTurn * 0.14, kTurn / 2);
  cairo_close_path(pen);
  disc(pen, 0, 0.7, 0.2);
}

const std::map<std::string, Shape> kSigns = {
    {"news", news},       {"headset", headset}, {"info", info},        {"hand", hand}, {"more", more},
    {"friends", friends}, {"check", check},     {"ahead", ahead},      {"back", back}, {"cross", cross},
    {"arrow", arrow},     {"plus", plus},       {"question", question}};

}  // namespace

bool drawIcon(cairo_t* pen, const std::string& name) {
  auto sign = kSigns.find(name);
  if (sign == kSigns.end()) {
    sign = lobbySigns().find(name);
    if (sign == lobbySigns().end()) return false;
  }
  double unit = 1;  // one point of the picture in the sign's own measure
  double ignored = 0;
  cairo_device_to_user_distance(pen, &unit, &ignored);
  cairo_new_path(pen);
  sign->second(pen);
  outline(pen, 5 * std::abs(unit));
  fillFlat(pen, tone("white"));
  cairo_new_path(pen);
  return true;
}
