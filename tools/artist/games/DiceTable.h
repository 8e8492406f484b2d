#pragma once

#include "Things.h"

// The table of the monster that plays dice.

// points = 1 to 6
void drawTableDie(Figure& figure, const Request& request);
// Upside down, as it stands over the dice, with the monster's paws on it.
void drawDiceCup(Figure& figure, const Request& request);
// Down to where the table hides it. mood = calm, happy or sad
void drawDiceMonster(Figure& figure, const Request& request);
