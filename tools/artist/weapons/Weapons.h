#pragma once

#include <cairo.h>

#include "Figure.h"

// What the player shoots with. `kind` is the cannon's, 0 to 24: CannonKinds.cpp has their list.

// A cannon that points up and turns about the middle of the picture's lower edge. kind, barrels (1 to 3)
void drawCannon(cairo_t* pen, const Request& request);
// The same cannon as part of another picture: it stands on (0, 0) and is `length` long.
void drawGun(Figure& gun, const Request& request, double length);
// A scallop that stands behind the cannon and shows whose it is. kind
void drawShell(cairo_t* pen, const Request& request);
// The stand in front of the cannon, with room for its value.
void drawStand(cairo_t* pen, const Request& request);
// A shot that flies up. kind, or color; barrels (2 to 4, as the game counts them)
void drawBullet(cairo_t* pen, const Request& request);
// A net, thrown open and seen from above. kind, or color
void drawNet(cairo_t* pen, const Request& request);
// The flame at a muzzle, which flares up and dies as `phase` goes on.
void drawFlash(cairo_t* pen, const Request& request);
