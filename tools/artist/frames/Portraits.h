#pragma once

#include <cairo.h>

#include "Request.h"

// A round picture of a player: somebody one would like to meet on a quay. who = 0 to 9, girls first
void drawPortrait(cairo_t* pen, const Request& request);
