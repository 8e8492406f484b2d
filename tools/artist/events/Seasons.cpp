#include "Seasons.h"

#include <cmath>

#include "Marks.h"

using style::Tone;
using style::tone;

void drawWateringCan(Figure& figure, const Request& request) {
  Tone metal = metalOf(request);
  figure.limb("14,-16 40,-22 42,10 20,22", 6, 6, polished(metal.darker(0.2), 3));
  figure.limb("-14,14 -30,-4 -40,-24", 12, 7, polished(metal, 4));
  figure.shape("-52,-24! -30,-34! -32,-20!", polished(metal.lighter(0.2), 4));
  figure.shape("-18,-14! 22,-14! 26,36! -22,36!", {metal.lighter(0.35), metal, metal.darker(0.3), 12, 1});
  figure.shape(oval(2, -14, 20, 6), polished(metal.darker(0.35), 3));
  for (auto [x, y] : {std::pair{-50.0, -8.0}, {-42.0, 0.0}, {-54.0, 6.0}})
    figure.shape(oval(x, y, 3.5, 5), polished(tone("#6fd8ff"), 2, 0.5));
}

void drawPickaxe(Figure& figure, const Request& request) {
  Tone metal = metalOf(request);
  figure.limb("-30,44 24,-24", 10, 9, polished(tone("#a8693a"), 4));
  figure.shape("-18,-42! 8,-40 30,-26 44,0 46,26! 32,4 14,-14 -2,-26",
               {metal.lighter(0.4), metal, metal.darker(0.25), 7, 1.1});
}

void drawHammer(Figure& figure, const Request& request) {
  Tone metal = metalOf(request);
  figure.limb("-28,44 16,-14", 10, 10, polished(tone("#a8693a"), 4));
  auto head = turned("-20,-14! 26,-14! 26,14! -20,14!", {0, 0}, 37);
  figure.shape(moved(head, 16, -20), {metal.lighter(0.4), metal, metal.darker(0.25), 8, 1.1});
}

void drawPaddle(Figure& figure, const Request& request) {
  Tone metal = metalOf(request);
  figure.limb("36,-44 -10,12", 7, 7, polished(tone("#b8733a"), 3));
  figure.shape("-4,2! 2,12 -12,40 -32,46 -40,36 -32,14 -14,0",
               {metal.lighter(0.4), metal, metal.darker(0.25), 9, 1});
  figure.limb("30,-48 42,-40", 8, 8, polished(metal, 3));
}

void drawLeaf(Figure& figure, const Request&) {
  Tone green = tone("#57b84a");
  auto veins = [=](cairo_t* pen) {
    marks::stripe(pen, {{-30, 36}, {30, -32}}, 3, green.darker(0.35));
    for (double at : {0.3, 0.5, 0.7}) {
      double x = -30 + 60 * at, y = 36 - 68 * at;
      marks::stripe(pen, {{x, y}, {x + 2, y - 20}}, 2, green.darker(0.3));
      marks::stripe(pen, {{x, y}, {x + 20, y + 2}}, 2, green.darker(0.3));
    }
  };
  figure.limb("-28,34 -42,46", 6, 5, polished(green.darker(0.3), 2));
  figure.shape("-30,36! -34,0 -10,-32 38,-40! 34,10 4,36",
               {green.lighter(0.4), green, green.darker(0.25), 10, 0.9, veins});
}

void drawPlainHeart(Figure& figure, const Request&) {
  Tone red = tone("#f0436a");
  figure.shape(twoSided("0,-20! 10,-38 32,-38 44,-20 38,6 18,30 0,44!"),
               {red.lighter(0.35), red, red.darker(0.25), 16, 1.2});
}

namespace {

constexpr double kWidth = 724;
constexpr double kHeight = 300;

// A thing of the game in the scene, standing on y.
void stand(cairo_t* pen, const Request& scene, const std::string& thing, double x, double y, double size) {
  Request one = scene;
  one.width = one.height = size;
  one.values = {{"thing", thing}};
  cairo_save(pen);
  cairo_translate(pen, x - size / 2, y - size);
  placeThing(pen, one, size / 2, size / 2, size * 0.94);
  cairo_restore(pen);
}

void fill(cairo_t* pen, const Tone& colour) {
  style::fillLit(pen, colour);
  cairo_new_path(pen);
}

void box(cairo_t* pen, double x, double y, double width, double height, const Tone& colour,
         double radius = 4) {
  style::roundedBox(pen, x, y - height, width, height, radius);
  style::outline(pen, 3);
  fill(pen, colour);
}

void ball(cairo_t* pen, double x, double y, double radius, const Tone& colour) {
  cairo_new_path(pen);
  cairo_arc(pen, x, y, radius, 0, kTurn);
  style::outline(pen, 3);
  fill(pen, colour);
}

void shape(cairo_t* pen, const Line& line, const Tone& colour) {
  cairo_new_path(pen);
  trace(pen, line);
  style::outline(pen, 3);
  fill(pen, colour);
}

// The sky, and what the scene stands on.
void ground(cairo_t* pen, const Tone& sky, const Tone& horizon, const Tone& land, double height) {
  style::useLinear(pen, 0, 0, 0, kHeight, {{0, sky}, {1, horizon}});
  cairo_paint(pen);
  bool isDay = sky.red + sky.green + sky.blue > 1.5;
  for (double x : {90.0, 330.0, 600.0}) {
    if (!isDay) break;
    for (double part : {-26.0, 0.0, 28.0}) {
      cairo_new_sub_path(pen);
      cairo_arc(pen, x + part, 56 + std::fmod(x, 37), part == 0 ? 24 : 17, 0, kTurn);
    }
    style::use(pen, tone("white").with(0.6));
    cairo_fill(pen);
  }
  cairo_move_to(pen, 0, kHeight);
  for (double x = 0; x <= kWidth; x += 8) cairo_line_to(pen, x, kHeight - height - 10 * std::sin(x / 120));
  cairo_line_to(pen, kWidth, kHeight);
  cairo_close_path(pen);
  style::useLinear(pen, 0, kHeight - height, 0, kHeight, {{0, land.lighter(0.2)}, {1, land.darker(0.25)}});
  cairo_fill(pen);
}

void water(cairo_t* pen, double top, const Tone& colour) {
  for (int row = 0; row < 4; ++row) {
    double y = top + row * 20;
    cairo_move_to(pen, 0, kHeight);
    for (double x = 0; x <= kWidth; x += 6)
      cairo_line_to(pen, x, y + 4 * std::sin(x / (30 + 7 * row) + 2 * row));
    cairo_line_to(pen, kWidth, kHeight);
    cairo_close_path(pen);
    style::use(pen, colour.darker(0.12 * row));
    cairo_fill(pen);
  }
}

void tree(cairo_t* pen, const Request& scene, int level) {
  ground(pen, tone("#8fdcff"), tone("#e8fbff"), tone("#7ccf5a"), 80);
  double x = kWidth / 2, foot = 238, high = 34 + 25 * level;
  Tone bark = tone("#a8693a"), green = tone("#4fb84a");
  if (level == 0) {
    stand(pen, scene, "leaf", x + 12, foot, 56);
    stand(pen, scene, "leaf", x - 14, foot + 4, 40);
    return;
  }
  shape(pen,
        {{x - 6 - 4.0 * level, foot, kCorner},
         {x - 4, foot - high, kCorner},
         {x + 4, foot - high, kCorner},
         {x + 6 + 4.0 * level, foot, kCorner}},
        bark);
  double crown = 20 + 13 * level;
  for (auto [dx, dy] : {std::pair{-0.8, 0.15}, {0.8, 0.15}, {-0.4, -0.5}, {0.45, -0.5}, {0.0, 0.0}})
    ball(pen, x + dx * crown, foot - high + dy * crown, crown * 0.72, green.lighter(dy < 0 ? 0.15 : 0));
  if (level < 4) return;
  for (auto [dx, dy] : {std::pair{-0.9, 0.2}, {0.8, 0.3}, {-0.3, -0.6}, {0.5, -0.4}, {0.0, 0.2}})
    ball(pen, x + dx * crown, foot - high + dy * crown, 11, tone("gold"));
}

void mine(cairo_t* pen, const Request& scene, int level) {
  ground(pen, tone("#4a3a52"), tone("#8a6a58"), tone("#7a5238"), 60);
  double wide = 110 + 30 * level, x = kWidth / 2;
  shape(pen,
        {{x - wide, 262, kCorner},
         {x - wide * 0.95, 150},
         {x, 86 - 8.0 * level},
         {x + wide * 0.95, 150},
         {x + wide, 262, kCorner}},
        tone("#2b2036"));
  for (double side : {-1.0, 1.0}) box(pen, x + side * wide * 0.86 - 9, 262, 18, 128, tone("#a8693a"));
  box(pen, x - wide * 0.95, 150, wide * 1.9, 18, tone("#b8793f"));
  stand(pen, scene, "lantern", x, 214, 60);
  const int kGems[] = {1, 3, 5, 7, 9};
  for (int i = 0; i < kGems[level]; ++i) {
    double side = i % 2 ? 1 : -1;
    stand(pen, scene, "gems", x + side * (26.0 * (i + 1)) * (i > 0), 284 - 4.0 * (i % 3), 62 + 6.0 * level);
  }
}

void garden(cairo_t* pen, const Request& scene, int level) {
  ground(pen, tone("#ffd3e6"), tone("#fff6ee"), tone("#7ccf5a"), 90);
  const int kFlowers[] = {1, 3, 6, 10, 15};
  for (int i = 0; i < kFlowers[level]; ++i) {
    double side = i % 2 ? 1 : -1;
    double x = kWidth / 2 + side * 44 * ((i + 1) / 2), y = 276 - 18.0 * (i % 3);
    double stem = 44 + 9 * level;
    cairo_move_to(pen, x, y);
    cairo_line_to(pen, x, y - stem);
    cairo_set_line_width(pen, 6);
    style::use(pen, tone("#3f9a3f"));
    cairo_stroke(pen);
    stand(pen, scene, "orchid", x, y - stem + 30, 62);
  }
  if (level == 4) stand(pen, scene, "plainheart", kWidth / 2, 120, 96);
}

void sweets(cairo_t* pen, const Request& scene, int level) {
  ground(pen, tone("#ffe0a8"), tone("#fff6e6"), tone("#ff9dc0"), 46);
  double x = kWidth / 2, y = 266;
  const char* const kCakes[] = {"#ff8fb4", "#ffd45a", "#8fd8ff", "#a8e07a", "#c79dff"};
  for (int layer = 0; layer <= level; ++layer) {
    double wide = 280 - 46 * layer;
    box(pen, x - wide / 2, y, wide, 40, tone(kCakes[layer]), 10);
    for (double drop = x - wide / 2 + 16; drop < x + wide / 2 - 8; drop += 26)
      ball(pen, drop, y - 38, 9, tone("white"));
    y -= 40;
  }
  stand(pen, scene, "sweet", x, y + 2, 66);
  for (int i = 0; i < level; ++i)
    stand(pen, scene, "sweet", x + (i % 2 ? 1 : -1) * (190 + 40 * (i / 2)), 280, 58);
}

void boats(cairo_t* pen, const Request& scene, int level) {
  ground(pen, tone("#8fdcff"), tone("#f2fdff"), tone("#7ccf5a"), 130);
  water(pen, 190, tone("#2f9fd8"));
  box(pen, kWidth - 60, 240, 8, 150, tone("#a8693a"));
  shape(pen, {{kWidth - 54, 92, kCorner}, {kWidth - 130, 112, kCorner}, {kWidth - 54, 134, kCorner}},
        tone("coral"));
  double x = 120 + 108 * level;
  shape(pen, {{x - 96, 212, kCorner}, {x + 92, 212, kCorner}, {x + 70, 246}, {x - 74, 246}}, tone("#e8433f"));
  for (int i = 0; i < 4; ++i) ball(pen, x - 58 + 34 * i, 200, 13, tone("#ffcf9a"));
  for (int i = 0; i < 4; ++i) {
    cairo_move_to(pen, x - 50 + 34 * i, 214);
    cairo_line_to(pen, x - 74 + 34 * i, 262);
    cairo_set_line_width(pen, 5);
    style::use(pen, tone("#a8693a"));
    cairo_stroke(pen);
  }
  // The dragon's head at its bow.
  shape(pen,
        {{x + 84, 216, kCorner},
         {x + 96, 168},
         {x + 122, 152},
         {x + 142, 164},
         {x + 126, 180},
         {x + 112, 212, kCorner}},
        tone("gold"));
  ball(pen, x + 118, 164, 4, style::kLine);
  if (level == 4) stand(pen, scene, "trophy", kWidth / 2, 150, 110);
}

void harbour(cairo_t* pen, const Request& scene, int level) {
  ground(pen, tone("#7fcfff"), tone("#fff3d8"), tone("#d8c09a"), 84);
  if (level >= 1) {  // the lighthouse
    shape(pen, {{96, 226, kCorner}, {108, 92, kCorner}, {148, 92, kCorner}, {160, 226, kCorner}},
          tone("white"));
    for (double y : {196.0, 146.0}) box(pen, 104, y, 48, 22, tone("coral"), 2);
    box(pen, 104, 92, 48, 30, tone("gold"));
    shape(pen, {{98, 62, kCorner}, {128, 36, kCorner}, {158, 62, kCorner}}, tone("coral"));
  }
  if (level >= 2) {  // a store
    box(pen, 210, 228, 140, 84, tone("#e8a05a"));
    shape(pen, {{200, 146, kCorner}, {280, 104, kCorner}, {360, 146, kCorner}}, tone("#b8503a"));
    box(pen, 256, 228, 46, 52, tone("#7a4a2a"));
  }
  if (level >= 3) {  // the crane
    box(pen, 432, 228, 18, 170, tone("honey"));
    box(pen, 392, 72, 150, 14, tone("honey"));
    box(pen, 524, 112, 3, 42, style::kLine, 0);
    stand(pen, scene, "crate", 526, 168, 58);
  }
  if (level >= 4) {  // the town
    for (int i = 0; i < 3; ++i) {
      double x = 576 + 46 * i, high = 96 + 40 * ((i + 1) % 3);
      box(pen, x, 228, 42, high, tone(i == 1 ? "lagoon" : i == 0 ? "violet" : "rose"));
      for (double y = 220 - high + 26; y < 214; y += 24) box(pen, x + 11, y, 20, 11, tone("cream"), 2);
    }
  }
  box(pen, 0, 246, kWidth, 20, tone("#a8693a"), 0);
  water(pen, 244, tone("#2f8fd0"));
  if (level == 0) stand(pen, scene, "planks", kWidth / 2, 240, 110);
}

void fort(cairo_t* pen, const Request& scene, int level) {
  ground(pen, tone("#8fdcff"), tone("#f2fdff"), tone("#c9b27a"), 70);
  double x = kWidth / 2;
  Tone stone = tone("#b9c3d2");
  double high = 30 + 22.0 * level;
  for (double tower : {-1.0, 1.0}) {
    if (level < 2) continue;
    box(pen, x + tower * 180 - 36, 250, 72, high + 44, stone.darker(0.1));
    for (int i = 0; i < 3; ++i)
      box(pen, x + tower * 180 - 36 + 27 * i, 208 - high, 18, 16, stone.darker(0.1), 2);
  }
  box(pen, x - 160, 250, 320, high, stone);
  for (int i = 0; i < 9; ++i) box(pen, x - 160 + 37 * i, 252 - high, 24, 16, stone, 2);
  box(pen, x - 30, 250, 60, std::min(high, 60.0), tone("#7a4a2a"), 8);
  if (level >= 3) {
    for (double side : {-110.0, 110.0}) stand(pen, scene, "cannon", x + side, 250 - high + 8, 66);
  }
  if (level < 4) return;
  box(pen, x - 4, 252 - high, 8, 90, tone("#a8693a"));
  shape(pen, {{x + 4, 164 - high, kCorner}, {x + 96, 184 - high, kCorner}, {x + 4, 206 - high, kCorner}},
        tone("coral"));
}

void lamps(cairo_t* pen, const Request& scene, int level) {
  ground(pen, tone("#1a1f5a"), tone("#4a4fa0"), tone("#2a3a78"), 120);
  water(pen, 176, tone("#24408a"));
  const int kLamps[] = {1, 3, 6, 10, 16};
  for (int i = 0; i < kLamps[level]; ++i) {
    double side = i % 2 ? 1 : -1;
    double x = kWidth / 2 + side * 42 * ((i + 1) / 2), y = 274 - 26.0 * (i % 3);
    style::useRadial(pen, x, y - 26, 4, 74, {{0, tone("gold").with(0.5)}, {1, tone("gold").with(0)}});
    cairo_paint(pen);
    stand(pen, scene, "lantern", x, y, 74 - 10.0 * (i % 3));
  }
}

}  // namespace

void drawSeason(cairo_t* pen, const Request& request) {
  style::roundedBox(pen, 2, 2, kWidth - 4, kHeight - 4, 22);
  cairo_clip(pen);
  int level = static_cast<int>(request.number("level", 0));
  switch (static_cast<int>(request.number("event", 16))) {
    case 16:
      tree(pen, request, level);
      break;
    case 17:
      mine(pen, request, level);
      break;
    case 18:
      garden(pen, request, level);
      break;
    case 19:
      sweets(pen, request, level);
      break;
    case 20:
      boats(pen, request, level);
      break;
    case 21:
      harbour(pen, request, level);
      break;
    case 23:
      fort(pen, request, level);
      break;
    case 24:
      lamps(pen, request, level);
      break;
    default:
      refuse(request, "no such season");
  }
  cairo_reset_clip(pen);
  style::roundedBox(pen, 2, 2, kWidth - 4, kHeight - 4, 22);
  cairo_set_line_width(pen, 4);
  style::use(pen, tone("gold"));
  cairo_stroke(pen);
}
