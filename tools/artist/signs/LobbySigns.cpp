#include "LobbySigns.h"

#include <cmath>

#include "Outline.h"
#include "Style.h"

using style::roundedBox;

namespace {

void line(cairo_t* pen, std::initializer_list<double> points) {
  cairo_new_sub_path(pen);
  for (auto p = points.begin(); p != points.end(); p += 2) cairo_line_to(pen, p[0], p[1]);
}

void disc(cairo_t* pen, double x, double y, double radius) {
  cairo_new_sub_path(pen);
  cairo_arc(pen, x, y, radius, 0, kTurn);
}

void shop(cairo_t* pen) {  // a bag with its handle
  cairo_new_sub_path(pen);
  cairo_arc(pen, 0, -0.34, 0.42, kTurn / 2, 0);
  cairo_arc_negative(pen, 0, -0.34, 0.24, 0, kTurn / 2);
  cairo_close_path(pen);
  line(pen, {-0.72, -0.3, 0.72, -0.3, 0.86, 0.85, -0.86, 0.85});
  cairo_close_path(pen);
}

void gift(cairo_t* pen) {
  roundedBox(pen, -0.72, 0.02, 0.64, 0.84, 0.08);
  roundedBox(pen, 0.08, 0.02, 0.64, 0.84, 0.08);
  roundedBox(pen, -0.84, -0.36, 0.76, 0.3, 0.08);
  roundedBox(pen, 0.08, -0.36, 0.76, 0.3, 0.08);
  for (double side : {-1.0, 1.0}) {
    line(pen, {0, -0.42, side * 0.2, -0.86, side * 0.6, -0.84, side * 0.52, -0.5});
    cairo_close_path(pen);
  }
}

void star(cairo_t* pen) {
  for (int i = 0; i < 10; ++i) {
    double reach = i % 2 ? 0.42 : 0.95;
    cairo_line_to(pen, reach * std::sin(kTurn * i / 10), 0.06 - reach * std::cos(kTurn * i / 10));
  }
  cairo_close_path(pen);
}

void crown(cairo_t* pen) {
  line(pen, {-0.85, -0.45, -0.4, 0, 0, -0.8, 0.4, 0, 0.85, -0.45, 0.66, 0.4, -0.66, 0.4});
  cairo_close_path(pen);
  roundedBox(pen, -0.66, 0.52, 1.32, 0.24, 0.1);
}

void swap(cairo_t* pen) {  // one thing for another
  for (double side : {-1.0, 1.0}) {
    line(pen, {side * -0.85, side * -0.18, side * -0.85, side * -0.5, side * 0.2, side * -0.5, side * 0.2,
               side * -0.86, side * 0.86, side * -0.34, side * 0.2, side * 0.16, side * 0.2, side * -0.18});
    cairo_close_path(pen);
  }
}

void cannon(cairo_t* pen) {
  cairo_save(pen);
  cairo_rotate(pen, -0.6);
  roundedBox(pen, -0.7, -0.32, 1.3, 0.58, 0.2);
  roundedBox(pen, 0.6, -0.4, 0.28, 0.74, 0.08);
  cairo_restore(pen);
  disc(pen, -0.3, 0.48, 0.36);
}

void film(cairo_t* pen) {  // a short picture to watch
  roundedBox(pen, -0.88, -0.66, 1.76, 1.32, 0.24);
  cairo_new_sub_path(pen);
  line(pen, {-0.24, -0.38, -0.24, 0.38, 0.44, 0});
  cairo_close_path(pen);
}

void gear(cairo_t* pen) {
  constexpr int kTeeth = 8;
  for (int i = 0; i < 4 * kTeeth; ++i) {
    double reach = i % 4 < 2 ? 0.94 : 0.7;
    double angle = kTurn * (i + 0.5) / (4 * kTeeth);
    cairo_line_to(pen, reach * std::cos(angle), reach * std::sin(angle));
  }
  cairo_close_path(pen);
  cairo_new_sub_path(pen);
  cairo_arc_negative(pen, 0, 0, 0.3, kTurn, 0);
  cairo_close_path(pen);
}

void fold(cairo_t* pen) {  // points to where a menu comes out
  line(pen, {-0.5, -0.8, 0.5, 0, -0.5, 0.8, -0.2, 0});
  cairo_close_path(pen);
}

void plus(cairo_t* pen) {
  line(pen, {-0.22, -0.72, 0.22,  -0.72, 0.22,  -0.22, 0.72,  -0.22, 0.72,  0.22,  0.22,  0.22,
             0.22,  0.72,  -0.22, 0.72,  -0.22, 0.22,  -0.72, 0.22,  -0.72, -0.22, -0.22, -0.22});
  cairo_close_path(pen);
}

void dice(cairo_t* pen) {
  roundedBox(pen, -0.74, -0.74, 1.48, 1.48, 0.3);
  for (double x : {-0.36, 0.36}) {
    for (double y : {-0.36, 0.36}) {
      cairo_new_sub_path(pen);
      cairo_arc_negative(pen, x, y, 0.15, kTurn, 0);
    }
  }
  cairo_new_sub_path(pen);
  cairo_arc_negative(pen, 0, 0, 0.15, kTurn, 0);
}

void fish(cairo_t* pen) {
  cairo_move_to(pen, -0.9, 0);
  cairo_curve_to(pen, -0.5, -0.75, 0.2, -0.6, 0.42, -0.12);
  cairo_line_to(pen, 0.9, -0.55);
  cairo_line_to(pen, 0.78, 0);
  cairo_line_to(pen, 0.9, 0.55);
  cairo_line_to(pen, 0.42, 0.12);
  cairo_curve_to(pen, 0.2, 0.6, -0.5, 0.75, -0.9, 0);
  cairo_close_path(pen);
  cairo_new_sub_path(pen);
  cairo_arc_negative(pen, -0.46, -0.12, 0.1, kTurn, 0);
}

void cup(cairo_t* pen) {  // what the best one wins
  line(pen, {-0.52, -0.85, 0.52, -0.85, 0.42, 0, 0.12, 0.28, 0.12, 0.55, -0.12, 0.55, -0.12, 0.28, -0.42, 0});
  cairo_close_path(pen);
  roundedBox(pen, -0.46, 0.62, 0.92, 0.26, 0.08);
  for (double side : {-1.0, 1.0}) {
    line(pen, {side * 0.6, -0.72, side * 0.92, -0.72, side * 0.8, -0.2, side * 0.5, -0.02, side * 0.54, -0.28,
               side * 0.68, -0.5, side * 0.57, -0.5});
    cairo_close_path(pen);
  }
}

void boat(cairo_t* pen) {
  line(pen, {-0.92, 0.32, 0.92, 0.32, 0.6, 0.82, -0.6, 0.82});
  cairo_close_path(pen);
  line(pen, {-0.06, -0.88, -0.06, 0.2, -0.72, 0.2});
  cairo_close_path(pen);
  line(pen, {0.1, -0.66, 0.1, 0.2, 0.66, 0.2});
  cairo_close_path(pen);
}

}  // namespace

const std::map<std::string, void (*)(cairo_t*)>& lobbySigns() {
  static const std::map<std::string, void (*)(cairo_t*)> signs = {
      {"shop", shop},     {"gift", gift}, {"star", star}, {"crown", crown}, {"swap", swap},
      {"cannon", cannon}, {"film", film}, {"gear", gear}, {"fold", fold},   {"plus", plus},
      {"dice", dice},     {"fish", fish}, {"cup", cup},   {"boat", boat}};
  return signs;
}
