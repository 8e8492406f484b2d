#include "Gear.h"

#include <cmath>

#include "Marks.h"
#include "Prizes.h"

using style::Tone;
using style::tone;

namespace {

Request withPart(const Request& request, const char* key, const char* value) {
  Request part = request;
  part.values[key] = value;
  return part;
}

// Draws a thing smaller and elsewhere.
void inset(Figure& figure, Thing thing, const Request& request, double x, double y, double scale) {
  figure.within(x, y, scale, [&] { thing(figure, request); });
}

}  // namespace

void drawBackpack(Figure& figure, const Request&) {
  Tone cloth = tone("#3fa86a");
  Tone leather = tone("#b8733a");
  figure.limb("-14,-34 -12,-47 12,-47 14,-34", 6, 6, polished(leather, 3));
  for (double side : {-1.0, 1.0})
    figure.shape(roundBox(side * 36 - 10, -2, side * 36 + 10, 34, 7), polished(cloth.darker(0.15), 7));
  figure.shape(twoSided("0,-40! 20,-39 32,-24 35,8 34,38 26,46 0,46"),
               {cloth.lighter(0.2), cloth, cloth.darker(0.3), 15, 0.6});
  figure.shape(roundBox(-24, 10, 24, 40, 7), polished(cloth.lighter(0.15), 8, 0.8));
  figure.shape(twoSided("0,-40! 21,-38 31,-24 32,-6! 18,3 0,5"), polished(cloth.darker(0.12), 10, 0.8));
  for (double side : {-1.0, 1.0}) {
    figure.shape(roundBox(side * 15 - 4, -10, side * 15 + 4, 16, 2), polished(leather, 3, 0.7));
    figure.shape(roundBox(side * 15 - 6, 8, side * 15 + 6, 17, 2), polished(tone("gold"), 3, 0.7));
  }
}

void drawCalendar(Figure& figure, const Request&) {
  figure.shape(roundBox(-39, -32, 39, 45, 8), {tone("white"), tone("#fff8e6"), tone("#e8d6b0"), 6, 0.4});
  figure.shape(roundBox(-39, -36, 39, -11, 8), polished(tone("#f0483f"), 7));
  for (double x : {-21.0, 21.0})
    figure.shape(roundBox(x - 5, -47, x + 5, -24, 5), polished(tone("#c9d8ea"), 4));
  figure.shape(star(0, 17, 26, 11.5, 5), polished(tone("gold"), 8));
}

void drawDie(Figure& figure, const Request&) {
  Line card = "-20,-32! 20,-32! 20,32! -20,32!";
  figure.shape(moved(turned(card, {0, 0}, 18), 19, -9),
               {tone("white"), tone("#fffaf0"), tone("#dfe6f2"), 5, 0.4});
  figure.shape(moved(star(0, 0, 9, 6.4, 4), 26, -27), polished(tone("#f0483f"), 3, 0.5));
  Tone red = tone("#f0483f");
  figure.shape("-15,-22! 17,-8! -12,8! -45,-7!",
               {red.lighter(0.45), red.lighter(0.3), red.lighter(0.1), 5, 0.7});
  figure.shape("-45,-7! -12,8! -12,46! -43,29!", {red, red, red.darker(0.12), 5, 0.7});
  figure.shape("17,-8! 17,28! -12,46! -12,8!", {red.darker(0.1), red.darker(0.2), red.darker(0.4), 5, 0.7});
  Skin pip = {tone("white"), tone("white"), tone("cream"), 1, 0.2, nullptr, 1, 0.4};
  figure.shape(oval(-14, -7, 7, 3.8), pip);
  for (auto [x, y] : {std::pair{-36.0, 6.0}, {-28.0, 19.0}, {-20.0, 32.0}})
    figure.shape(oval(x, y, 3.6, 5), pip);
  for (auto [x, y] : {std::pair{-4.0, 15.0}, {9.0, 23.0}}) figure.shape(oval(x, y, 3.4, 5), pip);
}

void drawFortune(Figure& figure, const Request&) {
  figure.shape(roundBox(-20, 36, 20, 47, 4), polished(tone("wood"), 4));
  figure.shape(oval(0, 0, 42, 42), polished(tone("gold"), 5));
  static const char* const kFields[] = {"coral",  "cream", "lagoon", "lime",
                                        "violet", "cream", "honey",  "rose"};
  auto fields = [](cairo_t* pen) {
    for (int i = 0; i < 8; ++i) {
      cairo_move_to(pen, 0, 0);
      cairo_arc(pen, 0, 0, 40, kTurn * i / 8, kTurn * (i + 1) / 8);
      cairo_close_path(pen);
      style::use(pen, tone(kFields[i]));
      cairo_fill(pen);
    }
  };
  figure.shape(oval(0, 0, 34, 34), {tone("cream"), tone("cream"), tone("cream"), 5, 0.6, fields, 1, 0.6});
  figure.shape(oval(0, 0, 9, 9), polished(tone("gold"), 5, 0.7));
  figure.shape("-9,-49! 9,-49! 0,-27!", polished(tone("#f0352f"), 4));
}

void drawDrill(Figure& figure, const Request&) {
  Tone yellow = tone("#ffc12e");
  auto thread = [](cairo_t* pen) {
    for (double y = -10; y < 50; y += 11) marks::stripe(pen, {{-40, y + 9}, {40, y - 7}}, 4, tone("#6d83a3"));
  };
  figure.shape(twoSided("0,-3! 22,-3! 12,25 0,49!"),
               {tone("white"), tone("#c3d2e4"), tone("#8ba0bd"), 9, 1.1, thread});
  figure.shape(roundBox(-27, -14, 27, 2, 5), polished(tone("#5d7494"), 5));
  figure.shape(roundBox(-24, -42, 24, -10, 9), polished(yellow, 10));
  for (double side : {-1.0, 1.0})
    figure.limb({{side * 24, -30}, {side * 40, -32}, {side * 42, -18}}, 7, 7, polished(tone("#33435f"), 4));
  figure.shape(oval(0, -27, 8, 8), polished(tone("#f0483f"), 4, 0.7));
}

void drawBoss(Figure& figure, const Request&) {
  Tone red = tone("#e8432f");
  for (double side : {-1.0, 1.0}) {
    for (double y : {14.0, 24.0, 33.0})
      figure.limb({{side * 20, y - 4}, {side * 40, y - 2}, {side * 45, y + 9}}, 6, 3,
                  polished(red.darker(0.15), 3));
    figure.limb({{side * 24, 6}, {side * 39, -2}, {side * 36, -14}}, 7, 7, polished(red, 3));
    figure.shape({{side * 26, -12, kCorner},
                  {side * 24, -28},
                  {side * 36, -38, kCorner},
                  {side * 35, -25, kCorner},
                  {side * 47, -32, kCorner},
                  {side * 48, -14},
                  {side * 37, -6}},
                 polished(red, 7));
  }
  figure.shape(twoSided("0,-13 20,-11 33,4 32,22 18,37 0,40"),
               {red.lighter(0.25), red, red.darker(0.3), 16, 1});
  for (double side : {-1.0, 1.0})
    figure.eye({side * 11, 5, 7, tone("#ffd24a"), Mood::kFierce, 0.55, red.darker(0.3)});
  figure.shape(twoSided("0,24! 12,20! 8,29 0,31"),
               {tone("#5a0f2a"), tone("#8e1f3f"), tone("#a8344a"), 0, 0, nullptr, 1, 0.6});
  figure.shape(twoSided("0,-43! 7,-27! 20,-38! 17,-11! 0,-9"), polished(tone("gold"), 6));
  figure.shape(oval(0, -19, 4, 4), polished(tone("#37b7f0"), 2, 0.6));
}

void drawHoard(Figure& figure, const Request& request) {
  Tone wood = tone(request.text("wood", "#a8552c"));
  Tone gold = tone("gold");
  figure.shape("-38,-10! -40,-30 -30,-44 30,-44 40,-30 38,-10!",
               {wood.lighter(0.1), wood.darker(0.1), wood.darker(0.45), 8, 0.5});
  figure.glow(0, -10, 44, tone("#fff0a0").with(0.9));
  for (auto [x, y] : {std::pair{-24.0, -8.0}, {22.0, -9.0}, {-2.0, -15.0}, {-13.0, -2.0}, {11.0, -2.0}})
    inset(figure, drawMoney, request, x, y, 0.3);
  inset(figure, drawStone, withPart(request, "tint", "#ff5f8f"), 24, -20, 0.26);
  inset(figure, drawStone, request, -20, -23, 0.24);
  figure.shape(roundBox(-42, 2, 42, 45, 6), {wood.lighter(0.25), wood, wood.darker(0.35), 9, 0.6});
  for (double x : {-30.0, 30.0}) figure.shape(roundBox(x - 6, 0, x + 6, 46, 3), polished(gold, 4, 0.8));
  figure.shape(roundBox(-45, -2, 45, 9, 4), polished(gold, 4));
  figure.shape(roundBox(-10, 2, 10, 24, 5), polished(gold.lighter(0.2), 5, 0.8));
  figure.shape(oval(0, 13, 3.2, 4.6), {tone("abyss"), tone("abyss"), tone("abyss"), 0, 0, nullptr, 1, 0.3});
}

void drawCoins(Figure& figure, const Request& request) {
  inset(figure, drawMoney, request, -19, -14, 0.56);
  inset(figure, drawMoney, request, 22, -6, 0.56);
  inset(figure, drawMoney, request, -3, 19, 0.66);
}

void drawTomorrow(Figure& figure, const Request& request) {
  figure.glow(-20, -22, 30, tone("#fff0a0").with(0.7));
  figure.shape("-14,-47! -36,-44 -46,-24 -38,-4 -18,2! -30,-10 -31,-32", polished(tone("#ffe98a"), 7));
  figure.shape(star(34, -34, 10, 4.2, 5), polished(tone("#ffe98a"), 3, 0.7));
  inset(figure, drawPurse, request, 8, 10, 0.78);
}

void drawHeart(Figure& figure, const Request& request) {
  inset(figure, drawGift, withPart(request, "paper", "rose"), 0, 0, 0.98);
  figure.shape(twoSided("0,15! 6,6 17,6 19,17 11,28 0,38!"), polished(tone("#f0352f"), 7));
}

void drawList(Figure& figure, const Request&) {
  figure.shape(roundBox(-36, -40, 36, 46, 7), polished(tone("wood"), 6));
  figure.shape(roundBox(-29, -30, 29, 39, 4),
               {tone("white"), tone("#fff8e6"), tone("#eadab4"), 4, 0.3, nullptr, 1, 0.6});
  figure.shape(roundBox(-15, -47, 15, -31, 5), polished(tone("#c9d8ea"), 5));
  for (double y : {-16.0, 4.0, 24.0}) {
    figure.shape(roundBox(-2, y - 3, 23, y + 3, 3),
                 {tone("#9fb3cc"), tone("#9fb3cc"), tone("#8ba0bd"), 0, 0, nullptr, 1, 0});
    figure.limb({{-23, y}, {-17, y + 6}, {-8, y - 8}}, 5, 5, polished(tone("#35b56a"), 2, 0.7));
  }
}
