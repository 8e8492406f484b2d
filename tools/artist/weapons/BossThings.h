#pragma once

#include "Things.h"

// What the fight against a boss is made of.

void drawBeam(Figure& figure, const Request& request);     // of = light, bolt or fire
void drawPointer(Figure& figure, const Request& request);  // a golden arrow that points down
void drawNoGun(Figure& figure, const Request& request);    // a place on which a cannon could stand

// The beam itself, as it leaves a cannon: it stands upright. color, core
void drawShaft(cairo_t* pen, const Request& request);
