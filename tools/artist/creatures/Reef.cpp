// The small fish of the reef.

#include <cmath>
#include <tuple>

#include "Arms.h"
#include "Creature.h"
#include "Fish.h"
#include "Marks.h"

using style::Tone;
using style::tone;

namespace {

void sardine(Figure& figure, double phase) {
  Tone silver = tone("#cfe6f2");
  drawFish(figure,
           {.body = "0,1 10,-8 30,-12 52,-11 74,-6 88,-2.5 90,0 88,2.5 72,7 50,12 28,12 10,8",
            .skin = {tone("#1b6fd0"), silver, tone("#ffffff"), 9, 0.9,
                     [](cairo_t* pen) {
                       marks::stripe(pen, "18,-3 40,-4 64,-3 90,-1", 3, tone("#3fa9f0"));
                       for (double x = 34; x < 76; x += 8) marks::dot(pen, x, -5.4, 1.4, tone("#123f7a"));
                     }},
            .fins = {tone("#7fb4d8"), tone("#d3ecf7"), {}, 0, 0.95},
            .tail = "100,-17! 93,-5 91,0! 93,5 100,17!",
            .back = "42,-10! 47,-17 54,-15 58,-9!",
            .belly = "52,10! 57,16 64,13 68,7!",
            .chest = {},
            .side = "28,3! 38,4 42,9! 30,7!",
            .eye = {12, -1, 7, tone("#ffd54a")},
            .mouth = "1,3 4,5 8,6"},
           phase);
}

void clownfish(Figure& figure, double phase) {
  Tone orange = tone("#ff8d1c");
  Tone white = tone("#fffaf0");
  Tone black = tone("#1d2547");
  auto bands = [=](cairo_t* pen) {
    for (auto [x, width, bow] : {std::tuple{30.0, 9.0, -3.0}, {56.0, 11.0, 4.0}, {81.0, 6.0, 1.0}}) {
      marks::band(pen, x, width + 4, bow, black);
      marks::band(pen, x, width, bow, white);
    }
  };
  drawFish(figure,
           {.body = "0,2 7,-10 22,-20 46,-22 68,-14 84,-8 88,0 84,8 68,14 46,20 24,19 8,12",
            .skin = {tone("#f2590e"), orange, tone("#ffc069"), 20, 0.6, bands},
            .fins = {orange, tone("#ffab45"), black, 3, 1},
            .tail = "100,-15! 104,-6 104,6 100,15!",
            .back = "30,-18! 42,-30 56,-26 68,-27 78,-21 82,-6!",
            .belly = "56,17! 62,28 72,25 80,8!",
            .chest = "32,18! 40,31 50,28 50,18!",
            .side = "41,1! 52,-1 56,5 53,11 42,9!",
            .eye = {14, -4, 8.5, tone("#f39a1c")},
            .mouth = "2,6 6,9 11,8",
            .sideFin = FinPaint{orange, tone("#ffb958"), black, 1.8, 1}},
           phase);
}

// Tangs differ in their coats alone.
void tang(Figure& figure, double phase, const Skin& skin, const FinPaint& fins, const Tone& iris) {
  drawFish(figure,
           {.body = "0,4 5,-4 16,-18 36,-25 58,-22 76,-10 84,-5 86,0 84,5 76,11 58,22 36,25 16,18 5,9",
            .skin = skin,
            .fins = fins,
            .tail = "102,-21! 96,-8 95,0 96,8 102,21!",
            .back = "24,-20! 32,-30 54,-31 72,-24 79,-7!",
            .belly = "38,22! 46,31 62,29 74,22 79,7!",
            .chest = {},
            .side = "34,4! 48,0 50,7 46,12 35,10!",
            .eye = {17, -4, 7.5, iris},
            .mouth = "2,6 5,8 9,8"},
           phase);
}

void bluetang(Figure& figure, double phase) {
  Tone black = tone("#10183f");
  Tone yellow = tone("#ffd92e");
  auto curve = [=](cairo_t* pen) {
    // A painter's palette: from the eye along the back to the tail, and a loop back through the flank.
    marks::patch(pen, "20,-9! 34,-21 60,-20 90,-8! 90,8! 74,6 60,4 48,-1 40,-7 30,-9", black);
    marks::patch(pen, "40,-12 52,-14 66,-9 70,-3 58,-3 46,-7", tone("#2f7bff"));
    marks::patch(pen, "100,-10! 74,0! 100,10!", yellow);
  };
  tang(figure, phase, {tone("#1f4fe0"), tone("#2f7bff"), tone("#6fb4ff"), 18, 0.7, curve},
       {tone("#2a63ee"), tone("#3b86ff"), black, 2, 1, 0,
        [=](cairo_t* pen) { marks::patch(pen, "84,-40! 84,40! 120,40! 120,-40!", yellow); }},
       tone("#ffb52e"));
}

void lemontang(Figure& figure, double phase) {
  auto spine = [](cairo_t* pen) {
    marks::blush(pen, 44, 10, 30, 14, tone("#fff7b8"));
    marks::stripe(pen, "72,0 82,0", 3.4, tone("#ffffff"));
  };
  tang(figure, phase, {tone("#ffc400"), tone("#ffe21f"), tone("#fff27a"), 18, 0.7, spine},
       {tone("#ffc91a"), tone("#ffe84f"), tone("#ff9d0a"), 1.4, 1}, tone("#3b6fd6"));
}

void butterflyfish(Figure& figure, double phase) {
  Tone black = tone("#1a2145");
  Tone yellow = tone("#ffd21f");
  auto coat = [=](cairo_t* pen) {
    marks::patch(pen, "46,-60! 40,-20 52,6 78,40! 120,40! 120,-60!", yellow);
    for (double x = 30; x < 66; x += 7)
      marks::stripe(pen, {{x, 34}, {x + 7, 12}, {x + 2, -6}, {x - 6, -30}}, 1.5, tone("#c79aa8").with(0.75));
    marks::band(pen, 15, 11, 1, black);
    marks::dot(pen, 68, -19, 6.6, tone("#ffffff"));
    marks::dot(pen, 68, -19, 5, black);
  };
  drawFish(figure,
           {.body = "0,5! 9,-1 18,-18 34,-31 54,-32 72,-22 82,-8 85,0 82,8 72,22 54,32 34,30 18,18 9,9 0,7!",
            .skin = {tone("#fff9e2"), tone("#ffffff"), tone("#ffffff"), 20, 0.6, coat},
            .fins = {yellow, tone("#ffe66b"), black, 1.6, 1},
            .tail = "99,-12! 101,0 99,12!",
            .back = "30,-26! 38,-39 58,-41 78,-32 85,-18 82,-5!",
            .belly = "46,29! 56,40 76,34 85,18 82,5!",
            .chest = "30,26! 38,40 46,30!",
            .side = "36,4! 48,1 51,8 46,14 37,11!",
            .eye = {18, -3, 7.5, tone("#ffcf3f")},
            .mouth = "1,8 4,9 7,9",
            .sideFin = FinPaint{tone("#f3e6c8"), tone("#ffffff"), {}, 0, 0.8}},
           phase);
}

void moorishidol(Figure& figure, double phase) {
  Tone black = tone("#151b3d");
  Tone white = tone("#ffffff");
  auto coat = [=](cairo_t* pen) {
    marks::patch(pen, "40,-60! 46,0 40,60! 66,60! 68,0 66,-60!", tone("#ffe45c"));
    marks::band(pen, 26, 17, -2, black);
    marks::band(pen, 72, 13, 2, black);
    marks::stripe(pen, "62,-40 64,0 62,40", 1.4, tone("#7fc4f2"));
    marks::patch(pen, "2,1! 12,-6 15,-1 8,3", tone("#ff9a2b"));
  };
  auto finCoat = [=](cairo_t* pen) { marks::patch(pen, "66,60! 68,0 66,-34! 120,-34! 120,60!", black); };
  // The long fin on its back trails behind like a pennant.
  double wave = 1.2 * std::sin(kTurn * phase);
  drawFish(
      figure,
      {.body = "0,8! 10,1 19,-14 36,-27 56,-27 72,-17 82,-6 85,1 82,7 72,19 54,29 36,28 20,20 10,12 0,10!",
       .skin = {tone("#fffdf0"), white, white, 20, 0.6, coat},
       .fins = {white, white, black, 0, 1, 0, finCoat},
       .tail = "97,-14! 95,1 97,16!",
       .back = {{34, -24, kCorner},
                {44, -38},
                {62, -43},
                {82, -42 + wave},
                {101, -34 - wave, kCorner},
                {84, -36 + wave},
                {72, -31},
                {76, -20},
                {82, -4, kCorner}},
       .belly = "42,25! 52,38 68,37 76,24 82,6!",
       .chest = {},
       .side = "37,6! 48,3 51,10 46,15 38,12!",
       .eye = {19, -1, 7.2, tone("#ff8a2b")},
       .mouth = "1,11 5,12 8,11",
       .sideFin = FinPaint{tone("#e8dfb8"), white, {}, 0, 0.85}},
      phase);
}

void parrotfish(Figure& figure, double phase) {
  Tone green = tone("#1fc7a4");
  Tone pink = tone("#ff6fa6");
  auto coat = [=](cairo_t* pen) {
    marks::scales(pen, {28, -24}, {92, 24}, 7, 1.1, pink.with(0.75));
    marks::patch(pen, "0,-20! 22,-20 29,-4 26,10 20,24! 0,24!", tone("#27d1c0"));
    marks::stripe(pen, "9,-9 18,-12 29,-9", 2.6, pink);
    marks::stripe(pen, "6,8 16,7 27,4", 2.6, pink);
  };
  drawFish(figure,
           {.body = "1,0 5,-8 18,-17 38,-20 60,-17 78,-10 87,-7 89,0 87,7 78,10 60,16 38,18 18,15 5,8",
            .skin = {tone("#0fae9a"), green, tone("#ffd27a"), 17, 0.7, coat},
            .fins = {green, tone("#4fe0d2"), pink, 2.4, 1},
            .tail = "103,-18! 98,-6 98,6 103,18!",
            .back = "28,-17! 34,-25 58,-24 78,-18 82,-6!",
            .belly = "54,14! 60,22 76,18 82,6!",
            .chest = "32,15! 40,23 46,15!",
            .side = "34,0! 47,-3 51,4 46,10 35,7!",
            .eye = {17, -5, 6.6, tone("#ffb52e")},
            .mouth = {},
            .sideFin = FinPaint{tone("#ffa24d"), tone("#ffd06b"), pink, 1.2, 1}},
           phase);
  // The beak.
  figure.shape("-2,1! 1,-6 7,-6 8,0! 0,1.4", {tone("#fff7df"), tone("#ffeec2"), tone("#e8cf95"), 4, 0.8});
  figure.shape("-1,2! 8,1! 8,6 2,7", {tone("#ffeec2"), tone("#f2dca8"), tone("#d8bb80"), 4, 0.6});
}

void pufferfish(Figure& figure, double phase) {
  Tone sand = tone("#ffc94a");
  Tone cream = tone("#fff8e6");
  // Spines stand out all around the ball.
  for (int i = 0; i < 26; ++i) {
    double angle = 0.52 + i * (kTurn - 1.04) / 25 + kTurn / 2;
    double x = 45 + 38 * std::cos(angle);
    double y = 37 * std::sin(angle);
    Line spine = {{x, y}, {x + 6 * std::cos(angle + 0.25), y + 6 * std::sin(angle + 0.25)}};
    figure.limb(spine, 3.6, 0.6, {cream, cream, cream, 0});
  }
  auto coat = [=](cairo_t* pen) {
    marks::patch(pen, "-5,12! 20,13 50,9 80,6 100,8! 100,60! -5,60!", cream);
    marks::dots(pen, {22, -36}, {90, 2}, 13, 3.6, tone("#a4581d"));
    marks::blush(pen, 23, 7, 9, 6, tone("#ff6a5a").with(0.55));
  };
  drawFish(figure,
           {.body = "3,2 8,-16 24,-33 46,-38 68,-31 82,-14 89,-5 89,5 82,15 68,32 46,38 24,33 8,18",
            .skin = {tone("#ef9a1f"), sand, cream, 34, 0.7, coat},
            .fins = {tone("#ffb52e"), tone("#ffe07a"), {}, 0, 1},
            .tail = "101,-12! 103,0 101,12!",
            .back = "70,-28! 80,-37 88,-28 82,-13!",
            .belly = "70,28! 80,37 88,28 82,13!",
            .chest = {},
            .side = "47,-2! 62,-9 66,3 61,13 48,9!",
            .eye = {22, -10, 10.5, tone("#3fc1a6")},
            .mouth = {}},
           phase);
  figure.shape("0,3 3,-2 8,0 9,4 8,8 3,10 0,6", {tone("#ffb08a"), tone("#ff8f73"), tone("#f2765f"), 4, 0.8});
  figure.stroke("1,4.2 6,4", 0.9);
}

void boxfish(Figure& figure, double phase) {
  Tone yellow = tone("#ffdd1f");
  Tone black = tone("#1a2145");
  auto coat = [=](cairo_t* pen) {
    marks::dots(pen, {16, -34}, {86, 38}, 14.5, 3.5, black);
    marks::stripe(pen, "16,-27 40,-30 74,-27", 2.5, tone("#fff6a8"));
  };
  drawFish(
      figure,
      {.body =
           "5,-2 9,-22 16,-33 44,-37 70,-34 79,-26 83,-9 90,-5 90,5 83,10 79,28 68,35 40,38 14,34 8,22 5,10",
       .skin = {tone("#ffc400"), yellow, tone("#fff08a"), 18, 0.7, coat},
       .fins = {tone("#ffd23f"), tone("#fff3a8"), {}, 0, 0.95},
       .tail = "104,-13! 107,0 104,13!",
       .back = "66,-30! 76,-42 85,-38 84,-24 78,-18!",
       .belly = "66,30! 76,42 85,38 84,24 78,18!",
       .chest = {},
       .side = "44,0! 57,-6 62,5 57,14 45,10!",
       .eye = {23, -9, 9.5, tone("#48a7ff")},
       .mouth = {}},
      phase);
  figure.shape("0,5 1,0 7,0 10,5 7,11 1,10", {tone("#ffc2a1"), tone("#ff9f86"), tone("#f27f6d"), 4, 0.8});
  figure.stroke("0.5,5.2 5,5.2", 0.9);
}

void squid(Figure& figure, double phase) {
  Tone pink = tone("#ff86b4");
  Skin skin = {pink, pink, pink, 10, 0.6};
  figure.lightFrom(kFromAbove);
  drawArms(
      figure,
      {.x = 62, .roots = 5.5, .tips = 10, .length = 38, .count = 6, .thick = 5, .thin = 1.6, .wave = 1.6},
      skin, phase);
  double pulse = 0.5 + 0.5 * std::cos(kTurn * phase);
  Line wing = {{2, 0, kCorner}, {15, -14}, {24, -17.5 - pulse}, {30, -12}, {38, -4, kCorner}};
  for (const Line& edge : {wing, mirrored(wing)})
    figure.fin({"4,0 36,0", edge, pink, tone("#ffc4dc"), 8, 0.95});
  double w = 9.5 + pulse;
  figure.shape(
      {{0, 0}, {10, -5}, {26, -w}, {46, -w - 0.5}, {57, -7}, {57, 7}, {46, w + 0.5}, {26, w}, {10, 5}},
      {tone("#ff6fa3"), tone("#ff8fba"), tone("#ff6fa3"), 11, 0.7, [](cairo_t* pen) {
         marks::blush(pen, 28, 0, 26, 5, tone("#ffd3e4"));
         marks::dots(pen, {8, -10}, {52, 10}, 7, 1.2, tone("#d43d7c").with(0.75));
       }});
  figure.shape("54,-6.5 61,-9 67,-6 69,0 67,6 61,9 54,6.5", {pink, tone("#ffa0c4"), pink, 7, 0.6});
  figure.eyes({61, 7, 4.8, tone("#ffe14f")});
}

void angelfish(Figure& figure, double phase) {
  Tone blue = tone("#2c7cf0");
  Tone gold = tone("#ffc928");
  auto coat = [=](cairo_t* pen) {
    for (auto [x, bow] : {std::pair{27.0, -2.0}, {41.0, -1.0}, {55.0, 1.5}, {68.0, 3.0}, {80.0, 3.0}}) {
      marks::band(pen, x, 7, bow, tone("#1746b0"));
      marks::band(pen, x, 4.6, bow, gold);
    }
  };
  auto stripes = [=](cairo_t* pen) {
    marks::alike(pen, [=](cairo_t* half) {
      for (double x = 34; x < 100; x += 11)
        marks::stripe(half, {{x, 0}, {x + 6, 24}, {x + 22, 50}}, 4, gold.with(0.8));
    });
  };
  double wave = 1.5 * std::sin(kTurn * phase);
  drawFish(figure,
           {.body = "0,3 6,-5 20,-21 38,-29 56,-26 72,-13 80,-6 82,0 80,6 72,14 56,26 38,29 20,20 6,10",
            .skin = {tone("#1d5fe0"), blue, tone("#7fc0ff"), 20, 0.7, coat},
            .fins = {blue, tone("#8fd0ff"), tone("#1746b0"), 1.2, 0.95, 0, stripes},
            .tail = "99,-15! 93,-5 93,5 99,15!",
            .back = {{30, -24, kCorner},
                     {46, -36},
                     {66, -45},
                     {92, -47 + wave, kCorner},
                     {80, -36},
                     {74, -22},
                     {77, -6, kCorner}},
            .belly = {{32, 24, kCorner},
                      {48, 36},
                      {68, 45},
                      {92, 47 + wave, kCorner},
                      {80, 36},
                      {74, 22},
                      {77, 6, kCorner}},
            .chest = {{24, 18, kCorner}, {32, 36}, {46, 47 - wave, kCorner}, {38, 34}, {34, 24, kCorner}},
            .side = "33,3! 46,0 50,7 45,13 34,10!",
            .eye = {16, -3, 7.2, tone("#ff9a2b")},
            .mouth = "1,5 5,7 9,6",
            .sideFin = FinPaint{tone("#ffd54f"), tone("#fff0a6"), {}, 0, 0.95}},
           phase);
}

void lionfish(Figure& figure, double phase) {
  Tone red = tone("#e0402f");
  Tone white = tone("#fff4e8");
  auto coat = [=](cairo_t* pen) {
    for (int i = 0; i < 9; ++i)
      marks::band(pen, 14 + i * 9.5, i % 2 == 0 ? 4.6 : 2.4, i % 2 == 0 ? 2 : 1,
                  i % 2 == 0 ? red : tone("#b3261f"));
    marks::stripe(pen, "0,8 10,2 20,-4", 3, red);
  };
  // Rings about the root of a fan.
  auto rings = [=](double x, double y) {
    return [=](cairo_t* pen) {
      for (double radius = 9; radius < 80; radius += 9) {
        cairo_arc(pen, x, y, radius, 0, kTurn);
        cairo_set_line_width(pen, 4.4);
        style::use(pen, red);
        cairo_stroke(pen);
      }
    };
  };
  double spread = 5 * std::sin(kTurn * phase);
  FinPaint fan = {white, tone("#ffd9c4"), {}, 0, 0.96, 8, rings(30, 4), 6};
  auto drawFan = [&](const Line& edge, double degrees) {
    Line turnedEdge = turned(edge, {30, 4}, degrees);
    figure.fin({"28,2 32,8", turnedEdge, fan.inner, fan.outer, fan.rays, fan.opacity, fan.marks, fan.jagged});
  };
  drawFan("40,-36 54,-31 66,-22 72,-10 74,2", -spread - 14);  // the far one
  drawFish(figure,
           {.body = "0,5 4,-4 14,-14 32,-18 54,-15 74,-8 84,-5 86,0 84,5 74,9 54,15 32,18 14,15 4,11",
            .skin = {tone("#ffe3cf"), white, tone("#ffffff"), 16, 0.6, coat},
            .fins = {white, tone("#ffd9c4"), {}, 0, 0.96, 7, rings(40, 0), 6},
            .tail = "101,-17 105,-6 105,6 101,17",
            .back = "20,-37 34,-44 48,-45 62,-41 76,-32 84,-19",
            .belly = "58,28 70,29 82,18",
            .chest = "24,34 34,39 44,33",
            .side = {},
            .eye = {16, -5, 6.4, tone("#ffb52e")},
            .mouth = "1,8 6,10 11,9"},
           phase);
  drawFan("76,0 76,13 70,26 60,36 47,43", spread);
}

void triggerfish(Figure& figure, double phase) {
  Tone ink = tone("#27305f");
  Tone yellow = tone("#ffcf24");
  auto coat = [=](cairo_t* pen) {
    marks::dots(pen, {26, 7}, {90, 40}, 15.5, 6, tone("#ffffff"));
    marks::patch(pen, "38,-40! 40,-24 54,-17 72,-20 80,-40!", yellow);
    marks::dots(pen, {40, -38}, {80, -16}, 7, 2.2, ink);
    marks::stripe(pen, "12,-18 17,-12 16,-2", 3.6, yellow);
  };
  drawFish(figure,
           {.body = "2,4 8,-6 24,-25 42,-34 60,-30 76,-14 86,-7 88,0 86,7 76,15 60,30 42,36 24,30 8,16",
            .skin = {tone("#1b234d"), ink, tone("#3f4c8f"), 24, 0.8, coat},
            .fins = {tone("#ffe9a1"), tone("#fffbe0"), yellow, 2, 0.95},
            .tail = "101,-18! 98,-6 98,6 101,18!",
            .back = "52,-28! 62,-44 74,-42 84,-24 84,-6!",
            .belly = "50,30! 60,45 74,42 84,24 84,6!",
            .chest = {},
            .side = "35,2! 46,-3 50,5 45,11 36,9!",
            .eye = {26, -11, 7.4, tone("#ff9a2b")},
            .mouth = {}},
           phase);
  figure.shape("-1,4 1,-2 8,-4 12,4 9,12 2,10", {tone("#ffe04f"), yellow, tone("#ff9f1a"), 6, 0.9});
  figure.stroke("-1,4.6 5,5 9,3", 0.9);
}

void flyingfish(Figure& figure, double phase) {
  Tone steel = tone("#3d86c9");
  Tone glass = tone("#d9f6ff");
  double beat = 5 * std::sin(kTurn * phase);
  auto wing = [&](const Line& edge, double degrees) {
    Line open = turned(edge, {32, 0}, degrees);
    figure.fin({"29,0 40,0", open, tone("#6fc2ee"), glass, 9, 0.82,
                [=](cairo_t* pen) { marks::stripe(pen, open, 3, tone("#2f6fb5")); }});
  };
  wing("36,-24 50,-34 66,-37 76,-33 72,-22 60,-10 46,-2", beat);
  drawFish(
      figure,
      {.body = "0,1 8,-7 24,-10 50,-9 74,-5 86,-2.4 88,0 86,2.4 72,6 50,10 24,11 8,8",
       .skin = {tone("#1c5a9e"), steel, tone("#f4fbff"), 9, 0.9,
                [](cairo_t* pen) { marks::patch(pen, "-2,3! 30,3 90,0! 90,20! -2,20!", tone("#eaf7ff")); }},
       .fins = {steel, tone("#a4dcf7"), {}, 0, 0.95},
       .tail = "97,-12! 91,-3 90,0! 93,5 102,17!",
       .back = "64,-6! 71,-13 80,-10 81,-3!",
       .belly = "62,7! 69,14 78,11 80,3!",
       .chest = {},
       .side = {},
       .eye = {13, -1, 5.8, tone("#ffd54a")},
       .mouth = "1,3 4,5 8,5"},
      phase);
  wing("36,24 50,34 66,37 76,33 72,22 60,12 46,5", -beat);
}

}  // namespace

std::vector<Creature> reefCreatures() {
  return {{"sardine", {.sway = 0.085}, sardine},
          {"clownfish", {.sway = 0.09}, clownfish},
          {"bluetang", {}, bluetang},
          {"lemontang", {}, lemontang},
          {"butterflyfish", {}, butterflyfish},
          {"moorishidol", {}, moorishidol},
          {"parrotfish", {}, parrotfish},
          {"pufferfish", {.sway = 0.06, .head = 0.02}, pufferfish},
          {"boxfish", {.sway = 0.06, .head = 0.02}, boxfish},
          {"squid", {.sway = 0.05, .head = 0.01}, squid},
          {"angelfish", {}, angelfish},
          {"lionfish", {.sway = 0.06}, lionfish},
          {"triggerfish", {}, triggerfish},
          {"flyingfish", {.sway = 0.08}, flyingfish}};
}
