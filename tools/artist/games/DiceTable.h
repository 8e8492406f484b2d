#pragma once

#include "Things.h"

// The table of the monster that plays dice.

// points = 1 to 6
void drawTableDie(Figure& figure, const Request& request);
// Upside down, as it stands over the dice.
void drawDiceCup(Figure& figure, const Request& request);
// The monster's, with its fingers to the left.
void drawDicePaw(Figure& figure, const Request& request);
// Down to where the table hides it, without its face.
void drawDiceMonster(Figure& figure, const Request& request);
// Of those who look on: color, feelers = 1 or 2
void drawDiceFriend(Figure& figure, const Request& request);
// What the monster and its friends look like. mood = calm, blink, happy, sad, sly or down; eyes = 1 or 2;
// color (of the brows)
void drawDiceFace(Figure& figure, const Request& request);
// With a die on it, for the opening of the table.
void drawDiceFlag(Figure& figure, const Request& request);
