#include "DiceTable.h"

#include "Marks.h"

using style::Tone;
using style::tone;

namespace {

Tone fur() {
  return tone("#7d4fd6");
}

void drawHorns(Figure& figure) {
  for (double side : {-1.0, 1.0}) {
    Skin horn = polished(tone("gold"), 5);
    horn.marks = [side](cairo_t* pen) {
      for (double y : {-46.0, -40.0, -34.0})
        marks::stripe(pen, Line{{side * 16, y + 4}, {side * 44, y - 4}}, 1.6, tone("honey").darker(0.4));
    };
    figure.shape(Line{{side * 18, -24, kCorner},
                      {side * 26, -38},
                      {side * 25, -50, kCorner},
                      {side * 38, -41},
                      {side * 36, -18, kCorner}},
                 horn);
  }
}

void drawEars(Figure& figure) {
  for (double side : {-1.0, 1.0}) {
    Fin ear;
    ear.root = {{side * 38, -8}, {side * 41, 12}};
    ear.edge = {{side * 49, -16}, {side * 50, 0}, {side * 47, 16}};
    ear.inner = fur();
    ear.outer = tone("rose");
    ear.rays = 4;
    figure.fin(ear);
  }
}

// An eye about (0, -8). `side` is where its outer corner lies: -1, 1, or 0 for the only one.
void drawEye(Figure& figure, const std::string& mood, double side) {
  Tone dark = tone("#1c1420");
  if (mood == "happy" || mood == "blink") {
    double bow = mood == "happy" ? -9 : 4;
    figure.stroke({{-9, -5}, {0, -5 + bow}, {9, -5}}, 3, dark);
    return;
  }
  figure.shape(oval(0, -8, 11.5, 12.5),
               {tone("white"), tone("white"), tone("#dfe8f2"), 4, 0.3, nullptr, 1, 0.8});
  double x = mood == "sly" ? 5 : mood == "down" ? 0 : -side * 2;
  double down = mood == "sad" ? 1 : mood == "down" ? 3 : -2;
  figure.shape(oval(x, -5 + down, 6, 7), {dark, dark, tone("#4a2a66"), 2, 0.4, nullptr, 1, 0});
  figure.glow(x - 2, -8 + down, 2.6, {1, 1, 1, 1});
  figure.glow(x - 2, -8 + down, 2.6, {1, 1, 1, 1});
}

void drawBrow(Figure& figure, const std::string& mood, double side, const Tone& fur) {
  if (mood == "happy" || mood == "blink") return;
  double inner = mood == "sad" ? -27 : -20;
  double outer = mood == "sad" ? -19 : -26;
  if (mood == "sly" && side > 0) inner = outer = -29;
  figure.limb(Line{{-side * 9, inner}, {side * 10, outer}}, 4, 4, polished(fur.darker(0.45), 2, 0.5));
}

void drawTear(Figure& figure, double x) {
  figure.shape(Line{{x, 0, kCorner}, {x + 5, 10}, {x, 15}, {x - 5, 10}},
               {tone("white"), tone("#7fdcff"), tone("lagoon"), 2, 0.8, nullptr, 1, 0.6});
}

void drawMouth(Figure& figure, const std::string& mood, bool fangs) {
  if (mood == "sad") return figure.stroke("-13,25 -6,17 6,17 13,25", 2.8, tone("#2a1030"));
  if (mood == "sly") return figure.stroke("-12,19 -2,21 9,18 15,12", 3, tone("#2a1030"));
  bool laughs = mood == "happy";
  double deep = laughs ? 38 : 24;
  figure.shape(
      Line{{-24, 11, kCorner}, {0, 15}, {24, 11, kCorner}, {15, deep - 4}, {0, deep}, {-15, deep - 4}},
      {tone("#5a1230"), tone("#8c2433"), tone(laughs ? "#ff8fa0" : "#8c2433"), 3, 0.2, nullptr, 1, 0.8});
  if (!fangs) return;
  for (double side : {-1.0, 1.0}) {
    figure.shape(Line{{side * 17, 12.5, kCorner}, {side * 8, 14, kCorner}, {side * 12, 22, kCorner}},
                 {tone("white"), tone("white"), tone("cream"), 2, 0.3, nullptr, 1, 0.5});
  }
}

}  // namespace

void drawTableDie(Figure& figure, const Request& request) {
  const Line kPips[] = {{{0, 0}},
                        {{-1, -1}, {1, 1}},
                        {{-1, -1}, {0, 0}, {1, 1}},
                        {{-1, -1}, {1, -1}, {-1, 1}, {1, 1}},
                        {{-1, -1}, {1, -1}, {0, 0}, {-1, 1}, {1, 1}},
                        {{-1, -1}, {1, -1}, {-1, 0}, {1, 0}, {-1, 1}, {1, 1}}};
  int points = static_cast<int>(request.number("points", 1));
  if (points < 1 || points > 6) refuse(request, "a die has 1 to 6 points");
  Tone ivory = tone("cream").lighter(0.5);
  figure.shape(roundBox(-44, -44, 44, 44, 17), {tone("white"), ivory, ivory.darker(0.18), 12, 0.5});
  // The one is red and large.
  double radius = points == 1 ? 14 : 9;
  Tone ink = tone(points == 1 ? "#e8283c" : "#26356e");
  for (const Spot& pip : kPips[points - 1])
    figure.shape(oval(pip.x * 23, pip.y * 23, radius, radius),
                 {ink.darker(0.3), ink, ink.lighter(0.2), 4, 0.3, nullptr, 1, 0.3});
}

void drawDiceCup(Figure& figure, const Request&) {
  Skin leather = polished(tone("#d8362f"), 14);
  leather.marks = [](cairo_t* pen) {
    marks::stripe(pen, Line{{-50, -22}, {0, -17}, {50, -22}}, 7, tone("gold"));
    marks::stripe(pen, Line{{-50, 25}, {0, 32}, {50, 25}}, 9, tone("gold"));
  };
  figure.shape("-25,-40! 0,-45 25,-40! 37,36! 20,43 0,45 -20,43 -37,36!", leather);
  figure.gem({0, 6}, 10, 6, tone("lagoon"));
}

void drawDicePaw(Figure& figure, const Request&) {
  figure.shape(oval(10, 0, 30, 35), polished(fur(), 16));
  for (double y : {-22.0, 0.0, 22.0})
    figure.shape(oval(-16, y, 19, 12.5), polished(fur().lighter(0.12), 9, 0.7));
}

void drawDiceMonster(Figure& figure, const Request&) {
  drawHorns(figure);
  drawEars(figure);
  Skin skin = {fur().lighter(0.3), fur(), fur().darker(0.25), 20, 0.45};
  skin.marks = [](cairo_t* pen) {
    for (const auto& [x, y, size] : {std::tuple{-30.0, -22.0, 3.4},
                                     {-35.0, -14.0, 2.4},
                                     {31.0, -21.0, 3.0},
                                     {0.0, -32.0, 3.4},
                                     {7.0, -29.0, 2.2}})
      marks::dot(pen, x, y, size, tone("rose").with(0.8));
    for (double side : {-1.0, 1.0}) marks::blush(pen, side * 30, 10, 9, 6, tone("coral").with(0.6));
  };
  figure.shape("0,-39 24,-34 39,-14 43,14 46,50! -46,50! -43,14 -39,-14 -24,-34", skin);
  // He is the banker, and dressed for it.
  figure.shape("0,42! -17,35 -18,50! 0,45! 18,50! 17,35", polished(tone("coral"), 3, 0.7));
  figure.shape(oval(0, 43, 4.5, 4.5), polished(tone("gold"), 2, 0.7));
}

void drawDiceFace(Figure& figure, const Request& request) {
  std::string mood = request.text("mood", "calm");
  bool oneEye = request.number("eyes", 2) == 1;
  Tone skin = tone(request.text("color", "#7d4fd6"));
  if (oneEye) {
    figure.within(0, 2, 1.35, [&] { drawEye(figure, mood, 0); });
  } else {
    for (double side : {-1.0, 1.0}) {
      figure.within(side * 14, 0, 1, [&] {
        drawEye(figure, mood, side);
        drawBrow(figure, mood, side, skin);
      });
    }
  }
  drawMouth(figure, mood, !oneEye);
  if (mood == "sad") drawTear(figure, oneEye ? 20 : 31);
}

void drawDiceFriend(Figure& figure, const Request& request) {
  Tone skin = tone(request.text("color"));
  double feelers = request.number("feelers", 2);
  for (double i = 0; i < feelers; ++i) {
    double side = feelers == 1 ? 0 : 2 * i - 1;
    figure.limb(Line{{side * 14, -26}, {side * 20 + 2, -38}, {side * 24, -44}}, 4, 3.4, polished(skin, 2));
    figure.shape(oval(side * 24, -44, 5.5, 5.5), polished(tone("gold"), 3));
  }
  Skin fluff = {skin.lighter(0.3), skin, skin.darker(0.25), 18, 0.4};
  fluff.marks = [](cairo_t* pen) {
    for (double side : {-1.0, 1.0}) marks::blush(pen, side * 29, 12, 9, 6, tone("coral").with(0.6));
  };
  figure.shape("0,-32 25,-26 40,-4 43,22 40,50! -40,50! -43,22 -40,-4 -25,-26", fluff);
}

void drawDiceFlag(Figure& figure, const Request&) {
  Tone cloth = tone("coral");
  auto folds = [&](cairo_t* pen) {
    for (double x : {-14.0, 16.0})
      marks::stripe(pen, {{x, -34}, {x + 5, -6}, {x, 26}}, 7, cloth.darker(0.3).with(0.5));
  };
  figure.limb("-38,-48 -38,0 -38,48", 5, 5, polished(tone("honey"), 2));
  figure.shape("-36,-34! -10,-38 18,-31 48,-36! 36,-6! 48,24! 18,27 -10,21 -36,26!",
               {cloth.lighter(0.25), cloth, cloth.darker(0.2), 6, 0.4, folds});
  figure.shape(oval(-38, -48, 5, 5), polished(tone("gold"), 3));
  figure.shape(roundBox(-16, -22, 16, 10, 7), {tone("white"), tone("white"), tone("cream"), 5, 0.4});
  for (double x : {-8.0, 0.0, 8.0}) {
    if (x != 0) figure.shape(oval(x, x - 6, 3.4, 3.4), polished(tone("#26356e"), 1, 0));
    figure.shape(oval(x, -x - 6, 3.4, 3.4), polished(tone("#26356e"), 1, 0));
  }
}
