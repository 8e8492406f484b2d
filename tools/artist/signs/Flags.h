#pragma once

#include <cairo.h>

#include "Request.h"

// The round badge of a country, for choosing a language. country: its code, "DE"
void drawFlag(cairo_t* pen, const Request& request);
