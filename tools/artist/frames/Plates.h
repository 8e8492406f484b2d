#pragma once

#include <cairo.h>

#include "Request.h"

// A quiet dark background for numbers and tabs, through which the sea shines. color, radius, opacity
void drawPill(cairo_t* pen, const Request& request);
// Says that there is something to collect.
void drawRedDot(cairo_t* pen, const Request& request);
// A golden frame for a picture above and a text below. color
void drawRoomCard(cairo_t* pen, const Request& request);
