#include "Flags.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <vector>

#include "Outline.h"
#include "Style.h"

using namespace style;

namespace {

// A flag's field, then what lies on it. All in a box of 2 x 2 about the origin.
struct Stripe {
  const char* color;
  double share;
};

struct Flag {
  bool upright;  // stripes stand side by side
  std::vector<Stripe> stripes;
  void (*sign)(cairo_t* pen);
};

void star(cairo_t* pen, double x, double y, double radius, const char* color, int points = 5,
          double turn = 0) {
  double inner = points == 5 ? 0.382 : 0.6;
  for (int i = 0; i < 2 * points; ++i) {
    double angle = turn + kTurn * i / (2 * points);
    double r = i % 2 == 0 ? radius : radius * inner;
    cairo_line_to(pen, x + r * std::sin(angle), y - r * std::cos(angle));
  }
  cairo_close_path(pen);
  fillFlat(pen, tone(color));
  cairo_new_path(pen);
}

void disc(cairo_t* pen, double x, double y, double radius, const char* color) {
  cairo_new_path(pen);
  cairo_arc(pen, x, y, radius, 0, kTurn);
  fillFlat(pen, tone(color));
  cairo_new_path(pen);
}

void box(cairo_t* pen, double x, double y, double width, double height, const char* color) {
  cairo_rectangle(pen, x, y, width, height);
  fillFlat(pen, tone(color));
  cairo_new_path(pen);
}

void moon(cairo_t* pen, double x, double y, double radius, const char* color, const char* behind) {
  disc(pen, x, y, radius, color);
  disc(pen, x + radius * 0.35, y, radius * 0.82, behind);
}

void chinese(cairo_t* pen) {
  star(pen, -0.3, -0.15, 0.42, "#ffde00");
  for (int i = 0; i < 4; ++i) {
    double angle = -0.9 + 0.55 * i;
    star(pen, -0.3 + 0.72 * std::cos(angle), -0.15 + 0.72 * std::sin(angle), 0.13, "#ffde00");
  }
}

void unionJack(cairo_t* pen) {  // in the upper left quarter
  cairo_save(pen);
  cairo_rectangle(pen, -1, -1, 1, 1);
  cairo_clip(pen);
  box(pen, -1, -1, 1, 1, "#00247d");
  auto cross = [pen](double width, const char* color, bool slanting) {
    for (int i = 0; i < 2; ++i) {
      if (slanting) {
        cairo_move_to(pen, -1, i ? 0 : -1);
        cairo_line_to(pen, 0, i ? -1 : 0);
      } else {
        cairo_move_to(pen, i ? -0.5 : -1, i ? -1 : -0.5);
        cairo_line_to(pen, i ? -0.5 : 0, i ? 0 : -0.5);
      }
    }
    cairo_set_line_width(pen, width);
    use(pen, tone(color));
    cairo_stroke(pen);
  };
  cross(0.2, "#ffffff", true);
  cross(0.07, "#cf142b", true);
  cross(0.3, "#ffffff", false);
  cross(0.16, "#cf142b", false);
  cairo_restore(pen);
}

void australian(cairo_t* pen) {
  unionJack(pen);
  star(pen, -0.4, 0.45, 0.24, "#ffffff", 7);
  for (auto [x, y] : {std::pair{0.45, -0.5}, {0.72, -0.1}, {0.45, 0.55}, {0.22, 0.02}})
    star(pen, x, y, 0.14, "#ffffff", 7);
}

void newZealand(cairo_t* pen) {
  unionJack(pen);
  for (auto [x, y] : {std::pair{0.45, -0.5}, {0.75, -0.05}, {0.45, 0.55}, {0.18, 0.0}}) {
    star(pen, x, y, 0.19, "#ffffff");
    star(pen, x, y, 0.13, "#cc142b");
  }
}

void american(cairo_t* pen) {
  box(pen, -1, -1, 1.05, 1.08, "#3c3b6e");
  for (int row = 0; row < 4; ++row) {
    for (int column = 0; column < 4; ++column) {
      star(pen, -0.82 + 0.24 * column + (row % 2) * 0.1, -0.78 + 0.24 * row, 0.085, "#ffffff");
    }
  }
}

void malaysian(cairo_t* pen) {
  box(pen, -1, -1, 1.15, 1.14, "#010066");
  moon(pen, -0.5, -0.36, 0.33, "#ffcc00", "#010066");
  star(pen, -0.22, -0.36, 0.2, "#ffcc00", 14);
}

void korean(cairo_t* pen) {
  cairo_save(pen);
  cairo_rotate(pen, 0.55);
  cairo_arc(pen, 0, 0, 0.46, kTurn / 2, 0);
  fillFlat(pen, tone("#cd2e3a"));
  cairo_new_path(pen);
  cairo_arc(pen, 0, 0, 0.46, 0, kTurn / 2);
  fillFlat(pen, tone("#0047a0"));
  cairo_new_path(pen);
  disc(pen, -0.23, 0, 0.23, "#cd2e3a");
  disc(pen, 0.23, 0, 0.23, "#0047a0");
  cairo_restore(pen);
  for (int corner = 0; corner < 4; ++corner) {
    cairo_save(pen);
    cairo_rotate(pen, kTurn / 8 + kTurn / 4 * corner);
    for (int bar = 0; bar < 3; ++bar) box(pen, 0.6 + 0.11 * bar, -0.16, 0.07, 0.32, "#000000");
    cairo_restore(pen);
  }
}

void greek(cairo_t* pen) {
  box(pen, -1, -1, 1.1, 1.12, "#0d5eaf");
  box(pen, -0.56, -1, 0.22, 1.12, "#ffffff");
  box(pen, -1, -0.55, 1.1, 0.22, "#ffffff");
}

void indian(cairo_t* pen) {
  disc(pen, 0, 0, 0.3, "#000088");
  disc(pen, 0, 0, 0.24, "#ffffff");
  star(pen, 0, 0, 0.24, "#000088", 12);
  disc(pen, 0, 0, 0.07, "#000088");
}

void philippine(cairo_t* pen) {
  cairo_move_to(pen, -1, -1);
  cairo_line_to(pen, 0.15, 0);
  cairo_line_to(pen, -1, 1);
  cairo_close_path(pen);
  fillFlat(pen, tone("#ffffff"));
  cairo_new_path(pen);
  star(pen, -0.55, 0, 0.26, "#fcd116", 8);
}

void cambodian(cairo_t* pen) {  // the temple's three towers
  box(pen, -0.5, 0.2, 1.0, 0.12, "#ffffff");
  for (auto [x, height] : {std::pair{-0.32, 0.42}, {0.0, 0.62}, {0.32, 0.42}}) {
    cairo_move_to(pen, x - 0.13, 0.22);
    cairo_curve_to(pen, x - 0.13, 0.22 - height * 0.6, x, 0.22 - height * 0.7, x, 0.22 - height);
    cairo_curve_to(pen, x, 0.22 - height * 0.7, x + 0.13, 0.22 - height * 0.6, x + 0.13, 0.22);
    cairo_close_path(pen);
    fillFlat(pen, tone("#ffffff"));
    cairo_new_path(pen);
  }
}

void japanese(cairo_t* pen) {
  disc(pen, 0, 0, 0.55, "#bc002d");
}

void vietnamese(cairo_t* pen) {
  star(pen, 0, 0, 0.62, "#ffff00");
}

std::vector<Stripe> stripes(const char* odd, const char* even, int count) {
  std::vector<Stripe> all;
  for (int i = 0; i < count; ++i) all.push_back({i % 2 ? even : odd, 1});
  return all;
}

const std::map<std::string, Flag>& flags() {
  static const std::map<std::string, Flag> kFlags = {
      {"CN", {false, {{"#de2910", 1}}, chinese}},
      {"ID", {false, {{"#e70011", 1}, {"#ffffff", 1}}, nullptr}},
      {"US", {false, stripes("#b22234", "#ffffff", 13), american}},
      {"TH",
       {false, {{"#a51931", 1}, {"#f4f5f8", 1}, {"#2d2a4a", 2}, {"#f4f5f8", 1}, {"#a51931", 1}}, nullptr}},
      {"VN", {false, {{"#da251d", 1}}, vietnamese}},
      {"KH", {false, {{"#032ea1", 1}, {"#e00025", 2}, {"#032ea1", 1}}, cambodian}},
      {"MY", {false, stripes("#cc0001", "#ffffff", 14), malaysian}},
      {"IN", {false, {{"#ff9933", 1}, {"#ffffff", 1}, {"#138808", 1}}, indian}},
      {"AU", {false, {{"#00247d", 1}}, australian}},
      {"PH", {false, {{"#0038a8", 1}, {"#ce1126", 1}}, philippine}},
      {"KR", {false, {{"#ffffff", 1}}, korean}},
      {"JP", {false, {{"#ffffff", 1}}, japanese}},
      {"NZ", {false, {{"#00247d", 1}}, newZealand}},
      {"DE", {false, {{"#1a1a1a", 1}, {"#dd0000", 1}, {"#ffce00", 1}}, nullptr}},
      {"FR", {true, {{"#0055a4", 1}, {"#ffffff", 1}, {"#ef4135", 1}}, nullptr}},
      {"RU", {false, {{"#ffffff", 1}, {"#0039a6", 1}, {"#d52b1e", 1}}, nullptr}},
      {"GR", {false, stripes("#0d5eaf", "#ffffff", 9), greek}},
      {"IT", {true, {{"#008c45", 1}, {"#f4f5f0", 1}, {"#cd212a", 1}}, nullptr}}};
  return kFlags;
}

}  // namespace

void drawFlag(cairo_t* pen, const Request& request) {
  auto entry = flags().find(request.text("country"));
  if (entry == flags().end()) refuse(request, "no flag of " + request.text("country"));
  const Flag& flag = entry->second;
  double radius = std::min(request.width, request.height) / 2 - 4;
  cairo_translate(pen, request.width / 2, request.height / 2 - 1);
  cairo_arc(pen, 0, 0, radius, 0, kTurn);
  shadow(pen, 2, 2);

  cairo_save(pen);
  cairo_clip(pen);
  cairo_scale(pen, radius, radius);
  double whole = 0;
  for (const Stripe& stripe : flag.stripes) whole += stripe.share;
  double at = -1;
  for (const Stripe& stripe : flag.stripes) {
    double width = 2 * stripe.share / whole;
    flag.upright ? box(pen, at, -1, width + 0.01, 2, stripe.color)
                 : box(pen, -1, at, 2, width + 0.01, stripe.color);
    at += width;
  }
  if (flag.sign) flag.sign(pen);
  cairo_restore(pen);

  cairo_new_path(pen);
  cairo_arc(pen, 0, 0, radius, 0, kTurn);
  shine(pen, 0.35);
  outline(pen, 5, tone("white"));
  cairo_new_path(pen);
  cairo_arc(pen, 0, 0, radius + 2.2, 0, kTurn);
  outline(pen, 2);
}
