#pragma once

#include <cairo.h>

#include "Request.h"

// Pieces of explosions and of other magic; armatures put them together.

// A ring of light that widens and thins out as `phase` goes on. color
void drawShock(cairo_t* pen, const Request& request);
// A round cloud: of fire, smoke or dust. color, core, seed
void drawPuff(cairo_t* pen, const Request& request);
// A splinter of wood, metal or paper, as its colour says. color
void drawSplinter(cairo_t* pen, const Request& request);
// Ice that grows out of a corner, the lower left one.
void drawFrost(cairo_t* pen, const Request& request);
// A piece of chain, along the picture. color
void drawChain(cairo_t* pen, const Request& request);
// A streak of light that fades to its tail at the bottom. color
void drawTrail(cairo_t* pen, const Request& request);
// A gleam that runs over a round button as `phase` goes on. size (the button's diameter)
void drawGleam(cairo_t* pen, const Request& request);
// A half-clear disc that counts a time down, or with part=ring the light around it. color, size (its
// diameter)
void drawCountdown(cairo_t* pen, const Request& request);
// A slanting band of light, to run over a panel.
void drawSweep(cairo_t* pen, const Request& request);
// A glow along all edges, to be stretched over the screen. color, wide
void drawGlare(cairo_t* pen, const Request& request);
// A cloud of foam, white above and blue below. seed
void drawFoam(cairo_t* pen, const Request& request);
