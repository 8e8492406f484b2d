#pragma once

#include <cairo.h>

#include "Request.h"

// A sign of the fruit ring. kind = cherry, orange, lemon, grapes, melon, pineapple, coconut, pearl, silver,
// star, train or cannon
void drawFruit(cairo_t* pen, const Request& request);
// Some of them in a row. kinds
void drawFruits(cairo_t* pen, const Request& request);
