#pragma once

#include <cairo.h>

#include "Request.h"

// What the game tables are built of.

// A market stall: planks under a striped awning. color (of the stripes)
void drawStall(cairo_t* pen, const Request& request);
// Bulbs all around the picture's edge; every second one shines. lit = 0 or 1
void drawBulbs(cairo_t* pen, const Request& request);
// A field of a table, with a rim of metal. color, rim, radius
void drawTile(cairo_t* pen, const Request& request);
// A frame of light that lies over a tile. color, strength (0 to 1), radius
void drawLightFrame(cairo_t* pen, const Request& request);
// Large merry letters. text, color
void drawWord(cairo_t* pen, const Request& request);
