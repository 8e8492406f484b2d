#pragma once

#include "Things.h"

// What the seasonal events are played with. metal
void drawWateringCan(Figure& figure, const Request& request);
void drawPickaxe(Figure& figure, const Request& request);
void drawHammer(Figure& figure, const Request& request);
void drawPaddle(Figure& figure, const Request& request);
void drawLeaf(Figure& figure, const Request& request);
void drawPlainHeart(Figure& figure, const Request& request);

// The scene of a seasonal event, which grows with its level: a tree, a mine, a harbour, ... event (its
// number), level = 0 to 4
void drawSeason(cairo_t* pen, const Request& request);
