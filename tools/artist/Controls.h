#pragma once

#include <cairo.h>

#include "Request.h"

// A window's or a list's ground. color
void drawPanel(cairo_t* pen, const Request& request);
// What one presses. color, text, size
void drawButton(cairo_t* pen, const Request& request);
