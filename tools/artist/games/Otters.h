#pragma once

#include "Things.h"

// The otters that play cards. All parts of one are drawn in the same box, so that they fit over each other.
// girl=yes is the lady; landlord=yes wears crown and cape, the others farm.

void drawOtterBody(Figure& figure, const Request& request);
void drawOtterArm(Figure& figure, const Request& request);  // shoulder above, paw below
// soot=yes: something has just gone off in front of it.
void drawOtterHead(Figure& figure, const Request& request);
// mood = calm, blink, happy, sad or stunned
void drawOtterFace(Figure& figure, const Request& request);
void drawOtterHat(Figure& figure, const Request& request);
// The cards in its paws, seen from behind.
void drawOtterCards(Figure& figure, const Request& request);
// A whole head, for cards and portraits: mood, and hat = farmer, landlord or jester; tint=grey for a pale
// jester
void drawOtter(Figure& figure, const Request& request);
