#pragma once

#include <cairo.h>

#include <string>

// The signs on buttons: white, with the game's line around them. Each fits a box of 2 x 2 about the pen's
// origin; y counts down. Returns whether there is a sign of that name.
bool drawIcon(cairo_t* pen, const std::string& name);
