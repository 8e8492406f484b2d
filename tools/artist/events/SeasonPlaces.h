#pragma once

#include <cairo.h>

#include "Request.h"

// Where the scenes of the seasonal events play: a meadow, a mine, a garden, a land of sweets, a lake, a bay,
// a sea, a lake at night. What grows there stands in front of it. event (its number)
void drawSeasonPlace(cairo_t* pen, const Request& request);
