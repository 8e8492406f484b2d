#pragma once

#include <initializer_list>
#include <map>
#include <string>

#include "Dice.h"
#include "Things.h"

// What the places of the events are painted with: sky, hills, water, grass, and things that stand in them.
// All places are kWidth wide.
namespace landscape {

constexpr double kWidth = 734;

void sky(cairo_t* pen, std::initializer_list<style::Stop> stops, double bottom);
void sun(cairo_t* pen, double x, double y, const style::Tone& light);
// A wavy ridge across the whole place, lit along its top, and the ground below it. `top` is the middle of its
// waves.
void ridge(cairo_t* pen, double top, double wave, double length, double start, const style::Tone& colour);
void water(cairo_t* pen, double top, double bottom, const style::Tone& far, const style::Tone& near,
           unsigned seed);
// Grass, and some flowers.
void tufts(cairo_t* pen, double top, double bottom, const style::Tone& grass, int count, unsigned seed);
// Upright lines: the planks of a deck, the joints of a wall.
void stripes(cairo_t* pen, double left, double top, double right, double bottom, double step,
             const style::Tone& colour);
// Draws a thing (see Things.h) that stands with its foot on (x, foot).
void stand(Figure& figure, const Request& place, Thing thing, double x, double foot, double size,
           std::map<std::string, std::string> values = {});
// A row of little flags between two points.
void bunting(Figure& figure, const Spot& from, const Spot& to, double sag, int flags);

}  // namespace landscape
