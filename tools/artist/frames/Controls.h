#pragma once

#include <cairo.h>

#include "Request.h"

// A window's or a list's background. color
void drawPanel(cairo_t* pen, const Request& request);
// A button with a caption, a sign, or a sign before its caption. color, text, icon, size (of the caption)
void drawButton(cairo_t* pen, const Request& request);
// A switch that slides: on=yes, or off.
void drawSwitch(cairo_t* pen, const Request& request);
// The wheel that turns while the player waits.
void drawWheel(cairo_t* pen, const Request& request);
// A disc with a soft rim. color, soft (the rim's share of the radius)
void drawDisc(cairo_t* pen, const Request& request);
