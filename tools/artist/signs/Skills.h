#pragma once

#include "Things.h"

// The signs of skills and settings.

void drawTarget(Figure& figure, const Request& request);
void drawThunder(Figure& figure, const Request& request);
// A shot that bursts.
void drawPower(Figure& figure, const Request& request);
// Three shots side by side.
void drawFan(Figure& figure, const Request& request);
void drawFlake(Figure& figure, const Request& request);
// A cannon of that kind; does = fire, stop, swap or banned
void drawLittleCannon(Figure& figure, const Request& request);
void drawGear(Figure& figure, const Request& request);
void drawHeadset(Figure& figure, const Request& request);
void drawFishBook(Figure& figure, const Request& request);
void drawNote(Figure& figure, const Request& request);
// A loudspeaker; with off=yes, crossed out.
void drawSpeaker(Figure& figure, const Request& request);
void drawDoor(Figure& figure, const Request& request);
// A star of the sea with blades: the special shot.
void drawBladeStar(Figure& figure, const Request& request);
// A stroke across something that is off.
void drawSlash(Figure& figure, const Request& request);
void drawPadlock(Figure& figure, const Request& request);
