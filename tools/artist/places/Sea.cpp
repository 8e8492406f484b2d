/*
 * Paints an undersea backdrop in layers, from the water at the back to the motes in front, in
 * points of a fixed picture that is scaled to the requested size. The scene's name picks a record
 * of colours, light and two functions, one for far things and one for near ones; the layers take
 * their colours from that record. Each scatter starts from a fixed seed, so the order of the draws
 * is part of the picture, and an extra draw shifts what follows. A window can cut the same picture
 * to a rounded box, and the net of light on the sand can also be painted alone.
 */
#include "Sea.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <random>

#include "Coral.h"
#include "Marks.h"
#include "Ruins.h"
#include "Water.h"

using coral::Growth;
using style::Tone;
using style::tone;

namespace {

// These two cannot change alone: the scenes write out positions that depend on them, such as 568
// for the middle and 640 for the lower edge.
constexpr double kWidth = 1136;
constexpr double kHeight = 640;

// One place in the sea.
struct Scene {
  // The table of scenes fills these fields by position, so a new one belongs at the end, or the
  // entries have to follow.
  Tone top;  // the water, from the surface down
  Tone middle;
  Tone deep;
  Tone sand;
  Tone rock;
  double sun = 0.5;  // how strongly light falls in
  double sunX = 560;
  // Painted at half resolution before the shafts of light, while the foreground follows them at
  // full resolution. An empty function leaves its layer out.
  std::function<void(Figure& far, const Scene& scene)> background = nullptr;
  std::function<void(Figure& near, const Scene& scene)> foreground = nullptr;

  // Colours fade into the water's with their distance, 0 to 1.
  Tone at(const Tone& tone, double distance) const { return tone.mixed(middle.mixed(deep, 0.35), distance); }
};

// Draws on a sheet that is `coarse` times smaller and lays it over the picture: edges become soft.
void softly(cairo_t* pen, double coarse, const std::function<void(cairo_t*)>& draw) {
  // The casts drop fractions, so spare pixels cover the right and lower edges: at 14, a width of
  // 1136 becomes 81 + 2 = 83 pixels, enough for 1162 points.
  Surface sheet(static_cast<int>(kWidth / coarse) + 2, static_cast<int>(kHeight / coarse) + 2);
  // This scale lets draw keep to the scene's points, whatever coarse is.
  cairo_scale(sheet.pen(), 1 / coarse, 1 / coarse);
  draw(sheet.pen());
  sheet.paintOn(pen, coarse);
}

void drawWater(cairo_t* pen, const Scene& scene) {
  style::useLinear(pen, 0, 0, 0, kHeight, {{0, scene.top}, {0.45, scene.middle}, {1, scene.deep}});
  cairo_paint(pen);
  // The glow is centred 60 points above the picture, so only its lower part shows.
  marks::blush(pen, scene.sunX, -60, 620, 420, scene.top.lighter(0.5).with(scene.sun * 0.9));
}

void drawShafts(cairo_t* pen, const Scene& scene) {
  std::minstd_rand dice(5);
  auto share = [&] { return dice() % 1000 / 999.0; };
  softly(pen, 14, [&](cairo_t* soft) {
    for (int i = 0; i < 9; ++i) {
      double x = scene.sunX + (i - 4) * 95 + 60 * share();
      double wide = 22 + 50 * share();
      // Lean grows with the distance from the sun, so the beams fan out, and the 40 tips them all
      // to the right. A beam that starts 380 left of the sun ends 245 further left; one that
      // starts 380 right of it ends 325 further right.
      double lean = (x - scene.sunX) * 0.75 + 40;
      double reach = kHeight * (0.7 + 0.35 * share());
      Tone beam = scene.top.lighter(0.75);
      // The light reaches 0 just where the beam ends, so its lower edge does not show.
      style::useLinear(soft, 0, 0, 0, reach,
                       {{0, beam.with(scene.sun * (0.16 + 0.3 * share()))}, {1, beam.with(0)}});
      cairo_move_to(soft, x, -20);
      cairo_line_to(soft, x + wide, -20);
      cairo_line_to(soft, x + wide * 2.4 + lean, reach);
      cairo_line_to(soft, x - wide * 0.6 + lean, reach);
      cairo_fill(soft);
    }
  });
}

// A ridge of rock that rises to both sides and leaves the middle free.
void drawRidge(cairo_t* pen, const Scene& scene, double distance, double low, double high, unsigned seed) {
  std::minstd_rand dice(seed);
  auto share = [&] { return dice() % 1000 / 999.0; };
  Line ridge = {{-40, kHeight + 40, kCorner}};
  for (double x = -40; x <= kWidth + 40; x += 40 + 26 * share()) {
    // 0 in the middle and 1 at the picture's edges, with the power keeping the middle low: a
    // quarter of the way in it is about 0.22. With low 500 and high 210, the ridge stands near 454
    // there and at 290 at the edge, before the random part lifts it.
    double side = std::pow(std::abs(x / kWidth * 2 - 1), 2.2);
    ridge.push_back({x, low - (high * side + 46 * share() * (0.35 + side)), share() < 0.3});
  }
  ridge.push_back({kWidth + 40, kHeight + 40, kCorner});
  // A farther ridge gets a coarser sheet and looks softer: 4.58 for a distance of 0.86, 4.1 for
  // 0.7.
  softly(pen, 2 + distance * 3, [&](cairo_t* soft) {
    trace(soft, ridge);
    Tone upper = scene.at(scene.rock.lighter(0.1), distance);
    // The foot lies 0.12 deeper in the haze than the crest; min keeps that share from passing 1.
    Tone lower = scene.at(scene.rock, std::min(1.0, distance + 0.12)).mixed(scene.deep, 0.3);
    style::useLinear(soft, 0, low - high, 0, kHeight, {{0, upper}, {1, lower}});
    cairo_fill(soft);
  });
}

// The y of the sand's crest. Two waves of unequal length make it look irregular, and the last term
// lifts both sides by up to 20. Inside the picture the result stays between 518 and 574, above the
// lower edge at 640, and drawFloor divides by that difference.
double duneAt(double x) {
  return 556 + 12 * std::sin(x / 170 + 1) + 6 * std::sin(x / 61) -
         20 * std::pow(std::abs(x / kWidth * 2 - 1), 2);
}

// The floor, with the sun's net of light on it, whose meshes get smaller with the distance.
void drawFloor(cairo_t* pen, const Scene& scene) {
  Surface floor(static_cast<int>(kWidth), static_cast<int>(kHeight));
  Surface net = lightNet(256, 5, 0.2, 0.8);
  // cairo wants a surface flushed before its pixels are touched directly and marked as changed
  // afterwards, so this stays ahead of the loops and changed() behind them.
  floor.finish();
  Tone far = scene.at(scene.sand, 0.62);
  Tone near = scene.at(scene.sand, 0.2).darker(0.08);
  for (int x = 0; x < floor.width(); ++x) {
    double edge = duneAt(x);
    for (int y = static_cast<int>(edge); y < floor.height(); ++y) {
      // The 1 keeps this above 0 in the first row, where y may lie a fraction above the crest, so
      // the root below stays valid.
      double depth = (y + 1 - edge) / (kHeight - edge + 1);
      // The perspective: away falls from about 4.5 at the crest to 0.82 in front. One point
      // sideways moves 2.8 pixels through the net at the crest but 0.5 in front, which makes the
      // far meshes small.
      double away = 1 / (0.22 + depth);
      // The net is 256 wide, a power of two, so & 255 wraps around. Adding 4096, 16 times that
      // width, changes no column but keeps the number positive on the left, where it would fall to
      // about -1600 and the cast would round the other way.
      int column = static_cast<int>((x - kWidth / 2) * away * 0.62 + 4096) & 255;
      int row = static_cast<int>(away * 260) & 255;
      double light = net.row(row)[4 * column] / 255.0 * scene.sun * (0.25 + 0.6 * depth);
      Tone grain = far.mixed(near, std::sqrt(depth)).lighter(light);
      // The first seven rows fade in, which softens the crest against the water.
      double cover = std::min(1.0, (y + 1 - edge) / 7);
      unsigned char* pixel = floor.row(y) + 4 * x;
      // cairo stores colours already multiplied by alpha, on little-endian machines in the order
      // blue, green, red, alpha. Without cover as a factor, the crest would come out too bright.
      pixel[0] = static_cast<unsigned char>(grain.blue * cover * 255);
      pixel[1] = static_cast<unsigned char>(grain.green * cover * 255);
      pixel[2] = static_cast<unsigned char>(grain.red * cover * 255);
      pixel[3] = static_cast<unsigned char>(cover * 255);
    }
  }
  floor.changed();
  cairo_set_source_surface(pen, floor.get(), 0, 0);
  cairo_paint(pen);
}

// Draws things of the scene; the larger `coarse` is, the softer they look.
void drawThings(cairo_t* pen, double coarse, const std::function<void(Figure&)>& draw) {
  // The extra pixel makes up for the fraction that the cast drops. The figure gets 1 / coarse as
  // its scale, so draw works in the scene's points here too.
  Figure things(static_cast<int>(kWidth / coarse) + 1, static_cast<int>(kHeight / coarse) + 1, 0, 0,
                1 / coarse, 1);
  draw(things);
  things.finish().paintOn(pen, coarse);
}

void drawMotes(cairo_t* pen, const Scene& scene) {
  std::minstd_rand dice(21);
  auto share = [&] { return dice() % 1000 / 999.0; };
  for (int i = 0; i < 70; ++i) {
    // A product of two draws leans towards 0, so small motes outnumber large ones.
    double size = 0.8 + 1.8 * share() * share();
    Tone light = scene.top.lighter(0.8).with(0.08 + 0.2 * share());
    double y = kHeight * 0.9 * share();
    marks::dot(pen, kWidth * share(), y, size, light);
  }
}

// Darker towards the corners, so that the eye stays where the fish are.
void drawFrame(cairo_t* pen, const Scene& scene) {
  Tone dark = scene.deep.darker(0.5);
  // Clear up to 380 from a centre a little above the middle. The lower corners are about 678 away
  // and get 0.62 * 298 / 410, about 0.45.
  style::useRadial(pen, kWidth / 2, kHeight * 0.42, 380, 790, {{0, dark.with(0)}, {1, dark.with(0.62)}});
  cairo_paint(pen);
}

using Plant = void (*)(Figure&, const Growth&);

// A bank of rocks with all that grows on it. It leans against the left (-1) or the right edge (1) of the
// picture.
struct Bank {
  // The scenes fill a bank by position, so their calls depend on the order of these fields.
  double side = -1;
  double reach = 380;   // from the edge to its foot
  double height = 220;  // at the edge
  double distance = 0.2;
  // Near banks use 660, below the picture, so their feet are cut off. Far ones use 585 or 590,
  // below the crest's lowest point of 574, so they stand on sand.
  double foot = 650;   // where it stands
  double plants = 70;  // their size
  unsigned seed = 1;
};

void drawBank(Figure& figure, const Scene& scene, const Bank& bank,
              const std::vector<std::pair<Plant, const char*>>& life) {
  std::minstd_rand dice(bank.seed);
  auto share = [&] { return dice() % 1000 / 999.0; };
  double edge = bank.side < 0 ? 0 : kWidth;
  // part is 0 at the edge and 1 at the foot on either side: 0.5 with a reach of 380 is 190 on the
  // left and 946 on the right.
  auto x = [&](double part) { return edge - bank.side * bank.reach * part; };
  // A part above 1 would give pow a negative base and yield NaN. The rocks stop at 0.8, and a
  // plant takes the height at its rock's part, not at its own place.
  auto high = [&](double part) { return bank.height * std::pow(1 - part, 1.4); };
  Tone stone = scene.at(scene.rock, bank.distance);
  // From the edge to the foot, what is nearer to the middle lies in front.
  constexpr int kRocks = 5;
  for (int i = 0; i < kRocks; ++i) {
    double part = static_cast<double>(i) / kRocks;
    // Rocks stand 0.2 of the reach apart but are at least 0.5 of it wide, so they merge into one
    // bank.
    double wide = bank.reach * (0.5 + 0.14 * share());
    coral::rock(figure,
                {x(part), bank.foot, high(part) + 24 + 16 * share(),
                 stone.mixed(stone.lighter(0.25), share()), bank.seed * 11 + i},
                wide);
    for (int plant = 0; plant < 3; ++plant) {
      double place = part + (plant - 0.6) * 0.085 + 0.03 * share();
      // life must not be empty, since % 0 is undefined. An entry listed twice comes up about twice
      // as often.
      auto [grow, colour] = life[dice() % life.size()];
      double size = bank.plants * (0.55 + 0.75 * share()) * (1 - 0.45 * part);
      // Sinks the plant below the rock's top. The middle one of three sinks twice as far, up to
      // 0.7 of the height there, which breaks up the row.
      double drop = (0.05 + 0.3 * share()) * high(part) * (plant == 1 ? 2 : 1);
      Tone tint = tone(colour).mixed(tone(colour).lighter(0.3), share());
      grow(figure, {x(place), bank.foot - high(part) - 12 + drop, size, scene.at(tint, bank.distance),
                    static_cast<unsigned>(dice() % 1000)});
    }
  }
}

const std::vector<std::pair<Plant, const char*>> kReefLife = {
    {coral::branches, "coral"}, {coral::branches, "honey"}, {coral::branches, "rose"},
    {coral::fan, "violet"},     {coral::fan, "rose"},       {coral::tubes, "honey"},
    {coral::tubes, "violet"},   {coral::brain, "kelp"},     {coral::brain, "coral"},
    {coral::anemone, "rose"},   {coral::anemone, "lime"},   {coral::grass, "lime"}};

const std::vector<std::pair<Plant, const char*>> kGardenLife = {
    {coral::fan, "rose"},      {coral::fan, "violet"},     {coral::fan, "coral"},
    {coral::anemone, "rose"},  {coral::anemone, "violet"}, {coral::anemone, "cream"},
    {coral::branches, "rose"}, {coral::branches, "cream"}, {coral::tubes, "rose"},
    {coral::tubes, "gold"}};
// Three of the seven entries are grass, so it makes up about three sevenths of the plants.
const std::vector<std::pair<Plant, const char*>> kKelpLife = {
    {coral::grass, "lime"}, {coral::grass, "kelp"},  {coral::grass, "kelp"},    {coral::anemone, "lime"},
    {coral::brain, "kelp"}, {coral::tubes, "honey"}, {coral::branches, "honey"}};
const std::vector<std::pair<Plant, const char*>> kSparseLife = {
    {coral::grass, "kelp"},     {coral::anemone, "rose"}, {coral::brain, "honey"},
    {coral::branches, "coral"}, {coral::tubes, "violet"}, {coral::fan, "violet"}};

// Night and evening use this background too, so a change shows in three scenes.
void reefFar(Figure& far, const Scene& scene) {
  drawBank(far, scene, {-1, 430, 220, 0.62, 585, 72, 31}, kReefLife);
  drawBank(far, scene, {1, 450, 240, 0.62, 585, 76, 32}, kReefLife);
}

// nightNear starts with these banks and spreads its lights over the same 330 and 350 points; both
// have to change together.
void reefNear(Figure& near, const Scene& scene) {
  drawBank(near, scene, {-1, 330, 175, 0.16, 660, 120, 5}, kReefLife);
  drawBank(near, scene, {1, 350, 190, 0.16, 660, 124, 6}, kReefLife);
  coral::starfish(near, {455, 612, 40, scene.at(tone("coral"), 0.2), 2});
  coral::shell(near, {700, 618, 30, scene.at(tone("cream"), 0.2), 3});
}

void gardenFar(Figure& far, const Scene& scene) {
  drawBank(far, scene, {-1, 560, 260, 0.6, 590, 88, 51}, kGardenLife);
  drawBank(far, scene, {1, 380, 180, 0.6, 585, 70, 52}, kGardenLife);
}

// Evening shares this foreground.
void gardenNear(Figure& near, const Scene& scene) {
  drawBank(near, scene, {-1, 300, 150, 0.14, 660, 112, 13}, kGardenLife);
  drawBank(near, scene, {1, 400, 230, 0.14, 660, 138, 14}, kGardenLife);
  coral::shell(near, {505, 622, 34, scene.at(tone("rose"), 0.2), 3});
  coral::starfish(near, {600, 604, 30, scene.at(tone("violet"), 0.2), 5});
}

void kelpFar(Figure& far, const Scene& scene) {
  // The gap between 312 and 838 keeps the middle open, and the size grows towards it, from 506.2
  // at 30 to 534.4 at 312.
  for (double x : {30.0, 96.0, 170.0, 232.0, 312.0, 838.0, 905.0, 966.0, 1040.0, 1105.0}) {
    coral::kelp(
        far, {x, 580, 560 - std::abs(x - 568) * 0.1, scene.at(tone("kelp"), 0.66), static_cast<unsigned>(x)});
  }
  // The banks follow the kelp so that their rocks cover its feet.
  drawBank(far, scene, {-1, 400, 110, 0.6, 590, 60, 61}, kKelpLife);
  drawBank(far, scene, {1, 420, 130, 0.6, 590, 60, 62}, kKelpLife);
}

void kelpNear(Figure& near, const Scene& scene) {
  for (double x : {14.0, 78.0, 152.0, 1008.0, 1070.0, 1126.0}) {
    coral::kelp(near, {x, 640, 660, scene.at(tone("kelp").mixed(tone("lime"), 0.25), 0.22),
                       static_cast<unsigned>(x) + 3});
  }
  drawBank(near, scene, {-1, 320, 120, 0.16, 660, 96, 23}, kKelpLife);
  drawBank(near, scene, {1, 340, 130, 0.16, 660, 100, 24}, kKelpLife);
}

void wreckFar(Figure& far, const Scene& scene) {
  drawBank(far, scene, {-1, 330, 190, 0.62, 585, 66, 71}, kSparseLife);
  // The ship takes the place of a right bank: at this length it fills roughly 550 to 1100.
  ruins::ship(far, 812, 572, 500, scene.at(tone("wood"), 0.68));
}

void wreckNear(Figure& near, const Scene& scene) {
  drawBank(near, scene, {-1, 350, 180, 0.16, 660, 108, 33}, kSparseLife);
  drawBank(near, scene, {1, 260, 110, 0.16, 660, 96, 34}, kSparseLife);
  ruins::anchor(near, 470, 628, 84, 24, scene.at(tone("steel"), 0.25).darker(0.25));
  ruins::jar(near, 842, 630, 62, -64, scene.at(tone("honey").mixed(tone("wood"), 0.5), 0.25));
  coral::starfish(near, {640, 618, 34, scene.at(tone("coral"), 0.2), 2});
}

void templeFar(Figure& far, const Scene& scene) {
  Tone stone = scene.at(tone("sand"), 0.6);
  ruins::gate(far, 905, 566, 330, stone);
  // The shares make a row in decay, with columns 230, 142.6, 80.5 and 55.2 high.
  for (auto [x, whole] : {std::pair{300.0, 1.0}, {218.0, 0.62}, {392.0, 0.35}, {610.0, 0.24}})
    ruins::column(far, x, 572, 230, whole, stone);
}

void templeNear(Figure& near, const Scene& scene) {
  Tone stone = scene.at(tone("sand"), 0.28);
  // Columns go before the bank, so its rocks lie in front of the shafts.
  ruins::column(near, 58, 650, 430, 1, stone);
  ruins::column(near, 150, 650, 430, 0.42, stone);
  drawBank(near, scene, {-1, 320, 110, 0.16, 660, 92, 43}, kSparseLife);
  drawBank(near, scene, {1, 330, 170, 0.16, 660, 104, 44}, kSparseLife);
  ruins::jar(near, 400, 634, 78, 12, scene.at(tone("honey").mixed(tone("coral"), 0.4), 0.25));
  ruins::jar(near, 460, 632, 54, 76, scene.at(tone("honey").mixed(tone("coral"), 0.4), 0.25));
}

// By night some corals shine by themselves.
void nightNear(Figure& near, const Scene& scene) {
  reefNear(near, scene);
  std::minstd_rand dice(9);
  auto share = [&] { return dice() % 1000 / 999.0; };
  for (int i = 0; i < 46; ++i) {
    // The product leans towards 0, which gathers the lights at the edges, where the banks are
    // high.
    double out = share() * share();
    double x = i % 2 == 0 ? 330 * out : kWidth - 350 * out;
    // Follows the curve of high() in drawBank, so the lights stay on the banks: with out at 0.25
    // they rise at most about 114 above 630.
    double y = 640 - 170 * share() * std::pow(1 - out, 1.4) - 10;
    const char* colours[] = {"shallow", "rose", "lime", "violet"};
    Tone light = tone(colours[dice() % 4]).lighter(0.25).with(0.9);
    near.glow(x, y, 9 + 18 * share(), light);
  }
}

// Where the bosses live: the bones of something that was larger than they are, and rock that glows from
// below.
void lairFar(Figure& far, const Scene& scene) {
  Tone bone = scene.at(tone("#d8cfe8"), 0.66);
  Skin skin = {bone.lighter(0.2), bone, bone.darker(0.3), 10, 0.4};
  for (int side : {-1, 1}) {
    for (int i = 0; i < 3; ++i) {
      double high = 400 - 50 * i;
      // Places a spot by its distance from the middle and its share of the rib's height; side
      // mirrors it and i moves it outwards. The inner rib starts 150 from the middle and ends 40
      // from it at y 190, the outer one starts at 410 and ends at 300 at y 290.
      auto at = [&](double out, double up) { return Spot{568 + side * (out + 130 * i), 590 - high * up}; };
      far.limb({at(150, 0), at(205, 0.35), at(190, 0.68), at(120, 0.92), at(40, 1)}, 34 - 4 * i, 9, skin);
    }
  }
  drawBank(far, scene, {-1, 420, 250, 0.6, 590, 60, 81}, kSparseLife);
  drawBank(far, scene, {1, 440, 260, 0.6, 590, 60, 82}, kSparseLife);
}

void lairNear(Figure& near, const Scene& scene) {
  std::minstd_rand dice(12);
  auto share = [&] { return dice() % 1000 / 999.0; };
  drawBank(near, scene, {-1, 320, 190, 0.18, 660, 74, 91}, {{coral::tubes, "coral"}, {coral::fan, "violet"}});
  drawBank(near, scene, {1, 340, 200, 0.18, 660, 74, 92}, {{coral::tubes, "coral"}, {coral::fan, "violet"}});
  for (int i = 0; i < 34; ++i) {
    double out = share() * share();
    double x = i % 2 == 0 ? 320 * out : kWidth - 340 * out;
    Tone light = tone(dice() % 3 == 0 ? "honey" : "coral").with(0.75);
    // Taken before the call, because the y there needs draws as well and arguments have no fixed
    // order.
    double size = 12 + 26 * share();
    near.glow(x, 640 - 170 * share() * std::pow(1 - out, 1.4), size, light);
  }
  // Cracks in the floor.
  for (double x : {330.0, 560.0, 770.0}) {
    Line crack;
    // Inside braces the order is from left to right, so both draws of a spot keep their turn.
    for (int i = 0; i < 6; ++i) crack.push_back({x + i * 21 + 8 * share(), 618 + 12 * share(), kCorner});
    // Wide to narrow: a faint halo, a bright band and a pale core. In the other order the wide
    // strokes would cover the core.
    for (auto [width, colour] : {std::pair{13.0, "#ff3a12"}, {6.0, "#ff8a2a"}, {2.0, "#ffe9a0"}})
      marks::stripe(near.pen(), crack, width, tone(colour).with(width > 10 ? 0.25 : 0.9));
  }
}

// Shallow and bright: much sand, a few islands of coral.
void lagoonFar(Figure& far, const Scene& scene) {
  drawBank(far, scene, {1, 300, 90, 0.66, 585, 50, 101}, kGardenLife);
  for (double x : {300.0, 360.0, 420.0}) coral::grass(far, {x, 580, 46, scene.at(tone("lime"), 0.6), 7});
}

void lagoonNear(Figure& near, const Scene& scene) {
  drawBank(near, scene, {-1, 260, 90, 0.14, 660, 96, 103}, kGardenLife);
  drawBank(near, scene, {1, 220, 70, 0.14, 660, 84, 104}, kReefLife);
  coral::starfish(near, {420, 616, 44, scene.at(tone("coral"), 0.15), 2});
  coral::starfish(near, {742, 606, 32, scene.at(tone("honey"), 0.15), 6});
  coral::shell(near, {560, 622, 38, scene.at(tone("cream"), 0.15), 3});
}

// Cut stones that stand together, of ice or of crystal.
void drawCrystals(Figure& figure, double x, double y, double size, const Tone& tone, unsigned seed) {
  // The parameter tone hides the function of that name in here, so colours have to be looked up by
  // the caller.
  std::minstd_rand dice(seed * 31 + 5);
  auto share = [&] { return dice() % 1000 / 999.0; };
  for (int i = 0; i < 6; ++i) {
    double high = size * (0.45 + 0.55 * share()) * (i == 3 ? 1.2 : 1);
    double wide = high * 0.16;
    double foot = x + (i - 2.5) * size * 0.17;
    // Foot and lean are both counted from the middle, 2.5, so the stones spread like a fan, from
    // -22.5 to 22.5 plus up to 8.
    double lean = (i - 2.5) * 9 + 8 * share();
    Line stone = {{foot - wide, y, kCorner},
                  {foot - wide, y - high * 0.78, kCorner},
                  {foot - wide * 0.1, y - high, kCorner},
                  {foot + wide, y - high * 0.72, kCorner},
                  {foot + wide, y, kCorner}};
    // The shaded face shares its left edge with the stone's peak. Both outlines turn around the
    // same foot, or they would come apart.
    Line side = {{foot - wide * 0.1, y, kCorner},
                 {foot - wide * 0.1, y - high, kCorner},
                 {foot + wide, y - high * 0.72, kCorner},
                 {foot + wide, y, kCorner}};
    figure.shape(turned(stone, {foot, y}, lean),
                 {tone.lighter(0.55), tone.lighter(0.2), tone, 4, 0.8, nullptr, 0.95, 0});
    figure.shape(turned(side, {foot, y}, lean),
                 {tone.lighter(0.1), tone, tone.darker(0.3), 2, 0.4, nullptr, 0.8, 0});
  }
}

void iceFar(Figure& far, const Scene& scene) {
  // x doubles as the seed, so each group gets its own shape.
  for (auto [x, size] : {std::pair{90.0, 250.0}, {250.0, 150.0}, {900.0, 190.0}, {1050.0, 280.0}})
    drawCrystals(far, x, 600, size, scene.at(tone("#bfeaff"), 0.55), static_cast<unsigned>(x));
}

void iceNear(Figure& near, const Scene& scene) {
  for (auto [x, size] : {std::pair{30.0, 260.0}, {170.0, 130.0}, {1000.0, 150.0}, {1110.0, 290.0}})
    drawCrystals(near, x, 655, size, scene.at(tone("#a8e2ff"), 0.12), static_cast<unsigned>(x) + 3);
  coral::starfish(near, {430, 618, 34, scene.at(tone("shallow"), 0.2), 2});
}

void crystalFar(Figure& far, const Scene& scene) {
  const char* colours[] = {"violet", "rose", "lagoon", "violet"};
  // Steps through colours along with the groups, so a further group needs a further colour, or the
  // read goes past the end.
  int i = 0;
  for (auto [x, size] : {std::pair{120.0, 230.0}, {290.0, 130.0}, {880.0, 170.0}, {1040.0, 260.0}})
    drawCrystals(far, x, 600, size, scene.at(tone(colours[i++]), 0.5), static_cast<unsigned>(x) + 1);
}

void crystalNear(Figure& near, const Scene& scene) {
  drawBank(near, scene, {-1, 280, 110, 0.2, 660, 70, 121}, kSparseLife);
  drawBank(near, scene, {1, 300, 120, 0.2, 660, 70, 122}, kSparseLife);
  const char* colours[] = {"rose", "violet", "shallow", "rose", "violet"};
  int i = 0;
  for (auto [x, size] :
       {std::pair{40.0, 230.0}, {190.0, 120.0}, {330.0, 80.0}, {960.0, 130.0}, {1090.0, 250.0}}) {
    drawCrystals(near, x, 655, size, scene.at(tone(colours[i]), 0.08), static_cast<unsigned>(x) + 2);
    // i moves on only here, after its second use, so stones and glow share a colour.
    near.glow(x, 640 - size * 0.4, size * 0.6, tone(colours[i++]).lighter(0.3).with(0.35));
  }
}

const Scene& sceneNamed(const Request& request) {
  // Built at the first call and kept until the program ends, so the reference handed out stays
  // valid.
  static const std::map<std::string, Scene> scenes = {
      {"reef",
       {tone("#7fe3ee"), tone("#2aa0cf"), tone("#0f5a96"), tone("sand"), tone("#8088a8"), 0.55, 560, reefFar,
        reefNear}},
      {"garden",
       {tone("#a5f0e6"), tone("#35b3c4"), tone("#1b5f96"), tone("#f5dcc0"), tone("#957fa8"), 0.5, 380,
        gardenFar, gardenNear}},
      {"kelp",
       {tone("#c5f3bf"), tone("#36a79a"), tone("#0d5368"), tone("#d9d59a"), tone("#6f8a80"), 0.55, 620,
        kelpFar, kelpNear}},
      {"wreck",
       {tone("#8fd0e6"), tone("#2f86b5"), tone("#12406f"), tone("#e3cfa3"), tone("#6f7f98"), 0.45, 780,
        wreckFar, wreckNear}},
      {"temple",
       {tone("#b0e8f2"), tone("#3f9fd0"), tone("#1a4f90"), tone("#f0dcae"), tone("#8c8ca0"), 0.55, 500,
        templeFar, templeNear}},
      {"night",
       {tone("#5f7fe0"), tone("#2b4aa8"), tone("#151f5c"), tone("#8f9ac8"), tone("#5f5f98"), 0.35, 640,
        reefFar, nightNear}},
      {"lagoon",
       {tone("#c8fbf0"), tone("#5fd8dc"), tone("#2a9fc8"), tone("#fff0cc"), tone("#a8a0b8"), 0.75, 420,
        lagoonFar, lagoonNear}},
      {"ice",
       {tone("#d8f4ff"), tone("#7ab8e8"), tone("#2f5fa8"), tone("#dcecf8"), tone("#93a8cc"), 0.5, 568, iceFar,
        iceNear}},
      {"evening",
       {tone("#ffcf9a"), tone("#c8688f"), tone("#4a2f78"), tone("#f0c090"), tone("#8a5f80"), 0.55, 300,
        reefFar, gardenNear}},
      {"crystal",
       {tone("#a88fe8"), tone("#5a4ab8"), tone("#241f66"), tone("#b8a0d8"), tone("#6a5a98"), 0.4, 700,
        crystalFar, crystalNear}},
      {"lair",
       {tone("#5a4f9f"), tone("#2b2560"), tone("#0d0c2c"), tone("#4a3f66"), tone("#463c60"), 0.3, 568,
        lairFar, lairNear}}};
  auto entry = scenes.find(request.text("scene"));
  // The next line relies on refuse() not returning, as it reads through entry.
  if (entry == scenes.end()) refuse(request, "no scene " + request.text("scene"));
  return entry->second;
}

}  // namespace

void drawSea(cairo_t* pen, const Request& request) {
  const Scene& scene = sceneNamed(request);
  // Width and height scale separately, so a request of another shape stretches the picture. The
  // scale stays on the pen afterwards; a caller that goes on drawing needs cairo_save and
  // cairo_restore around the call, as in drawSeaWindow.
  cairo_scale(pen, request.width / kWidth, request.height / kHeight);
  drawWater(pen, scene);
  // The farther ridge comes first, or it would cover the nearer one.
  drawRidge(pen, scene, 0.86, 500, 210, 4);
  drawRidge(pen, scene, 0.7, 540, 180, 9);
  drawFloor(pen, scene);
  if (scene.background) drawThings(pen, 2, [&](Figure& far) { scene.background(far, scene); });
  // Between the two layers, so light falls across far things but behind near ones.
  drawShafts(pen, scene);
  if (scene.foreground) drawThings(pen, 1, [&](Figure& near) { scene.foreground(near, scene); });
  drawFrame(pen, scene);
  // After the frame, so motes near the corners are not darkened.
  drawMotes(pen, scene);
}

void drawSeaWindow(cairo_t* pen, const Request& request) {
  constexpr double kMargin = 4;  // for the line
  // Called twice, since cairo_clip uses up the path and the outline needs it again.
  auto window = [&] {
    style::roundedBox(pen, kMargin, kMargin, request.width - 2 * kMargin, request.height - 2 * kMargin,
                      request.number("radius", 24));
  };
  cairo_save(pen);
  window();
  cairo_clip(pen);
  // As high as the window; what is too wide stays outside.
  Request whole = request;
  // Keeps the picture's proportions at the window's height: a window of 300 by 400 gets a picture
  // 710 wide, moved 205 to the left so that its middle shows.
  whole.width = request.height * kWidth / kHeight;
  cairo_translate(pen, (request.width - whole.width) / 2, 0);
  drawSea(pen, whole);
  // Ends the clip, shift and scale before the line is drawn; under the clip its outer half would
  // be lost.
  cairo_restore(pen);
  window();
  style::outline(pen, 4);
  cairo_new_path(pen);
}

// The net is a square with request.width as its side, so the height plays no part. Its phase comes
// from the request, while the floor's net stays at 0.2.
void drawLightNet(cairo_t* pen, const Request& request) {
  Surface net = lightNet(static_cast<int>(request.width), static_cast<int>(request.number("cells", 4)),
                         request.phase, request.number("sharp", 1));
  cairo_set_source_surface(pen, net.get(), 0, 0);
  cairo_paint_with_alpha(pen, request.number("strength", 1));
}
