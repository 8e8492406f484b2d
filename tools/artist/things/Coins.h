#pragma once

#include <cairo.h>

#include "Outline.h"
#include "Request.h"

// A wave that curls over: the sign on the game's coins. It fits a box of 2 x 2.
extern const Line kCoinSign;

// A coin that turns once in a cycle. metal = gold or silver
void drawCoin(cairo_t* pen, const Request& request);
// A stack of coins as high as the picture. coins, metal
void drawCoinStack(cairo_t* pen, const Request& request);
// A cut stone that sparkles. color, sides
void drawGem(cairo_t* pen, const Request& request);
// The digits 0 to 9 in ten equal cells side by side, and what `more` adds behind them. color, more
void drawDigits(cairo_t* pen, const Request& request);
// A ring of light that turns below something special. color, marks (how many)
void drawRing(cairo_t* pen, const Request& request);
// A progress bar: part = frame or fill. color
void drawBar(cairo_t* pen, const Request& request);
