#pragma once

#include "Things.h"

// The table of the monster that plays dice.

// A die. points = 1 to 6
void drawTableDie(Figure& figure, const Request& request);
// The cup, upside down, as it stands over the dice.
void drawDiceCup(Figure& figure, const Request& request);
// The monster's paw, with its fingers to the left.
void drawDicePaw(Figure& figure, const Request& request);
// The monster without its face, down to where the table hides it.
void drawDiceMonster(Figure& figure, const Request& request);
// One of the monster's friends, who look on. color, feelers = 1 or 2
void drawDiceFriend(Figure& figure, const Request& request);
// The face of the monster or of one of its friends. mood = calm, blink, happy, sad, sly or down; eyes = 1 or
// 2; color (of the brows)
void drawDiceFace(Figure& figure, const Request& request);
// A flag with a die on it, for the opening of the table.
void drawDiceFlag(Figure& figure, const Request& request);
