#include "FunFair.h"

#include <algorithm>
#include <cmath>

#include "Figure.h"
#include "Style.h"

using namespace style;

namespace {

void plank(cairo_t* pen, double y, double width, double height, int number) {
  Tone wood = tone("wood").darker(0.12 + 0.07 * (number % 3));
  cairo_rectangle(pen, 0, y, width, height);
  useLinear(pen, 0, y, 0, y + height, {{0, wood.lighter(0.16)}, {0.12, wood}, {1, wood.darker(0.22)}});
  cairo_fill(pen);
  // The grain, and where one board ends.
  use(pen, kLine.with(0.1));
  cairo_set_line_width(pen, 1.4);
  for (int grain = 1; grain < 5; ++grain) {
    double at = y + height * grain / 5;
    cairo_move_to(pen, 0, at);
    for (double x = 0; x <= width; x += 40)
      cairo_line_to(pen, x, at + 3 * std::sin(x / 97 + number * 2.3 + grain));
    cairo_stroke(pen);
  }
  double end = std::fmod(310.0 + number * 397, width);
  use(pen, kLine.with(0.4));
  cairo_set_line_width(pen, 2.5);
  cairo_move_to(pen, end, y);
  cairo_line_to(pen, end, y + height);
  cairo_move_to(pen, 0, y + height);
  cairo_line_to(pen, width, y + height);
  cairo_stroke(pen);
}

// The middle of the picture lies in the light of a lamp.
void lampLight(cairo_t* pen, double width, double height) {
  cairo_save(pen);
  cairo_translate(pen, width / 2, height * 0.45);
  cairo_scale(pen, 1, height / width);
  useRadial(pen, 0, 0, width * 0.1, width * 0.62,
            {{0, tone("cream").with(0.16)},
             {0.45, tone("cream").with(0)},
             {0.5, kLine.with(0)},
             {1, kLine.with(0.55)}});
  cairo_paint(pen);
  cairo_restore(pen);
}

void awning(cairo_t* pen, double width, double drop, const Tone& colour) {
  constexpr int kStripes = 15;
  double stripe = width / kStripes;
  auto flap = [&](int i) {
    cairo_new_path(pen);
    cairo_move_to(pen, i * stripe, -4);
    cairo_line_to(pen, (i + 1) * stripe, -4);
    cairo_line_to(pen, (i + 1) * stripe, drop);
    cairo_arc(pen, (i + 0.5) * stripe, drop, stripe / 2, 0, kTurn / 2);
    cairo_close_path(pen);
  };
  for (int i = 0; i < kStripes; ++i) {
    flap(i);
    shadow(pen, 7, 9, 0.45);
  }
  for (int i = 0; i < kStripes; ++i) {
    flap(i);
    Tone cloth = i % 2 ? tone("cream") : colour;
    useLinear(pen, 0, 0, 0, drop + stripe / 2,
              {{0, cloth.darker(0.3)}, {0.6, cloth}, {1, cloth.lighter(0.12)}});
    cairo_fill_preserve(pen);
    outline(pen, 3);
  }
  cairo_new_path(pen);
}

}  // namespace

void drawStall(cairo_t* pen, const Request& request) {
  constexpr int kPlanks = 9;
  double high = request.height / kPlanks;
  for (int i = 0; i < kPlanks; ++i) plank(pen, i * high, request.width, high, i);
  lampLight(pen, request.width, request.height);
  awning(pen, request.width, request.number("drop", 26), tone(request.text("color", "coral")));
}

void drawBulbs(cairo_t* pen, const Request& request) {
  constexpr double kInset = 13;
  constexpr double kDistance = 42;
  double width = request.width - 2 * kInset;
  double height = request.height - 2 * kInset;
  int across = static_cast<int>(std::lround(width / kDistance));
  int down = static_cast<int>(std::lround(height / kDistance));
  int all = 2 * (across + down);
  int lit = static_cast<int>(request.number("lit", 0));
  for (int i = 0; i < all; ++i) {
    double along = i;
    double x = kInset;
    double y = kInset;
    if (along < across) {
      x += width * along / across;
    } else if ((along -= across) < down) {
      x += width;
      y += height * along / down;
    } else if ((along -= down) < across) {
      x += width * (1 - along / across);
      y += height;
    } else {
      y += height * (1 - (along - across) / down);
    }
    bool shines = i % 2 == lit;
    if (shines) {
      useRadial(pen, x, y, 2, kInset, {{0, tone("gold").with(0.95)}, {1, tone("gold").with(0)}});
      cairo_arc(pen, x, y, kInset, 0, kTurn);
      cairo_fill(pen);
    }
    cairo_arc(pen, x, y, 6, 0, kTurn);
    outline(pen, 3);
    useRadial(pen, x - 1.5, y - 2, 0, 7,
              {{0, shines ? tone("white") : tone("honey").lighter(0.2)},
               {1, shines ? tone("gold").lighter(0.3) : tone("honey").darker(0.35)}});
    cairo_fill(pen);
  }
}

void drawTile(cairo_t* pen, const Request& request) {
  double radius = request.number("radius", 14);
  Tone colour = tone(request.text("color", "deep"));
  Tone rim = tone(request.text("rim", "gold"));
  constexpr double kMargin = 3;
  double width = request.width - 2 * kMargin;
  double height = request.height - 2 * kMargin;
  roundedBox(pen, kMargin, kMargin, width, height, radius);
  outline(pen, 5);
  useLinear(pen, 0, 0, 0, request.height, {{0, rim.lighter(0.45)}, {0.5, rim}, {1, rim.darker(0.35)}});
  cairo_fill(pen);
  double inset = kMargin + request.number("border", 4);
  roundedBox(pen, inset, inset, request.width - 2 * inset, request.height - 2 * inset,
             std::max(2.0, radius - 4));
  outline(pen, 2, kLine.with(0.7));
  useLinear(pen, 0, inset, 0, request.height - inset,
            {{0, colour.darker(0.25)}, {0.3, colour}, {1, colour.mixed(tone("lagoon"), 0.14)}});
  cairo_fill(pen);
}

void drawLightFrame(cairo_t* pen, const Request& request) {
  Tone colour = tone(request.text("color", "gold"));
  double strength = request.number("strength", 1);
  double radius = request.number("radius", 16);
  auto frame = [&](double inset, double weight, const Tone& tone) {
    roundedBox(pen, inset, inset, request.width - 2 * inset, request.height - 2 * inset, radius);
    outline(pen, weight, tone);
    cairo_new_path(pen);
  };
  constexpr double kInset = 9;
  roundedBox(pen, kInset, kInset, request.width - 2 * kInset, request.height - 2 * kInset, radius);
  use(pen, colour.lighter(0.3).with(0.3 * strength));
  cairo_fill(pen);
  for (double weight : {17.0, 13.0, 9.0}) frame(kInset, weight, colour.with(0.25 * strength));
  frame(kInset, 6, colour.with(strength));
  frame(kInset, 2.4, tone("white").with(0.95 * strength));
}

void drawWord(cairo_t* pen, const Request& request) {
  Tone colour = tone(request.text("color", "gold"));
  std::string text = request.text("text");
  double line = std::clamp(request.height * 0.045, 1.6, 4.0);
  auto write = [&](cairo_t* on) {
    cairo_select_font_face(on, "Leckerli One", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
    cairo_set_font_size(on, 100);
    cairo_text_path(on, text.c_str());
  };
  cairo_text_extents_t extents;
  cairo_save(pen);
  cairo_select_font_face(pen, "Leckerli One", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
  cairo_set_font_size(pen, 100);
  cairo_text_extents(pen, text.c_str(), &extents);
  cairo_restore(pen);
  double scale =
      std::min((request.width - 3 * line) / extents.width, (request.height - 3 * line) / extents.height);
  drawFigure(pen, request, {request.width / 2, request.height / 2}, line, [&](Figure& word) {
    Skin skin = {colour.lighter(0.65), colour, colour.darker(0.2), request.height * 0.08, 0.8};
    word.shape(
        [&](cairo_t* on) {
          cairo_save(on);
          cairo_scale(on, scale, scale);
          cairo_move_to(on, -extents.x_bearing - extents.width / 2, -extents.y_bearing - extents.height / 2);
          write(on);
          cairo_restore(on);
        },
        skin);
  });
}
