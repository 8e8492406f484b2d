#pragma once

#include <cairo.h>

#include "Request.h"

// What a cannon aims with, and what jumps from fish to fish.

// The marks around a locked fish turn against each other: part = 0 (the middle) to 3 (the outermost)
void drawAim(cairo_t* pen, const Request& request);
// A flash of lightning from one end of the picture to the other, along its longer side. color
void drawBolt(cairo_t* pen, const Request& request);
// A dot of light. color
void drawDot(cairo_t* pen, const Request& request);
// A ray from the left end to the right, brighter towards the right. color
void drawRay(cairo_t* pen, const Request& request);
