#include "Otterling.h"

#include "Otters.h"

using style::Tone;
using style::tone;

namespace {

void drawHat(Figure& figure, const Request& request) {
  std::string hat = request.text("hat", "none");
  Tone gold = tone("gold");
  Tone white = tone("white");
  Skin linen = {white, tone("#f4f8ff"), tone("#c9d6ea"), 8, 0.3};
  if (hat == "straw") {
    drawOtterHat(figure, request);
  } else if (hat == "miner") {
    figure.shape("-40,-16! -38,-40 -18,-58 18,-58 38,-40 40,-16! 0,-24",
                 {gold.lighter(0.4), gold, gold.darker(0.3), 12, 1.1});
    figure.shape("-46,-16 -30,-23 0,-27 30,-23 46,-16 30,-12 0,-17 -30,-12", polished(gold.darker(0.12), 4));
    figure.shape(oval(0, -40, 13, 13), polished(tone("steel"), 4));
    figure.shape(oval(0, -40, 8.5, 8.5), {white, tone("#fff6b8"), tone("#ffe070"), 3, 1, nullptr, 1, 0.7});
    figure.glow(0, -40, 26, tone("#fff3a0").with(0.6));
  } else if (hat == "baker") {
    figure.shape("-26,-24! -30,-42 -46,-52 -40,-72 -18,-74 0,-84 18,-74 40,-72 46,-52 30,-42 26,-24! 0,-30",
                 linen);
    figure.shape("-28,-20! 0,-28 28,-20! 28,-34! 0,-41 -28,-34!", linen);
  } else if (hat == "sailor") {
    figure.shape("-34,-28! -46,-46 -30,-58 0,-62 30,-58 46,-46 34,-28! 0,-36", linen);
    figure.shape("-34,-22! 0,-31 34,-22! 34,-34! 0,-43 -34,-34!", polished(tone("sea"), 4));
    figure.shape(oval(0, -36, 6, 6), polished(gold, 3, 0.7));
  }
}

}  // namespace

void drawOtterling(Figure& figure, const Request& request) {
  constexpr double kUnderHat = 0.82;  // room for the highest hat
  figure.within(0, 50 * (1 - kUnderHat), kUnderHat, [&] {
    Tone fur = tone(request.text("girl") == "yes" ? "#c68a5c" : "#9a6540");
    figure.limb("12,40 30,44 40,32 44,18", 13, 5, polished(fur, 5));
    for (double side : {-1.0, 1.0}) figure.shape(oval(side * 11, 46, 10, 4.5), polished(fur.darker(0.12), 3));
    figure.within(0, 25, 0.44, [&] { drawOtterBody(figure, request); });
    for (double side : {-1.0, 1.0}) {
      bool isUp = request.text("mood") == "happy";
      Line arm = isUp ? Line{{side * 15, 12}, {side * 25, 6}, {side * 30, -6}}
                      : Line{{side * 15, 12}, {side * 22, 20}, {side * 20, 31}};
      figure.limb(arm, 10, 8, polished(fur, 4));
    }
    figure.within(0, -15, 0.66, [&] {
      drawOtterHead(figure, request);
      drawOtterFace(figure, request);
      drawHat(figure, request);
    });
  });
}
