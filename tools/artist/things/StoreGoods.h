#pragma once

#include "Figure.h"

// What the store sells and shows. Things.h says how things are drawn.

// Seven packs, each a good deal more than the one before: amount = 0 to 6
void drawGoldPack(Figure& figure, const Request& request);
void drawGemPack(Figure& figure, const Request& request);
// A bag that can be had by day or by night. night=yes
void drawHourBag(Figure& figure, const Request& request);
// A sticker with teeth all around, to write on. color
void drawSticker(Figure& figure, const Request& request);
