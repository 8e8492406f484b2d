#pragma once

#include "Things.h"

// What the seasonal events are played with. metal
void drawWateringCan(Figure& figure, const Request& request);
void drawPickaxe(Figure& figure, const Request& request);
void drawHammer(Figure& figure, const Request& request);
void drawPaddle(Figure& figure, const Request& request);
void drawShipGun(Figure& figure, const Request& request);
void drawLeaf(Figure& figure, const Request& request);
void drawPlainHeart(Figure& figure, const Request& request);
void drawDrop(Figure& figure, const Request& request);  // of water, or a petal. color
