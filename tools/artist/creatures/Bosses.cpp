// The three creatures of the boss room: armour of ice, a ray full of lightning, and a whale of lava.

#include <cmath>
#include <random>

#include "Creature.h"
#include "Marks.h"
#include "Things.h"

using style::Tone;
using style::tone;

namespace {

const Tone kIce = tone("#8fdcff");
const Tone kDeepIce = tone("#2f78c8");
const Tone kWhite = tone("white");

// A value that swings from 0 to 1 and back once in a stroke; twice when it is given `2 * phase`.
double pulse(double phase) {
  return 0.5 + 0.5 * std::sin(kTurn * phase);
}

// --- Ice ---

// Ice that has grown to a point; `lean` is in degrees, clockwise from up.
void crystal(Figure& figure, const Spot& root, double lean, double length, double wide) {
  auto placed = [&](const Line& line) { return moved(turned(line, {0, 0}, lean), root.x, root.y); };
  Spot tip = {0, -length, kCorner};
  Spot shoulder = {wide * 0.85, -length * 0.62, kCorner};
  figure.shape(
      placed({{-wide, 2, kCorner}, {-shoulder.x, shoulder.y, kCorner}, tip, shoulder, {wide, 2, kCorner}}),
      {kWhite, kIce.lighter(0.35), kIce, 2, 1, nullptr, 1, 0.8});
  figure.shape(placed({{wide * 0.1, 2, kCorner}, tip, shoulder, {wide, 2, kCorner}}),
               {kIce, kIce.mixed(kDeepIce, 0.4), kDeepIce, 0, 0, nullptr, 0.75, 0});
}

double armourAt(double x) {
  return 19.5 * std::pow(std::sin(kTurn / 2 * (0.14 + 0.8 * x / 100)), 0.8) * (1 - 0.45 * x / 100);
}

// A plate that lies over the next one behind it.
void plate(Figure& figure, double x, double wide) {
  double high = armourAt(x);
  double behind = armourAt(x + wide) * 1.02;
  auto frost = [=](cairo_t* pen) {
    marks::stripe(pen, {{x + 1, -high}, {x - 2.4, 0}, {x + 1, high}}, 2.2, kWhite.with(0.75));
    marks::stripe(pen, {{x + wide * 0.7, -behind}, {x + wide * 0.95, 0}, {x + wide * 0.7, behind}}, 1.4,
                  kDeepIce.with(0.5));
    for (double y : {-0.55, 0.1, 0.5})
      marks::stripe(pen, {{x + 2, high * y}, {x + wide * 0.6, high * (y + 0.12)}}, 0.5, kWhite.with(0.6));
  };
  figure.shape({{x, -high, kCorner},
                {x + wide * 0.8, -behind - 1.6, kCorner},
                {x + wide + 3.4, -behind * 0.4},
                {x + wide + 5, 0, kCorner},
                {x + wide + 3.4, behind * 0.45},
                {x + wide * 0.8, behind + 1, kCorner},
                {x, high, kCorner},
                {x - 3, 0}},
               {tone("#e8faff"), kIce, kDeepIce, 6, 1, frost, 1, 0.8});
}

void icewarden(Figure& figure, double phase) {
  figure.halo(5, kIce.with(0.7));
  for (auto [lean, length] :
       {std::pair{52.0, 17.0}, {128.0, 17.0}, {74.0, 15.0}, {106.0, 15.0}, {90.0, 12.0}})
    crystal(figure, {86, 0}, lean, length, 2.4);
  // Spikes along the back rise a little when the creature breathes in.
  for (int i = 0; i < 7; ++i) {
    double x = 32 + i * 8;
    double rise = 1 + 0.12 * std::sin(kTurn * (phase - i * 0.1));
    crystal(figure, {x + 2, -armourAt(x) + 3}, 24 + i * 3, (15 - i * 1.3) * rise, 2.6 - i * 0.14);
    if (i > 1) crystal(figure, {x + 2, armourAt(x) - 3}, 150 - i * 3, 8.5 - i * 0.7, 1.7);
  }
  figure.shape("24,-14 44,-14 70,-8 90,-2 90,2 70,8 44,14 24,14",
               {tone("#123a78"), tone("#1d5aa8"), tone("#0f2f66"), 8, 0.5});
  // The plates slide over each other, one after the other, twice in a stroke.
  constexpr int kPlates = 7;
  for (int i = kPlates - 1; i >= 0; --i)
    plate(figure, 30 + i * 8.2 + 1.3 * std::sin(kTurn * (2 * phase - i * 0.13)), 8.2);
  // A fin of three blades, which moves like an oar.
  double row = 12 * std::sin(kTurn * phase);
  for (double lean : {140.0, 158.0, 122.0}) crystal(figure, {43, 7}, lean + row, 17, 2.7);

  figure.shape(oval(43, 6, 4.6, 4.2, 8), {tone("#e8faff"), kIce, kDeepIce, 4, 1, nullptr, 1, 0.8});

  // The jaw opens and closes, with a cold glow behind it.
  double open = 5 + 11 * pulse(phase);
  figure.shape("8,-1! 28,-3! 31,9! 12,9!",
               {tone("#06204a"), tone("#0d3f86"), tone("#1a6fd0"), 0, 0, nullptr, 1, 0.5});
  figure.glow(20, 4, 11, tone("#7fe8ff").with(0.75));
  auto jaw = [&](const Line& line) { return turned(line, {30, 5}, -open); };
  for (double x : {8.0, 12.0, 16.0, 20.0})
    figure.shape(jaw({{x - 1.6, 7, kCorner}, {x - 0.4, 1.6, kCorner}, {x + 1.8, 7, kCorner}}),
                 {kWhite, kWhite, kIce, 0, 0, nullptr, 1, 0.5});
  figure.shape(jaw("34,3! 28,6 18,6.4 7,5.4! 5.6,8 9,12.6 20,16 32,16! 37,10"),
               {kIce.lighter(0.2), tone("#5fb8f0"), kDeepIce, 6, 1,
                [&](cairo_t* pen) { marks::stripe(pen, jaw("8,8.4 20,10 34,9"), 0.8, kWhite.with(0.7)); }});
  for (auto [x, length] : {std::pair{5.0, 6.4}, {10.0, 4.2}, {14.6, 4.8}, {19.0, 3.6}})
    figure.shape({{x - 1.8, 0.4, kCorner}, {x + 0.4, 0.4 + length, kCorner}, {x + 2, 0.2, kCorner}},
                 {kWhite, kWhite, kIce, 0, 0, nullptr, 1, 0.5});
  // The helmet, and the horns that grow out from under it.
  crystal(figure, {9, -9}, -40, 14, 3);
  crystal(figure, {17, -12.5}, -14, 15, 3.2);
  crystal(figure, {27, -15}, 12, 14, 3);
  figure.shape("36,-17! 26,-18.6 14,-15 5,-8 0.4,0! 5,1.8 16,1.4 27,0.6 33,4! 38,2 40,-8",
               {tone("#f2fdff"), kIce, kDeepIce, 9, 1.1, [](cairo_t* pen) {
                  marks::stripe(pen, "3,-3 14,-8.6 24,-9.6 38,-6", 1.3, kDeepIce.with(0.55));
                  marks::stripe(pen, "8,-9 18,-14.4 30,-15", 1.6, kWhite.with(0.9));
                  marks::stripe(pen, "28,-18 30,-8 29,3", 0.7, kDeepIce.with(0.6));
                }});
  figure.eye({17.4, -5.6, 4.4, tone("#ff5a3a"), Mood::kFierce, 0.45, tone("#2f78c8")});
  figure.glow(17.4, -5.6, 9, tone("#ffb08a").with(0.35 + 0.2 * pulse(2 * phase)));
  figure.sparkle(30, -16, 6, phase);
  figure.sparkle(62, -9, 5, phase + 0.4);
  figure.sparkle(46, 8, 4, phase + 0.7);
}

// --- Lightning ---

// A bolt from one point to another, in leaps that differ from picture to picture.
Line boltBetween(const Spot& from, const Spot& to, double wild, unsigned seed) {
  std::minstd_rand dice(seed * 7919 + 13);
  constexpr int kLeaps = 6;
  Line bolt;
  for (int i = 0; i <= kLeaps; ++i) {
    Spot spot = between(from, to, static_cast<double>(i) / kLeaps);
    double off = i == 0 || i == kLeaps ? 0 : (dice() % 1000 / 499.5 - 1) * wild;
    bolt.push_back({spot.x + off * 0.7, spot.y + off, kCorner});
  }
  return bolt;
}

void lightning(cairo_t* pen, const Line& bolt, double strength) {
  marks::stripe(pen, bolt, 4.2, tone("#8f6bff").with(0.3 * strength));
  marks::stripe(pen, bolt, 1.9, tone("#8fe8ff").with(0.75 * strength));
  marks::stripe(pen, bolt, 0.8, kWhite.with(strength));
}

void stormray(Figure& figure, double phase) {
  figure.lightFrom(kFromAbove);
  Tone glass = tone("#4a49d8");
  Tone rim = tone("#b9c9ff");
  figure.halo(5, tone("#8f8cff").with(0.75));
  // The tail is a bolt itself and leaps from side to side.
  double leap = 2.4 * std::sin(kTurn * phase);
  figure.limb({{66, 0},
               {76, 2.4 + leap, kCorner},
               {79, -2.4 - leap, kCorner},
               {89, 2 - leap, kCorner},
               {92, -2 + leap, kCorner},
               {101, 0}},
              4.4, 1, {tone("#fff7b0"), tone("#ffe14a"), tone("#ffb52e"), 2, 0.8});
  // Two prongs in front of the mouth; a spark jumps from one to the other.
  Line prong = "16,-7 8,-9.4 2,-7.4 0,-3.6";
  Skin metal = {rim, glass.lighter(0.3), glass, 3, 0.8};
  figure.limb(prong, 4.6, 1.8, metal);
  figure.limb(mirrored(prong), 4.6, 1.8, metal);

  unsigned picture = static_cast<unsigned>(std::lround(phase * 100));
  auto storm = [&](cairo_t* pen) {
    marks::blush(pen, 36, 0, 34, 22, tone("#7fb0ff").with(0.8));
    marks::alike(pen, [&](cairo_t* half) {
      // Folds of the glass, bright where it is thin.
      for (double x : {28.0, 38.0, 48.0, 57.0})
        marks::stripe(half, {{x, 3}, {x + 1, 12}, {x + 7 - (x - 28) * 0.1, 30}}, 0.9, rim.with(0.5));
      marks::stripe(half, "9,5 16,12 27,21 35,30", 2.4, kWhite.with(0.45));
    });
    // One wing after the other lights up, from the heart to its tips.
    const Spot tips[] = {{34, -28}, {47, -26}, {57, -19}, {34, 28}, {47, 26}, {57, 19}};
    for (int i = 0; i < 6; ++i) {
      double strength = std::pow(pulse(2 * phase - i * 0.29), 2);
      if (strength > 0.12) lightning(pen, boltBetween({36, 0}, tips[i], 3.2, picture + i * 31), strength);
    }
  };
  figure.shape(symmetric("7,0 7.6,-5 13,-11 22,-18 35,-30! 40.5,-24 48.5,-27.6! 51.5,-20 59,-20.6! 61,-13 "
                         "68,-12! 69,-5 72,0"),
               {glass, glass, glass, 16, 1, storm, 0.93});
  // The heart beats twice in a stroke.
  double beat = 5.4 + 1.5 * pulse(2 * phase);
  figure.glow(36, 0, beat * 3, tone("#9fe8ff").with(0.7));
  figure.shape(oval(36, 0, beat * 1.2, beat),
               {kWhite, tone("#bff4ff"), tone("#6fc0ff"), 4, 1, nullptr, 0.95, 0.6});
  figure.shape("20,-1.6! 60,-0.9! 60,0.9! 20,1.6!", {rim, rim, rim, 2, 0.6, nullptr, 0.5, 0});
  lightning(figure.pen(), boltBetween({0.4, -4}, {0.4, 4}, 1.8, picture + 3), 0.4 + 0.6 * pulse(3 * phase));
  figure.eyes({17, 7.6, 3.4, tone("#ffe14a"), Mood::kFierce, 0.42, tone("#2b2a9a")});
}

// --- Lava ---

// The cracks between slabs of cooled lava glow; a wave of heat runs through them from the head to the tail.
void cracks(cairo_t* pen, double phase) {
  std::minstd_rand dice(17);
  auto off = [&](double most) { return (dice() % 1000 / 499.5 - 1) * most; };
  Line lines[26];
  int count = 0;
  for (double y : {-12.0, -5.0, 2.0, 9.0}) {
    Line along;
    for (double x = 4; x < 96; x += 7)
      along.push_back({x + off(1.4), (y + off(2)) * (1.1 - x * 0.008), kCorner});
    lines[count++] = along;
  }
  for (double x = 14; x < 92; x += 7.4) {
    double lean = off(2.4);
    lines[count++] = {{x, -22, kCorner},
                      {x + 2.4 + lean, -8, kCorner},
                      {x - 1.4, -1, kCorner},
                      {x + 2 - lean, 8, kCorner},
                      {x + 1, 22, kCorner}};
  }
  auto heat = [=](double x) { return 0.35 + 0.65 * pulse(phase - x / 110); };
  for (auto [width, colour, opacity] :
       {std::tuple{4.6, "#ff3a12", 0.35}, {2.0, "#ff7a1c", 0.9}, {0.9, "#ffe27a", 1.0}}) {
    for (int i = 0; i < count; ++i) {
      for (size_t k = 1; k < lines[i].size(); ++k) {
        const Spot& from = lines[i][k - 1];
        marks::stripe(pen, {from, lines[i][k]}, width * (0.6 + 0.4 * heat(from.x)),
                      tone(colour).with(opacity * heat(from.x)));
      }
    }
  }
}

void lavawhale(Figure& figure, double phase) {
  Tone rock = tone("#4a3a46");
  Tone dark = tone("#2c2230");
  Tone ember = tone("#ff8a2a");
  Skin slab = {tone("#6b5660"), rock, dark, 5, 0.5};
  figure.halo(5, tone("#ff7a2a").with(0.55 + 0.25 * pulse(phase)));
  figure.shape("84,-2! 91,-7 101,-19! 101,-9 96,0! 101,9 101,19! 91,7 84,2!",
               {tone("#6b5660"), rock, dark, 5, 0.5, [=](cairo_t* pen) {
                  for (int side : {-1, 1}) {
                    marks::stripe(pen, {{88, 0}, {94, side * 7.0}, {99, side * 15.0}}, 1.8, ember.with(0.8));
                    marks::stripe(pen, {{88, 0}, {94, side * 7.0}, {99, side * 15.0}}, 0.7, tone("#ffe27a"));
                  }
                }});
  // Three chimneys on his back smoke and glow, each in its own time.
  for (auto [x, high, wide] : {std::tuple{58.0, 7.0, 5.0}, {46.0, 9.0, 6.0}, {33.0, 10.0, 7.0}}) {
    double top = -armourAt(x) * 0.94 - high + 3;
    double breath = pulse(2 * phase - x / 60);
    for (int puff = 0; puff < 3; ++puff) {
      double rise = std::fmod(phase * 2 + puff / 3.0 + x / 47, 1.0);
      double size = 1.6 + 3.2 * rise;
      figure.glow(x + 2 + 5 * rise, top - 9 * rise, size * 1.8, tone("#8a7480").with(0.6 * (1 - rise)));
      figure.glow(x + 1 + 4 * rise, top - 7 * rise, size, ember.with(0.8 * (1 - rise)));
    }
    figure.shape({{x - wide, top + high + 6, kCorner},
                  {x - wide * 0.4, top, kCorner},
                  {x + wide * 0.5, top, kCorner},
                  {x + wide * 1.3, top + high + 6, kCorner}},
                 slab);
    figure.shape(oval(x, top, wide * 0.45, 1.3, 10), {tone("#fff0a0"), ember, ember, 0, 0, nullptr, 1, 0.5});
    figure.glow(x, top, 4 + 3 * breath, tone("#ffc84a").with(0.85));
  }
  figure.shape(
      "0.6,1 0.6,-7 4,-13 14,-17.6 30,-18.6 48,-15.6 66,-9.6 82,-4 90,-2 91,0 90,2 80,4.6 62,11 44,16.6 "
      "28,18.6 14,17 5,13 1.6,8",
      {tone("#7a626c"), rock, dark, 14, 0.5, [=](cairo_t* pen) {
         cracks(pen, phase);
         marks::blush(pen, 24, 15, 22, 6, tone("#ff9a3a").with(0.5));
       }});
  // A mouth like an oven, with teeth of stone.
  double open = 3.4 + 2.6 * pulse(phase);
  figure.shape({{0.6, 2.6, kCorner},
                {10, 2},
                {22, 3.2},
                {33, -1.6, kCorner},
                {24, 6.4 + open},
                {12, 7.6 + open},
                {3, 6.8 + open, kCorner}},
               {tone("#fff0a0"), tone("#ffa52e"), tone("#ff4a1a"), 0, 0, nullptr, 1, 0.8});
  figure.glow(13, 6, 17, tone("#ffb52e").with(0.55));
  for (double x = 3.4; x < 25; x += 4.6) {
    figure.shape({{x - 2, 2, kCorner}, {x + 0.2, 6, kCorner}, {x + 2, 2.2, kCorner}},
                 {rock, rock, dark, 0, 0, nullptr, 1, 0.4});
    figure.shape(
        {{x + 0.5, 7.8 + open, kCorner}, {x + 2.4, 4 + open, kCorner}, {x + 4.3, 7.4 + open, kCorner}},
        {rock, rock, dark, 0, 0, nullptr, 1, 0.4});
  }
  figure.eye({23, -6.6, 3.9, tone("#ffd23a"), Mood::kFierce, 0.4, dark});
  figure.glow(23, -6.6, 8, tone("#ffb52e").with(0.4));
  // A flipper like a shelf of rock, which moves like an oar.
  double row = 9 * std::sin(kTurn * phase);
  Line flipper = turned("34,7! 43,9 56,22! 47,23! 37,16!", {37, 9}, row);
  figure.shape(flipper, {tone("#7a626c"), rock, dark, 4, 0.5, [&](cairo_t* pen) {
                           for (auto [width, colour] : {std::pair{1.8, "#ff7a1c"}, {0.7, "#ffe27a"}})
                             marks::stripe(pen, turned("36,9 44,15 52,22", {37, 9}, row), width,
                                           tone(colour));
                         }});
}

}  // namespace

std::vector<Creature> bosses() {
  return {{"icewarden", {.sway = 0.035, .head = 0.006, .waves = 0.7}, icewarden},
          {"stormray", {.sway = 0.03, .head = 0, .waves = 0.6, .flap = 0.24}, stormray},
          {"lavawhale", {.sway = 0.045, .head = 0.008, .waves = 0.6}, lavawhale}};
}
