#pragma once

#include <cairo.h>

#include "Request.h"

// A chest in three pieces, so that its lid can move: part = box, lid, inside (what shines out of it)
void drawChest(cairo_t* pen, const Request& request);
// Rays of light that turn behind a treasure. color, rays
void drawRays(cairo_t* pen, const Request& request);
// A four-pointed spark. color
void drawSpark(cairo_t* pen, const Request& request);
// A bubble of air.
void drawBubble(cairo_t* pen, const Request& request);
// The game's emblem: a candle that burns on the tide.
void drawEmblem(cairo_t* pen, const Request& request);
