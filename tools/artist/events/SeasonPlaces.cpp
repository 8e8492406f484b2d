/*
 * Paints the backdrops of the seasonal events with cairo, from far to near: sky, hills, rock or
 * water go straight on the pen, and solid things such as a fence, a quay or a jetty mostly follow
 * in a drawFigure block. drawSeasonPlace at the end picks one of the eight places by the event
 * number. As later paint covers earlier paint, the order of the calls is the depth of the scene,
 * and moving a call changes what hides what. The places share no state: those that scatter things
 * make their own Dice from a fixed number.
 */
#include "SeasonPlaces.h"

#include <cmath>

#include "Landscape.h"
#include "Marks.h"
#include "Otters.h"
#include "SeasonGrowth.h"
#include "SeasonWater.h"

using namespace landscape;
using style::Tone;
using style::tone;

namespace {

constexpr double kHeight = 380;
// Used by the meadow and the land of sweets only; the mine and the garden write 318 themselves, so
// a change here does not move them.
constexpr double kGround = 318;  // where things stand

void meadow(cairo_t* pen, const Request& request) {
  sky(pen, {{0, tone("#55bdf5")}, {0.6, tone("#d6f5ff")}}, 260);
  sun(pen, 612, 62, tone("#fff2a8"));
  marks::patch(pen, "0,196! 734,196! 734,240! 0,240!", tone("#4db4e4"));
  for (double x = 20; x < kWidth; x += 44)
    marks::stripe(pen, {{x, 205}, {x + 18, 205}}, 1.6, tone("white").with(0.6));
  ridge(pen, 214, 16, 90, 2, tone("#8fd07a"));
  ridge(pen, 246, 12, 130, 0.4, tone("#6fc45c"));
  ridge(pen, 276, 6, 160, 3, tone("#5db84e"));
  tufts(pen, 268, kHeight, tone("#5db84e"), 70, 3);
  drawFigure(pen, request, {0, 0}, 2.2, [](Figure& figure) {
    for (double from : {-20.0, 546.0}) {  // a fence on both sides
      // The rails run from -20 to 190 and from 546 to 756, which leaves the middle open for the
      // tree. They come before the pickets, which therefore stand in front.
      for (double y : {262.0, 280.0})
        figure.limb({{from, y}, {from + 210, y}}, 7, 7, matt(tone("#f8f2e4"), 2));
      for (double x = from + 16; x < from + 210; x += 32)
        figure.shape({{x - 7, 302, kCorner},
                      {x - 7, 252, kCorner},
                      {x, 242, kCorner},
                      {x + 7, 252, kCorner},
                      {x + 7, 302, kCorner}},
                     matt(tone("white"), 3));
    }
    // The bed in which the tree grows.
    figure.shape(oval(367, kGround + 8, 104, 22, 24), matt(tone("#8a5636"), 9, 1, [](cairo_t* soil) {
                   marks::dots(soil, {270, 305}, {464, 345}, 15, 2, tone("#5e3520"));
                 }));
    Dice dice(8);
    // Stones set round the bed on an oval that reaches 108 to each side of its centre and 25 up
    // and down. Sine gives x and cosine gives y, so stone 0 lies at the very front, at 367,353,
    // and stones 8 and 9 lie at the back.
    for (int i = 0; i < 17; ++i) {
      double angle = kTurn * i / 17;
      figure.shape(
          oval(367 + 108 * std::sin(angle), kGround + 10 + 25 * std::cos(angle), dice.between(9, 14), 8, 9),
          matt(tone(i % 2 ? "#c4ccd8" : "#aab4c4"), 5));
    }
  });
}

void mine(cairo_t* pen, const Request& request) {
  sky(pen, {{0, tone("#4a3156")}, {0.6, tone("#5f4058")}, {1, tone("#3a2438")}}, kHeight);
  Dice dice(5);
  for (int i = 0; i < 150; ++i) {  // rough rock
    // Separate variables draw from the dice in the order written. As arguments of one call, their
    // order would be up to the compiler and the scatter could differ between builds.
    double x = dice.between(0, kWidth), y = dice.between(0, kHeight), size = dice.between(12, 46);
    marks::blush(pen, x, y, size, size * 0.5, tone(i % 2 ? "#8a6074" : "#2a1830").with(0.32));
  }
  // The hollow of the mine, in two shades. Both shapes end at y 330, and the floor painted later
  // starts at 318, so it covers their feet.
  marks::patch(pen, "112,330! 116,190 170,92 290,54 367,48 444,54 564,92 618,190 622,330!", tone("#1c1026"));
  marks::patch(pen, "150,330! 154,200 204,116 300,82 367,76 434,82 530,116 580,200 584,330!",
               tone("#2b1a3a"));
  marks::blush(pen, 367, 210, 250, 150, tone("#ffb45a").with(0.3));
  // Veins that glitter in the walls.
  const char* const kVeins[] = {"#35c6ff", "#ff8fb0", "#a5dc4a", "gold"};
  for (int i = 0; i < 46; ++i) {
    // Even i go to the left wall, x 8 to 104, and odd i to the right one, x 630 to 726, which
    // keeps the middle clear. Since the colour goes by i % 4, the left wall gets the first and
    // third colour and the right wall the second and fourth.
    double side = i % 2 ? 1 : 0;
    double x = dice.between(8, 104) + side * 622, y = dice.between(20, 290);
    marks::dot(pen, x, y, dice.between(1.2, 3.2), tone(kVeins[i % 4]).with(0.85));
  }
  // The gradient stays the pen's source until another one is set, so it has to come before the
  // fill that uses it, with no marks in between.
  style::useLinear(pen, 0, 310, 0, kHeight, {{0, tone("#7a5444")}, {1, tone("#43293a")}});
  cairo_rectangle(pen, 0, 318, kWidth, 70);
  cairo_fill(pen);
  for (int i = 0; i < 80; ++i) {
    double size = dice.between(1, 3), y = dice.between(322, kHeight), x = dice.between(0, kWidth);
    marks::dot(pen, x, y, size, tone(i % 2 ? "#a87a5e" : "#2f1b2a").with(0.7));
  }
  drawFigure(pen, request, {0, 0}, 2.4, [](Figure& figure) {
    Tone wood = tone("#b4763c");
    auto grain = [=](cairo_t* beam) {
      for (double x = 0; x < kWidth; x += 7)
        marks::stripe(beam, {{x, 0}, {x + 3, 340}}, 1, wood.darker(0.35).with(0.5));
    };
    for (double side : {-1.0, 1.0}) {
      figure.shape({{367 + side * 262, 326, kCorner},
                    {367 + side * 232, 326, kCorner},
                    {367 + side * 222, 66, kCorner},
                    {367 + side * 248, 66, kCorner}},
                   matt(wood, 7, 1, grain));
      figure.limb({{367 + side * 232, 128}, {367 + side * 170, 66}}, 15, 15, matt(wood.darker(0.1), 4));
    }
    // Comes after the posts and braces, whose upper ends at y 66 it hides, as it reaches down to
    // 74.
    figure.shape("88,44! 646,44! 650,74! 84,74!", matt(wood.lighter(0.08), 8, 1, [=](cairo_t* beam) {
                   for (double y = 46; y < 74; y += 7)
                     marks::stripe(beam, {{80, y}, {367, y + 2}, {654, y}}, 1, wood.darker(0.35).with(0.6));
                 }));
    for (double x : {112.0, 622.0}) figure.shape(oval(x, 59, 5, 5), polished(tone("steel"), 3));
    // Rails for the cart.
    for (double x = 10; x < kWidth; x += 36)
      figure.shape(roundBox(x, 352, x + 20, 364, 2), matt(wood.darker(0.25), 3));
    for (double y : {348.0, 361.0})
      figure.shape(roundBox(-10, y, kWidth + 10, y + 5, 1), polished(tone("#a9b6ca"), 2));
  });
}

void garden(cairo_t* pen, const Request& request) {
  sky(pen, {{0, tone("#ff9fb8")}, {0.5, tone("#ffd3b4")}, {1, tone("#fff3d8")}}, 250);
  sun(pen, 367, 196, tone("#fff0b0"));
  ridge(pen, 196, 14, 80, 1, tone("#b7c98a"));
  Dice dice(9);
  for (int i = 0; i < 40; ++i) {  // a hedge
    double x = kWidth * i / 39.0;
    Tone leaves = tone("#4f9f5c").darker(dice.between(0, 0.15));
    marks::dot(pen, x, 232, dice.between(24, 34), leaves);
  }
  for (int i = 0; i < 90; ++i) {
    double x = dice.between(0, kWidth), y = dice.between(206, 262);
    marks::dot(pen, x, y, 3.6, tone(i % 3 == 0 ? "#ffd9e6" : i % 3 == 1 ? "#ff86ab" : "#7cc47a"));
  }
  ridge(pen, 262, 3, 120, 0, tone("#86cf62"));
  tufts(pen, 272, kHeight, tone("#86cf62"), 64, 12);
  marks::patch(pen, "300,390! 322,300 340,266! 394,266! 412,300 434,390!", tone("#f4dfb8"));
  // Stones of the path, three in a row, which grow and spread toward the viewer. At y 282 the
  // outer ones lie about 24 from the middle and are sized 9.9 by 3.1; at y 360 they lie 48 away
  // and are sized 22.4 by 7.
  for (double y : {282.0, 304.0, 330.0, 360.0})
    for (double x : {-0.5, 0.0, 0.5})
      marks::patch(pen, oval(367 + x * (y - 205) * 0.62, y, (y - 220) * 0.16, (y - 220) * 0.05, 10),
                   tone("#d9bd8c"));
  drawFigure(pen, request, {0, 0}, 2.2, [&](Figure& figure) {
    for (double side : {-1.0, 1.0}) {  // an arbour on each side
      double x = 367 + side * 290;
      for (double post : {-46.0, 46.0})
        figure.shape(roundBox(x + post - 5, 110, x + post + 5, 300, 2), matt(tone("white"), 3));
      for (double y = 140; y < 290; y += 30)
        figure.limb({{x - 46, y}, {x + 46, y + 24}}, 3, 3, matt(tone("white"), 1));
      for (double y = 140; y < 290; y += 30)
        figure.limb({{x + 46, y}, {x - 46, y + 24}}, 3, 3, matt(tone("white"), 1));
      figure.shape({{x - 66, 118, kCorner},
                    {x, 84},
                    {x + 66, 118, kCorner},
                    {x + 60, 132, kCorner},
                    {x, 100},
                    {x - 60, 132, kCorner}},
                   matt(tone("white"), 5));
      for (int i = 0; i < 5; ++i)
        stand(figure, request, drawFlower, x - 54 + 27 * i, 318, 44, {{"kind", i % 2 ? "tulip" : "daisy"}});
    }
  });
}

void sweetLand(cairo_t* pen, const Request& request) {
  sky(pen, {{0, tone("#8fd6ff")}, {0.6, tone("#ffe3f2")}}, 280);
  // Only the first row spells out its type; the other rows are read as the same tuple, so they
  // need three numbers as well.
  for (auto [x, y, size] :
       {std::tuple{120.0, 214.0, 74.0}, {300.0, 226.0, 60.0}, {470.0, 218.0, 72.0}, {650.0, 210.0, 84.0}}) {
    marks::dot(pen, x, y, size, tone("#ffb6d6"));  // hills of cotton candy
    marks::blush(pen, x - size * 0.25, y - size * 0.5, size * 0.7, size * 0.45, tone("white").with(0.8));
  }
  ridge(pen, 234, 8, 70, 1.2, tone("#fff0d0"));
  ridge(pen, 262, 6, 110, 0, tone("#ffc98a"));
  // A brook of chocolate.
  marks::patch(pen,
               "-10,300! 120,286 240,300 330,292 470,304 600,290 744,300! 744,330! 600,318 470,334 330,322 "
               "240,332 120,316 -10,332!",
               tone("#7a4326"));
  // Follows the upper edge of the brook 6 lower, point for point, so a change to one outline needs
  // the same change in the other.
  marks::stripe(pen, "-10,306 120,292 240,306 330,298 470,310 600,296 744,306", 3, tone("#b5764a"));
  ridge(pen, 326, 4, 120, 2, tone("#ffb3cc"));
  Dice dice(6);
  const char* const kSugar[] = {"white", "gold", "lagoon", "lime", "coral"};
  for (int i = 0; i < 110; ++i) {
    double x = dice.between(0, kWidth), y = dice.between(338, kHeight), lean = dice.between(-4, 4);
    marks::stripe(pen, {{x - lean, y - 2}, {x + lean, y + 2}}, 3, tone(kSugar[i % 5]));
  }
  drawFigure(pen, request, {0, 0}, 2.2, [&](Figure& figure) {
    const char* const kTrees[] = {"coral", "lagoon", "violet", "kelp"};
    // Counts through kTrees in step with the list below, so a further lollipop needs a further
    // colour. The bigger ones stand lower and so look nearer: size 150 stands at y 317, size 104
    // at about 310.6.
    int tree = 0;
    for (auto [x, size] : {std::pair{66.0, 150.0}, {668.0, 160.0}, {150.0, 104.0}, {592.0, 110.0}})
      stand(figure, request, drawLollipop, x, 296 + size * 0.14, size, {{"color", kTrees[tree++]}});
    for (double side : {-1.0, 1.0}) {  // canes
      double x = 367 + side * 326;
      figure.limb({{x, 356}, {x, 262}, {x - side * 10, 240}, {x - side * 28, 240}, {x - side * 34, 256}}, 13,
                  13, {tone("white"), tone("white"), tone("#e8dce4"), 4, 0.8, [=](cairo_t* cane) {
                         for (double y = 236; y < 360; y += 15)
                           marks::stripe(cane, {{x - 46, y - 14}, {x + 46, y + 14}}, 5.5, tone("#f0384a"));
                       }});
    }
    figure.shape(oval(367, kGround + 12, 150, 22, 24), matt(tone("#e8b070"), 8, 1, [](cairo_t* biscuit) {
                   marks::dots(biscuit, {230, 312}, {504, 350}, 18, 2.2, tone("#a8693a"));
                 }));
  });
}

void lake(cairo_t* pen, const Request& request) {
  sky(pen, {{0, tone("#58c2f4")}, {1, tone("#eafcff")}}, 190);
  ridge(pen, 118, 30, 84, 0.6, tone("#a9d4d8"));
  ridge(pen, 148, 16, 58, 2, tone("#7fc2a4"));
  ridge(pen, 172, 5, 100, 1, tone("#5fb56a"));
  water(pen, 186, kHeight, tone("#4fc3e6"), tone("#1c7fc4"), 4);
  drawFigure(pen, request, {0, 0}, 2, [&](Figure& figure) {
    // Spectators on the bank, and a bridge behind them.
    figure.shape("30,182! 60,150 130,136 200,150 230,182! 212,184! 188,164 130,152 72,164 48,184!",
                 matt(tone("#d8574c"), 4));
    // The posts follow the arch: the sine rises from x 30 to 130 and falls again to 230. Their
    // tops climb by 18 and their feet by 16, so a post is 14 long plus up to 2 at the crown.
    for (double x = 62; x < 206; x += 18)
      figure.limb(
          {{x, 160 - 16 * std::sin((x - 30) / 200 * 3.14)}, {x, 146 - 18 * std::sin((x - 30) / 200 * 3.14)}},
          3, 3, matt(tone("#d8574c"), 1));
    const char* const kCoats[] = {"coral", "gold", "violet", "white", "lime", "lagoon"};
    for (int i = 0; i < 21; ++i) {
      double x = 264 + 22 * i, y = 178 - 4 * (i % 3);
      // A copy, so that the scene's own request keeps its values. The assignment replaces the
      // whole set, which leaves the otters just mood and girl.
      Request fan = request;
      fan.values = {{"mood", i % 4 ? "happy" : "calm"}, {"girl", i % 2 ? "yes" : "no"}};
      figure.shape(oval(x, y + 8, 8, 8, 10), matt(tone(kCoats[i % 6]), 3));
      figure.within(x, y - 4, 0.19, [&] {
        drawOtterHead(figure, fan);
        drawOtterFace(figure, fan);
      });
    }
    bunting(figure, {250, 128}, {490, 128}, 16, 10);
    bunting(figure, {490, 128}, {734, 128}, 16, 10);
    for (double x : {250.0, 490.0}) figure.limb({{x, 186}, {x, 124}}, 5, 4, matt(tone("wood"), 1));
  });
}

void bay(cairo_t* pen, const Request& request) {
  sky(pen, {{0, tone("#49b4f2")}, {0.7, tone("#cfefff")}, {1, tone("#fff1d0")}}, 220);
  ridge(pen, 168, 18, 76, 2.4, tone("#9fc9c4"));
  water(pen, 206, kHeight, tone("#58c4e8"), tone("#2f94d4"), 9);
  ridge(pen, 252, 3, 130, 1, tone("#d9c08c"));
  drawFigure(pen, request, {0, 0}, 2.4, [&](Figure& figure) {
    // The quay: stones, and a deck of planks.
    Tone stone = tone("#b9b2a8");
    figure.shape("-10,300! 744,300! 744,356! -10,356!", matt(stone, 8, 1, [=](cairo_t* wall) {
                   for (int row = 0; row < 3; ++row) {
                     // The courses start at 312, as the deck painted next covers the wall down to
                     // 306. row % 2 * 20 moves the middle course by half a stone of 40, so the
                     // joints do not line up.
                     double y = 312 + 15 * row;
                     marks::stripe(wall, {{-10, y}, {744, y}}, 1.6, stone.darker(0.4).with(0.6));
                     stripes(wall, row % 2 * 20, y, 744, y + 15, 40, stone.darker(0.4).with(0.6));
                   }
                 }));
    figure.shape("-10,290! 744,290! 744,306! -10,306!", matt(tone("#b9773f"), 4, 1, [](cairo_t* deck) {
                   stripes(deck, 0, 288, 744, 308, 24, tone("#6e4020").with(0.7));
                 }));
    for (double x = 30; x < kWidth; x += 112) {
      figure.shape(roundBox(x - 9, 276, x + 9, 296, 5), matt(tone("#46536c"), 5));
      figure.shape(oval(x, 277, 12, 5, 12), matt(tone("#5d6c88"), 3));
    }
  });
  // Has to come after the figure: from y 350 on it covers the foot of the quay, which reaches 356,
  // so the wall seems to stand in the water.
  water(pen, 350, kHeight, tone("#2f94d4"), tone("#1c6fb4"), 2);
}

void openSea(cairo_t* pen, const Request&) {
  sky(pen, {{0, tone("#3aa2ee")}, {0.8, tone("#d8f4ff")}}, 230);
  sun(pen, 120, 66, tone("#fff4b8"));
  ridge(pen, 202, 6, 60, 1.7, tone("#9fd0dc"));
  water(pen, 212, kHeight, tone("#3fb6e2"), tone("#155fa6"), 14);
}

void nightLake(cairo_t* pen, const Request& request) {
  sky(pen, {{0, tone("#12123e")}, {0.6, tone("#3a2f78")}, {1, tone("#8a5aa0")}}, 200);
  Dice dice(21);
  for (int i = 0; i < 120; ++i) {
    double light = dice.between(0.4, 1), size = dice.between(0.5, 1.6);
    double y = dice.between(0, 150), x = dice.between(0, kWidth);
    marks::dot(pen, x, y, size, tone("white").with(light));
  }
  marks::blush(pen, 590, 66, 130, 130, tone("#fff0c0").with(0.45));
  marks::dot(pen, 590, 66, 34, tone("#fff6d8"));
  for (auto [x, y, size] : {std::tuple{580.0, 58.0, 7.0}, {602.0, 74.0, 5.0}, {596.0, 50.0, 3.5}})
    marks::dot(pen, x, y, size, tone("#e8d8b0").with(0.7));
  ridge(pen, 148, 26, 90, 0.2, tone("#3f3a80"));
  ridge(pen, 172, 12, 60, 2, tone("#2b2a66"));
  water(pen, 190, kHeight, tone("#4a4a9c"), tone("#16184c"), 31);
  for (int i = 0; i < 26; ++i) {  // the moon's reflection on the water
    // The streaks widen toward the viewer: half a streak is 12 to 28 long at the top and 37 to 53
    // at the bottom. They are centred on 590, the x of the moon, and must move with it.
    double y = 196 + 7 * i, half = 12 + dice.between(0, 16) + i;
    marks::stripe(pen, {{590 - half, y}, {590 + half, y}}, 2.4, tone("#fff0c0").with(0.34));
  }
  drawFigure(pen, request, {0, 0}, 2.2, [](Figure& figure) {
    // A jetty, and reeds beside it.
    Tone wood = tone("#6e4c5e");
    for (double x : {22.0, 120.0, 186.0})
      figure.limb({{x, 384}, {x, 316}}, 11, 11, matt(wood.darker(0.2), 4));
    figure.shape("-10,322! 206,322! 206,340! -10,340!", matt(wood, 4, 1, [=](cairo_t* deck) {
                   stripes(deck, 0, 320, 210, 342, 20, wood.darker(0.5));
                 }));
    for (auto [x, high] : {std::pair{700.0, 110.0}, {716.0, 84.0}, {684.0, 74.0}, {726.0, 130.0}}) {
      figure.limb({{x, 386}, {x - 4, 386 - high * 0.6}, {x + 2, 386 - high}}, 4, 2, matt(tone("#2f5a5a"), 1));
      // The head starts 4 below the tip of the stalk, so they join: for a height of 110 the stalk
      // ends at y 276 and the head runs from 280 up to 256.
      figure.limb({{x + 2, 390 - high}, {x + 2, 366 - high}}, 8, 8, matt(tone("#6e4030"), 3));
    }
  });
}

}  // namespace

// Cuts the event to a whole number, so 16.5 counts as 16, and returns straight from the place it
// names. Numbers with no case, 22 among them, go to refuse. A new place needs its case here.
void drawSeasonPlace(cairo_t* pen, const Request& request) {
  switch (static_cast<int>(request.number("event"))) {
    case 16:
      return meadow(pen, request);
    case 17:
      return mine(pen, request);
    case 18:
      return garden(pen, request);
    case 19:
      return sweetLand(pen, request);
    case 20:
      return lake(pen, request);
    case 21:
      return bay(pen, request);
    case 23:
      return openSea(pen, request);
    case 24:
      return nightLake(pen, request);
    default:
      refuse(request, "no such season");
  }
}
