#pragma once

#include "Things.h"

// What stands by the water and swims on it in the scenes of the seasons.

// A long boat with a dragon's head, and otters at its oars. color, crew (how many)
void drawDragonBoat(Figure& figure, const Request& request);
void drawOars(Figure& figure, const Request& request);  // of that boat, in the same box
void drawFinishGate(Figure& figure, const Request& request);
// The harbour, piece by piece.
void drawLighthouse(Figure& figure, const Request& request);
void drawWarehouse(Figure& figure, const Request& request);
void drawDockCrane(Figure& figure, const Request& request);
void drawTownHouse(Figure& figure, const Request& request);  // color, floors
void drawSailingShip(Figure& figure, const Request& request);
void drawScaffold(Figure& figure, const Request& request);
// The fort, from level 0 (a bare rock) to 4.
void drawFort(Figure& figure, const Request& request);
void drawPennant(Figure& figure, const Request& request);  // color; its pole is at the left
// Lamps that float on the water, and those that fly.
void drawLotusLamp(Figure& figure, const Request& request);  // tint
void drawSkyLantern(Figure& figure, const Request& request);
