/*
 * Builds a wreck, columns, a gate, a jar and an anchor out of outlines that go to a Figure one
 * after another, so a part drawn later covers an earlier one. Ship, jar and anchor are described
 * at size 100 around one point and brought to their place by a shared helper, while column and
 * gate work out their corners from the height. The large surfaces get stains on top of their
 * grooves. Stains come from fixed seeds, so equal arguments give equal pictures, and nothing is
 * kept between calls.
 */
#include "Ruins.h"

#include <algorithm>
#include <cmath>
#include <random>

#include "Marks.h"

using style::Tone;

namespace ruins {

namespace {

// One tone gives all three shades, so a caller that passes a tone already faded with distance gets
// light and shadow that have faded with it.
Skin soft(const Tone& tone, double round, Marks marks = nullptr) {
  return {tone.lighter(0.14), tone, tone.darker(0.16), round, 0.12, std::move(marks), 1, 0};
}

// Goes round from the top left by way of the right. y grows downwards, so top has to be the
// smaller number.
Line box(double left, double top, double right, double bottom) {
  return {{left, top, kCorner}, {right, top, kCorner}, {right, bottom, kCorner}, {left, bottom, kCorner}};
}

// Moves a line that was drawn for a thing of size 100 around (0, 0) to the thing's place and size.
Line placed(Line line, double x, double y, double size, double lean) {
  // Turning comes before the move because it goes around (0, 0); turned afterwards, the thing
  // would swing away from its place. With a lean of 0, the spot (50, -30) of a thing of size 500
  // at (812, 572) lands on (1062, 422).
  line = turned(line, {0, 0}, lean);
  for (Spot& spot : line) {
    spot.x = x + spot.x * size / 100;
    spot.y = y + spot.y * size / 100;
  }
  return line;
}

// Strews 16 faint blotches over the box around a line. The box comes from the line's spots, so
// there must be at least one; with none, the limits stay at 1e9 and -1e9 and the sizes turn
// negative.
void weather(cairo_t* pen, const Line& over, const Tone& tone, unsigned seed) {
  std::minstd_rand dice(seed);
  // Gives 0 to 1, both ends included. The standard fixes the numbers of minstd_rand but not those
  // of its distributions, so this division keeps them equal on every platform.
  auto share = [&] { return dice() % 1000 / 999.0; };
  double left = 1e9, right = -1e9, top = 1e9, bottom = -1e9;
  for (const Spot& spot : over) {
    left = std::min(left, spot.x);
    right = std::max(right, spot.x);
    top = std::min(top, spot.y);
    bottom = std::max(bottom, spot.y);
  }
  double size = std::min(right - left, bottom - top);
  for (int i = 0; i < 16; ++i) {
    double reach = size * (0.08 + 0.22 * share());
    // Drawn on a line of its own: C++ leaves the order of evaluating arguments open, and two draws
    // inside the call below could change places.
    double y = top + (bottom - top) * share();
    marks::blush(pen, left + (right - left) * share(), y, reach, reach * 0.6,
                 (i % 3 == 0   ? tone.mixed(style::tone("kelp"), 0.5)
                  : i % 3 == 1 ? tone.lighter(0.3)
                               : tone.darker(0.4))
                     .with(0.4));
  }
}

}  // namespace

// Only spots are scaled by at(), so widths and roundings are multiplied by unit here: at a length
// of 500 the tall mast narrows from 15 to 10 points.
void ship(Figure& scene, double x, double y, double length, const Tone& wood) {
  constexpr double kLean = -9;
  auto at = [&](const Line& line) { return placed(line, x, y, length, kLean); };
  double unit = length / 100;
  Tone dark = wood.darker(0.4);
  // Masts with what is left of the rigging.
  scene.limb(at("-14,-20 -17,-62"), 3 * unit, 2 * unit, soft(wood, unit));
  scene.limb(at("-28,-50 -6,-54"), 1.6 * unit, 1.2 * unit, soft(wood, unit));
  scene.limb(at("16,-20 15,-42"), 2.8 * unit, 2.2 * unit, soft(wood, unit));
  scene.shape(at("-27,-49! -7,-53! -9,-40 -13,-33! -17,-39 -20,-31! -25,-38"),
              {wood.lighter(0.5), wood.lighter(0.4), wood.lighter(0.25), unit * 3, 0, nullptr, 0.85, 0});
  for (const char* rope : {"-17,-61 0,-38 15,-41", "-17,-61 -34,-34 -44,-22", "15,-41 34,-30 50,-27"})
    scene.stroke(at(rope), 1.1, dark.with(0.7));
  // The hull, with a hole that shows its ribs.
  Line hull =
      at("-50,-30! -46,-22 -30,-18 0,-17 28,-20 47,-31! 58,-36! 50,-18 40,0 26,10! -30,10! -43,-2 -48,-16");
  // The marks hold hull by reference, so it has to be a named line that lives until they have run.
  // The six planks, from -14 to 9 in steps of 4.6, bend up at both ends as the hull does.
  scene.shape(hull, soft(wood, 9 * unit, [&](cairo_t* pen) {
                for (double plank = -14; plank < 12; plank += 4.6)
                  marks::stripe(
                      pen,
                      at({{-52, plank - 8}, {-30, plank - 1}, {0, plank}, {30, plank - 3}, {56, plank - 16}}),
                      0.7 * unit, dark.with(0.8));
                weather(pen, hull, wood, 4);
              }));
  // The opening is a dark shape laid over the hull. Its ribs are marks of that shape, so they
  // belong to the inside.
  Line hole = at("-20,-10! -12,-13! -8,-9! 0,-12! 6,-6! 3,0! 7,5! -4,8! -10,4! -19,6! -16,-1! -22,-4!");
  scene.shape(hole, {dark.darker(0.5), dark.darker(0.5), dark.darker(0.35), 0, 0,
                     [&](cairo_t* pen) {
                       for (double rib : {-16.0, -8.0, 0.0})
                         marks::stripe(pen, at({{rib, -16}, {rib + 1.5, -4}, {rib, 10}}), 1.8 * unit,
                                       wood.darker(0.25));
                     },
                     1, 0});
  // The rail has to follow both masts and hull, because it covers the feet of the masts, which end
  // at -20, and the hull's upper edge.
  scene.limb(at("-50,-30 -30,-21 0,-19.5 28,-22.5 47,-32 60,-38"), 2.4 * unit, 2 * unit,
             soft(wood.lighter(0.2), unit));
  // The ports climb by 0.08 for each unit to the right, along with the deck: the top left corner
  // is at -15.28 for the first and -16.72 for the last.
  for (double port : {16.0, 25.0, 34.0})
    scene.shape(at({{port - 2, -14 - port * 0.08, kCorner},
                    {port + 2, -14.6 - port * 0.08, kCorner},
                    {port + 2, -10.6 - port * 0.08, kCorner},
                    {port - 2, -10 - port * 0.08, kCorner}}),
                soft(dark.darker(0.5), 0));
}

// The width comes from the full height, so a stump is as thick as its unbroken neighbours: 230
// gives 29.9 even when whole is 0.35 and 80.5 are left standing. Below 1 the top is jagged and the
// capital is left out.
void column(Figure& scene, double x, double y, double height, double whole, const Tone& stone) {
  double wide = height * 0.13;
  double top = y - height * whole;
  Line shaft = whole < 1 ? Line{{x - wide / 2, y, kCorner},
                                {x - wide * 0.44, top + wide * 0.4, kCorner},
                                {x - wide * 0.1, top + wide * 0.1, kCorner},
                                {x + wide * 0.1, top + wide * 0.5, kCorner},
                                {x + wide * 0.44, top, kCorner},
                                {x + wide / 2, y, kCorner}}
                         : Line{{x - wide / 2, y, kCorner},
                                {x - wide * 0.42, top, kCorner},
                                {x + wide * 0.42, top, kCorner},
                                {x + wide / 2, y, kCorner}};
  scene.shape(shaft, soft(stone, wide * 0.7, [&](cairo_t* pen) {
                // Six flutes; the limit of 0.41 leaves room for the rounding error that the added
                // steps gather.
                for (double flute = -0.4; flute <= 0.41; flute += 0.16)
                  marks::stripe(pen, {{x + wide * flute, y}, {x + wide * flute * 0.9, top}}, wide * 0.05,
                                stone.darker(0.35).with(0.8));
                for (double joint = 0.25; joint < 1; joint += 0.25)
                  marks::stripe(pen, {{x - wide, y - height * joint}, {x + wide, y - height * joint}},
                                wide * 0.035, stone.darker(0.45).with(0.7));
                // With x as the seed, columns side by side get different stains. It has to stay
                // above -1, as converting a lower double to unsigned is undefined.
                weather(pen, shaft, stone, static_cast<unsigned>(x));
              }));
  scene.shape(box(x - wide * 0.75, y - wide * 0.35, x + wide * 0.75, y + wide * 0.2),
              soft(stone, wide * 0.15));
  if (whole < 1) return;
  scene.shape(box(x - wide * 0.6, top - wide * 0.28, x + wide * 0.6, top + wide * 0.1),
              soft(stone, wide * 0.15));
  scene.shape(box(x - wide * 0.8, top - wide * 0.6, x + wide * 0.8, top - wide * 0.22),
              soft(stone.lighter(0.1), wide * 0.12));
}

// Four columns carry a beam and a gable. The peak lies at 0.772 + 0.31 = 1.082 of height, so 330
// reaches about 357 above y.
void gate(Figure& scene, double x, double y, double height, const Tone& stone) {
  double half = height * 0.62;
  for (double place : {-0.82, -0.3, 0.3, 0.82}) column(scene, x + half * place, y, height * 0.72, 1, stone);
  // A column of 0.72 ends, capital included, at about 0.776, so the beam overlaps it a little and
  // no gap shows. This number depends on the proportions in column().
  double beam = y - height * 0.772;
  Line frieze = box(x - half, beam - height * 0.1, x + half, beam);
  scene.shape(frieze, soft(stone, height * 0.03, [&](cairo_t* pen) {
                for (double mark = -0.9; mark < 0.95; mark += 0.15)
                  marks::stripe(
                      pen, {{x + half * mark, beam - height * 0.08}, {x + half * mark, beam - height * 0.02}},
                      height * 0.018, stone.darker(0.3));
                weather(pen, frieze, stone, 9);
              }));
  // The gable has lost a corner.
  Line gable = {
      {x - half * 1.06, beam - height * 0.1, kCorner},  {x - half * 0.1, beam - height * 0.31, kCorner},
      {x + half * 0.28, beam - height * 0.24, kCorner}, {x + half * 0.36, beam - height * 0.19, kCorner},
      {x + half * 0.5, beam - height * 0.2, kCorner},   {x + half * 0.62, beam - height * 0.1, kCorner}};
  scene.shape(gable, soft(stone.lighter(0.06), height * 0.05, [&](cairo_t* pen) {
                marks::patch(pen,
                             {{x - half * 0.8, beam - height * 0.12, kCorner},
                              {x - half * 0.08, beam - height * 0.27, kCorner},
                              {x + half * 0.4, beam - height * 0.12, kCorner}},
                             stone.darker(0.2));
                weather(pen, gable, stone, 3);
              }));
}

// The handles go first so that the body covers their inner ends. The jar turns around the middle
// of its foot, so with a large lean it lies beside (x, y).
void jar(Figure& scene, double x, double y, double height, double lean, const Tone& clay) {
  auto at = [&](const Line& line) { return placed(line, x, y, height, lean); };
  scene.limb(at("-13,-88 -30,-84 -30,-68 -22,-62"), height * 0.05, height * 0.05, soft(clay, height * 0.03));
  scene.limb(at("13,-88 30,-84 30,-68 22,-62"), height * 0.05, height * 0.05, soft(clay, height * 0.03));
  Line body =
      at("-14,-100! 14,-100! 11,-94 10,-80 28,-62 30,-42 16,-12 8,0! -8,0! -16,-12 -30,-42 -28,-62 -10,-80 "
         "-11,-94");
  scene.shape(body, soft(clay, height * 0.2, [&](cairo_t* pen) {
                // The bands run from -40 to 40 while the body reaches 30 to each side, so they
                // span it fully.
                marks::stripe(pen, at("-40,-56 0,-52 40,-56"), height * 0.06, clay.darker(0.4));
                marks::stripe(pen, at("-40,-46 0,-42 40,-46"), height * 0.02, clay.darker(0.4));
                weather(pen, body, clay, 12);
              }));
}

void anchor(Figure& scene, double x, double y, double height, double lean, const Tone& iron) {
  auto at = [&](const Line& line) { return placed(line, x, y, height, lean); };
  Skin skin = soft(iron, height * 0.05);
  scene.limb(at("0,-84 0,-4"), height * 0.09, height * 0.1, skin);
  scene.limb(at("-24,-74 24,-74"), height * 0.08, height * 0.08, skin);
  scene.limb(at("-36,-30 -26,-10 0,-2 26,-10 36,-30"), height * 0.09, height * 0.09, skin);
  scene.shape(at("-36,-44! -26,-28! -46,-26!"), skin);
  scene.shape(at("36,-44! 46,-26! 26,-28!"), skin);
  // The first spot comes again at the end, which closes the ring.
  scene.limb(at("-8,-92 0,-84 8,-92 0,-100 -8,-92"), height * 0.05, height * 0.05, skin);
}

}  // namespace ruins
