#pragma once

#include <cairo.h>

#include "Request.h"

// A round portrait of a player. who = 0 to 9, girls first
void drawPortrait(cairo_t* pen, const Request& request);
