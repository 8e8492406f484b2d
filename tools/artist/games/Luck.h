#pragma once

#include <cairo.h>

struct Request;

// What one tries one's luck with.

// A wheel of fortune with a golden rim; the first sector begins at the top and goes clockwise. colors (of the
// sectors, with "," between them)
void drawLuckWheel(cairo_t* pen, const Request& request);
// The light over one sector, which points up. sectors
void drawLuckSector(cairo_t* pen, const Request& request);
// The hand over the wheel, which points up.
void drawLuckHand(cairo_t* pen, const Request& request);
// The silver that is scratched off.
void drawScratchCover(cairo_t* pen, const Request& request);
