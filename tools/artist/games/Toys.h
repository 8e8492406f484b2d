#pragma once

#include <cairo.h>

#include "Request.h"

// What one plays with. kind = dice, cards, wheel, car, reels, lever, lion or crown
void drawToy(cairo_t* pen, const Request& request);
