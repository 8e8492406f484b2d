#pragma once

#include <cairo.h>

#include "Request.h"

// Where the yachts go.

// A bay. scene = lagoon, cliffs or open; radius (of its corners)
void drawBay(cairo_t* pen, const Request& request);
// An island of the dice board. kind = 0, 1 (a stage waits there) or 2 (the submarine stands on it)
void drawIslet(cairo_t* pen, const Request& request);
// A wave in front of a hull; it fades out at both ends. seed
void drawBillow(cairo_t* pen, const Request& request);
