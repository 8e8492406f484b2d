// The great ones: sharks, whales and their like.

#include <cmath>

#include "Creature.h"
#include "Fish.h"
#include "Marks.h"

using style::Tone;
using style::tone;

namespace {

// A shark that shows its teeth; sharks differ in their coats.
struct Shark {
  Skin skin;
  FinPaint fins;
  Tone iris;
};

void drawShark(Figure& figure, const Shark& shark, double phase) {
  drawFish(figure,
           {.body = "0,-1 5,-5 16,-9.4 32,-11.8 48,-11 66,-6.8 82,-3 90,-2 92,0 90,2 80,3.4 64,7 46,10.8 "
                    "30,12 18,11.6 9.5,9.6 6.4,6.8 4,3.6",
            .skin = shark.skin,
            .fins = shark.fins,
            .tail = "86,-2! 93,-8 102.6,-17! 99.6,-8 97,-1 97,4 99.6,11.4! 93,8 87,2!",
            .back = "32,-10! 41,-15.6 50,-19.6! 50,-14 54,-9!",
            .belly = "62,7! 69,11! 69,5.5!",
            .chest = {},
            .side = "28,5.6! 36,10 47,16.4! 44,11 40,5.8!",
            .eye = {12.6, -2.6, 2.8, shark.iris, Mood::kFierce, 0.66},
            .mouth = {}},
           phase);
  figure.shape("74,-3.8! 80.6,-7! 80.4,-2.8!",
               {shark.fins.outer, shark.fins.inner, shark.fins.inner, 3, 0.3});
  for (double x : {22.0, 24.4, 26.8}) figure.stroke({{x, -3.4}, {x + 1.3, 0.4}, {x + 0.4, 4.2}}, 0.55);
  figure.shape("5.4,4.3! 11,4.9 20,2.2! 18,6.6 13,9.2 8,8.2!",
               {tone("#5a1236"), tone("#8e2347"), tone("#c04a62"), 3, 0.2, nullptr, 1, 0.45});
  figure.teeth("5.6,4.2 11,4.8 18.6,2.8", 8, 2.7);
  figure.teeth("8.2,8.3 13,9.1 17.6,6.7", 6, -2.1);
}

void whiteshark(Figure& figure, double phase) {
  Tone grey = tone("#7d95ab");
  auto coat = [=](cairo_t* pen) {
    marks::patch(pen, "-4,2.6! 8,2.4 22,3.6 40,3 60,4 80,1.4 100,0! 100,30! -4,30!", tone("#f7fbff"));
    marks::sunlight(pen, -11, 2, 6, phase);
  };
  drawShark(figure,
            {{tone("#4d667f"), grey, tone("#ffffff"), 12, 0.7, coat},
             {tone("#5d7890"), tone("#86a0b5"), {}, 0, 1},
             tone("#7fd0ff")},
            phase);
}

void tigershark(Figure& figure, double phase) {
  auto coat = [=](cairo_t* pen) {
    marks::patch(pen, "-4,3.4! 8,3 22,5 40,5 60,4.6 80,2 100,1! 100,30! -4,30!", tone("#fffef4"));
    for (double x = 30; x < 92; x += 6.2) {
      marks::stripe(pen, {{x + 1.4, -16}, {x - 0.6, -5.6}, {x + 1.2, -0.6}, {x + 0.4, 1.8}},
                    2.3 - (x - 30) * 0.012, tone("#27483f"));
    }
    marks::dots(pen, {10, -8}, {30, -3}, 4.6, 0.75, tone("#27483f").with(0.85));
  };
  drawShark(figure,
            {{tone("#4d7a66"), tone("#84ad8c"), tone("#ffffff"), 12, 0.7, coat},
             {tone("#4f7d68"), tone("#8fb894"), {}, 0, 1},
             tone("#ffd54a")},
            phase);
}

void goldshark(Figure& figure, double phase) {
  Tone gold = tone("#ffc421");
  auto coat = [=](cairo_t* pen) {
    marks::patch(pen, "-4,3.4! 8,3 22,4.6 40,4.6 60,4.4 80,2 100,1! 100,30! -4,30!", tone("#ffe27a"));
    marks::scales(pen, {30, -12}, {92, 3.6}, 3.4, 0.5, tone("#d97a06").with(0.8));
    marks::stripe(pen, "8,1.6 24,3.4 44,3.6 66,3.4 92,0.6", 0.9, tone("#d97a06"));
    marks::stripe(pen, "14,-7 30,-9.4 46,-9 62,-6.2", 1.2, tone("#fffbe0"));
  };
  figure.halo(6, tone("#ffc94a").with(0.6));
  drawShark(figure,
            {{tone("#f59a0c"), gold, tone("#fff0a0"), 12, 1.3, coat},
             {tone("#f7a313"), tone("#ffe066"), tone("#fff3b4"), 0.7, 1},
             tone("#ff3f4a")},
            phase);
  figure.sparkle(49, -17, 5, phase);
  figure.sparkle(22, -7, 5, phase + 0.36);
  figure.sparkle(72, -3, 4, phase + 0.7);
}

void hammerhead(Figure& figure, double phase) {
  figure.lightFrom(kFromAbove);
  Tone grey = tone("#7f97aa");
  Tone dark = tone("#5c7589");
  FinPaint fins = {dark, tone("#9db4c4"), {}, 0, 1};
  double row = 5 * std::sin(kTurn * phase);
  Line wing = turned("30,-6! 38,-13 47,-20.5! 45,-13 42,-6!", {35, -6}, row * 0.5);
  Line rear = "64,-4! 70,-9.4! 71,-3!";
  for (const Line& edge : {wing, mirrored(wing), rear, mirrored(rear)}) {
    figure.fin({{{edge.front().x, edge.front().y * 0.4}, {edge.back().x, edge.back().y * 0.4}},
                edge,
                fins.inner,
                fins.outer,
                6,
                1});
  }
  figure.fin({"88,-1.4 88,1.4", "102,-15! 95,-6 93,0 94,4 98,9.5!", fins.inner, fins.outer, 8, 1});
  auto coat = [=](cairo_t* pen) {
    marks::blush(pen, 40, 0, 44, 6, tone("#b4c8d6"));
    marks::sunlight(pen, -9, 2, 6, phase);
  };
  figure.shape(symmetric("5,0 8,-5 16,-6 26,-8.4 38,-8.8 54,-7 70,-4 86,-2 92,0"),
               {grey, grey, grey, 10, 0.7, coat});
  figure.shape(symmetric("0.4,0 1.2,-5 0,-11 1.4,-17.6 5,-20 8.6,-18 9,-11 12,-6.6 17,-5.6 20,0"),
               {grey, grey, grey, 7, 0.7, [](cairo_t* pen) {
                  marks::blush(pen, 1, 0, 6, 20, tone("#d8e6ef"));
                  marks::blush(pen, 12, 0, 8, 5, tone("#a5bccb"));
                }});
  figure.eyes({4.6, 16.6, 2.7, tone("#ffd54a"), Mood::kCalm, 0.66});
  for (double x : {22.0, 24.4, 26.8}) {
    figure.stroke({{x, -5.4}, {x + 1, -7.4}}, 0.55);
    figure.stroke({{x, 5.4}, {x + 1, 7.4}}, 0.55);
  }
  // The back fin, seen from above, a little to one side.
  figure.shape("33,0.4! 43,-2.6 54,-5.4! 52,-1.6 55,0.8!", {fins.outer, dark, dark, 3, 0.5});
}

void swordfish(Figure& figure, double phase) {
  Tone blue = tone("#2a5fc4");
  auto coat = [=](cairo_t* pen) {
    marks::patch(pen, "20,0.4! 40,1.4 60,1.2 92,0! 92,20! 20,20!", tone("#eef7ff"));
    marks::stripe(pen, "27,0.6 44,1.2 62,1.2 92,0", 0.9, tone("#57b6ff"));
    for (double x = 42; x < 82; x += 5)
      marks::stripe(pen, {{x, -7}, {x + 0.8, -0.6}}, 1, tone("#7fc8ff").with(0.6));
  };
  auto sail = [](cairo_t* pen) {
    marks::dots(pen, {30, -17}, {78, -5}, 4.4, 0.7, tone("#12296e").with(0.8));
  };
  figure.limb("0,-0.6 14,-0.5 30,-0.6", 0.6, 3.4, {tone("#4a6fa8"), tone("#a9c4e0"), tone("#e6f2fb"), 2, 1});
  drawFish(figure,
           {.body = "25,-1.6! 31,-4.8 42,-6.6 56,-6.2 74,-3.6 88,-1.4 91,0 88,1.4 74,3.8 56,6.6 42,7.2 "
                    "32,5.4 26.5,2.6 20,1!",
            .skin = {tone("#173f9a"), blue, tone("#f5fbff"), 7, 1, coat},
            .fins = {tone("#2f6fe0"), tone("#63b4ff"), tone("#173f9a"), 0.5, 0.96, 1.6, sail},
            .tail = "101,-13 97,-6 94.6,0 97,6 101,13",
            .back = "35,-10 41,-14 52,-14.4 62,-12 70,-8.6 76,-5.4",
            .belly = "66,9 71,8 74,4.4",
            .chest = {},
            .side = "41,2.4! 48,6.6 56,11.4! 52,6.6 46,2.8!",
            .eye = {33, -1.2, 2.3, tone("#ffd54a"), Mood::kCalm, 0.6},
            .mouth = "22,1.6 27,2 31,2.8"},
           phase);
  figure.stroke("38,-4.4 39.6,0 38.4,4.4", 0.6);
}

void manta(Figure& figure, double phase) {
  figure.lightFrom(kFromAbove);
  Tone black = tone("#2b3763");
  Tone white = tone("#ffffff");
  Skin plain = {black, black, black, 5, 0.6};
  figure.limb("62,0 80,0 101,0", 3, 0.7, plain);
  double curl = 1.2 * std::sin(kTurn * phase);
  Line horn = {{14, -10.5}, {6, -12.4 + curl}, {0.6, -9 + curl}, {2, -6 + curl}, {8, -7}, {14, -5}};
  figure.shape(horn, plain);
  figure.shape(mirrored(horn), plain);
  figure.shape(
      symmetric("9,0 9.4,-6 12,-13 18,-24 27,-38 40,-54 47,-58! 47,-48 48,-34 54,-20 64,-9 69,-3 69,0"),
      {black, black, black, 30, 0.7, [=](cairo_t* pen) {
         marks::blush(pen, 36, 0, 30, 26, tone("#4a5c9a"));
         marks::alike(pen, [=](cairo_t* half) {
           marks::patch(half, "20,10 22,22 32,35 36,28 32,18 28,9", white);
           marks::patch(half, "27,11 30,20 36,28 34,18 30,10", tone("#b9c6ea"));
           marks::stripe(half, "44,62 50,40 58,18 72,4", 2, tone("#9fb0e0").with(0.55));
           for (int i = 0; i < 5; ++i)
             marks::stripe(half, {{40 + i * 2.6, 5.0}, {41.6 + i * 2.6, 9.0 - i * 0.6}}, 0.8,
                           tone("#101a3f"));
         });
         marks::sunlight(pen, -50, 2, 9, phase);
       }});
  figure.stroke("10.6,-5 12,0 10.6,5", 0.8, tone("#9fb0e0"));
  figure.eyes({13.6, 11.4, 2.9, tone("#7fd0ff")});
}

void orca(Figure& figure, double phase) {
  Tone black = tone("#1f2a4d");
  Tone white = tone("#ffffff");
  auto coat = [=](cairo_t* pen) {
    marks::patch(pen, "-4,3.4! 8,4 20,5.2 32,7.6 46,7.4 54,3.4 66,-1.4 72,-0.6 68,4 74,8 80,30! -4,30!",
                 white);
    marks::patch(pen, "12.6,-3.6 17,-6.6 23,-6 25,-3.8 20,-2.2 15,-2", white);
    marks::patch(pen, "50,-11 56,-6.4 63,-6 60,-14", tone("#8fa0c4"));
    marks::sunlight(pen, -13, 2, 7, phase);
  };
  drawFish(figure,
           {.body = "0,0.4 2.4,-4.6 9,-8.2 20,-11.2 36,-12.6 52,-11 70,-6.4 86,-2.6 92,-1.6 93,0 92,1.6 84,3 "
                    "68,7.6 50,11.4 34,12.4 18,11 7,7.8 2,4.4",
            .skin = {tone("#18213f"), black, black, 13, 1, coat},
            .fins = {black, tone("#33426f"), {}, 0, 1},
            .tail = "86,-1.8! 93,-6 103,-13! 102,-8 97.5,0! 102,8 103,13! 93,6 86,1.8!",
            .back = "36,-12! 44,-17 52,-22.6! 51.6,-16 54.5,-10!",
            .belly = {},
            .chest = {},
            .side = "25,6! 30,12.4 38,16.2 43,14.4 40,10 34,5.6!",
            .eye = {10.6, -1.6, 1.9, tone("#7fd0ff"), Mood::kCalm, 0.7},
            .mouth = "0.6,2.4 5,3.4 11,3.6 14.6,1.6"},
           phase);
}

void whaleshark(Figure& figure, double phase) {
  Tone blue = tone("#4878a8");
  auto coat = [=](cairo_t* pen) {
    marks::patch(pen, "-4,4.4! 12,5.4 30,6.4 54,5.4 80,2 100,1! 100,30! -4,30!", tone("#f0f8ff"));
    Tone pale = tone("#eaf6ff");
    // A net of pale lines with a dot in each mesh.
    for (double x = 17; x < 90; x += 5.6) {
      marks::stripe(pen, {{x + 1, -16}, {x - 0.5, -6}, {x + 0.6, 5}}, 0.6, pale.with(0.5));
      for (double y = -11; y < 5; y += 3.1) marks::dot(pen, x + 2.8, y, 1.05 - (x - 17) * 0.005, pale);
    }
    marks::dots(pen, {2, -9}, {15, 2}, 2.6, 0.55, pale);
    for (double y : {-5.5, -1.2})
      marks::stripe(pen, {{16, y}, {44, y - 1.4}, {92, y * 0.2}}, 0.8, tone("#2c5684").with(0.6));
  };
  drawFish(figure,
           {.body = "0,-2 1.6,-6.4 8,-9.4 20,-11.4 36,-12 52,-10 70,-6 86,-2.6 91,-1.8 92,0 90,1.8 80,3 "
                    "64,6.4 46,10 28,11 12,9.4 3,6.4 0,2.6",
            .skin = {tone("#2c5684"), blue, tone("#ffffff"), 13, 0.7, coat},
            .fins = {tone("#3b6b9c"),
                     tone("#79a6cf"),
                     {},
                     0,
                     1,
                     0,
                     [](cairo_t* pen) {
                       marks::dots(pen, {20, -30}, {106, 30}, 3.2, 0.6, tone("#eaf6ff").with(0.9));
                     }},
            .tail = "86,-2! 93,-8 103,-19! 100,-8 97,-1 97,4 100,12.5! 93,8 87,2!",
            .back = "50,-10! 57,-16 62,-18.4! 62.4,-12 65,-7!",
            .belly = "64,6! 69,10! 70.4,5!",
            .chest = {},
            .side = "26,5! 34,10 45,18! 42,11 37,5.4!",
            .eye = {12.6, -2, 1.9, tone("#ffd54a"), Mood::kCalm, 0.66},
            .mouth = {}},
           phase);
  // The mouth is as wide as its head, and smiles.
  figure.shape("-0.4,0.6! 3,2.6 8,3.2 11.6,1.6! 9,5 5,6.2 1,4.6",
               {tone("#1f2c58"), tone("#34447c"), tone("#5f6fae"), 2, 0.2, nullptr, 1, 0.5});
  for (double x : {18.0, 19.8, 21.6, 23.4}) figure.stroke({{x, -1.4}, {x + 0.8, 1.4}, {x + 0.2, 4.4}}, 0.5);
}

void bluewhale(Figure& figure, double phase) {
  Tone blue = tone("#3f82d8");
  auto coat = [=](cairo_t* pen) {
    marks::patch(pen, "-4,2.2! 10,3.4 24,2.8 40,4.4 52,9 54,30! -4,30!", tone("#d9f0ff"));
    for (int i = 0; i < 8; ++i) {  // the pleats of its throat
      double y = 4 + i * 1.35;
      marks::stripe(pen,
                    {{1 + i * 0.8, y - 0.6}, {14, y + 0.6}, {30, y + 0.8}, {50.0 - i, y + 1.8 - i * 0.2}},
                    0.55, tone("#4f8fca"));
    }
    marks::dots(pen, {30, -12}, {90, 1}, 5, 0.85, tone("#8fc3f5").with(0.5));
    marks::sunlight(pen, -13, 2, 7.5, phase);
  };
  drawFish(figure,
           {.body = "0,0.6 3,-3.2 12,-6.6 26,-9.8 42,-10.8 58,-9 74,-5 88,-2 93,-1.3 94,0 93,1.3 84,2.4 "
                    "70,5.6 54,10 38,13 22,12.8 8,9 1.4,4.2",
            .skin = {tone("#2460b4"), blue, tone("#7fb8f0"), 13, 0.9, coat},
            .fins = {tone("#2f6cc0"), tone("#6fb0f0"), {}, 0, 1},
            .tail = "86,-1.8! 93,-6 103,-16! 102,-8 97.5,0! 102,8 103,16! 93,6 86,1.8!",
            .back = "70,-6! 75,-9.6! 78,-4!",
            .belly = {},
            .chest = {},
            .side = "30,6.4! 36,12 46,18! 44,12 38,6.8!",
            .eye = {17.6, 0.2, 1.5, tone("#7fd0ff"), Mood::kCalm, 0.7},
            .mouth = "0.6,1.4 8,2.4 15,2.6 19.4,3.6"},
           phase);
}

void spermwhale(Figure& figure, double phase) {
  Tone grey = tone("#7487a0");
  auto coat = [=](cairo_t* pen) {
    marks::sunlight(pen, -14, 2, 7.5, phase);
    for (double x = 40; x < 86; x += 4.6)
      marks::stripe(pen, {{x, -9}, {x + 2.4, -2}, {x + 1, 6}}, 0.55, tone("#48597a").with(0.6));
    for (auto [x, y] : {std::pair{8.0, -8.0}, {13.0, -4.0}, {21.0, -9.0}})
      marks::stripe(pen, {{x, y}, {x + 3, y + 1.2}, {x + 6.5, y + 0.6}}, 0.6, tone("#e4eef8").with(0.8));
    marks::blush(pen, 16, 9, 18, 4, tone("#dfe9f3").with(0.8));
  };
  // The narrow jaw with its teeth, below the huge head.
  figure.shape("5,9.6 7,8 20,8 33,6 34,11 22,13 9,12",
               {tone("#9fb0c6"), tone("#dfe8f2"), tone("#aebcd0"), 3, 0.5});
  figure.teeth("7,9.6 18,9.6 26,9", 8, -2.6);
  drawFish(figure,
           {.body = "0,1 0.4,-8 3,-12.4 14,-13.6 30,-13.2 46,-11.4 64,-7.4 82,-3.2 92,-1.5 93.5,0 92,1.5 "
                    "80,3.4 64,8 48,12.2 36,12.4 28,9 16,7.6 4,7.8 1,5.4",
            .skin = {tone("#52647e"), grey, tone("#a9b8cc"), 14, 0.8, coat},
            .fins = {tone("#5a6d88"), tone("#92a6bf"), {}, 0, 1},
            .tail = "86,-1.8! 93,-6 103,-16.5! 102,-8 97.5,0! 102,8 103,16.5! 93,6 86,1.8!",
            .back = "62,-7.6! 68,-10.4 73,-8 77,-8 80,-5 84,-3!",
            .belly = {},
            .chest = {},
            .side = "36,6! 40,12 47,15.6 50,12 45,6.4!",
            .eye = {28.6, 2.4, 1.5, tone("#7fd0ff"), Mood::kCalm, 0.7},
            .mouth = {}},
           phase);
  figure.stroke("3,7 16,6.8 26,7.4 31,6.4", 0.7);
}

}  // namespace

std::vector<Creature> giants() {
  Stroke shark = {.sway = 0.075, .head = 0.01, .waves = 0.7};
  return {{"swordfish", {.sway = 0.06, .head = 0.006, .waves = 0.75}, swordfish},
          {"manta", {.sway = 0.04, .head = 0, .waves = 0.6, .flap = 0.26}, manta},
          {"hammerhead", shark, hammerhead},
          {"whiteshark", shark, whiteshark},
          {"tigershark", shark, tigershark},
          {"orca", {.sway = 0.06, .head = 0.01, .waves = 0.6}, orca},
          {"goldshark", shark, goldshark}};
}

std::vector<Creature> whales() {
  Stroke whale = {.sway = 0.055, .head = 0.008, .waves = 0.6};
  return {{"whaleshark", {.sway = 0.065, .head = 0.01, .waves = 0.7}, whaleshark},
          {"bluewhale", whale, bluewhale},
          {"spermwhale", whale, spermwhale}};
}
