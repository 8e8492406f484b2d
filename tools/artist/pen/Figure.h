#pragma once

#include <functional>
#include <optional>

#include "Light.h"
#include "Outline.h"
#include "Request.h"
#include "Style.h"

// Paints on a shape. What it paints outside the shape is cut off.
using Marks = std::function<void(cairo_t* pen)>;

// Skin: its colours from the back to the belly, and how it takes the light.
struct Skin {
  style::Tone back;
  style::Tone side;
  style::Tone belly;
  double round = 14;  // units from the edge to where the body lies flat; 0 = a sheet
  double gloss = 0.5;
  Marks marks = nullptr;
  double opacity = 1;
  double line = 1;  // width of the line around it, as a multiple of the figure's; 0 = none
};

// A fin is spread between its root on the body and its free edge. Its rays run from one to the other.
struct Fin {
  Line root;
  Line edge;
  style::Tone inner;
  style::Tone outer;
  int rays = 6;
  double opacity = 0.92;
  Marks marks = nullptr;
  double jagged = 0;  // how far the edge draws in between the rays, in units
};

enum class Mood { kCalm, kFierce, kSleepy };

struct Eye {
  double x = 0;
  double y = 0;
  double size = 5;  // its radius
  style::Tone iris;
  Mood mood = Mood::kCalm;
  double pupil = 0.62;                            // share of the eye
  std::optional<style::Tone> lid = std::nullopt;  // the colour of the skin around it
};

// A creature as it is drawn: lying straight, nose at (0, 0), tail tip at (100, 0), back up. Its length is 100
// units, whatever its size in the game. Parts lie over each other in the order of drawing; one dark line runs
// around all.
class Figure {
 public:
  // With the nose at that pixel, and `scale` pixels to a unit. `line` is the outline's width in units.
  Figure(int width, int height, double noseX, double spineY, double scale, double line);

  void shape(const Line& outline, const Skin& skin);
  // The same for any path, such as letters. It is traced several times.
  void shape(const std::function<void(cairo_t*)>& trace, const Skin& skin);
  void fin(const Fin& fin);
  // A shape that tapers: an arm, a feeler, a sword.
  void limb(const Line& middle, double from, double to, const Skin& skin);
  void eye(const Eye& eye);
  void eyes(const Eye& eye);  // both eyes of a creature that is seen from above
  // Teeth, evenly along a jaw: below the line, or above it when `length` is negative. Those at its ends are
  // smaller.
  void teeth(const Line& jaw, int count, double length);
  // A drawn line of the figure's own colour: mouths, gills, folds.
  void stroke(const Line& line, double weight = 0.7, const style::Tone& tone = style::kLine);
  // A spot of light, without a line around it.
  void glow(double x, double y, double radius, const style::Tone& tone);

  // A star of light that flares up once in a stroke, at its own moment of it.
  void sparkle(double x, double y, double size, double phase);
  // A cut stone; more sides make it rounder.
  void gem(const Spot& middle, double radius, int sides, const style::Tone& tone);
  // A warm shine that reaches `radius` beyond the whole figure.
  void halo(double radius, const style::Tone& tone);

  // Moves everything that `draw` draws to (x, y), and scales it.
  void within(double x, double y, double scale, const std::function<void()>& draw);

  void lightFrom(const Lamp& lamp) { lamp_ = lamp; }
  // For what no other operation draws. It gets no line around it.
  cairo_t* pen() const { return paint_.pen(); }

  Surface finish();

 private:
  void place(cairo_t* pen, double left, double top) const;

  double noseX_;
  double spineY_;
  double scale_;
  double line_;
  double halo_ = 0;
  style::Tone haloTone_;
  Lamp lamp_ = {-0.18, -0.72, 0.67};
  Surface lines_;  // below everything
  Surface paint_;
};

// For pictures that are no creatures: draws in points, with (0, 0) at `origin` and outlines `line` wide.
void drawFigure(cairo_t* pen, const Request& request, const Spot& origin, double line,
                const std::function<void(Figure&)>& draw);
// The same with `scale` points to a unit; `line` is in units.
void drawFigure(cairo_t* pen, const Request& request, const Spot& origin, double scale, double line,
                const std::function<void(Figure&)>& draw);
// Scales a drawing of 100 x 100 units around (0, 0) to `size` points, and centres it on `middle`.
void drawInBox(cairo_t* pen, const Request& request, const Spot& middle, double size,
               const std::function<void(Figure&)>& draw);
