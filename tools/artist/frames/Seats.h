#pragma once

#include <cairo.h>

#include "Request.h"

// What shows who sits at a seat. Those at the upper edge use the same pictures upside down.

// The plate with a player's gold; own=yes for one's own seat
void drawPlate(cairo_t* pen, const Request& request);
// A round button beside the cannon. sign = plus or minus, color
void drawStep(cairo_t* pen, const Request& request);
// An arrow that points down at something. color
void drawPointer(cairo_t* pen, const Request& request);
// An hourglass: nobody sits here yet.
void drawWaiting(cairo_t* pen, const Request& request);
// The sign of a VIP level. level
void drawVip(cairo_t* pen, const Request& request);
// The medal of a medal level, 0 to 16. level
void drawMedal(cairo_t* pen, const Request& request);
