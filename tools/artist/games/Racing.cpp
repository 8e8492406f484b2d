#include "Racing.h"

#include <functional>

#include "Figure.h"
#include "Style.h"

using namespace style;

namespace {

Skin coat(const Tone& colour, double round, double gloss) {
  return {colour.lighter(0.3), colour, colour.darker(0.25), round, gloss};
}

std::function<void(cairo_t*)> box(double x, double y, double width, double height, double radius) {
  return [=](cairo_t* pen) { roundedBox(pen, x, y, width, height, radius); };
}

}  // namespace

void drawRacer(cairo_t* pen, const Request& request) {
  constexpr double kLength = 104;  // with the line around it
  Tone paint = tone(request.text("color", "#e8283c"));
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 2.4, [&](Figure& picture) {
    picture.within(0, 0, request.width / kLength, [&] {
      for (double x : {-34.0, 18.0}) {
        for (double y : {-27.0, 17.0})
          picture.shape(box(x, y, 20, 10, 4), coat(tone("deep").darker(0.5), 3, 0.4));
      }
      picture.shape("-46,-18 -30,-22 -6,-19 14,-21 34,-17 48,-7 50,0 48,7 34,17 14,21 -6,19 -30,22 -46,18",
                    coat(paint, 10, 0.9));
      picture.shape(box(-46, -5, 94, 10, 3),
                    {tone("white"), tone("white"), tone("foam"), 0, 0, nullptr, 1, 0});
      picture.shape(box(-50, -24, 10, 48, 4), coat(paint.darker(0.2), 4, 0.8));
      picture.shape("-24,-13 -4,-15 12,-13 16,0 12,13 -4,15 -24,13 -27,0", coat(tone("abyss"), 6, 1));
      picture.shape(box(-18, -10, 20, 20, 6), coat(paint, 6, 0.9));
      for (double y : {-11.0, 11.0}) picture.shape(oval(41, y, 4, 3.4), coat(tone("gold"), 2, 1));
    });
  });
}

void drawRaceTrack(cairo_t* pen, const Request& request) {
  double half = request.number("straight") / 2;
  double top = request.number("high") / 2;
  double reach = half + request.number("bend") * 4 / 3;  // where the curve's handles lie
  double road = request.number("road");
  cairo_translate(pen, request.width / 2, request.height / 2);
  cairo_move_to(pen, -half, -top);
  cairo_line_to(pen, half, -top);
  cairo_curve_to(pen, reach, -top, reach, top, half, top);
  cairo_line_to(pen, -half, top);
  cairo_curve_to(pen, -reach, top, -reach, -top, -half, -top);
  cairo_close_path(pen);

  useLinear(pen, 0, -top, 0, top, {{0, tone("deep").darker(0.3)}, {1, tone("sea").darker(0.1)}});
  cairo_fill_preserve(pen);
  auto line = [&](double width, const Tone& colour) {
    use(pen, colour);
    cairo_set_line_width(pen, width);
    cairo_stroke_preserve(pen);
  };
  line(road + 18, kLine);
  line(road + 12, tone("white"));
  const double kKerb[] = {22, 22};
  cairo_set_dash(pen, kKerb, 2, 0);
  line(road + 12, tone("coral"));
  cairo_set_dash(pen, nullptr, 0, 0);
  line(road, tone("steel").darker(0.62));
  line(road - 8, tone("steel").darker(0.5));
  const double kDashes[] = {16, 14};
  cairo_set_dash(pen, kDashes, 2, 0);
  line(3, tone("cream").with(0.5));
  cairo_set_dash(pen, nullptr, 0, 0);
  cairo_new_path(pen);
}
