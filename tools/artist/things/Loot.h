#pragma once

#include "Figure.h"

// Prizes that lie in a bag or on a shelf, not in the sea. Things.h says how things are drawn.

void drawTreasure(Figure& figure, const Request& request);  // a chest full of gold
void drawHeap(Figure& figure, const Request& request);      // a heap of gold. amount = 0 to 2
void drawSatchel(Figure& figure, const Request& request);   // a bag with a badge. color, badge = star or none
void drawBorer(Figure& figure, const Request& request);     // metal
void drawFlame(Figure& figure, const Request& request);
void drawFinger(Figure& figure, const Request& request);  // a golden hand that points. coins=yes
void drawGoldBall(Figure& figure, const Request& request);
void drawPhone(Figure& figure, const Request& request);  // sign = money or star
void drawClover(Figure& figure, const Request& request);
void drawCrown(Figure& figure, const Request& request);
void drawDice(Figure& figure, const Request& request);
void drawWing(Figure& figure, const Request& request);  // the right one of two

// What the feasts of the year have: festival coins, sweets, rice dumplings, orchids, lanterns, and gems from
// a mine.
void drawFestivalCoin(Figure& figure, const Request& request);
void drawSweet(Figure& figure, const Request& request);
void drawDumpling(Figure& figure, const Request& request);
void drawOrchid(Figure& figure, const Request& request);
void drawLantern(Figure& figure, const Request& request);
void drawGems(Figure& figure, const Request& request);

// What one goes to sea with: Marina.cpp.
void drawRod(Figure& figure, const Request& request);    // metal = wood, silver or gold
void drawYacht(Figure& figure, const Request& request);  // size = 0 to 2
void drawHourglass(Figure& figure, const Request& request);
