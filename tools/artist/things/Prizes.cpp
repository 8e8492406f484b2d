/*
 * Draws prizes as filled outlines laid one on the other, in a field of about 100 units with (0, 0)
 * in the middle and y growing downwards. The order of the calls is the order of depth: fuses,
 * handles and necks go first, and what comes later hides their ends. The request brings the
 * colours and the phase where a drawing leaves a choice. The coin and the metals also serve
 * drawings outside these prizes, and both cracker pictures are put together from the same tube.
 */
#include "Prizes.h"

#include <cmath>

#include "Coins.h"
#include "Marks.h"

using style::Tone;
using style::tone;

// All measures are shares of the radius, so a coin looks alike at any size. The darker disc lies
// 0.12 of the radius lower and shows below as the coin's thickness: with radius 43 at y = -2, as
// in drawMoney, it ends at -2 + 5.16 + 43 = 46.16. Leave room for that when placing one.
void coin(Figure& figure, double x, double y, double radius) {
  Tone gold = tone("gold");
  figure.shape(oval(x, y + radius * 0.12, radius, radius), polished(tone("#d9780a"), 0));
  figure.shape(oval(x, y, radius, radius), {tone("#fff3a8"), gold, tone("#e89a12"), radius * 0.25, 1.3});
  figure.shape(oval(x, y, radius * 0.76, radius * 0.76),
               {tone("#e08a0e"), gold, tone("#fff0a0"), 0, 0, nullptr, 1, 0.35});
  // The sign is stretched in a copy, to 0.58 of the radius across and 0.62 down. The corner flag
  // must be carried over, because each spot is replaced as a whole.
  Line wave = kCoinSign;
  for (Spot& spot : wave) spot = {x + spot.x * radius * 0.58, y + spot.y * radius * 0.62, spot.corner};
  figure.shape(wave, {tone("#fff8c8"), tone("#fff3a8"), gold, 2, 0.8, nullptr, 1, 0.4});
  figure.glow(x - radius * 0.42, y - radius * 0.5, radius * 0.5, {1, 1, 1, 0.8});
}

// A name that is not listed, gold among them, falls through to the last line. A misspelt metal
// therefore gives a golden thing and no error.
Tone metalOf(const Request& request) {
  std::string metal = request.text("metal", "gold");
  if (metal == "wood") return tone("#8d6b4f");
  if (metal == "bronze") return tone("#d98545");
  if (metal == "silver") return tone("#c3d2e4");
  if (metal == "diamond") return tone("#6fd8ff");
  return tone("#ffc52f");
}

void drawCrate(Figure& figure, const Request& request) {
  Tone metal = metalOf(request);
  // With wood, the box gets a lighter brown than its bands, so that the two can be told apart. Any
  // other metal is blended with a reddish brown, which gives the box a hint of the colour of its
  // bands.
  Tone wood = request.text("metal") == "wood" ? tone("#c98a4b") : metal.mixed(tone("#a8552c"), 0.55);
  // The fuse and its spark.
  figure.limb("0,-28 3,-38 13,-42 20,-38", 5, 4, polished(tone("#e9d7b0"), 2));
  figure.glow(23, -40, 20, tone("#ffb01f").with(0.95));
  figure.shape(star(23, -39, 13, 5.5, 7, 0.03), {tone("#fff7b0"), tone("#ffd23a"), tone("honey"), 0, 0});
  // The marks are handed over inside a Skin, so they hold their own copy of the wood's tone and do
  // not refer to a local variable.
  auto planks = [=](cairo_t* pen) {
    for (double y : {-4.0, 16.0}) marks::stripe(pen, {{-44, y}, {44, y}}, 2.2, wood.darker(0.55));
    for (auto [x, y] : {std::pair{-14.0, -12.0}, {6.0, 5.0}, {-8.0, 26.0}, {20.0, 28.0}})
      marks::stripe(pen, {{x - 7, y}, {x, y - 1}, {x + 7, y}}, 1.4, wood.darker(0.4).with(0.7));
  };
  figure.shape(roundBox(-38, -22, 38, 42, 6), {wood.lighter(0.2), wood, wood.darker(0.3), 9, 0.5, planks});
  // The lid reaches from -30 to -14. It covers the top edge of the box at -22 and the foot of the
  // fuse at -28, so both must be drawn before it.
  figure.shape(roundBox(-43, -30, 43, -14, 5), polished(metal, 6));
  for (double x : {-36.0, 36.0}) figure.shape(roundBox(x - 7, -16, x + 7, 44, 4), polished(metal, 5, 0.8));
  figure.shape(roundBox(-43, 33, 43, 45, 5), polished(metal, 5));
  // The rivets sit where the upright bands cross the lid and the bottom band, and come after all
  // of these.
  for (double x : {-36.0, 36.0}) {
    for (double y : {-22.0, 39.0}) figure.shape(oval(x, y, 2.6, 2.6), polished(metal.lighter(0.5), 2, 0.5));
  }
  // A warning sign: the box will burst.
  figure.shape(oval(0, 10, 15.5, 15.5), polished(tone("#2b3350"), 8, 0.9));
  figure.shape(star(0, 10, 12.5, 5.6, 8, 0.02),
               {tone("#fff2a0"), tone("#ffc52f"), tone("#ff7a2a"), 2, 0.6, nullptr, 1, 0.5});
}

void drawGift(Figure& figure, const Request& request) {
  Tone paper = tone(request.text("paper", "coral"));
  Tone ribbon = tone(request.text("ribbon", "gold"));
  // One pattern serves both box and lid. It runs from -60 to 60, longer than either, so the ribbon
  // crosses both without a gap, and the wider dark stripe leaves an edge of 2 on each side of the
  // bright one.
  auto wrap = [=](cairo_t* pen) {
    marks::stripe(pen, {{0, -60}, {0, 60}}, 16, ribbon.darker(0.3));
    marks::stripe(pen, {{0, -60}, {0, 60}}, 12, ribbon);
  };
  figure.shape(roundBox(-34, -8, 34, 44, 6), {paper, paper, paper.darker(0.25), 10, 0.7, wrap});
  figure.shape(roundBox(-40, -20, 40, 0, 6), {paper.lighter(0.35), paper.lighter(0.12), paper, 8, 0.9, wrap});
  for (double side : {-1.0, 1.0}) {
    Line loop = {{0, -20, kCorner}, {side * 12, -40}, {side * 29, -45}, {side * 34, -34}, {side * 22, -23}};
    figure.shape(loop, polished(ribbon, 6));
    // The hollow lies inside the loop and is darker, which makes the bow look open. It has to
    // follow its loop, or the loop would paint it over.
    Line hollow = {
        {side * 7, -24, kCorner}, {side * 14, -34}, {side * 25, -37}, {side * 26, -32}, {side * 18, -27}};
    figure.shape(hollow, {ribbon.darker(0.5), ribbon.darker(0.4), ribbon.darker(0.2), 0, 0, nullptr, 1, 0.4});
  }
  figure.shape(oval(0, -22, 8, 7), polished(ribbon.lighter(0.2), 5));
}

void drawPouch(Figure& figure, const Request&) {
  Tone red = tone("#e8323c");
  Tone gold = tone("gold");
  figure.shape(twoSided("0,-22! 12,-24! 24,-44 14,-40 8,-46 0,-41"),
               {red.lighter(0.3), red, red.darker(0.2), 6, 0.8});
  figure.shape(twoSided("0,-24! 15,-24! 33,-6 40,18 34,38 16,45 0,46"),
               {red.lighter(0.15), red, red.darker(0.35), 20, 1});
  // The band spans -28 to -18 and hides the seam where neck and belly meet, at -22 to -24.
  figure.shape(roundBox(-19, -28, 19, -18, 5), polished(gold, 4));
  for (double side : {-1.0, 1.0})
    figure.limb({{0, -22}, {side * 10, -14}, {side * 15, -4}}, 4, 5.5, polished(gold, 2, 0.7));
  coin(figure, 0, 15, 18);
}

void drawPurse(Figure& figure, const Request&) {
  Tone linen = tone("#c98d52");
  // These coins go first, so that the neck and the belly cover their lower parts and they seem to
  // stick out of the bag. At y = -38 with radius 11, the middle one rises to -49, close to the
  // edge of the field.
  for (auto [x, y] : {std::pair{-13.0, -33.0}, {13.0, -34.0}, {0.0, -38.0}}) coin(figure, x, y, 11);
  figure.shape(twoSided("0,-20! 14,-21! 25,-33! 14,-29 6,-31 0,-28"),
               {linen.lighter(0.3), linen, linen.darker(0.2), 5, 0.4});
  figure.shape(twoSided("0,-22! 15,-22! 34,-4 42,20 35,40 16,46 0,46"),
               {linen.lighter(0.2), linen, linen.darker(0.35), 20, 0.5});
  figure.shape(roundBox(-19, -26, 19, -17, 4), polished(tone("coral"), 4));
  coin(figure, 0, 17, 19);
}

void drawTicket(Figure& figure, const Request& request) {
  bool ofTheSea = request.text("shell") == "yes";
  // A paper named in the request wins. The shell only changes which colour stands in when none is
  // named.
  Tone paper = tone(request.text("paper", ofTheSea ? "#35b5d9" : "#ffb02e"));
  // Both tickets have the same outline, with notches 7 deep in the short sides, from 44 to 37. It
  // is turned about its own middle first and moved afterwards.
  auto ticket = [](double lean) {
    return turned("-44,-25! 44,-25! 44,-8! 37,0 44,8! 44,25! -44,25! -44,8! -37,0 -44,-8!", {0, 0}, lean);
  };
  figure.shape(moved(ticket(-24), -1, -5), polished(paper.darker(0.2), 5));
  auto print = [=](cairo_t* pen) {
    // Cairo turns by radians, and -0.14 is about -8 degrees, the lean of the front ticket. Change
    // one and the other must follow, or the printed frame will stand askew on the paper.
    cairo_rotate(pen, -0.14);
    cairo_set_line_width(pen, 2);
    style::use(pen, tone("white").with(0.85));
    style::roundedBox(pen, -33, -19, 66, 38, 3);
    cairo_stroke(pen);
  };
  figure.shape(moved(ticket(-8), 0, 4), {paper.lighter(0.4), paper, paper.darker(0.12), 5, 0.7, print});
  if (ofTheSea) {
    Line shell = "0,20! -15,9 -19,-5 -11,-15 0,-18 11,-15 19,-5 15,9";
    figure.shape(moved(shell, 0, 4), polished(tone("#fff1e0"), 6, 0.8));
    // The ribs start close together at the foot and spread upwards: for x = 9 the line runs from
    // 1.8 to 10.35.
    for (double x : {-9.0, -3.2, 3.2, 9.0})
      figure.stroke({{x * 0.2, 20}, {x * 1.15, -7}}, 0.5, tone("#e0906a"));
  } else {
    figure.shape(star(0, 4, 18, 8, 5), polished(tone("#fff6c8"), 5, 0.8));
  }
}

// A paper tube with gold ends, centred on (x, y).
static void crackerTube(Figure& figure, double x, double y, double lean) {
  // Each part is built upright about (0, 0), then turned, then moved. Turning after the move would
  // swing it round the middle of the picture, and the parts of a leaning tube would come apart. In
  // here, tone is the parameter and hides the function of that name.
  auto part = [&](double top, double bottom, double half, const Tone& tone) {
    Line tube = {
        {-half, top, kCorner}, {half, top, kCorner}, {half, bottom, kCorner}, {-half, bottom, kCorner}};
    figure.shape(moved(turned(tube, {0, 0}, lean), x, y), polished(tone, 8));
  };
  part(-35, 36, 11, tone("#ea3440"));
  // The gold ends are 1.5 wider on each side than the tube and overlap it, so they look like caps
  // slipped over it.
  part(-40, -29, 12.5, tone("gold"));
  part(26, 38, 12.5, tone("gold"));
  part(-6, 6, 11.6, tone("#ffe79a"));
}

void drawCracker(Figure& figure, const Request&) {
  figure.limb("4,-36 9,-46 20,-46", 3.4, 3, polished(tone("#e9d7b0"), 1));
  figure.glow(24, -44, 17, tone("#ffb01f").with(0.9));
  figure.shape(star(24, -44, 10, 4, 7),
               {tone("#fff7b0"), tone("#ffd23a"), tone("honey"), 0, 0, nullptr, 1, 0.7});
  // The outer two lean away from each other, and the middle one comes last to stand in front.
  crackerTube(figure, -23, 8, -16);
  crackerTube(figure, 23, 8, 16);
  crackerTube(figure, 0, 4, 0);
}

void drawOneCracker(Figure& figure, const Request&) {
  crackerTube(figure, 0, 0, 0);
}

void drawFootball(Figure& figure, const Request& request) {
  double roll = request.phase / 5;  // its patches stand as before after a fifth of a turn
  auto patches = [=](cairo_t* pen) {
    for (int i = 0; i < 5; ++i) {
      double angle = kTurn * (i / 5.0 + roll);
      Spot seam = {15 * std::sin(angle), -15 * std::cos(angle)};
      Spot out = {31 * std::sin(angle), -31 * std::cos(angle)};
      marks::stripe(pen, {seam, out}, 2, tone("#56698c"));
      Line patch;
      for (int k = 0; k < 5; ++k) {
        // The half turn makes the first corner of an outer patch point at the middle of the ball,
        // at a distance of 43 - 13.5 = 29.5. The seam runs on to 31, so the patch, drawn after it,
        // covers its end.
        double at = kTurn * (k / 5.0 + 0.5) + angle;
        patch.push_back({43 * std::sin(angle) + 13.5 * std::sin(at),
                         -43 * std::cos(angle) - 13.5 * std::cos(at), kCorner});
      }
      marks::patch(pen, patch, tone("#26324f"));
    }
    // Its corners lie at 15, on the same angles at which the seams begin. Both use the same roll,
    // so the pattern turns as one piece.
    Line middle;
    for (int i = 0; i < 5; ++i) {
      double angle = kTurn * (i / 5.0 + roll);
      middle.push_back({15 * std::sin(angle), -15 * std::cos(angle), kCorner});
    }
    marks::patch(pen, middle, tone("#26324f"));
  };
  figure.shape(oval(0, 0, 45, 45), {tone("white"), tone("#f6faff"), tone("#c4d2e6"), 26, 1, patches});
}

void drawPearl(Figure& figure, const Request&) {
  Tone shell = tone("#ff9fb8");
  Line fan = twoSided("0,-43 14,-42 30,-34 42,-18 45,0 34,9! 0,14!");
  figure.shape(fan, {shell.lighter(0.3), shell, shell.darker(0.3), 9, 0.7});
  // The ribs follow the falling rim of the shell: the middle one reaches up to -32, the outer ones
  // only to -32 + 10.5 = -21.5.
  for (double x : {-30.0, -15.0, 0.0, 15.0, 30.0})
    figure.stroke({{x * 0.3, 8}, {x, -32 + std::abs(x) * 0.35}}, 0.6, shell.darker(0.35));
  figure.shape(twoSided("0,6! 36,4! 45,14 34,34 14,43 0,44"),
               {shell.lighter(0.45), shell, shell.darker(0.2), 10, 0.7});
  figure.shape(twoSided("0,9! 32,9! 36,14 22,24 0,27"),
               {tone("#7c2f52"), tone("#a84a6e"), tone("#d0708c"), 0, 0, nullptr, 1, 0.5});
  figure.glow(0, 3, 30, {1, 1, 1, 0.6});
  figure.shape(oval(0, 4, 17, 17), {tone("white"), tone("#f4efff"), tone("#c9c2ea"), 13, 1.2});
}

void drawMoney(Figure& figure, const Request&) {
  coin(figure, 0, -2, 43);
}

void drawStone(Figure& figure, const Request& request) {
  Tone colour = tone(request.text("tint", "#37b7f0"));
  // Six facets fill the outline without a gap, lighter on the left than on the right. Neighbours
  // share their corners: (14, -14) occurs in four of them, so a corner can only be moved in all of
  // its facets at once.
  auto facets = [=](cairo_t* pen) {
    marks::patch(pen, "-20,-36! 20,-36! 14,-14! -14,-14!", colour.lighter(0.75));
    marks::patch(pen, "20,-36! 45,-12! 14,-14!", colour.lighter(0.3));
    marks::patch(pen, "-20,-36! -45,-12! -14,-14!", colour.lighter(0.55));
    marks::patch(pen, "-14,-14! 14,-14! 0,42!", colour.lighter(0.25));
    marks::patch(pen, "14,-14! 45,-12! 0,42!", colour.darker(0.25));
    marks::patch(pen, "-14,-14! -45,-12! 0,42!", colour.lighter(0.08));
  };
  figure.shape("-20,-36! 20,-36! 45,-12! 0,42! -45,-12!", {colour, colour, colour, 0, 0, facets});
  figure.sparkle(-17, -24, 19, request.phase);
}

void drawTrophy(Figure& figure, const Request&) {
  Tone gold = tone("gold");
  // The handles come before the bowl, which hides both of their ends. The stem likewise vanishes
  // behind the bowl above and the foot below.
  for (double side : {-1.0, 1.0}) {
    figure.limb({{side * 22, -28}, {side * 40, -30}, {side * 41, -12}, {side * 17, 2}}, 6, 5,
                polished(gold.darker(0.1), 3));
  }
  figure.shape(roundBox(-7, 8, 7, 32, 2), polished(gold.darker(0.12), 5));
  figure.shape(twoSided("0,-40! 29,-40! 27,-18 17,4 6,13 0,14"), polished(gold, 16));
  figure.shape(roundBox(-32, -45, 32, -35, 5), polished(gold.lighter(0.35), 4));
  figure.shape(roundBox(-16, 25, 16, 34, 3), polished(gold, 4));
  figure.shape(roundBox(-25, 32, 25, 46, 4), polished(tone("#a8433a"), 5));
  figure.shape(star(0, -16, 13, 5.6, 5), polished(tone("#fff8cf"), 3, 0.7));
}

void drawScreen(Figure& figure, const Request&) {
  figure.shape(roundBox(-46, -35, 46, 35, 11), polished(tone("#2f5fa8"), 8));
  figure.shape(roundBox(-38, -27, 38, 27, 6),
               {tone("#2aa3cf"), tone("#7fdcec"), tone("#d4f8ff"), 3, 0.3, nullptr, 1, 0.6});
  Tone orange = tone("#ff8b2e");
  figure.shape("18,0! 34,-14! 31,0! 34,14!", polished(orange.darker(0.15), 4, 0.8));
  figure.shape("-31,2 -18,-14 2,-18 21,-1 21,3 4,18 -18,16",
               {orange.lighter(0.2), orange, tone("#ffe08a"), 10, 0.9, nullptr, 1, 0.8});
  figure.eye({-16, -3, 5.4, tone("#3a8ad8")});
  figure.shape(oval(27, 27, 17, 17), polished(tone("#3fb96f"), 8));
  // The corners average (22 + 37 + 22) / 3 = 27 across, so the arrow is balanced on the middle of
  // its disc.
  figure.shape("22,18! 37,27! 22,36!",
               {tone("white"), tone("white"), tone("#dff5e6"), 0, 0, nullptr, 1, 0.5});
}

void drawStar(Figure& figure, const Request& request) {
  Tone colour = tone(request.text("tint", "gold"));
  Line body = star(0, 4, 48, 24, 5);
  // star makes every spot a corner. Clearing the flags gives this one soft tips, unlike the stars
  // that serve as badges.
  for (Spot& spot : body) spot.corner = false;
  figure.shape(body, {colour.lighter(0.55), colour, colour.darker(0.15), 16, 1.2});
}
