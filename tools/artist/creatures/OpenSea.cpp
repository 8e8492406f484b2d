// What swims in open water: middle-sized and strange.

#include <cmath>

#include "Arms.h"
#include "Creature.h"
#include "Fish.h"
#include "Marks.h"

using style::Tone;
using style::tone;

namespace {

void jellyfish(Figure& figure, double phase) {
  figure.lightFrom(kFromAbove);
  Tone violet = tone("#a56bff");
  Tone pink = tone("#ffb3f0");
  double open = 0.5 + 0.5 * std::cos(kTurn * phase);
  double rim = 27 + 8 * open;
  double deep = 46 - 5 * open;
  // Feelers, thin and long.
  for (int i = 0; i < 9; ++i) {
    double place = -1 + i / 4.0;
    Line feeler;
    for (double part = 0; part <= 1.01; part += 0.125) {
      double swing = 3.4 * part * std::sin(kTurn * (phase - part + 0.2 * std::abs(place)));
      feeler.push_back({deep - 4 + (59 - 12 * std::abs(place)) * part,
                        place * (rim - 5) * (1 - 0.34 * part) + (place < 0 ? -swing : swing)});
    }
    figure.limb(feeler, 1.9, 0.9, {violet, tone("#d9b6ff"), violet, 0, 0, nullptr, 0.9, 0.6});
  }
  // Frilled arms in the middle.
  drawArms(
      figure,
      {.x = deep - 6, .roots = 7, .tips = 10, .length = 42, .count = 4, .thick = 8, .thin = 2, .wave = 3},
      {pink, pink, pink, 5, 0.5, nullptr, 0.92, 0.7}, phase);
  Line bell = symmetric({{0, 0},
                         {4, -13},
                         {14, -rim * 0.8},
                         {deep * 0.62, -rim},
                         {deep - 3, -rim - 1},
                         {deep + 2, -rim * 0.82},
                         {deep - 2, -rim * 0.6},
                         {deep + 3, -rim * 0.4},
                         {deep - 1, -rim * 0.2},
                         {deep + 3, 0}});
  figure.shape(
      bell, {violet, violet, violet, 20, 0.9,
             [=](cairo_t* pen) {
               marks::blush(pen, deep * 0.5, 0, deep * 0.62, rim * 0.95, tone("#f0c8ff"));
               for (int i = -3; i <= 3; ++i)
                 marks::stripe(pen, {{4, i * 2.0}, {deep * 0.5, i * rim * 0.24}, {deep + 4, i * rim * 0.29}},
                               1.3, tone("#ffe3ff").with(0.55));
               for (int side : {-1, 1})
                 marks::stripe(pen,
                               {{deep - 3, 0}, {deep - 5, side * rim * 0.6}, {deep - 8, side * rim * 1.1}},
                               2.6, pink.with(0.8));
             },
             0.93});
  figure.glow(13, 0, 15, tone("#fff4ff").with(0.5));
  figure.eyes({26, 9.5, 5.4, tone("#5a2fd0"), Mood::kCalm, 0.75});
  figure.stroke("31,-3.4 34,0 31,3.4", 0.9);
  figure.glow(30, 16, 5, tone("#ff7fc0").with(0.6));
  figure.glow(30, -16, 5, tone("#ff7fc0").with(0.6));
}

void octopus(Figure& figure, double phase) {
  figure.lightFrom(kFromAbove);
  Tone red = tone("#ff6a35");
  Tone pale = tone("#ffc49a");
  drawArms(figure,
           {.x = 46,
            .roots = 12,
            .tips = 30,
            .length = 56,
            .count = 8,
            .thick = 9.5,
            .thin = 2.4,
            .wave = 5,
            .suckers = true},
           {red, red, pale, 8, 0.6}, phase);
  double full = 1 + 0.05 * std::cos(kTurn * phase);
  figure.shape(symmetric({{0, 0},
                          {3, -13 * full},
                          {14, -22 * full},
                          {28, -22 * full},
                          {39, -16},
                          {50, -17},
                          {58, -10},
                          {60, 0}}),
               {tone("#ff7a3a"), tone("#ff7a3a"), tone("#ff7a3a"), 22, 0.8, [](cairo_t* pen) {
                  marks::blush(pen, 18, 0, 18, 14, tone("#ffb066"));
                  marks::alike(pen, [](cairo_t* half) {
                    marks::dots(half, {4, 3}, {30, 20}, 8, 1.9, tone("#d93f1a").with(0.7));
                  });
                  marks::blush(pen, 53, 9, 5, 4, tone("#ff3f5f").with(0.6));
                  marks::blush(pen, 53, -9, 5, 4, tone("#ff3f5f").with(0.6));
                }});
  figure.eyes({43, 11, 6.6, tone("#ffe14f")});
  figure.stroke("50,-4 54,0 50,4", 0.9);
}

void cuttlefish(Figure& figure, double phase) {
  figure.lightFrom(kFromAbove);
  Tone sand = tone("#f2b66a");
  Tone brown = tone("#8a4526");
  drawArms(figure,
           {.x = 76, .roots = 8, .tips = 11, .length = 25, .count = 6, .thick = 7, .thin = 2, .wave = 1.5},
           {sand, tone("#ffd7a0"), sand, 6, 0.5}, phase);
  // The fin around its body ripples from front to back.
  Line skirt;
  for (int i = 0; i <= 14; ++i) {
    double part = i / 14.0;
    double across = 31 * std::pow(std::sin(kTurn / 2 * (0.04 + 0.9 * part)), 0.6);
    skirt.push_back(
        {1 + 70 * part, -across - (i == 0 ? 0 : 2.2 * std::sin(kTurn * (phase * 2 - part * 2.5)))});
  }
  skirt.front().y = -4;
  Skin fin = {tone("#bfe6ea"),
              tone("#bfe6ea"),
              tone("#bfe6ea"),
              5,
              0.3,
              [=](cairo_t* pen) {
                for (double x = -4; x < 80; x += 5.5) {
                  marks::stripe(pen, {{x + 4, 0}, {x, 40}}, 1.2, tone("#5ea9b8").with(0.6));
                  marks::stripe(pen, {{x + 4, 0}, {x, -40}}, 1.2, tone("#5ea9b8").with(0.6));
                }
              },
              0.9};
  figure.shape(symmetric(skirt), fin);
  figure.shape(symmetric("3,0 8,-12 24,-22 46,-23 64,-18 72,-12 70,0"),
               {sand, sand, sand, 20, 0.7, [=](cairo_t* pen) {
                  marks::blush(pen, 36, 0, 32, 14, tone("#ffdca6"));
                  for (int i = 0; i < 8; ++i) {
                    double x = 10 + i * 8;
                    marks::stripe(pen, {{x + 4, -30}, {x - 1, -14}, {x + 3, -3}}, 3.6, brown);
                    marks::stripe(pen, {{x + 4, 30}, {x - 1, 14}, {x + 3, 3}}, 3.6, brown);
                  }
                }});
  figure.shape(symmetric("66,0 68,-11 76,-14 84,-10 88,0"), {sand, tone("#ffcf92"), sand, 10, 0.6});
  figure.eyes({75, 10.5, 6, tone("#45d0b8"), Mood::kSleepy, 0.62, sand});
}

void turtle(Figure& figure, double phase) {
  figure.lightFrom(kFromAbove);
  Tone green = tone("#7ccf52");
  Tone shell = tone("#2f9e5b");
  auto scaly = [](cairo_t* pen) {
    marks::dots(pen, {-10, -50}, {110, 50}, 5.5, 1.9, tone("#3d8f3a").with(0.8));
  };
  Skin skin = {green, green, green, 9, 0.5, scaly};
  double beat = std::sin(kTurn * phase);
  double rear = std::sin(kTurn * (phase + 0.3));
  Line front = turned("30,-18 26,-28 32,-40 46,-46 56,-44 50,-36 42,-26 42,-16", {36, -18}, -16 * beat);
  Line hind = turned("68,-16 74,-26 86,-31 90,-25 84,-16 78,-10", {73, -14}, 16 * rear);
  for (const Line& paddle : {front, mirrored(front), hind, mirrored(hind)}) figure.shape(paddle, skin);
  figure.shape("82,-4 100,0! 82,4", skin);
  figure.shape(symmetric("0,0 2,-7 10,-11 20,-9 30,-8 32,0"),
               {green, green, green, 10, 0.6, [=](cairo_t* pen) {
                  marks::dots(pen, {6, -12}, {34, 12}, 5.5, 1.9, tone("#3d8f3a").with(0.8));
                  marks::blush(pen, 4, 0, 9, 7, tone("#c8f08c"));
                }});
  figure.eyes({10, 8.4, 4.3, tone("#ff9a2b"), Mood::kCalm, 0.7});
  Line rim = symmetric("20,0 22,-15 34,-27 52,-31 70,-26 84,-13 89,0");
  figure.shape(rim, {tone("#1f7a4a"), tone("#1f7a4a"), tone("#1f7a4a"), 6, 0.5, [=](cairo_t* pen) {
                       for (int i = 0; i < 24; ++i) {
                         double angle = kTurn * i / 24;
                         marks::stripe(pen, {{54, 0}, {54 + 50 * std::cos(angle), 50 * std::sin(angle)}}, 1.2,
                                       tone("#b5dc6a").with(0.8));
                       }
                     }});
  Line plates = symmetric("25,0 27,-13 37,-22 52,-25.5 68,-21 79,-11 83,0");
  figure.shape(plates, {shell, shell, shell, 30, 0.9, [=](cairo_t* pen) {
                          Tone seam = tone("#0f5a3c");
                          marks::blush(pen, 50, 0, 32, 24, tone("#63d67c"));
                          // Five plates in the middle, four at each side.
                          const double joints[] = {25, 35, 47, 59, 71, 83};
                          for (int side : {-1, 1}) {
                            Line middle;
                            for (double x : joints) {
                              middle.push_back({x - 2.5, side * 6.0, kCorner});
                              middle.push_back({x + 3.5, side * 9.5, kCorner});
                            }
                            marks::stripe(pen, middle, 1.7, seam);
                            for (double x : joints)
                              marks::stripe(pen,
                                            {{x + 3.5, side * 9.5}, {x + 4 + (x - 54) * 0.12, side * 32.0}},
                                            1.7, seam);
                          }
                          for (double x : joints)
                            marks::stripe(pen, {{x - 2.5, -6}, {x - 2.5, 6}}, 1.7, seam);
                        }});
}

void anglerfish(Figure& figure, double phase) {
  Tone dark = tone("#5b3f8f");
  Tone light = tone("#baffd6");
  double swing = 2 * std::sin(kTurn * phase);
  auto coat = [=](cairo_t* pen) {
    marks::dots(pen, {40, -30}, {90, 30}, 9, 1.6, tone("#8f6fd0").with(0.8));
    marks::blush(pen, 14, -6, 22, 20, tone("#7fe0c8").with(0.5));  // its own lamp shines on it
  };
  drawFish(figure,
           {.body = "14,-8! 18,-18 34,-28 54,-27 72,-16 82,-7 86,0 83,8 72,18 54,29 32,30 14,25 6,16 7,11! "
                    "18,15 32,12! 24,1",
            .skin = {tone("#3d2a73"), dark, tone("#8a6bb8"), 22, 0.7, coat},
            .fins = {tone("#6a4ba8"), tone("#a58be0"), {}, 0, 0.95, 3},
            .tail = "98,-16 102,0 98,17",
            .back = "52,-36 64,-35 76,-22",
            .belly = "60,36 70,33 78,22",
            .chest = {},
            .side = "52,5! 64,2 67,10 62,17 53,13!",
            .eye = {31, -12, 6.6, tone("#ffe14f"), Mood::kFierce, 0.5},
            .mouth = {}},
           phase);
  // The inside of its mouth, and teeth like needles.
  figure.shape("14,-7! 24,2 32,12! 18,14.5 7,11!",
               {tone("#4a0f3a"), tone("#7a1f4a"), tone("#a8345c"), 6, 0.2, nullptr, 1, 0.6});
  figure.teeth("14.5,-6.6 20,-2 26,3.5 29,7", 4, 9);
  figure.teeth("8,12 13,14 19,14.6 25,13.8", 4, -8);
  // Rod and lamp.
  Spot lamp = {4, -24 + swing};
  figure.limb({{36, -26}, {30, -36}, {18, -37 + swing * 0.4}, {8, -32 + swing}, {lamp.x, lamp.y}}, 2.6, 1.6,
              {dark, dark, dark, 2, 0.3});
  figure.glow(lamp.x, lamp.y, 13, light.with(0.75));
  figure.shape(
      {{lamp.x - 4.5, lamp.y}, {lamp.x, lamp.y - 4.5}, {lamp.x + 4.5, lamp.y}, {lamp.x, lamp.y + 4.5}},
      {tone("#ffffff"), light, tone("#5ff0b0"), 4, 1});
}

void barracuda(Figure& figure, double phase) {
  auto coat = [](cairo_t* pen) {
    for (double x = 26; x < 88; x += 6.5)
      marks::stripe(pen, {{x + 2, -12}, {x, -4}, {x + 1.5, -0.5}}, 2.1, tone("#3a5f86").with(0.85));
    marks::stripe(pen, "18,0.6 50,0.8 92,0", 0.8, tone("#6f95b5"));
    for (auto [x, y] : {std::pair{60.0, 4.0}, {68.0, 3.4}, {75.0, 2.8}})
      marks::dot(pen, x, y, 1, tone("#2c4a6e"));
  };
  drawFish(figure,
           {.body = "0,-0.6! 10,-3.4 22,-6.6 42,-7.6 66,-6.2 84,-3 92,-2 93,0 92,2 84,3.2 66,6.4 42,8 22,7.2 "
                    "9,6 -1.6,4.2! 12,1!",
            .skin = {tone("#3f7da8"), tone("#c7dfee"), tone("#ffffff"), 7, 1, coat},
            .fins = {tone("#5f8fb3"), tone("#a9cfe6"), tone("#2c4a6e"), 0.7, 0.96},
            .tail = "101,-11! 95.5,-3 94.5,0! 95.5,3 101,11!",
            .back = "70,-5! 74,-11.5 78,-9 81,-3!",
            .belly = "70,5! 74,11.5 78,9 81,3!",
            .chest = "40,6! 45,11 47,7!",
            .side = "26,2! 33,3 35,6 27,5!",
            .eye = {15, -1.4, 2.9, tone("#ffd54a"), Mood::kFierce, 0.5},
            .mouth = {}},
           phase);
  figure.shape("0.4,-0.2! 12,1! -1.2,3.6!",
               {tone("#7a1f4a"), tone("#a8345c"), tone("#a8345c"), 0, 0, nullptr, 1, 0.3});
  figure.teeth("0.4,-0.4 10,0.9", 5, 2.2);
  figure.teeth("-0.6,3.8 9,1.8", 4, -2);
  figure.stroke("21,-5 23.5,0 21.5,5.5", 0.6);
}

void moray(Figure& figure, double) {
  Tone green = tone("#6cc13c");
  auto coat = [](cairo_t* pen) {
    marks::dots(pen, {14, -10}, {100, 3}, 4.6, 1.25, tone("#2f7d2e"));
    marks::dots(pen, {14, 3}, {100, 10}, 4.6, 0.8, tone("#f6ffb0").with(0.9));
  };
  Line crest = "16,-7! 24,-10.2 50,-9.8 76,-8.6 92,-6 104,0!";
  figure.fin({"16,-4 50,-4 97,0", crest, tone("#3f9a3a"), tone("#d9f07a"), 26, 1});
  Line keel = "50,7! 66,8.4 84,7 94,5 104,0!";
  figure.fin({"50,4 97,0", keel, tone("#3f9a3a"), tone("#d9f07a"), 14, 1});
  figure.shape(
      "0,-1.5! 3,-5.6 10,-8 20,-7.4 44,-7 72,-5.6 92,-2.6 98,0 92,2.6 72,5.8 44,7.6 20,8.4 10,8.6 3,7.4 "
      "0.5,4.6! 9,3.2!",
      {tone("#3f9a3a"), green, tone("#e5f59a"), 8, 0.8, coat});
  figure.shape("0.2,-1! 9,3! 0.8,4.4!",
               {tone("#7a1f4a"), tone("#a8345c"), tone("#a8345c"), 0, 0, nullptr, 1, 0.4});
  figure.teeth("0.6,-1 7.5,2.2", 4, 2.2);
  figure.eye({8.5, -3.2, 2.9, tone("#ffe14f"), Mood::kFierce, 0.5, tone("#3f9a3a")});
  figure.stroke("17,-4 18.5,1 17,5", 0.6);
}

void stingray(Figure& figure, double) {
  figure.lightFrom(kFromAbove);
  Tone sand = tone("#e9bd72");
  Tone blue = tone("#2f8dff");
  figure.limb("56,0 74,0 100,0", 4.6, 0.8, {sand, tone("#d9a659"), sand, 4, 0.5});
  figure.limb("74,-1 82,-3.4", 2, 0.4, {tone("#ffffff"), tone("#fff4d0"), tone("#fff4d0"), 0});
  figure.shape(symmetric("52,0 54,-9 63,-11 68,-6 64,0"), {sand, sand, sand, 6, 0.4});
  figure.shape(symmetric("0,0 5,-8 14,-22 27,-38 36,-42.5 43,-38 52,-22 60,-9 62,0"),
               {sand, sand, sand, 26, 0.6, [=](cairo_t* pen) {
                  marks::blush(pen, 30, 0, 30, 18, tone("#ffdf9f"));
                  marks::alike(pen, [](cairo_t* half) {
                    marks::dots(half, {8, 13}, {60, 42}, 10.5, 3.2, tone("#1c5fd0"));
                    marks::dots(half, {8, 13}, {60, 42}, 10.5, 2.1, tone("#63c3ff"));
                  });
                }});
  figure.shape(symmetric("8,0 10,-6 20,-9 36,-7 54,-3 58,0"),
               {sand.lighter(0.12), sand.lighter(0.12), sand.lighter(0.12), 9, 0.6,
                [=](cairo_t* pen) {
                  for (double x = 28; x < 56; x += 7) marks::dot(pen, x, 0, 1.8, blue);
                },
                1, 0.35});
  figure.eyes({14.5, 6.8, 3.7, tone("#ffb52e")});
}

void eagleray(Figure& figure, double) {
  figure.lightFrom(kFromAbove);
  Tone navy = tone("#28489c");
  Tone white = tone("#ffffff");
  figure.limb("52,0 74,0 100,0", 3.4, 0.8, {navy, navy, navy, 3, 0.5});
  figure.shape(symmetric("48,0 52,-7 60,-9 62,-4 58,0"), {navy, navy, navy, 5, 0.4});
  figure.shape(symmetric("10,0 13,-8 22,-18 32,-31 44,-43! 46,-31 47,-18 53,-8 56,0"),
               {navy, navy, navy, 22, 0.7, [=](cairo_t* pen) {
                  marks::blush(pen, 30, 0, 24, 16, tone("#4a78e0"));
                  marks::alike(pen, [=](cairo_t* half) {
                    marks::dots(half, {16, 6}, {58, 42}, 8.6, 2.9, white);
                    marks::dots(half, {16, 6}, {58, 42}, 8.6, 1.5, navy);
                  });
                }});
  figure.shape(symmetric("0,0 2,-4 9,-7 18,-8.5 28,-6 36,0"), {navy, tone("#33579f"), navy, 9, 0.7,
                                                               [=](cairo_t* pen) {
                                                                 marks::blush(pen, 2, 0, 8, 5,
                                                                              tone("#dfeaff"));
                                                                 marks::dot(pen, 26, 0, 1.6, white);
                                                               },
                                                               1, 0.6});
  figure.eyes({12, 7, 3.5, tone("#ffd54a")});
}

}  // namespace

std::vector<Creature> openSeaCreatures() {
  Stroke ray = {.sway = 0.05, .head = 0, .waves = 0.8, .flap = 0.24};
  return {{"jellyfish", {.sway = 0.02, .head = 0.005}, jellyfish},
          {"octopus", {.sway = 0.03, .head = 0.01}, octopus},
          {"cuttlefish", {.sway = 0.02, .head = 0.01}, cuttlefish},
          {"turtle", {.sway = 0.015, .head = 0.01}, turtle},
          {"anglerfish", {.sway = 0.07}, anglerfish},
          {"barracuda", {.sway = 0.06, .head = 0.008, .waves = 0.85}, barracuda},
          {"moray", {.sway = 0.085, .head = 0.03, .waves = 1.5}, moray},
          {"stingray", ray, stingray},
          {"eagleray", ray, eagleray}};
}
