#pragma once

#include "Things.h"

// What grows in the scenes of the seasons, from level 0 to 4 of each event.

// The tree: its trunk stands, its crown sways on it.
void drawSprout(Figure& figure, const Request& request);
void drawTrunk(Figure& figure, const Request& request);      // level = 1 to 4
void drawTreetop(Figure& figure, const Request& request);    // level = 1 to 4
void drawButterfly(Figure& figure, const Request& request);  // color
// A rock with a giant gem in it, which comes out more with each level.
void drawGeode(Figure& figure, const Request& request);
void drawCrystals(Figure& figure, const Request& request);  // color
void drawMineCart(Figure& figure, const Request& request);  // level: how full it is
// A heart of wire in a pot, on which roses climb and open.
void drawFlowerHeart(Figure& figure, const Request& request);
void drawFlower(Figure& figure, const Request& request);  // kind = tulip, daisy, rose or lily
// A cake with a layer more for each level.
void drawCake(Figure& figure, const Request& request);
void drawLollipop(Figure& figure, const Request& request);  // color
void drawCottonCandy(Figure& figure, const Request& request);
void drawDoughnut(Figure& figure, const Request& request);
