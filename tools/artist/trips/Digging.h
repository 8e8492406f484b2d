#pragma once

#include "Things.h"

// The drill game: a machine that eats its way down from a beach.

// The machine, its drill below. metal; part = body, bit (the drill, which turns with `phase`) or all, with
// its driver
void drawDigger(Figure& figure, const Request& request);
// A stone that holds a coin.
void drawOre(Figure& figure, const Request& request);

// One layer of the ground, to be laid side by side. It laps over the layer below by `lap` points. color, and
// what lies in it: holds = roots, shells, bones or crystals; seed
void drawSoil(cairo_t* pen, const Request& request);
// One square of the tunnel that the machine leaves.
void drawBurrow(cairo_t* pen, const Request& request);
// Every second square of the ground, a little lighter than the others.
void drawPlot(cairo_t* pen, const Request& request);
// The beach above, to be laid side by side: sky, sea and sand.
void drawBeach(cairo_t* pen, const Request& request);
