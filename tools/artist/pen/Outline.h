#pragma once

#include <cairo.h>

#include <functional>
#include <vector>

// A point of a drawn line. Lines run smoothly through their points, but for corners.
struct Spot {
  double x = 0;
  double y = 0;
  bool corner = false;
};
constexpr bool kCorner = true;
constexpr double kTurn = 6.283185307179586;  // once around

struct Line : std::vector<Spot> {
  using vector::vector;
  // "0,2 7,-10 22,-20!": points from first to last; "!" makes a corner.
  Line(const char* points);
};

Spot between(const Spot& from, const Spot& to, double share);
// The point at that share of the line's length, 0 to 1.
Spot along(const Line& line, double share);

// Adds the line to the pen's path; a closed one is a shape.
void trace(cairo_t* pen, const Line& line, bool closed = true);
// The same, but it continues the path from where the pen is.
void traceOn(cairo_t* pen, const Line& line);

Line mirrored(Line line);  // to the other side of the spine
// The whole outline of what is alike on both sides, from one half that begins and ends on the spine.
Line symmetric(const Line& half);
// Turned about a point, clockwise.
Line turned(Line line, const Spot& about, double degrees);

// An oval that reaches `wide` aside and `high` up from (x, y); more points make it rounder.
Line oval(double x, double y, double wide, double high, int points = 16);

// A tail, an arm, a stem: a shape around the middle line, `from` wide at its beginning and `to` wide at its
// end. Both ends are round.
Line taper(const Line& middle, double from, double to);

// For pictures that are laid side by side: what crosses the right edge comes in again at the left one. Draws
// at x, and once more where it reaches over an edge.
void allAround(double width, double x, double reach, const std::function<void(double)>& draw);
