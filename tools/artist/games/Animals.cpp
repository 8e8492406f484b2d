#include "Animals.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "Figure.h"

using style::Tone;
using style::tone;

namespace {

// Draws an animal into a box of 100 x 100 units around (0, 0); y counts down.
using Draw = void (*)(Figure& figure, const Tone& colour);

Skin coat(const Tone& colour, double round = 16, double gloss = 0.35) {
  return {colour.lighter(0.25), colour, colour.darker(0.2), round, gloss};
}

void eyes(Figure& figure, double apart, double y, double size, const Tone& iris, Mood mood = Mood::kCalm) {
  for (double x : {-apart, apart}) figure.eye({x, y, size, iris, mood});
}

void ears(Figure& figure, double apart, double y, double size, const Tone& outer, const Tone& inner) {
  for (double x : {-apart, apart}) {
    figure.shape(oval(x, y, size, size), coat(outer, 8));
    figure.shape(oval(x, y, size * 0.55, size * 0.55), coat(inner, 4));
  }
}

void snout(Figure& figure, double y, const Tone& nose) {
  figure.shape(oval(0, y, 7, 5), coat(nose, 4, 0.9));
  Line mouth = {{-9, y + 9}, {-4, y + 12}, {0, y + 6, kCorner}, {4, y + 12}, {9, y + 9}};
  figure.stroke(mouth, 2);
}

void beak(Figure& figure, double y, double width, double length, const Tone& colour) {
  figure.shape(Line{{-width, y}, {0, y - width * 0.6}, {width, y}, {0, y + length, kCorner}},
               coat(colour, 6, 0.8));
}

void eagle(Figure& figure, const Tone&) {
  figure.shape("-46,46! -38,14 0,0 38,14 46,46!", coat(tone("wood").darker(0.1), 14));
  figure.shape("-34,22! -37,-14 -20,-40 0,-45 20,-40 37,-14 34,22! 22,17! 13,30! 0,20! -13,30! -22,17!",
               coat(tone("white"), 18));
  beak(figure, 0, 13, 27, tone("gold"));
  eyes(figure, 18, -10, 8, tone("gold"), Mood::kFierce);
}

void peacock(Figure& figure, const Tone&) {
  for (int i = -4; i <= 4; ++i) {
    double angle = i * 0.36;
    double x = std::sin(angle);
    double y = -std::cos(angle);
    figure.limb(Line{{0, 26}, {x * 20, 14 + y * 22}, {x * 38, 14 + y * 46}}, 8, 17, coat(tone("kelp"), 6));
    figure.shape(oval(x * 39, 14 + y * 48, 8.5, 8.5), coat(tone("gold"), 4));
    figure.shape(oval(x * 39, 14 + y * 48, 5, 5), coat(tone("#2350d8"), 3));
  }
  figure.shape("-25,47! -17,24 0,12 17,24 25,47!", coat(tone("#1f5fe0"), 10));
  figure.shape(oval(0, 7, 23, 22), coat(tone("#2b7bf0"), 14, 0.5));
  beak(figure, 12, 7, 13, tone("honey"));
  eyes(figure, 10, 3, 6.5, tone("wood"));
}

void pigeon(Figure& figure, const Tone&) {
  figure.shape("-44,47! -36,18 0,6 36,18 44,47!", coat(tone("#8d7fd0"), 12, 0.6));
  figure.shape("-32,30! -30,14 0,8 30,14 32,30! 0,38", coat(tone("kelp"), 8, 0.8));
  figure.shape(oval(0, -8, 34, 33), coat(tone("#a9bfd8"), 20));
  beak(figure, 1, 8, 16, tone("#e88a90"));
  figure.shape(oval(0, -3, 8, 5), coat(tone("white"), 3));
  eyes(figure, 17, -11, 8, tone("coral"));
}

void swallow(Figure& figure, const Tone&) {
  figure.shape("-49,-20! -30,-4 0,10 30,-4 49,-20! 42,16 22,40 14,34 0,46 -14,34 -22,40 -42,16",
               coat(tone("#23419c"), 12, 0.6));
  figure.shape(oval(0, 24, 21, 21), coat(tone("cream"), 12));
  figure.shape(oval(0, -8, 31, 30), coat(tone("#2c53c4"), 18, 0.6));
  figure.shape(oval(0, 7, 19, 13), coat(tone("#e2622e"), 8));
  beak(figure, 2, 9, 13, tone("honey"));
  eyes(figure, 14, -11, 7.5, tone("wood"));
}

void lion(Figure& figure, const Tone&) {
  Line mane;
  for (int i = 0; i < 24; ++i) {
    double radius = i % 2 ? 40 : 49;
    mane.push_back({radius * std::sin(kTurn * i / 24), -radius * std::cos(kTurn * i / 24)});
  }
  figure.shape(mane, coat(tone("#c8641c"), 12));
  ears(figure, 24, -25, 10, tone("gold"), tone("honey"));
  figure.shape(oval(0, 3, 31, 30), coat(tone("gold"), 18));
  figure.shape(oval(0, 17, 16, 12), coat(tone("cream"), 8));
  snout(figure, 10, tone("wood").darker(0.3));
  eyes(figure, 13, -4, 7, tone("wood"));
}

void panda(Figure& figure, const Tone&) {
  Tone dark = tone("#2b3350");
  ears(figure, 31, -31, 14, dark, dark);
  figure.shape(oval(0, 4, 44, 40), coat(tone("white"), 22));
  figure.shape(turned(oval(-18, -1, 11, 15), {-18, -1}, 28), coat(dark, 6));
  figure.shape(turned(oval(18, -1, 11, 15), {18, -1}, -28), coat(dark, 6));
  snout(figure, 18, dark);
  eyes(figure, 16, -3, 6.5, tone("wood"));
}

void monkey(Figure& figure, const Tone&) {
  Tone fur = tone("#9a5a2c");
  Tone skin = tone("#ffd7a8");
  ears(figure, 38, 0, 12, fur, skin);
  figure.shape("-6,-34 -2,-48! 4,-40 12,-46! 10,-30", coat(fur, 4));
  figure.shape(oval(0, 0, 37, 38), coat(fur, 20));
  figure.shape("0,-12! 12,-21 27,-14 26,4 30,20 16,36 0,38 -16,36 -30,20 -26,4 -27,-14 -12,-21",
               coat(skin, 10));
  figure.stroke("-13,21 0,29 13,21", 2.2);
  for (double x : {-3.5, 3.5}) figure.shape(oval(x, 13, 1.6, 1.6), coat(fur, 0));
  eyes(figure, 12, -3, 7.5, tone("wood"));
}

void rabbit(Figure& figure, const Tone&) {
  Tone fur = tone("#f6e7f0");
  for (double side : {-1.0, 1.0}) {
    figure.shape(turned(oval(side * 17, -27, 10, 23), {side * 17, -10}, side * 10), coat(fur, 8));
    figure.shape(turned(oval(side * 17, -27, 5, 16), {side * 17, -10}, side * 10), coat(tone("rose"), 4));
  }
  figure.shape(oval(0, 16, 35, 31), coat(fur, 18));
  figure.shape(Line{{-5, 33, kCorner}, {5, 33, kCorner}, {4, 41, kCorner}, {-4, 41, kCorner}},
               coat(tone("white"), 2));
  snout(figure, 22, tone("rose"));
  eyes(figure, 15, 10, 7.5, tone("coral"));
}

void shark(Figure& figure, const Tone& colour) {
  figure.shape("-8,-26! -4,-44 14,-49! 10,-36 16,-24!", coat(colour.darker(0.1), 6, 0.8));
  for (double side : {-1.0, 1.0})
    figure.shape(
        Line{{side * 30, 8, kCorner}, {side * 49, 26}, {side * 49, 42, kCorner}, {side * 28, 32, kCorner}},
        coat(colour.darker(0.1), 6, 0.8));
  figure.shape("0,-36 24,-28 37,-2 36,26 22,44 0,48 -22,44 -36,26 -37,-2 -24,-28", coat(colour, 18, 0.9));
  figure.shape("-32,10! 0,2 32,10! 31,28 18,42 0,45 -18,42 -31,28", coat(tone("white"), 8));
  figure.shape("-24,15! 0,11 24,15! 16,33 0,37 -16,33", coat(tone("#a01838"), 6));
  figure.teeth("-21,15 0,12 21,15", 6, 9);
  eyes(figure, 19, -8, 7.5, tone("lagoon"), Mood::kFierce);
}

void feather(Figure& figure, const Tone&) {
  for (double turn : {-32.0, 0.0, 32.0}) {
    Tone colour = turn < 0 ? tone("lagoon") : turn > 0 ? tone("violet") : tone("shallow");
    figure.shape(turned("0,44! -14,10 -13,-24 0,-46! 13,-24 14,10", {0, 44}, turn), coat(colour, 8, 0.5));
    figure.stroke(turned("0,40 0,-30", {0, 44}, turn), 1.8, tone("white"));
  }
}

void paw(Figure& figure, const Tone&) {
  Skin pad = coat(tone("#a8642e"), 12, 0.5);
  figure.shape("0,-4 18,6 32,26 22,40 0,34 -22,40 -32,26 -18,6", pad);
  for (const Spot& toe : {Spot{-36, -4}, {-14, -26}, {14, -26}, {36, -4}})
    figure.shape(oval(toe.x, toe.y, 10, 14), pad);
}

const std::map<std::string, Draw> kAnimals = {{"eagle", eagle},     {"peacock", peacock}, {"pigeon", pigeon},
                                              {"swallow", swallow}, {"lion", lion},       {"panda", panda},
                                              {"monkey", monkey},   {"rabbit", rabbit},   {"shark", shark},
                                              {"feather", feather}, {"paw", paw}};

}  // namespace

void drawAnimal(cairo_t* pen, const Request& request) {
  auto animal = kAnimals.find(request.text("kind"));
  if (animal == kAnimals.end()) refuse(request, "no animal " + request.text("kind"));
  drawInBox(pen, request, {request.width / 2, request.height / 2}, std::min(request.width, request.height),
            [&](Figure& figure) { animal->second(figure, tone(request.text("color", "steel"))); });
}
