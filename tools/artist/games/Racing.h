#pragma once

#include <cairo.h>

#include "Request.h"

// A racing car, seen from above, that drives to the right. color
void drawRacer(cairo_t* pen, const Request& request);
// Its track: two straights and two bends about the picture's middle, between kerbs. straight, bend (how far
// it reaches out), high, road
void drawRaceTrack(cairo_t* pen, const Request& request);
