#include "Marks.h"

#include <cmath>
#include <functional>
#include <random>

#include "Water.h"

using style::Tone;

namespace marks {

void band(cairo_t* pen, double x, double width, double bow, const Tone& tone) {
  constexpr double kReach = 60;  // beyond every body
  stripe(pen,
         {{x + bow * 4, -kReach},
          {x + bow * 0.6, -kReach / 4},
          {x - bow * 0.2, 0},
          {x + bow * 0.6, kReach / 4},
          {x + bow * 4, kReach}},
         width, tone);
}

void patch(cairo_t* pen, const Line& outline, const Tone& tone) {
  trace(pen, outline);
  style::use(pen, tone);
  cairo_fill(pen);
}

void stripe(cairo_t* pen, const Line& line, double width, const Tone& tone) {
  trace(pen, line, false);
  cairo_set_line_width(pen, width);
  style::use(pen, tone);
  cairo_stroke(pen);
}

void dot(cairo_t* pen, double x, double y, double radius, const Tone& tone) {
  cairo_new_sub_path(pen);
  cairo_arc(pen, x, y, radius, 0, kTurn);
  style::use(pen, tone);
  cairo_fill(pen);
}

void dots(cairo_t* pen, const Spot& from, const Spot& to, double distance, double radius, const Tone& tone) {
  std::minstd_rand dice(7);
  auto off = [&](double most) { return (dice() % 1000 / 999.0 * 2 - 1) * most; };
  bool odd = false;
  for (double y = from.y; y <= to.y; y += distance * 0.87) {
    for (double x = from.x + (odd ? distance / 2 : 0); x <= to.x; x += distance) {
      double placeX = x + off(distance * 0.16);
      double placeY = y + off(distance * 0.16);
      dot(pen, placeX, placeY, radius * (1 + off(0.2)), tone);
    }
    odd = !odd;
  }
}

void scales(cairo_t* pen, const Spot& from, const Spot& to, double size, double weight, const Tone& tone) {
  cairo_set_line_width(pen, weight);
  style::use(pen, tone);
  bool odd = false;
  for (double x = from.x; x <= to.x; x += size * 0.62) {
    for (double y = from.y + (odd ? size / 2 : 0); y <= to.y; y += size) {
      cairo_new_sub_path(pen);
      cairo_arc(pen, x, y, size * 0.56, -kTurn / 4.4, kTurn / 4.4);
    }
    odd = !odd;
  }
  cairo_stroke(pen);
}

void sunlight(cairo_t* pen, double top, double bottom, double size, double phase, double strength) {
  constexpr int kSide = 128;
  Surface net = lightNet(kSide, 4, phase);
  cairo_pattern_t* light = cairo_pattern_create_for_surface(net.get());
  cairo_pattern_set_extend(light, CAIRO_EXTEND_REPEAT);
  cairo_matrix_t matrix;
  cairo_matrix_init_scale(&matrix, kSide / (4 * size), kSide / (4 * size));
  cairo_pattern_set_matrix(light, &matrix);
  cairo_pattern_t* fade = cairo_pattern_create_linear(0, top, 0, bottom);
  cairo_pattern_add_color_stop_rgba(fade, 0, 0, 0, 0, strength);
  cairo_pattern_add_color_stop_rgba(fade, 1, 0, 0, 0, 0);
  cairo_set_source(pen, light);
  cairo_mask(pen, fade);
  cairo_pattern_destroy(fade);
  cairo_pattern_destroy(light);
}

void alike(cairo_t* pen, const std::function<void(cairo_t*)>& half) {
  for (double side : {1, -1}) {
    cairo_save(pen);
    cairo_scale(pen, 1, side);
    cairo_rectangle(pen, -200, -0.02, 400, 200);
    cairo_clip(pen);
    half(pen);
    cairo_restore(pen);
  }
}

void blush(cairo_t* pen, double x, double y, double radiusX, double radiusY, const Tone& tone) {
  cairo_save(pen);
  cairo_translate(pen, x, y);
  cairo_scale(pen, radiusX, radiusY);
  style::useRadial(pen, 0, 0, 0, 1, {{0, tone}, {0.5, tone.with(tone.alpha * 0.6)}, {1, tone.with(0)}});
  cairo_rectangle(pen, -1, -1, 2, 2);
  cairo_fill(pen);
  cairo_restore(pen);
}

}  // namespace marks
