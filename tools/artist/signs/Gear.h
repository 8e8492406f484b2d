#pragma once

#include "Things.h"

// The signs on a room's buttons.

void drawBackpack(Figure& figure, const Request& request);
void drawCalendar(Figure& figure, const Request& request);
// A die, and a card behind it.
void drawDie(Figure& figure, const Request& request);
// A wheel of fortune.
void drawFortune(Figure& figure, const Request& request);
void drawDrill(Figure& figure, const Request& request);
// A crab with a crown, the sign of the boss room.
void drawBoss(Figure& figure, const Request& request);
// An open chest of gold; wood (its colour)
void drawHoard(Figure& figure, const Request& request);
// Coins that lie about.
void drawCoins(Figure& figure, const Request& request);
// The moon over a purse: gold for tomorrow.
void drawTomorrow(Figure& figure, const Request& request);
void drawHeart(Figure& figure, const Request& request);
void drawList(Figure& figure, const Request& request);
