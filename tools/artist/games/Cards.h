#pragma once

#include "Things.h"

// The landlord card game: its cards and its table.

// Fills a suit: 0 diamonds, 1 clubs, 2 hearts, 3 spades; `radius` is half its height.
void fillSuit(cairo_t* pen, int suit, double x, double y, double radius, const style::Tone& tone);

// A card's face. suit = 0 diamonds, 1 clubs, 2 hearts, 3 spades; rank = 2 to 10, A, J, Q or K; or joker =
// small or big. Rank and suit stand in the left strip, which is all that shows when cards overlap: strip =
// its width
void drawCard(cairo_t* pen, const Request& request);
// A card's back. star=no leaves room for a number.
void drawCardBack(cairo_t* pen, const Request& request);
// The table in the shallows, seen from its user's seat.
void drawCardTable(cairo_t* pen, const Request& request);
// The frame around a room of the card game. color
void drawCardRoom(cairo_t* pen, const Request& request);

// The clock beside the player whose turn it is; the game writes the seconds on its face.
void drawAlarm(Figure& figure, const Request& request);
// The lamp over a player who is nearly out of cards.
void drawSiren(Figure& figure, const Request& request);
