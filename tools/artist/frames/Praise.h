#pragma once

#include <cairo.h>

#include "Request.h"

// A plate of dark glass in a golden rim, on which a win is shown. Its lamps run around once in a cycle.
// color, rays (how many stand behind it)
void drawWinPlate(cairo_t* pen, const Request& request);
