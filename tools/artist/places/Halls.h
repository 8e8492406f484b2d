#pragma once

#include <cairo.h>

#include "Request.h"

// What lies behind the casino's tables: each has a place of its own, calm in the middle.

// A stage: a velvet curtain in the light of two lamps, with a string of bulbs above. color
void drawStage(cairo_t* pen, const Request& request);
// A racecourse from above: raked sand, tyres along its edge, and a chequered band above.
void drawRacecourse(cairo_t* pen, const Request& request);
// A clearing in the jungle, with large leaves around it.
void drawJungle(cairo_t* pen, const Request& request);
// A monster's cave: torches on the walls, and crystals.
void drawCave(cairo_t* pen, const Request& request);
