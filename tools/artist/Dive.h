#pragma once

#include <cairo.h>

#include "Request.h"

// The lobby's ground: one way down from the sky to the sea floor, four screens high. Each picture is one
// screen of it, and they join without a seam. part = 0 (sky and waves) to 3 (the floor)
void drawDive(cairo_t* pen, const Request& request);
