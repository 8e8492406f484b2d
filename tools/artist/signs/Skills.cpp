#include "Skills.h"

#include <cmath>

#include "Marks.h"
#include "Weapons.h"

using style::Tone;
using style::tone;

namespace {

Skin glass(const Tone& tone, double round, double line = 1) {
  return {tone.lighter(0.75), tone.lighter(0.2), tone, round, 1.2, nullptr, 1, line};
}

void shot(Figure& figure, double x, double y, double lean, double size, const Tone& tone) {
  Line drop = "0,-24 9,-19 11,-8 7,8 0,32! -7,8 -11,-8 -9,-19";  // its tail trails behind
  for (Spot& spot : drop) spot = {spot.x * size, spot.y * size, spot.corner};
  figure.shape(moved(turned(drop, {0, 0}, lean), x, y), glass(tone, 7 * size));
}

void arrow(Figure& figure, double from, double to, double radius, const Tone& tone) {
  Line bow;
  for (int i = 0; i <= 8; ++i) {
    double angle = (from + (to - from) * i / 8) * kTurn / 360;
    bow.push_back({radius * std::sin(angle), -radius * std::cos(angle)});
  }
  figure.limb(bow, 9, 9, polished(tone, 4));
  Line head = {{-4, -13, kCorner}, {18, 0, kCorner}, {-4, 13, kCorner}};
  figure.shape(moved(turned(head, {0, 0}, to), bow.back().x, bow.back().y), polished(tone, 4));
}

}  // namespace

void drawTarget(Figure& figure, const Request&) {
  Tone red = tone("#ff4a3d");
  figure.shape(oval(0, 0, 41, 41), polished(tone("white"), 6));
  figure.shape(oval(0, 0, 31, 31), polished(red, 6, 0.5));
  figure.shape(oval(0, 0, 20, 20), polished(tone("white"), 5, 0.5));
  figure.shape(oval(0, 0, 10, 10), polished(red, 5, 0.5));
  for (int i = 0; i < 4; ++i)
    figure.shape(turned("-5,-49! 5,-49! 4,-25! -4,-25!", {0, 0}, 90.0 * i), polished(tone("gold"), 3));
}

void drawThunder(Figure& figure, const Request&) {
  figure.shape("10,-48! -27,8! -5,8! -14,48! 28,-13! 5,-13! 21,-48!",
               {tone("#fff9c0"), tone("#ffd72e"), tone("#ff9d1c"), 8, 1.1});
}

void drawPower(Figure& figure, const Request&) {
  figure.shape(star(0, 0, 48, 27, 9, 0.02), polished(tone("#ff5a2e"), 7));
  figure.shape(star(0, 0, 33, 18, 9, 0.05),
               {tone("#fff6b0"), tone("#ffd23a"), tone("honey"), 6, 0.8, nullptr, 1, 0.5});
  figure.shape(oval(0, 0, 11, 11), glass(tone("#fff2a0"), 6, 0.5));
}

void drawFan(Figure& figure, const Request&) {
  shot(figure, -24, 2, -32, 1.2, tone("#ff9d2e"));
  shot(figure, 24, 2, 32, 1.2, tone("#ff9d2e"));
  shot(figure, 0, -11, 0, 1.5, tone("#ffc52f"));
}

void drawFlake(Figure& figure, const Request&) {
  Tone ice = tone("#bff2ff");
  Skin skin = {tone("white"), ice, tone("#7fd4f7"), 4, 1};
  for (int i = 0; i < 6; ++i) {
    auto at = [&](const Line& line) { return turned(line, {0, 0}, 60.0 * i); };
    figure.limb(at("0,0 0,-45"), 8.5, 7, skin);
    figure.limb(at("0,-23 -12,-35"), 6.5, 5.5, skin);
    figure.limb(at("0,-23 12,-35"), 6.5, 5.5, skin);
  }
  figure.shape(star(0, 0, 15, 11, 6), skin);
}

void drawLittleCannon(Figure& figure, const Request& request) {
  std::string does = request.text("does", "fire");
  auto gun = [&](double y, double scale) {
    figure.within(0, y, scale, [&] { drawGun(figure, request, 98); });
  };
  Tone red = tone("#f0352f");
  if (does == "swap") {
    gun(42, 0.84);
    arrow(figure, -150, -60, 43, tone("lime"));
    arrow(figure, 30, 120, 43, tone("lime"));
  } else if (does == "fire") {
    figure.shape(star(0, -27, 32, 15, 9), {tone("#fff7b0"), tone("#ffd23a"), tone("#ff8a1c"), 5, 0.8});
    gun(47, 0.78);
  } else if (does == "stop") {
    gun(47, 0.96);
    figure.shape(moved(star(0, 0, 27, 25, 4, 0.0625), 21, 20), polished(red, 6));
    figure.shape(roundBox(11, 10, 31, 30, 3), polished(tone("white"), 3, 0.6));
  } else {
    gun(38, 0.78);
    Line round;
    for (int i = 0; i <= 24; ++i)
      round.push_back({41 * std::sin(kTurn * i / 24), -41 * std::cos(kTurn * i / 24)});
    figure.limb("-28,-28 28,28", 9, 9, polished(red, 4));
    figure.limb(round, 10, 10, polished(red, 4));
  }
}

void drawGear(Figure& figure, const Request&) {
  Tone steel = tone("#b9cbe0");
  constexpr int kTeeth = 8;
  Line rim;
  for (int i = 0; i < kTeeth; ++i) {
    for (auto [off, reach] : {std::pair{-0.26, 35.0}, {-0.17, 46.0}, {0.17, 46.0}, {0.26, 35.0}}) {
      double angle = kTurn * (i + off) / kTeeth;
      rim.push_back({reach * std::sin(angle), -reach * std::cos(angle), kCorner});
    }
  }
  figure.shape(rim, polished(steel, 8));
  figure.shape(oval(0, 0, 20, 20), polished(tone("gold"), 5, 0.8));
  figure.shape(oval(0, 0, 11, 11), {tone("abyss"), tone("#123264"), tone("#1d4a86"), 0, 0, nullptr, 1, 0.8});
}

void drawHeadset(Figure& figure, const Request&) {
  figure.limb("-34,10 -36,-16 -20,-38 0,-44 20,-38 36,-16 34,10", 9, 9, polished(tone("#3f7fd0"), 5));
  figure.limb("33,18 30,36 8,42", 5, 5, polished(tone("steel"), 2));
  figure.shape(roundBox(-6, 35, 14, 48, 6), polished(tone("#33435f"), 4));
  for (double side : {-1.0, 1.0})
    figure.shape(roundBox(side * 34 - 10, -8, side * 34 + 10, 26, 8), polished(tone("gold"), 8));
}

void drawFishBook(Figure& figure, const Request&) {
  figure.shape(roundBox(-40, -42, 40, 44, 7), polished(tone("#2f8f5a"), 8));
  figure.shape(roundBox(-34, 30, 40, 42, 3),
               {tone("white"), tone("cream"), tone("#d9c79a"), 2, 0, nullptr, 1, 0.6});
  figure.shape(roundBox(-40, -42, -27, 44, 5), polished(tone("#1f6f45"), 4, 0.7));
  Tone orange = tone("#ff9a3a");
  figure.shape("19,-7! 33,-20! 31,-7 33,6!", polished(orange, 4, 0.8));
  figure.shape("-19,-6 -8,-20 8,-21 23,-8 8,6 -8,5", {orange.lighter(0.2), orange, tone("#ffe08a"), 9, 0.9});
  figure.eye({-7, -9, 4.6, tone("#3a8ad8")});
}

void drawNote(Figure& figure, const Request&) {
  Skin skin = polished(tone("#ffd24a"), 6);
  figure.shape("-19,-30! 34,-43! 34,-26! -19,-13!", skin);
  figure.shape("-19,-30! -11,-32! -11,30! -19,30!", skin);
  figure.shape("26,-41! 34,-43! 34,18! 26,18!", skin);
  figure.shape(turned(oval(-24, 31, 16, 11.5), {-24, 31}, -18), skin);
  figure.shape(turned(oval(21, 19, 16, 11.5), {21, 19}, -18), skin);
}

void drawSpeaker(Figure& figure, const Request& request) {
  figure.shape("-43,-14! -24,-14! 2,-38! 2,38! -24,14! -43,14!", polished(tone("#ffd24a"), 9));
  for (auto [reach, half] : {std::pair{16.0, 13.0}, {31.0, 25.0}})
    figure.limb({{reach - 2, -half}, {reach + 8, 0}, {reach - 2, half}}, 7, 7, polished(tone("white"), 3));
  if (request.text("off") == "yes") drawSlash(figure, request);
}

void drawDoor(Figure& figure, const Request&) {
  figure.shape(roundBox(-40, -44, 14, 46, 5), polished(tone("#9a6036"), 5));
  figure.shape(roundBox(-32, -36, 6, 46, 3),
               {tone("#ffe9a8"), tone("#ffd24a"), tone("#ff9d2e"), 0, 0, nullptr, 1, 0.6});
  figure.shape("-32,-36! -10,-26! -10,54! -32,46!", polished(tone("#c98a4b"), 5, 0.8));
  figure.shape(oval(-15, 10, 3.4, 3.4), polished(tone("gold"), 2, 0.5));
  figure.shape("2,-9! 24,-9! 24,-24! 49,3! 24,30! 24,15! 2,15!", polished(tone("#ff5a4a"), 7));
}

void drawBladeStar(Figure& figure, const Request&) {
  Tone red = tone("#ff6a3a");
  for (int i = 0; i < 5; ++i) {
    auto at = [&](const Line& line) { return turned(line, {0, 0}, 72.0 * i); };
    figure.shape(at("-13,-8! -9,-30 8,-49! 15,-28 13,-8!"), polished(tone("#dfeeff"), 5));
    figure.shape(at("-14,0! -9,-20 3,-37! 10,-20 14,0!"), polished(red, 7, 0.7));
    for (double y : {-14.0, -23.0}) figure.shape(at(oval(0, y, 3, 3)), polished(tone("#ffe08a"), 2, 0.3));
  }
  figure.shape(oval(0, 0, 14, 14), polished(red.lighter(0.15), 9, 0.6));
  figure.shape(oval(0, 0, 7.5, 7.5), glass(tone("#ffe14a"), 4, 0.6));
}

void drawSlash(Figure& figure, const Request&) {
  figure.limb("-34,-34 34,34", 12, 12, polished(tone("#f0352f"), 5));
}

void drawPadlock(Figure& figure, const Request& request) {
  Tone brass = tone(request.text("tint", "gold"));
  figure.limb("-20,2 -20,-22 -12,-38 0,-42 12,-38 20,-22 20,2", 9, 9, polished(tone("#c9d8ea"), 4));
  figure.shape(roundBox(-34, -8, 34, 46, 9), polished(brass, 12));
  figure.shape(twoSided("0,6! 5,7 9,13 4,21! 7,34! 0,34!"),
               {tone("abyss"), tone("#123264"), tone("#1d4a86"), 0, 0, nullptr, 1, 0.5});
}
