#include "Frames.h"

#include <algorithm>

#include "Icons.h"
#include "Style.h"

using namespace style;

namespace {

// Fills a box that lies `inset` inside the picture, lit from above.
void rim(cairo_t* pen, double inset, const Request& request, double radius, const Tone& top,
         const Tone& bottom) {
  roundedBox(pen, inset, inset, request.width - 2 * inset, request.height - 2 * inset - 4, radius);
  useLinear(pen, 0, inset, 0, request.height - inset, {{0, top}, {1, bottom}});
  cairo_fill_preserve(pen);
}

void corners(cairo_t* pen, std::initializer_list<double> points) {
  for (auto p = points.begin(); p != points.end(); p += 2) {
    p == points.begin() ? cairo_move_to(pen, p[0], p[1]) : cairo_line_to(pen, p[0], p[1]);
  }
  cairo_close_path(pen);
}

}  // namespace

void drawWindow(cairo_t* pen, const Request& request) {
  constexpr double kMargin = 8;  // for line and shadow
  Tone frame = tone(request.text("color", "sea"));
  roundedBox(pen, kMargin, kMargin, request.width - 2 * kMargin, request.height - 2 * kMargin - 4, 30);
  shadow(pen, 4, 6, 0.45);
  outline(pen, 2 * kLineWidth);
  cairo_new_path(pen);
  rim(pen, kMargin, request, 30, frame.lighter(0.35), frame.darker(0.15));
  shine(pen, 0.35);
  cairo_new_path(pen);
  // A thread of gold between frame and ground.
  rim(pen, kMargin + 12, request, 20, tone("gold").lighter(0.4), tone("honey"));
  cairo_new_path(pen);
  rim(pen, kMargin + 15, request, 17, tone("white"), tone("foam").mixed(tone("shallow"), 0.45));
  outline(pen, 1, kLine.with(0.35));
  cairo_new_path(pen);
}

void drawHeading(cairo_t* pen, const Request& request) {
  Tone color = tone(request.text("color", "coral"));
  double width = request.width;
  double height = request.height;
  double end = height * 0.62;   // how far the folded ends reach under the banner
  double drop = height * 0.16;  // and hang below it
  double foot = height - drop - 4;
  for (bool right : {false, true}) {
    cairo_save(pen);
    if (right) {
      cairo_translate(pen, width, 0);
      cairo_scale(pen, -1, 1);
    }
    corners(pen, {4, drop + 4, end * 1.5, drop + 4, end * 1.5, height - 4, 4, height - 4, end * 0.42,
                  (drop + height) / 2});
    outline(pen, 2 * kLineWidth);
    fillLit(pen, color.darker(0.25));
    cairo_new_path(pen);
    corners(pen, {end, foot, end * 1.5, foot, end * 1.5, height - 4});
    outline(pen, kLineWidth);
    fillFlat(pen, color.darker(0.65));
    cairo_new_path(pen);
    cairo_restore(pen);
  }
  roundedBox(pen, end, 4, width - 2 * end, foot - 4, 7);
  outline(pen, 2 * kLineWidth);
  fillLit(pen, color);
  shine(pen, 0.4);
  cairo_new_path(pen);
  // Seams of gold along both edges.
  for (double y : {10.0, foot - 7}) {
    cairo_move_to(pen, end + 8, y);
    cairo_line_to(pen, width - end - 8, y);
    cairo_set_line_width(pen, 2.4);
    use(pen, tone("gold").lighter(0.35).with(0.9));
    cairo_stroke(pen);
  }
}

void drawCell(cairo_t* pen, const Request& request) {
  Tone color = tone(request.text("color", "shallow"));
  roundedBox(pen, 3, 3, request.width - 6, request.height - 6, request.number("radius", 16));
  outline(pen, 3, color.darker(0.45));
  useLinear(pen, 0, 0, 0, request.height, {{0, color.darker(0.12)}, {0.25, color}, {1, color.lighter(0.55)}});
  cairo_fill_preserve(pen);
  cairo_new_path(pen);
}

void drawTab(cairo_t* pen, const Request& request) {
  bool chosen = request.text("chosen") == "yes";
  Tone color = tone(request.text("color", chosen ? "gold" : "lagoon"));
  double top = chosen ? 4 : 9;
  roundedBox(pen, 5, top, request.width - 10, request.height - top - 7, 16);
  shadow(pen, 2, 3);
  outline(pen, 2 * kLineWidth);
  fillLit(pen, color);
  shine(pen, 0.45);
  cairo_new_path(pen);
}

void drawBand(cairo_t* pen, const Request& request) {
  Tone deep = tone(request.text("color", "abyss"));
  Tone gold = tone("gold");
  auto stripe = [&](double top, double height, const Tone& color) {
    cairo_rectangle(pen, 0, top, request.width, height);
    useLinear(pen, 0, 0, request.width, 0,
              {{0, color.with(0)}, {0.22, color}, {0.78, color}, {1, color.with(0)}});
    cairo_fill(pen);
  };
  stripe(3, request.height - 6, deep.with(0.82));
  for (double y : {3.0, request.height - 6}) stripe(y, 3, gold.lighter(0.2));
}

void drawSign(cairo_t* pen, const Request& request) {
  cairo_translate(pen, request.width / 2, request.height / 2);
  double radius = std::min(request.width, request.height) / 2 - 5;
  cairo_scale(pen, radius, radius);
  if (!drawIcon(pen, request.text("icon"))) refuse(request, "no icon " + request.text("icon"));
}
