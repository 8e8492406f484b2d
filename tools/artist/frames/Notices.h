#pragma once

#include <cairo.h>

#include "Request.h"

// Backgrounds for what the game tells a player in the middle of a catch. The sea shines through where it can.

// A band with swallow-tailed ends. color, ends=no for a plain one
void drawRibbon(cairo_t* pen, const Request& request);
// A plate with a golden rim. color, rim, radius, well = X,Y,WIDTH,HEIGHT of a dark place for a number, from
// the picture's lower left corner (well2 for another); thing, with at = X,Y,SIZE
void drawFrame(cairo_t* pen, const Request& request);
// What somebody says: its tail points to the upper left corner (tail=corner) or down (tail=down). color
void drawBubbleBox(cairo_t* pen, const Request& request);
// A dark place for a number. box = X,Y,WIDTH,HEIGHT in the picture; without it, the whole picture
void drawWell(cairo_t* pen, const Request& request);
// A band across the sea that fades out at both ends, to be made as high as its text needs.
void drawBanner(cairo_t* pen, const Request& request);
// The bar that slides out behind a row of buttons.
void drawSlider(cairo_t* pen, const Request& request);
// A frame of light around a card. color, radius
void drawOutline(cairo_t* pen, const Request& request);
// A round bead, for a number on it. color
void drawBead(cairo_t* pen, const Request& request);
