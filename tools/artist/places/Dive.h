#pragma once

#include <cairo.h>

#include "Request.h"

// The lobby's background: one way down from the sky to the sea floor, four screens high. Each picture is one
// screen of it, and they join without a seam. part = 0 (sky and waves) to 3 (the floor)
void drawDive(cairo_t* pen, const Request& request);
// A cloud that drifts in front of it. size
void drawCloudRecipe(cairo_t* pen, const Request& request);
// One row of waves from the side, fading downwards; its crest lies 20 points below the upper edge.
// row = 0 to 3
void drawWaveRow(cairo_t* pen, const Request& request);
