#pragma once

#include <cairo.h>

#include <functional>
#include <string>

#include "Figure.h"

// Things that one can hold: they fly to a player as a prize, lie in the props row or stand on buttons. Each
// is drawn about (0, 0) in a box of 100 x 100, whatever its size in the game.
using Thing = void (*)(Figure& figure, const Request& request);
Thing findThing(const std::string& name);

// Draws the request's thing at that size, centred on (x, y).
void placeThing(cairo_t* pen, const Request& request, double x, double y, double size);
// The thing by itself. thing, glow (the colour of a shine around it), tint (of what has several colours),
// flipped=yes (it stands on its head), and the thing's own options
void drawThing(cairo_t* pen, const Request& request);
// The thing on a round button. color, frame (the colour of its ring), thing, size (its share of the button),
// rim (clear room, both sides together)
void drawBadge(cairo_t* pen, const Request& request);

// Lacquer, metal, glass: what shines and is of one colour.
Skin polished(const style::Tone& tone, double round, double line = 1);
// Wood, cloth, stone, leaves: what hardly shines.
Skin matt(const style::Tone& tone, double round, double line = 1, Marks marks = nullptr);
// A shape that is the same to the left and to the right, from its right half, top to bottom.
Line twoSided(const Line& right);
Line moved(Line line, double x, double y);
std::function<void(cairo_t*)> roundBox(double left, double top, double right, double bottom, double radius);
Line star(double x, double y, double outer, double inner, int points, double turn = 0);
// The colour of the request's `metal`: wood, bronze, silver, gold or diamond.
style::Tone metalOf(const Request& request);
// The game's coin.
void coin(Figure& figure, double x, double y, double radius);
