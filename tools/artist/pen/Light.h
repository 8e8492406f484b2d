#pragma once

#include "Style.h"
#include "Surface.h"

// Where light comes from: x to the right, y down, z out of the picture.
struct Lamp {
  double x = 0;
  double y = 0;
  double z = 1;
};

constexpr Lamp kFromAbove = {-0.32, 0, 0.95};  // for what is seen from above: both its sides are alike

// How a surface takes the light.
struct Relief {
  double round = 10;   // pixels from the edge to where the surface lies flat
  double depth = 1;    // how much darker its shaded side is: 0 to 1
  double gloss = 0.5;  // of wet skin or metal: 0 to 1
};

// Makes flat colours look like a rounded body: it swells from its edges to its middle, and is lit
// accordingly. A faint light of the water shines on it from below.
void swell(const Surface& flat, const Relief& relief, const Lamp& lamp);

// Lays a soft light under everything that is drawn; it ends about `radius` pixels outside.
void shineAround(const Surface& picture, double radius, const style::Tone& tone);
