#pragma once

#include <cairo.h>

#include <initializer_list>
#include <string>

// What all pictures have in common, so that they look like one game: the palette, the light from above, the
// weight of the lines, and how surfaces shine. resources/art/README.md says it in words.
namespace style {

struct Tone {
  double red = 0;
  double green = 0;
  double blue = 0;
  double alpha = 1;

  Tone lighter(double share) const;  // towards white
  Tone darker(double share) const;   // towards deep blue or deep red, never to black
  Tone mixed(const Tone& other, double share) const;
  Tone with(double opacity) const { return {red, green, blue, opacity}; }
};

// A name of the palette ("gold", "coral", ...) or "#rrggbb".
Tone tone(const std::string& name);

extern const Tone kLine;  // outlines
constexpr double kLineWidth = 3;

void use(cairo_t* pen, const Tone& tone);
// Colours that run into each other: each stands at its share of the way from one point to another, or from an
// inner circle to an outer one around it.
struct Stop {
  double at = 0;
  Tone tone;
};
void useLinear(cairo_t* pen, double fromX, double fromY, double toX, double toY,
               std::initializer_list<Stop> stops);
void useRadial(cairo_t* pen, double x, double y, double inner, double outer,
               std::initializer_list<Stop> stops);
void roundedBox(cairo_t* pen, double x, double y, double width, double height, double radius);

// Each fills the current path and keeps it.
void fillLit(cairo_t* pen, const Tone& tone);  // brighter above, darker below
void fillFlat(cairo_t* pen, const Tone& tone);
void outline(cairo_t* pen, double width = kLineWidth, const Tone& tone = kLine);
// A pale light inside the upper edge of the path.
void shine(cairo_t* pen, double opacity = 0.5);
// A soft shadow of the path, to be drawn before it.
void shadow(cairo_t* pen, double distance, double blur, double opacity = 0.35);

}  // namespace style
