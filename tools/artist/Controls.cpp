#include "Controls.h"

#include <cmath>

#include "Style.h"

using namespace style;

void drawPanel(cairo_t* pen, const Request& request) {
  constexpr double kMargin = 8;  // for line and shadow
  roundedBox(pen, kMargin, kMargin - 3, request.width - 2 * kMargin, request.height - 2 * kMargin, 26);
  shadow(pen, 4, 5);
  fillLit(pen, tone(request.text("color", "foam")));
  outline(pen, 7, tone("lagoon"));
  outline(pen, 2, kLine.with(0.4));
}

void drawButton(cairo_t* pen, const Request& request) {
  constexpr double kMargin = 6;
  double height = request.height - 2 * kMargin;
  roundedBox(pen, kMargin, kMargin - 2, request.width - 2 * kMargin, height, height / 2);
  shadow(pen, 3, 3);
  fillLit(pen, tone(request.text("color", "gold")));
  shine(pen, 0.55);
  outline(pen);
  cairo_new_path(pen);

  cairo_select_font_face(pen, "Comic Neue", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
  cairo_set_font_size(pen, request.number("size", height * 0.56));
  std::string text = request.text("text");
  cairo_text_extents_t extents;
  cairo_text_extents(pen, text.c_str(), &extents);
  cairo_move_to(pen, std::round(request.width / 2 - extents.width / 2 - extents.x_bearing),
                std::round(request.height / 2 - extents.height / 2 - extents.y_bearing) - 2);
  cairo_text_path(pen, text.c_str());
  outline(pen, 5, kLine);
  fillFlat(pen, tone("white"));
}
