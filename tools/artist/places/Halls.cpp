/*
 * Paints four backgrounds from back to front: a curtained stage, a striped sand course, a jungle
 * and a cave. dimEdges darkens what is already there, so its place in the order decides what keeps
 * its full brightness. The cairo path is shared by all helpers: outline leaves it standing, so
 * that a shape can be lined and then filled, and it has to be cleared before the next shape.
 * Uneven places come from sines and remainders instead of dice, so a picture comes out the same
 * each time.
 */
#include "Halls.h"

#include <cmath>

#include "Figure.h"
#include "Style.h"

using namespace style;

namespace {

constexpr double kBar = 62;  // height of the bar in which the page shows the player and his gold

// A soft round light, or with a dark colour a soft shadow.
void glow(cairo_t* pen, double x, double y, double radius, const Tone& colour) {
  useRadial(pen, x, y, 0, radius, {{0, colour}, {1, colour.with(0)}});
  // Expects an empty path, since cairo would join the arc to a current point with a line. The fill
  // leaves the path empty again.
  cairo_arc(pen, x, y, radius, 0, kTurn);
  cairo_fill(pen);
}

// Darkens the corners.
void dimEdges(cairo_t* pen, const Request& picture, double strength) {
  cairo_save(pen);
  cairo_translate(pen, picture.width / 2, picture.height * 0.5);
  // Squeezes the circle to the proportions of the picture. Measured in widths, a corner then lies
  // 0.71 from the middle, beyond the outer radius of 0.66, and gets the full strength; the middle
  // of an edge lies at 0.5 and gets about 0.56 of it.
  cairo_scale(pen, 1, picture.height / picture.width);
  useRadial(pen, 0, 0, picture.width * 0.3, picture.width * 0.66,
            {{0, kLine.with(0)}, {1, kLine.with(strength)}});
  cairo_paint(pen);
  cairo_restore(pen);
}

void bulb(cairo_t* pen, double x, double y) {
  glow(pen, x, y, 20, tone("gold").with(0.7));
  cairo_arc(pen, x, y, 6, 0, kTurn);
  // Lined first and filled after, so the fill covers the part of the line that falls inside the
  // bulb.
  outline(pen, 2.5);
  fillFlat(pen, tone("cream"));
  cairo_new_path(pen);
}

// A tyre, seen from above.
void tyre(cairo_t* pen, double x, double y, const Tone& colour) {
  cairo_arc(pen, x, y, 17, 0, kTurn);
  outline(pen, 3);
  fillLit(pen, colour);
  cairo_new_path(pen);
  cairo_arc(pen, x, y, 8, 0, kTurn);
  fillFlat(pen, kLine.with(0.8));
  cairo_new_path(pen);
}

// A leaf with a rib, from its stalk to its tip.
void leaf(cairo_t* pen, double x, double y, double length, double angle, const Tone& colour) {
  double wide = length * 0.2;
  cairo_save(pen);
  cairo_translate(pen, x, y);
  cairo_rotate(pen, angle);
  cairo_new_path(pen);
  cairo_curve_to(pen, length * 0.2, -wide * 1.7, length * 0.7, -wide * 1.3, length, 0);
  cairo_curve_to(pen, length * 0.7, wide * 1.3, length * 0.2, wide * 1.7, 0, 0);
  cairo_close_path(pen);
  shadow(pen, 6, 8, 0.35);
  // The rib lies at 0.5, and the close stops at 0.49 and 0.51 turn the blend into a sharp change
  // from the lit half to the dark one.
  useLinear(
      pen, 0, -wide, 0, wide,
      {{0, colour.lighter(0.22)}, {0.49, colour}, {0.51, colour.darker(0.18)}, {1, colour.darker(0.3)}});
  cairo_fill_preserve(pen);
  outline(pen, 2.5, kLine.with(0.8));
  cairo_new_path(pen);
  use(pen, colour.lighter(0.4).with(0.6));
  cairo_set_line_width(pen, 2.5);
  cairo_move_to(pen, length * 0.06, 0);
  cairo_line_to(pen, length * 0.92, 0);
  for (double rib = 0.2; rib < 0.85; rib += 0.13) {
    for (double side : {-1.0, 1.0}) {
      cairo_move_to(pen, length * rib, 0);
      cairo_line_to(pen, length * (rib + 0.1), side * wide * 0.75);
    }
  }
  // All ribs go down in one stroke, so the half-transparent lines do not add up where they meet.
  cairo_stroke(pen);
  cairo_restore(pen);
}

// The point x, y is the middle of the handle's upper end: the flame rises 62 points above it and
// the handle goes down 66.
void torch(cairo_t* pen, double x, double y) {
  glow(pen, x, y - 20, 210, tone("honey").with(0.42));
  cairo_move_to(pen, x - 11, y);
  cairo_line_to(pen, x + 11, y);
  cairo_line_to(pen, x + 5, y + 66);
  cairo_line_to(pen, x - 5, y + 66);
  cairo_close_path(pen);
  outline(pen);
  fillLit(pen, tone("wood"));
  cairo_new_path(pen);
  // From the largest to the smallest, each over the last. The tips sink from 62 to about 45 and 26
  // points, while the lower ends keep their height, so all three rest on the handle.
  for (auto [size, colour] : {std::pair{1.0, "coral"}, {0.72, "honey"}, {0.42, "cream"}}) {
    cairo_move_to(pen, x, y - 62 * size);
    cairo_curve_to(pen, x + 6 * size, y - 38 * size, x + 26 * size, y - 24 * size, x + 15 * size, y + 2);
    cairo_curve_to(pen, x + 6 * size, y + 9, x - 6 * size, y + 9, x - 15 * size, y + 2);
    cairo_curve_to(pen, x - 24 * size, y - 20 * size, x - 6 * size, y - 34 * size, x, y - 62 * size);
    if (size == 1) outline(pen);
    fillFlat(pen, tone(colour));
    cairo_new_path(pen);
  }
}

// The point x, y is the foot, about which the crystal turns; a positive lean tips it to the right.
void crystal(cairo_t* pen, double x, double y, double height, double lean, const Tone& colour) {
  double half = height * 0.17;
  cairo_save(pen);
  cairo_translate(pen, x, y);
  cairo_rotate(pen, lean);
  auto face = [&](double from, double to, const Tone& tone) {
    cairo_move_to(pen, from, 0);
    cairo_line_to(pen, from, -height * 0.72);
    cairo_line_to(pen, 0, -height);
    cairo_line_to(pen, to, -height * 0.72);
    cairo_line_to(pen, to, 0);
    cairo_close_path(pen);
    outline(pen, 3);
    fillFlat(pen, tone);
    cairo_new_path(pen);
  };
  face(-half, half, colour);
  // The bright face shares the left edge and the tip with the whole crystal, so it reads as one
  // side of it.
  face(-half, -half * 0.2, colour.lighter(0.45));
  cairo_restore(pen);
}

}  // namespace

void drawStage(cairo_t* pen, const Request& request) {
  Tone velvet = tone(request.text("color", "violet")).darker(0.35);
  constexpr int kFolds = 19;
  double fold = request.width / kFolds;
  for (int i = 0; i < kFolds; ++i) {
    // One point wider than the fold, or fine gaps could show between neighbours.
    cairo_rectangle(pen, i * fold, 0, fold + 1, request.height);
    useLinear(
        pen, i * fold, 0, (i + 1) * fold, 0,
        {{0, velvet.darker(0.45)}, {0.4, velvet.lighter(0.1)}, {0.6, velvet}, {1, velvet.darker(0.45)}});
    cairo_fill(pen);
  }
  // Light falls in from both corners.
  for (double side : {0.0, request.width}) {
    double inwards = side == 0 ? 1 : -1;
    cairo_move_to(pen, side, kBar);
    cairo_line_to(pen, side + inwards * 420, request.height);
    cairo_line_to(pen, side + inwards * 860, request.height);
    cairo_close_path(pen);
    useLinear(pen, side, kBar, side + inwards * 600, request.height,
              {{0, tone("cream").with(0.34)}, {1, tone("cream").with(0)}});
    cairo_fill(pen);
  }
  // The boards of the stage.
  cairo_rectangle(pen, 0, request.height - 74, request.width, 80);
  outline(pen);
  useLinear(pen, 0, request.height - 74, 0, request.height,
            {{0, tone("wood").lighter(0.1)}, {1, tone("wood").darker(0.5)}});
  cairo_fill(pen);
  // Comes before the bar and its bulbs, so that those are not dimmed.
  dimEdges(pen, request, 0.5);
  // Three sides lie outside the picture, so just the lower gold line shows, at y = 52. The bulbs
  // are centred 8 points below it.
  cairo_rectangle(pen, -4, -4, request.width + 8, kBar - 6);
  shadow(pen, 5, 8, 0.5);
  useLinear(pen, 0, 0, 0, kBar, {{0, velvet.darker(0.5)}, {1, velvet.lighter(0.08)}});
  cairo_fill_preserve(pen);
  outline(pen, 5, tone("gold").darker(0.2));
  cairo_new_path(pen);
  for (double x = 28; x < request.width; x += 54) bulb(pen, x, kBar - 2);
}

void drawRacecourse(cairo_t* pen, const Request& request) {
  constexpr int kStripes = 12;
  double stripe = request.width / kStripes;
  Tone sand = tone("sand").mixed(tone("honey"), 0.22).darker(0.12);
  for (int i = 0; i < kStripes; ++i) {
    cairo_rectangle(pen, i * stripe, 0, stripe + 1, request.height);
    use(pen, i % 2 ? sand : sand.lighter(0.1));
    cairo_fill(pen);
  }
  glow(pen, request.width / 2, request.height / 2, 560, tone("cream").with(0.35));
  dimEdges(pen, request, 0.5);
  for (double y = 92; y < request.height - 90; y += 35) {
    // Step and divisor are both 35, so the number grows by one from tyre to tyre: 92 gives 2, 127
    // gives 3, and every third tyre is coral.
    int number = static_cast<int>(y / 35);
    for (double x : {27.0, request.width - 27}) tyre(pen, x, y, number % 3 ? tone("abyss") : tone("coral"));
  }
  // The finish line.
  constexpr double kSquare = 19;
  // Three rows make 57 points, which stays within kBar.
  for (int row = 0; row < 3; ++row) {
    for (int column = 0; column * kSquare < request.width; ++column) {
      cairo_rectangle(pen, column * kSquare, row * kSquare, kSquare + 0.5, kSquare + 0.5);
      use(pen, (row + column) % 2 ? tone("foam") : tone("abyss"));
      cairo_fill(pen);
    }
  }
  cairo_rectangle(pen, -5, -5, request.width + 10, 3 * kSquare + 6);
  outline(pen, 4);
  cairo_new_path(pen);
}

void drawJungle(cairo_t* pen, const Request& request) {
  Tone green = tone("kelp");
  useLinear(pen, 0, 0, 0, request.height,
            {{0, tone("lagoon").mixed(green, 0.5)}, {0.5, green.darker(0.25)}, {1, green.darker(0.7)}});
  cairo_paint(pen);
  // Trunks in the haze, and the sun between them.
  for (int i = 0; i < 9; ++i) {
    double x = 40 + i * 133 + 30 * std::sin(i * 2.1);
    cairo_rectangle(pen, x, 0, 34 + 12 * (i % 3), request.height);
    use(pen, green.darker(0.55).with(0.35));
    cairo_fill(pen);
  }
  // Laid over the trunks, so that they pale towards the light.
  glow(pen, request.width / 2, 120, 520, tone("cream").with(0.45));
  struct Bush {
    double x, y, angle;
  };
  // These places are fixed and do not follow request.width: at a width of 1136, 1156 lies as far
  // outside on the right as -20 does on the left. The angles on the right are half a turn minus
  // those on the left.
  for (auto [x, y, angle] : {Bush{-20, 660, -0.25},
                             {1156, 660, kTurn / 2 + 0.25},
                             {-30, 330, 0.1},
                             {1166, 330, kTurn / 2 - 0.1},
                             {330, 690, -1.57},
                             {800, 690, -1.57}}) {
    for (int i = 0; i < 6; ++i) {
      // The leaves change sides and close in: -0.95, 0.78, -0.61, 0.44, -0.27, 0.1. Later ones are
      // longer and lighter, so the brightest lies in front, near the middle.
      double spread = (i % 2 ? 1 : -1) * (0.95 - 0.17 * i);
      leaf(pen, x, y, 150 + 14 * i, angle + spread,
           green.darker(0.5 - 0.07 * i).mixed(tone("lime"), 0.05 * i));
    }
  }
  // The roof of leaves.
  for (int i = 0; i < 26; ++i) {
    double x = -20 + i * 47;
    // The stalks sit above the picture and 1.57 is about a quarter turn, so the leaves hang down.
    // The longest, 124, reach y = 90 at most.
    leaf(pen, x, -34, 92 + 16 * (i % 3), 1.57 + 0.4 * std::sin(i * 1.9),
         green.darker(i % 2 ? 0.42 : 0.25).mixed(tone("lime"), i % 3 * 0.1));
  }
  dimEdges(pen, request, 0.35);
}

void drawCave(cairo_t* pen, const Request& request) {
  Tone rock = tone("violet").mixed(tone("abyss"), 0.66);
  useLinear(pen, 0, 0, 0, request.height,
            {{0, rock.darker(0.4)}, {0.5, rock.lighter(0.08)}, {1, rock.darker(0.5)}});
  cairo_paint(pen);
  // Boulders in the wall.
  for (int i = 0; i < 34; ++i) {
    // Remainders scatter the boulders: at a width of 1136, i = 6 gives 1266 - 1196 - 30 = 40. The
    // 30 points on either side let some be cut by the edges.
    double x = std::fmod(i * 211.0, request.width + 60) - 30;
    double y = 70 + std::fmod(i * 97.0, 330);
    double wide = 60 + i * 13 % 50;
    cairo_save(pen);
    cairo_translate(pen, x, y);
    cairo_scale(pen, wide, wide * 0.62);
    cairo_arc(pen, 0, 0, 1, 0, kTurn);
    // The path outlives the restore but the scale does not, so the outline below is equally thick
    // all round.
    cairo_restore(pen);
    useLinear(pen, 0, y - wide * 0.6, 0, y + wide * 0.6,
              {{0, rock.lighter(0.16)}, {0.5, rock.lighter(0.03)}, {1, rock.darker(0.35)}});
    cairo_fill_preserve(pen);
    outline(pen, 2, kLine.with(0.35));
    cairo_new_path(pen);
  }
  glow(pen, request.width / 2, 240, 380, tone("violet").with(0.5));
  dimEdges(pen, request, 0.55);
  // Torches and crystals come after the dimming and keep their full colour.
  for (double x : {52.0, request.width - 52}) torch(pen, x, 190);
  crystal(pen, 380, 318, 88, -0.3, tone("lagoon"));
  crystal(pen, 350, 318, 58, -0.75, tone("sea"));
  crystal(pen, 756, 318, 92, 0.3, tone("rose"));
  crystal(pen, 788, 318, 60, 0.75, tone("coral"));
  // Stone teeth hang from the roof.
  for (int i = 0; i < 15; ++i) {
    double x = i * 81.0 - 6;
    // At least 66 long, so each tip comes out below kBar. The teeth are 92 wide at the roof but 81
    // apart, so they overlap there and leave no gap.
    double drop = 66 + 34 * std::abs(std::sin(i * 2.3));
    cairo_move_to(pen, x - 46, -4);
    cairo_curve_to(pen, x - 16, 12, x - 10, drop * 0.6, x, drop);
    cairo_curve_to(pen, x + 10, drop * 0.6, x + 16, 12, x + 46, -4);
    cairo_close_path(pen);
    useLinear(pen, 0, 0, 0, drop, {{0, rock.darker(0.5)}, {1, rock.lighter(0.2)}});
    cairo_fill_preserve(pen);
    outline(pen, 2.5);
    cairo_new_path(pen);
  }
}
