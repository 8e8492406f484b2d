#pragma once

#include "Surface.h"

// How a creature moves through one stroke.
struct Stroke {
  double sway = 0.07;   // how far the tail swings to each side, in lengths of the body
  double head = 0.012;  // the same for the nose
  double waves = 0.75;  // how many waves lie along the body
  double flap = 0;      // seen from above: by how much its wings seem shorter when they are down
};

// A creature as it was drawn: lying straight, nose to the left, back up.
struct Straight {
  Surface picture;
  double noseX;  // pixels
  double spineY;
  double along;   // pixels in a point, from the nose to the tail
  double aside;   // and from the back to the belly
  double length;  // points
  double width;
};

// Draws it at the moment `phase` (0 to 1) of its stroke, head down and belly to the left, in the middle of
// `target`.
void drawSwimming(const Surface& target, const Straight& creature, const Stroke& stroke, double phase);
