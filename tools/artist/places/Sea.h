#pragma once

#include <cairo.h>

#include "Request.h"

// The sea behind the fish: calm in the middle, where they swim. scene = reef, garden, kelp, wreck, temple,
// night, lagoon, ice, evening, crystal or lair
void drawSea(cairo_t* pen, const Request& request);
// The same sea seen through a window with round corners. scene, radius
void drawSeaWindow(cairo_t* pen, const Request& request);
// A tile of the net of light that waves throw: white, so that it can be added to what lies below.
// cells (meshes along a side), sharp, strength
void drawLightNet(cairo_t* pen, const Request& request);
