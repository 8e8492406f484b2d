#pragma once

#include <cairo.h>

#include "Request.h"

// What dialogs and pages are built of. All of it can be stretched in its middle.

// A window: pale ground with a broad frame. color (of the frame)
void drawWindow(cairo_t* pen, const Request& request);
// The banner that a window's title stands on; its ends are folded. color
void drawHeading(cairo_t* pen, const Request& request);
// A hollow for one thing: a prize, a row of a list, a field to write in. color
void drawCell(cairo_t* pen, const Request& request);
// A page's tab; chosen=yes is the open one. color
void drawTab(cairo_t* pen, const Request& request);
// A band of deep sea that fades out at both ends, behind something that stands alone on the screen. color
void drawBand(cairo_t* pen, const Request& request);
// One of the signs of buttons by itself: a mark in a box, an arrow. icon
void drawSign(cairo_t* pen, const Request& request);
