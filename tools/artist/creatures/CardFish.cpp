// The card fish: a croupier with a hand of cards for a back fin.

#include <cmath>

#include "Cards.h"
#include "Creature.h"
#include "Fish.h"
#include "Marks.h"

using style::Tone;
using style::tone;

namespace {

constexpr int kCards = 5;
constexpr double kFan = 28;  // degrees from one card to the next

// One card of the fan, which is held at `hold`.
void drawHeldCard(Figure& figure, const Spot& hold, double angle, int suit) {
  Line card = turned({{hold.x - 10, hold.y - 51, kCorner},
                      {hold.x + 10, hold.y - 51, kCorner},
                      {hold.x + 10, hold.y - 6, kCorner},
                      {hold.x - 10, hold.y - 6, kCorner}},
                     hold, angle);
  Tone ink = tone(suit % 2 == 0 ? "#e3202f" : "#1c2140");
  figure.shape(card, {tone("#ffffff"), tone("#ffffff"), tone("#e4e6f5"), 3, 0.3, [=](cairo_t* pen) {
                        cairo_save(pen);
                        cairo_translate(pen, hold.x, hold.y);
                        cairo_rotate(pen, angle * kTurn / 360);
                        fillSuit(pen, suit, 0, -38, 8, ink);
                        cairo_restore(pen);
                      }});
}

}  // namespace

void drawCardFish(Figure& figure, double phase) {
  Tone violet = tone("#7a3ff0");
  Tone gold = tone("#ffc421");
  Tone paleGold = tone("#fff0a0");
  figure.halo(7, tone("#ffd75e").with(0.55));
  // The fan opens and closes as it swims.
  double open = 1 + 0.07 * std::sin(kTurn * phase);
  for (int i = 0; i < kCards; ++i) drawHeldCard(figure, {50, 3}, (i - kCards / 2) * kFan * open, (i + 3) % 4);
  auto coat = [=](cairo_t* pen) {
    marks::scales(pen, {36, -10}, {90, 40}, 8, 0.9, tone("#c7a6ff").with(0.7));
    marks::blush(pen, 14, 20, 7, 5, tone("#ff7fb0").with(0.8));
  };
  drawFish(figure,
           {.body = "0,14 5,1 18,-9 40,-11 62,-6 78,4 84,9 85,13 84,17 76,23 60,32 40,36 20,33 6,25",
            .skin = {tone("#5a22cf"), violet, tone("#e2ccff"), 22, 0.8, coat},
            .fins = {tone("#e88b0c"), paleGold, gold, 1.4, 1},
            .tail = "103,-10! 97,3 95,12 97,21 102,35!",
            .back = {},
            .belly = "52,31! 60,43 70,37 74,22!",
            .chest = {},
            .side = "38,15! 51,12 55,20 50,27 39,24!",
            .eye = {17, 8, 8.4, tone("#35c46a")},
            .mouth = "1,19 6,24 13,22"},
           phase);
  // A green eyeshade, as card dealers wear it.
  figure.shape("29,-15 17,-20 3,-17 -8,-5 -10,4! -1,-1 12,-5 29,-5",
               {tone("#5cf08f"), tone("#17a854"), tone("#0d7a3b"), 4, 1.1});
  figure.limb("27.5,-17 30,-11 30,-4", 4.4, 4.4, {paleGold, gold, tone("#e88b0c"), 2, 0.8});
  figure.sparkle(30, -34, 10, phase);
  figure.sparkle(74, -30, 10, phase + 0.5);
}
