// The special fish: the boss, the bomb, and all that carry something.

#include <cmath>

#include "Arms.h"
#include "Creature.h"
#include "Fish.h"
#include "Marks.h"
#include "Prizes.h"

using style::Tone;
using style::tone;

namespace {

const Tone kGold = tone("#ffc421");
const Tone kDarkGold = tone("#e88b0c");
const Tone kPaleGold = tone("#fff0a0");

Skin golden(double round, double line = 1) {
  return {kPaleGold, kGold, kDarkGold, round, 1.2, nullptr, 1, line};
}

void seadragon(Figure& figure, double phase) {
  Tone red = tone("#f0382b");
  figure.halo(6, tone("#ffb52e").with(0.6));
  // A tuft like a flame ends the tail.
  double lick = 1.6 * std::sin(kTurn * phase);
  for (double angle : {-26.0, 26.0, 0.0}) {
    Line flame =
        turned({{86, 0}, {92, -3.4}, {99, -2.4 + lick * 0.4}, {104, 1 - lick, kCorner}, {97, 2.6}, {91, 3}},
               {88, 0}, angle);
    figure.shape(flame, golden(3));
  }
  // Spikes along the back.
  Line crest = "26,-13.6 40,-13.2 56,-12 72,-9.4 88,-5";
  figure.fin({"25,-5 56,-4 89,-1", crest, kDarkGold, kPaleGold, 13, 1, nullptr, 5});
  // Legs with claws.
  for (auto [x, y] : {std::pair{35.0, 6.0}, {64.0, 5.0}}) {
    double step = 1.4 * std::sin(kTurn * (phase + x / 50));
    Line leg = {{x, y - 2}, {x + 3, y + 3}, {x + 1 + step, y + 7}};
    for (double claw : {-2.6, 0.0, 2.6}) {
      figure.limb({{x + 1 + step, y + 6.4}, {x + 0.6 + step + claw, y + 9.6}}, 1.6, 0.4,
                  {kPaleGold, kPaleGold, kGold, 0, 0, nullptr, 1, 0.7});
    }
    figure.limb(leg, 4.4, 2.8, {red, red, tone("#c01f2b"), 3, 0.5});
  }
  auto coat = [=](cairo_t* pen) {
    marks::scales(pen, {22, -10}, {96, 2}, 3.3, 0.6, tone("#ffb52e").with(0.85));
    Line edge = "14,5 24,3.6 44,3 66,2.4 96,0.6";
    Line belly = edge;
    belly.front().corner = belly.back().corner = true;
    belly.push_back({96, 20, kCorner});
    belly.push_back({14, 20, kCorner});
    marks::patch(pen, belly, tone("#ffcb45"));
    marks::stripe(pen, edge, 0.7, kDarkGold);
    for (double x = 20; x < 94; x += 2.6)
      marks::stripe(pen, {{x, 1}, {x + 1.4, 12}}, 0.5, kDarkGold.with(0.8));
  };
  figure.shape("12,-6 24,-8.4 40,-8 58,-6.8 76,-4.2 90,-1.6 92,0 90,1.6 76,4.2 58,6.8 40,8.2 24,8.4 14,7",
               {tone("#c4161f"), red, tone("#ffcb45"), 8, 0.9, coat});
  // The mane blows back from the cheeks.
  for (auto [y, length, angle] : {std::tuple{-6.0, 17.0, -20.0},
                                  {6.0, 15.0, 24.0},
                                  {-3.6, 18.0, -9.0},
                                  {3.6, 17.0, 12.0},
                                  {0.0, 18.0, 2.0}}) {
    double blow = 5 * std::sin(kTurn * (phase + y * 0.04));
    Line lock = turned({{14, y - 3}, {21, y - 3.4}, {14 + length, y + 1, kCorner}, {21, y + 3}, {14, y + 3}},
                       {14, y}, angle + blow);
    figure.shape(lock, golden(3, 0.8));
  }
  // Horns, head and jaws.
  figure.limb("14,-7 20,-12 27,-14.6 33,-13.6", 2.8, 0.7, {tone("#fffbe0"), kPaleGold, kGold, 2, 0.8});
  figure.limb("20.5,-12.2 23,-16", 1.8, 0.6, {tone("#fffbe0"), kPaleGold, kGold, 1, 0.8});
  figure.shape("4.6,3.6! 10,3.4 15,4 16,8 10,9.6 4.6,8 2.6,5.6",
               {red, tone("#d8262b"), tone("#ffcf6b"), 5, 0.6});
  figure.shape("2.4,0.6! 11,0! 13,4.4! 5,5.2!",
               {tone("#5a0f2a"), tone("#8e1f3f"), tone("#a8344a"), 0, 0, nullptr, 1, 0.4});
  figure.teeth("4.4,5.8 11,4.8", 4, -2.2);
  figure.shape("0.4,0.4! -0.4,-3 2.4,-5.4 6,-5 9,-8.4 14,-9.4 19,-6 20,0 17,4.4 13,3.2 8,1.4 4,2",
               {tone("#d8262b"), red, tone("#ff7a3a"), 7, 0.9,
                [](cairo_t* pen) { marks::blush(pen, 14, 2, 5, 4, tone("#ffcf6b").with(0.9)); }});
  figure.teeth("1.4,1.2 4,1.8 9,1.6", 5, 2.4);
  figure.shape("-0.2,-2.4 1.6,-4.6 3.6,-3.4 2.4,-1.6", golden(2, 0.6));
  figure.shape("7,-6.4! 11,-9.8 17,-10! 13.6,-7.6", golden(2, 0.7));
  figure.eye({11.4, -4.4, 2.5, tone("#ffe14f"), Mood::kFierce, 0.5, tone("#b5182b")});
  // Whiskers trail along the body.
  for (double reach : {24.0, 32.0}) {
    Line whisker;
    for (double part = 0; part <= 1.01; part += 0.2) {
      whisker.push_back({2.4 + reach * part, 1.6 + 11.5 * std::sin(part * 2) * (reach / 32) +
                                                 1.6 * part * std::sin(kTurn * (phase - part))});
    }
    figure.limb(whisker, 1.3, 0.5, golden(0, 0.7));
  }
}

// The fish that come with an event are of one kind: ringed, and with something on their backs.
void ringedFish(Figure& figure, double phase, const Tone& colour, const Tone& belly, const Tone& rings,
                const Tone& eye) {
  auto coat = [=](cairo_t* pen) {
    for (double x : {34.0, 54.0, 74.0}) marks::band(pen, x, 7, 5, rings);
  };
  drawFish(figure,
           {.body = "2,3 8,-15 26,-28 48,-31 70,-25 83,-11 87,0 83,13 70,28 48,34 26,31 8,20",
            .skin = {colour.darker(0.1), colour, belly, 30, 0.9, coat},
            .fins = {kDarkGold, kPaleGold, {}, 0, 1},
            .tail = "105,-17! 101,0 105,17!",
            .back = {},
            .belly = "66,28! 76,39 84,31 82,14!",
            .chest = {},
            .side = {},
            .eye = {22, -6, 9.5, eye},
            .mouth = "4,11 11,16 19,13"},
           phase);
}

void crackerfish(Figure& figure, double phase) {
  Tone red = tone("#ea3440");
  // The fuse on its back burns.
  double spark = 2 * std::sin(kTurn * phase);
  for (double x : {36.0, 50.0, 64.0})
    figure.limb({{x, -26}, {x + 3, -47}}, 10, 10, {red.lighter(0.3), red, red.darker(0.2), 5, 0.8});
  figure.limb({{67, -47}, {76, -54}, {86, -50 + spark}}, 2.6, 2.2, golden(1, 0.6));
  figure.glow(88, -50 + spark, 15, tone("#ffb01f").with(0.9));
  ringedFish(figure, phase, red, tone("#ff8a7a"), kGold, tone("#ffd23a"));
}

void ballfish(Figure& figure, double phase) {
  ringedFish(figure, phase, tone("#2fb866"), tone("#c9f5b8"), tone("#ffffff"), tone("#48c6ff"));
  Request football;
  football.phase = phase;  // it rolls on the fish's back
  figure.within(49, -43, 0.5, [&] { drawFootball(figure, football); });
}

void giftfish(Figure& figure, double phase) {
  Tone pink = tone("#ff5f8f");
  auto coat = [=](cairo_t* pen) {
    marks::dots(pen, {8, -36}, {90, 36}, 13, 2.6, tone("#ffd0de"));
    for (double width : {13.0, 10.0}) {
      Tone ribbon = width > 11 ? kDarkGold : kGold;
      marks::stripe(pen, "56,-50 58,0 56,50", width, ribbon);
      marks::stripe(pen, "34,12 60,13 94,8", width, ribbon);
    }
  };
  drawFish(figure,
           {.body = "2,3 8,-17 26,-32 48,-35 70,-28 83,-11 87,0 83,13 70,30 48,37 26,34 8,21",
            .skin = {tone("#f03a72"), pink, tone("#ff9fbd"), 32, 0.9, coat},
            .fins = {kDarkGold, kPaleGold, {}, 0, 1},
            .tail = "105,-17! 101,0 105,17!",
            .back = {},
            .belly = "66,30! 76,41 84,32 82,14!",
            .chest = {},
            .side = {},
            .eye = {22, -6, 9.5, tone("#48c6ff")},
            .mouth = "4,11 11,16 19,13"},
           phase);
  // The bow on its back.
  double wag = 5 * std::sin(kTurn * phase);
  for (double side : {-1.0, 1.0}) {
    Line loop = turned({{56, -34},
                        {56 + side * 11, -46},
                        {56 + side * 22, -44},
                        {56 + side * 21, -33},
                        {56 + side * 10, -31}},
                       {56, -34}, side * wag);
    figure.shape(loop, golden(7));
  }
  figure.shape("51,-36 56,-40 61,-36 61,-31 56,-28 51,-31", golden(5));
  figure.fin({"57,9 57,16", "70,6! 74,14 69,22!", kDarkGold, kPaleGold, 4, 1});
}

void bombfish(Figure& figure, double phase) {
  Tone iron = tone("#363f66");
  Tone red = tone("#ff4a3a");
  auto coat = [=](cairo_t* pen) {
    marks::blush(pen, 30, -22, 22, 12, tone("#7f8fd0").with(0.8));
    marks::stripe(pen, "76,-50 79,0 76,50", 4, tone("#1a2145"));
    for (double y : {-20.0, 0.0, 20.0}) marks::dot(pen, 78.4, y, 1.7, tone("#aab8e8"));
  };
  drawFish(figure,
           {.body = "2,2 7,-18 24,-34 46,-38 67,-31 81,-14 85,0 81,16 67,33 46,40 24,36 7,21",
            .skin = {tone("#1f2750"), iron, tone("#56629a"), 33, 1.1, coat},
            .fins = {tone("#d82a2a"), tone("#ff8f4a"), {}, 0, 1, 5},
            .tail = "108,-21 112,0 108,21",
            .back = {},
            .belly = "62,44 74,43 84,28",
            .chest = {},
            .side = "52,4! 65,-2 69,9 64,18 53,14!",
            .eye = {23, -6, 9.5, red, Mood::kFierce, 0.45},
            .mouth = {}},
           phase);
  // Clenched teeth.
  figure.shape("4,13! 14,12 27,8! 29,16 18,22 7,21!",
               {tone("#ffffff"), tone("#fff8ec"), tone("#cfd4ea"), 3, 0.4,
                [](cairo_t* pen) {
                  for (double x : {10.0, 16.0, 22.0})
                    marks::stripe(pen, {{x, 5}, {x + 1, 26}}, 1.2, style::kLine);
                  marks::stripe(pen, "2,17.4 16,17 30,12.6", 1.2, style::kLine);
                },
                1, 0.8});
  // Cap, fuse and fire.
  figure.shape("43,-37! 45,-45! 58,-43! 59,-34!",
               {tone("#9fb0d8"), tone("#6d7cae"), tone("#48568a"), 4, 0.8});
  Spot end = {70, -47};
  figure.limb({{51, -43}, {54, -48}, {62, -50}, end}, 2.8, 2.4,
              {tone("#f2d7a8"), tone("#d9b27a"), tone("#a87c4a"), 2, 0.2});
  double flare = 1 + 0.25 * std::sin(2 * kTurn * phase);
  figure.glow(end.x, end.y, 15 * flare, tone("#ff9a1f").with(0.9));
  for (auto [size, colour] : {std::pair{8.0, "#ff7a1f"}, {5.4, "#ffd23f"}, {3.0, "#ffffff"}}) {
    Line fire;
    for (int i = 0; i < 14; ++i) {
      double radius = size * flare * (i % 2 == 0 ? 1 + 0.25 * std::sin(i * 1.7 + kTurn * 2 * phase) : 0.55);
      fire.push_back(
          {end.x + radius * std::sin(kTurn * i / 14), end.y + radius * std::cos(kTurn * i / 14), kCorner});
    }
    trace(figure.pen(), fire);
    style::use(figure.pen(), tone(colour));
    cairo_fill(figure.pen());
  }
}

void kraken(Figure& figure, double phase) {
  figure.lightFrom(kFromAbove);
  Tone violet = tone("#9a4fe8");
  Tone pale = tone("#f0b8ff");
  figure.halo(6, tone("#d08bff").with(0.55));
  drawArms(figure,
           {.x = 46,
            .roots = 14,
            .tips = 28,
            .length = 61,
            .count = 8,
            .thick = 10,
            .thin = 1.6,
            .wave = 6,
            .suckers = true},
           {violet, violet, pale, 8, 0.7}, phase);
  double full = 1 + 0.04 * std::cos(kTurn * phase);
  figure.shape(symmetric({{8, 0},
                          {10, -12 * full},
                          {20, -20 * full},
                          {33, -21 * full},
                          {42, -17},
                          {52, -18},
                          {60, -10},
                          {61, 0}}),
               {violet, violet, violet, 22, 0.9, [](cairo_t* pen) {
                  marks::blush(pen, 26, 0, 20, 14, tone("#c98aff"));
                  marks::alike(pen, [](cairo_t* half) {
                    marks::dots(half, {14, 4}, {36, 20}, 6, 1.5, tone("#5f22b0").with(0.75));
                    marks::stripe(half, "38,4 36,10 37,17", 1.6, tone("#5f22b0"));
                  });
                }});
  figure.eyes({46.5, 11, 6, tone("#ffe14f"), Mood::kCalm, 0.42});
  // Brows that come down towards the middle.
  for (int side : {-1, 1})
    figure.limb({{48, side * 3.0}, {42, side * 8.0}, {40, side * 17.0}}, 3.4, 2,
                {tone("#5f22b0"), tone("#5f22b0"), tone("#5f22b0"), 2, 0.4, nullptr, 1, 0.5});
  figure.stroke("55,-4 52.6,0 55,4", 1);
  // The crown.
  Line crown = "16,-13! 3,-15.6! 8.6,-8! -0.6,-6! 7,-1.6!";
  Line whole = symmetric(crown);
  whole.insert(whole.begin() + 5, {-2, 0, kCorner});
  figure.shape(whole, {kGold, kPaleGold, kGold, 6, 1.3});
  figure.shape(symmetric("13,0 13.4,-13.4! 18,-14.4! 19,0"), {kDarkGold, kGold, kDarkGold, 3, 1});
  figure.gem({15.8, 0}, 3, 6, tone("#ff3f5f"));
  for (double y : {-8.4, 8.4}) figure.gem({15.6, y}, 2.1, 6, tone("#3fd0ff"));
  for (auto [x, y] : {std::pair{3.0, -15.6}, {-0.6, -6.0}, {-0.6, 6.0}, {3.0, 15.6}})
    figure.shape({{x - 1.3, y}, {x, y - 1.3}, {x + 1.3, y}, {x, y + 1.3}}, golden(2, 0.7));
  figure.sparkle(4, -14, 6, phase);
  figure.sparkle(16, 9, 5, phase + 0.5);
}

// A chubby fish with golden fins that carries a stone on its side. The stone's colour and cut tell them
// apart.
void drawGemFish(Figure& figure, double phase, const Tone& stone, int sides, const Tone& body) {
  figure.halo(8, stone.lighter(0.45).with(0.6));
  auto coat = [&](cairo_t* pen) {
    marks::scales(pen, {34, -30}, {90, 30}, 8, 0.9, stone.with(0.5));
    marks::blush(pen, 15, 12, 8, 6, tone("#ff7f8f").with(0.7));
  };
  drawFish(figure,
           {.body = "1,3 6,-12 20,-25 42,-30 62,-24 78,-11 84,-5 85,0 84,6 78,12 62,25 42,30 20,26 6,16",
            .skin = {body.mixed(stone, 0.55), body, tone("#ffffff"), 26, 0.8, coat},
            .fins = {kDarkGold, kPaleGold, kGold, 1.4, 1},
            .tail = "101,-21! 95,-8 93,1 95,9 101,22!",
            .back = "26,-26! 34,-38 52,-37 68,-30 76,-11!",
            .belly = "54,26! 62,36 72,30 76,12!",
            .chest = {},
            .side = {},
            .eye = {18, -5, 8.6, stone.darker(0.15)},
            .mouth = "2,9 7,13 14,11"},
           phase);
  Spot place = {51, 0};
  figure.shape(oval(place.x, place.y, 20.5, 20.5), golden(5));
  figure.gem(place, 17, sides, stone);
  figure.sparkle(place.x - 8, place.y - 9, 12, phase);
  figure.sparkle(place.x + 10, place.y + 6, 8, phase + 0.5);
}

void jadefish(Figure& figure, double phase) {
  drawGemFish(figure, phase, tone("#1fc46b"), 12, tone("#c8f7d4"));
}
void coralfish(Figure& figure, double phase) {
  drawGemFish(figure, phase, tone("#ff6fa8"), 5, tone("#ffd9e6"));
}
void amberfish(Figure& figure, double phase) {
  drawGemFish(figure, phase, tone("#ff8a12"), 6, tone("#ffe3b8"));
}
void sapphirefish(Figure& figure, double phase) {
  drawGemFish(figure, phase, tone("#2468ff"), 8, tone("#c4dcff"));
}
void rubyfish(Figure& figure, double phase) {
  drawGemFish(figure, phase, tone("#f01f3f"), 7, tone("#ffc9c4"));
}

void diamondfish(Figure& figure, double phase) {
  drawGemFish(figure, phase, tone("#a9ecff"), 10, tone("#e9fbff"));
  figure.sparkle(30, -28, 11, phase + 0.25);
  figure.sparkle(88, -12, 9, phase + 0.75);
  figure.sparkle(56, 24, 9, phase + 0.1);
}

void bagfish(Figure& figure, double phase) {
  Tone orange = tone("#ffa52e");
  Tone red = tone("#ea2f36");
  figure.halo(7, tone("#ffc94a").with(0.55));
  drawFish(figure,
           {.body = "0,16 5,3 18,-7 40,-9 62,-4 78,5 84,10 85,14 84,18 76,23 60,31 40,35 20,32 6,25",
            .skin = {tone("#ff7a1f"), orange, tone("#fff0c4"), 20, 0.7,
                     [](cairo_t* pen) {
                       marks::scales(pen, {34, 0}, {90, 40}, 7, 0.9, tone("#e0590f").with(0.6));
                       marks::blush(pen, 13, 21, 7, 5, tone("#ff5f5f").with(0.7));
                     }},
            .fins = {tone("#ff7a1f"), tone("#ffd98a"), {}, 0, 1},
            .tail = "103,-8! 97,4 95,13 97,22 102,34!",
            .back = {},
            .belly = "52,30! 60,41 70,36 74,22!",
            .chest = {},
            .side = "36,16! 49,13 53,21 48,27 37,24!",
            .eye = {17, 8, 8, tone("#48a7ff")},
            .mouth = "1,20 6,24 12,22"},
           phase);
  // The bag rides on its back, and nods.
  double nod = 2.5 * std::sin(kTurn * phase);
  Spot seat = {50, 4};
  Line bag = turned("36,3 27,-8 29,-21 44,-30 58,-30 72,-20 75,-7 66,4 50,7", seat, nod);
  Line frill = turned("44,-29 38,-40! 45,-37 51,-42! 57,-37 65,-40! 58,-29", seat, nod);
  figure.shape(frill, {tone("#ff6a5a"), red, tone("#b5182b"), 6, 0.7});
  figure.shape(bag,
               {tone("#ff5a4a"), red, tone("#b5182b"), 20, 0.9, [&](cairo_t* pen) {
                  for (double x : {38.0, 64.0})
                    marks::stripe(
                        pen,
                        turned({{51 + (x - 51) * 0.3, -30}, {x, -16}, {x + (x < 51 ? -2 : 2), 2}}, seat, nod),
                        1.2, tone("#a3121f").with(0.7));
                }});
  Spot coin = turned({{51, -12}}, seat, nod)[0];
  figure.shape(oval(coin.x, coin.y, 9, 9, 12), golden(5));
  figure.gem(coin, 4.6, 4, tone("#ffdf5a"));
  figure.limb(turned("41,-28 51,-31 61,-28", seat, nod), 5, 5, golden(3));
  figure.sparkle(coin.x - 5, coin.y - 6, 9, phase);
}

}  // namespace

std::vector<Creature> specialCreatures() {
  Stroke round = {.sway = 0.06, .head = 0.02};
  return {{"seadragon", {.sway = 0.08, .head = 0.03, .waves = 1.25}, seadragon},
          {"crackerfish", round, crackerfish},
          {"ballfish", {.sway = 0.03, .head = 0.015}, ballfish},
          {"giftfish", round, giftfish},
          {"bombfish", round, bombfish},
          {"kraken", {.sway = 0.03, .head = 0.01}, kraken},
          {"cardfish", round, drawCardFish},
          {"jadefish", round, jadefish},
          {"coralfish", round, coralfish},
          {"amberfish", round, amberfish},
          {"sapphirefish", round, sapphirefish},
          {"rubyfish", round, rubyfish},
          {"diamondfish", round, diamondfish},
          {"bagfish", round, bagfish}};
}
