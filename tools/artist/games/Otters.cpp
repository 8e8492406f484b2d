#include "Otters.h"

#include "Marks.h"

using style::Tone;
using style::tone;

namespace {

bool is(const Request& request, const char* what) {
  return request.text(what) == "yes";
}

Tone fur(const Request& request) {
  if (is(request, "soot")) return tone("#4a4754");
  return tone(is(request, "girl") ? "#c68a5c" : "#9a6540");
}

Tone pale(const Request& request) {
  return is(request, "soot") ? tone("#77747f") : tone("#fbe6cb");
}

// The colour of its cape or shirt.
Tone cloth(const Request& request) {
  if (is(request, "landlord")) return tone(is(request, "girl") ? "#c23f8e" : "#d8362f");
  return tone(is(request, "girl") ? "rose" : "#ffd35a");
}

void drawEyes(Figure& figure, const std::string& mood, bool girl) {
  Tone dark = tone("#1c1420");
  for (double side : {-1.0, 1.0}) {
    double x = side * 17;
    if (mood == "blink" || mood == "happy") {
      double bow = mood == "happy" ? -7 : 4;
      figure.stroke({{x - 8, -3}, {x, -3 + bow}, {x + 8, -3}}, 3, dark);
    } else if (mood == "stunned") {
      figure.shape(oval(x, -4, 10.5, 11.5),
                   {tone("white"), tone("white"), tone("#dfe8f2"), 3, 0.3, nullptr, 1, 0.7});
      figure.shape(oval(x, -4, 2.8, 2.8), {dark, dark, dark, 0, 0, nullptr, 1, 0});
    } else {
      figure.shape(oval(x, -4, 7.4, 9), {dark, dark, tone("#5a3a44"), 2, 0.4, nullptr, 1, 0});
      figure.glow(x - 2.4, -8, 3.2, {1, 1, 1, 1});
      figure.glow(x - 2.4, -8, 3.2, {1, 1, 1, 1});
      figure.glow(x + 2.6, -0.5, 1.8, {1, 1, 1, 0.8});
    }
    if (girl && mood != "stunned") {
      figure.stroke({{x + side * 6.5, -7}, {x + side * 12, -11}}, 1.8, dark);
      figure.stroke({{x + side * 7.5, -3.5}, {x + side * 13, -5}}, 1.8, dark);
    }
    if (mood == "sad") figure.stroke({{x - side * 8, -21}, {x + side * 8, -15}}, 2.6, dark);
    if (mood == "calm") figure.stroke({{x - side * 5, -18}, {x + side * 6, -18.5}}, 1.8, dark.with(0.6));
  }
}

void drawMouth(Figure& figure, const std::string& mood) {
  Tone dark = tone("#3a1c22");
  if (mood == "happy") {
    figure.shape("-11,17! 0,19 11,17! 8,28 0,32 -8,28",
                 {tone("#8c2433"), tone("#8c2433"), tone("#ff8fa0"), 2, 0.2, nullptr, 1, 0.7});
  } else if (mood == "sad") {
    figure.stroke("-9,28 -4,22 4,22 9,28", 2.4, dark);
    figure.shape("23,6! 27,14 23,18 19,14",
                 {tone("white"), tone("#7fdcff"), tone("lagoon"), 2, 0.8, nullptr, 1, 0.6});
  } else if (mood == "stunned") {
    figure.shape(oval(0, 25, 5, 6),
                 {tone("#2a0e14"), tone("#2a0e14"), tone("#8c2433"), 2, 0, nullptr, 1, 0.6});
  } else {
    figure.stroke("0,14 0,19", 2, dark);
    figure.stroke("-10,19 -5,24 0,20 5,24 10,19", 2.4, dark);
  }
}

void drawCrown(Figure& figure, const Request& request) {
  Tone gold = tone("gold");
  figure.shape("-27,-27! -34,-52! -17,-41! 0,-60! 17,-41! 34,-52! 27,-27! 0,-23",
               {gold.lighter(0.55), gold, gold.darker(0.3), 6, 1});
  Tone stone = tone(is(request, "girl") ? "rose" : "coral");
  for (auto [x, y, radius] : {std::tuple{-34.0, -53.0, 3.6}, {34.0, -53.0, 3.6}, {0.0, -61.0, 4.4}})
    figure.shape(oval(x, y, radius, radius), polished(tone("cream"), 2, 0.7));
  figure.shape(oval(0, -34, 5.4, 6), polished(stone, 3, 0.7));
  for (double side : {-1.0, 1.0})
    figure.shape(oval(side * 16, -34, 3.6, 4), polished(tone("lagoon"), 2, 0.6));
}

void drawStrawHat(Figure& figure, const Request& request) {
  Tone straw = tone("#f4cc68");
  auto weave = [=](cairo_t* pen) {
    for (double y = -66; y < -10; y += 5)
      marks::stripe(pen, {{-52, y + 4}, {0, y}, {52, y + 4}}, 1, straw.darker(0.35).with(0.6));
  };
  figure.shape("-26,-30! -24,-52 -10,-62 10,-62 24,-52 26,-30!",
               {straw.lighter(0.3), straw, straw.darker(0.25), 8, 0.3, weave});
  Tone band = is(request, "girl") ? tone("coral") : tone("sea");
  figure.shape("-26.5,-38! 0,-34 26.5,-38! 26.5,-28! -26.5,-28!", polished(band, 3, 0.6));
  figure.shape("-47,-27 -28,-33 0,-34 28,-33 47,-27 32,-18 0,-15 -32,-18",
               {straw.lighter(0.35), straw, straw.darker(0.3), 5, 0.3, weave});
  if (!is(request, "girl")) return;
  for (int i = 0; i < 5; ++i) {
    Spot leaf = turned({{0, -6}}, {0, 0}, 72.0 * i)[0];
    figure.shape(oval(22 + leaf.x, -36 + leaf.y, 5, 5), polished(tone("white"), 2, 0.6));
  }
  figure.shape(oval(22, -36, 4, 4), polished(tone("gold"), 2, 0.5));
}

void drawJesterHat(Figure& figure, const Request& request) {
  bool coloured = request.text("tint") != "grey";
  Tone left = tone(coloured ? "coral" : "#8794aa");
  Tone right = tone(coloured ? "violet" : "#5c6a84");
  Tone bell = tone(coloured ? "gold" : "#dfe5ee");
  figure.shape("-30,-20! -38,-44 -54,-34 -58,-16! -56,-52 -34,-66 0,-40! 0,-20!", polished(left, 6));
  figure.shape("30,-20! 38,-44 54,-34 58,-16! 56,-52 34,-66 0,-40! 0,-20!", polished(right, 6));
  figure.shape("-16,-22! -14,-50 0,-72! 14,-50 16,-22!",
               polished(coloured ? tone("gold") : tone("#aab5c6"), 6));
  for (auto [x, y] : {std::pair{-57.0, -13.0}, {57.0, -13.0}, {0.0, -73.0}})
    figure.shape(oval(x, y, 6, 6), polished(bell, 3));
  figure.shape(roundBox(-33, -27, 33, -17, 5), polished(bell, 3));
}

}  // namespace

void drawOtterBody(Figure& figure, const Request& request) {
  Tone skin = fur(request);
  Tone wear = cloth(request);
  if (is(request, "landlord")) {
    figure.shape("-20,-46! -40,-20 -47,20 -48,48! 48,48! 47,20 40,-20 20,-46!", polished(wear, 9));
    figure.shape(
        "-15,-44! -19,0 -17,48! 17,48! 19,0 15,-44!",
        {pale(request).lighter(0.2), pale(request), pale(request).darker(0.1), 8, 0.2, nullptr, 1, 0.7});
    for (double side : {-1.0, 1.0}) {
      Line trim = {{side * 15, -44, kCorner}, {side * 20, 0}, {side * 18, 48, kCorner},
                   {side * 27, 48, kCorner},  {side * 29, 0}, {side * 24, -44, kCorner}};
      figure.shape(trim, polished(tone("gold"), 3, 0.7));
    }
    // A collar of white fur.
    figure.shape("-33,-36 -20,-46 0,-38 20,-46 33,-36 27,-22 0,-18 -27,-22",
                 {tone("white"), tone("white"), tone("#d5deea"), 7, 0.2});
    for (auto [x, y] : {std::pair{-20.0, -32.0}, {-4.0, -28.0}, {13.0, -32.0}, {24.0, -36.0}})
      figure.shape(oval(x, y, 2, 3.2), {tone("ink"), tone("ink"), tone("ink"), 0, 0, nullptr, 1, 0});
    return;
  }
  auto stripes = [=](cairo_t* pen) {
    for (double y = -44; y < 50; y += 13)
      marks::stripe(pen, {{-50, y}, {0, y + 3}, {50, y}}, 5, {1, 1, 1, 0.8});
  };
  figure.shape("-18,-46! -36,-26 -41,16 -40,48! 40,48! 41,16 36,-26 18,-46!",
               {wear.lighter(0.3), wear, wear.darker(0.25), 9, 0.3, stripes});
  Tone jeans = tone("#3a74bd");
  figure.shape("-27,-8! 0,-5 27,-8! 33,12 38,16 39,48! -39,48! -38,16 -33,12",
               {jeans.lighter(0.25), jeans, jeans.darker(0.25), 7, 0.3});
  for (double side : {-1.0, 1.0}) {
    figure.limb({{side * 19, -42}, {side * 23, -20}, {side * 22, -4}}, 8, 8, polished(jeans, 3, 0.7));
    figure.shape(oval(side * 22, -1, 4.4, 4.4), polished(tone("gold"), 2, 0.6));
  }
  figure.shape(roundBox(-14, 8, 14, 26, 5),
               {jeans.lighter(0.3), jeans.lighter(0.1), jeans, 3, 0.3, nullptr, 1, 0.6});
  figure.shape(oval(0, -43, 14, 7), {skin, skin, skin.darker(0.1), 4, 0.2, nullptr, 1, 0});
}

void drawOtterArm(Figure& figure, const Request& request) {
  Tone skin = fur(request);
  figure.limb("0,-32 2,0 0,26", 21, 18, polished(skin, 6));
  figure.shape(oval(0, 29, 13, 12), polished(skin.lighter(0.08), 6));
  figure.limb("0,-33 2,-14 1,4", 27, 25, polished(cloth(request), 7));
  if (is(request, "landlord"))
    figure.shape(roundBox(-14, -1, 16, 9, 4), {tone("white"), tone("white"), tone("#d5deea"), 3, 0.2});
}

void drawOtterHead(Figure& figure, const Request& request) {
  Tone skin = fur(request);
  Tone snout = pale(request);
  for (double side : {-1.0, 1.0}) {
    figure.shape(oval(side * 35, -18, 11, 11), polished(skin, 5));
    figure.shape(oval(side * 35, -17, 5.5, 5.5), {snout, snout.darker(0.1), snout, 2, 0, nullptr, 1, 0});
  }
  auto cheeks = [&request](cairo_t* pen) {
    if (is(request, "soot")) return;
    for (double side : {-1.0, 1.0}) marks::blush(pen, side * 31, 12, 10, 7, tone("coral").with(0.55));
  };
  figure.shape("0,-34 24,-30 41,-10 43,14 32,33 0,40 -32,33 -43,14 -41,-10 -24,-30",
               {skin.lighter(0.22), skin, skin.darker(0.12), 16, 0.35, cheeks});
  figure.shape("0,5 17,9 25,20 17,33 0,37 -17,33 -25,20 -17,9",
               {snout.lighter(0.3), snout, snout.darker(0.08), 8, 0.2, nullptr, 1, 0});
  figure.shape("-9,6 0,3 9,6 5,13 0,15 -5,13", polished(tone("#3a2730"), 3, 0.4));
  for (double side : {-1.0, 1.0}) {
    for (double y : {17.0, 23.0})
      figure.stroke(
          {{side * 20, y}, {side * 34, y - 1 + (y - 20) * 0.6}, {side * 47, y - 3 + (y - 20) * 1.4}}, 0.9,
          tone("#3a2730").with(0.75));
  }
}

void drawOtterFace(Figure& figure, const Request& request) {
  std::string mood = request.text("mood", "calm");
  drawEyes(figure, mood, is(request, "girl"));
  drawMouth(figure, mood);
}

void drawOtterHat(Figure& figure, const Request& request) {
  is(request, "landlord") ? drawCrown(figure, request) : drawStrawHat(figure, request);
}

void drawOtterCards(Figure& figure, const Request&) {
  for (int i = -2; i <= 2; ++i) {
    double lean = i * 17;
    auto card = [lean](double inset) {
      return turned({{-13 + inset, -34 + inset, kCorner},
                     {13 - inset, -34 + inset, kCorner},
                     {13 - inset, 10 - inset, kCorner},
                     {-13 + inset, 10 - inset, kCorner}},
                    {0, 26}, lean);
    };
    figure.shape(card(0), {tone("white"), tone("white"), tone("#dfe8f2"), 2, 0.2, nullptr, 1, 0.8});
    figure.shape(card(3.5), {tone("lagoon"), tone("sea"), tone("deep"), 0, 0, nullptr, 1, 0});
  }
}

void drawOtter(Figure& figure, const Request& request) {
  std::string hat = request.text("hat", "farmer");
  figure.within(0, hat == "jester" ? 17 : 12, hat == "jester" ? 0.76 : 0.84, [&] {
    drawOtterHead(figure, request);
    drawOtterFace(figure, request);
    if (hat == "jester") drawJesterHat(figure, request);
    if (hat == "farmer") drawStrawHat(figure, request);
    if (hat == "landlord") drawCrown(figure, request);
  });
}
