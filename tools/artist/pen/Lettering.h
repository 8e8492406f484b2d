#pragma once

#include <cairo.h>

#include <string>

#include "Request.h"
#include "Style.h"

// White letters with a dark outline in the middle of the box, smaller where they would not fit.
void drawCaption(cairo_t* pen, const std::string& text, double x, double y, double width, double height,
                 double size);

// The game's name: golden letters that ride on a wave. text
void drawTitle(cairo_t* pen, const Request& request);
// A caption that is a picture by itself. text
void drawCaptionOnly(cairo_t* pen, const Request& request);
// The game's name over a whole sea, in one picture. text, scene
void drawCover(cairo_t* pen, const Request& request);
// Signs in merry letters that shine, as the game writes its titles: "x 2". text, color, rim (the colour
// around the dark line)
void drawWords(cairo_t* pen, const Request& request);
