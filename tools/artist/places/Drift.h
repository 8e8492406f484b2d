#pragma once

#include <cairo.h>

#include "Request.h"

// A sea that drifts past in layers, each to be laid side by side with itself: the open water, or a reef with
// gaps through which one sees the layer behind. layer = back, mid, front
void drawDrift(cairo_t* pen, const Request& request);
