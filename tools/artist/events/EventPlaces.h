#pragma once

#include <cairo.h>

#include "Request.h"

// What lies behind the pages of events. scene = beach, stall (its inside and its counter) or street (on an
// evening of the festival)
void drawEventPlace(cairo_t* pen, const Request& request);
// The striped roof of a stall.
void drawAwning(cairo_t* pen, const Request& request);
// The frame around a place, which is stretched to its size.
void drawPlaceFrame(cairo_t* pen, const Request& request);
