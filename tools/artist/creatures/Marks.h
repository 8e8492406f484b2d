#pragma once

#include <functional>

#include "Outline.h"
#include "Style.h"

// What is painted on the skin of creatures, in the units of the figure.
namespace marks {

// A band across the body at `x`; its middle bows towards the nose by `bow`.
void band(cairo_t* pen, double x, double width, double bow, const style::Tone& tone);
void patch(cairo_t* pen, const Line& outline, const style::Tone& tone);
void stripe(cairo_t* pen, const Line& line, double width, const style::Tone& tone);
void dot(cairo_t* pen, double x, double y, double radius, const style::Tone& tone);
// Dots at even distances with a little disorder, between two corners.
void dots(cairo_t* pen, const Spot& from, const Spot& to, double distance, double radius,
          const style::Tone& tone);
// Rows of scales: fine arcs that open towards the nose.
void scales(cairo_t* pen, const Spot& from, const Spot& to, double size, double weight,
            const style::Tone& tone);
// The sun's net of light on a large back, in meshes of that size: full at `top`, gone at `bottom`.
void sunlight(cairo_t* pen, double top, double bottom, double size, double phase, double strength = 0.5);
// Calls `half` for each side of the spine; the second time, all that it paints is mirrored.
void alike(cairo_t* pen, const std::function<void(cairo_t*)>& half);
// A soft spot that fades out: a cheek, a blush, a paler belly.
void blush(cairo_t* pen, double x, double y, double radiusX, double radiusY, const style::Tone& tone);

}  // namespace marks
