#pragma once

#include "Things.h"

// What the timed events are about.

// A red envelope, standing. part = back, front or flap, for an armature; all of it without one, and with
// open=yes torn open
void drawEnvelope(Figure& figure, const Request& request);
// A glass jar. full = 0 to 9: how much starlight is in it
void drawJar(Figure& figure, const Request& request);

// An egg to smash. metal = silver, gold or ruby; state = 0 whole, 1 cracked, 2 broken
void drawEgg(Figure& figure, const Request& request);

// A fifth of a ring, to be turned about its middle. lit=yes
void drawFifth(Figure& figure, const Request& request);

// A nest of sand and weed.
void drawNest(cairo_t* pen, const Request& request);
// A bay with two shores, to be crossed on stones.
void drawCrossing(cairo_t* pen, const Request& request);
// A starry sky over the sea, as the background of a page.
void drawNightSky(cairo_t* pen, const Request& request);
