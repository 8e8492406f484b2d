#pragma once

#include <cairo.h>

#include "Figure.h"

// What the player shoots with. `kind` is the cannon's, 0 to 24: CannonKinds.cpp has their list.

// It points up and turns about the middle of the picture's lower edge. kind, barrels (1 to 3)
void drawCannon(cairo_t* pen, const Request& request);
// The same on another picture: it stands on (0, 0) and is so long.
void drawGun(Figure& gun, const Request& request, double length);
// A scallop that stands behind it and shows whose it is. kind
void drawShell(cairo_t* pen, const Request& request);
// The stand before it, with room for its value.
void drawStand(cairo_t* pen, const Request& request);
// Flies up. kind, or color; barrels (2 to 4, as the game counts them)
void drawBullet(cairo_t* pen, const Request& request);
// Thrown open, seen from above. kind, or color
void drawNet(cairo_t* pen, const Request& request);
// The flame before a muzzle; `phase` is its life.
void drawFlash(cairo_t* pen, const Request& request);
