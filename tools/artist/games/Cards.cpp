#include "Cards.h"

#include <algorithm>
#include <cmath>
#include <random>

#include "Things.h"

using namespace style;

namespace {

constexpr const char* kRankFont = "Nimbus Sans";

// A suit in a box of 2 x 2 about (0, 0).
void traceSuit(cairo_t* pen, int suit) {
  cairo_new_path(pen);
  switch (suit) {
    case 0:
      cairo_move_to(pen, 0, -1);
      cairo_curve_to(pen, 0.2, -0.62, 0.48, -0.26, 0.8, 0);
      cairo_curve_to(pen, 0.48, 0.26, 0.2, 0.62, 0, 1);
      cairo_curve_to(pen, -0.2, 0.62, -0.48, 0.26, -0.8, 0);
      cairo_curve_to(pen, -0.48, -0.26, -0.2, -0.62, 0, -1);
      cairo_close_path(pen);
      return;
    case 2:
      cairo_move_to(pen, 0, 0.95);
      cairo_curve_to(pen, -0.3, 0.5, -0.95, 0.15, -0.95, -0.35);
      cairo_curve_to(pen, -0.95, -1.05, -0.15, -1.05, 0, -0.42);
      cairo_curve_to(pen, 0.15, -1.05, 0.95, -1.05, 0.95, -0.35);
      cairo_curve_to(pen, 0.95, 0.15, 0.3, 0.5, 0, 0.95);
      cairo_close_path(pen);
      return;
    case 1:
      for (auto [x, y] : {std::pair{0.0, -0.5}, {-0.5, 0.16}, {0.5, 0.16}}) {
        cairo_new_sub_path(pen);
        cairo_arc(pen, x, y, 0.46, 0, kTurn);
      }
      cairo_rectangle(pen, -0.2, -0.35, 0.4, 0.6);
      break;
    default:
      cairo_move_to(pen, 0, -1);
      cairo_curve_to(pen, 0.3, -0.5, 0.95, -0.2, 0.95, 0.22);
      cairo_curve_to(pen, 0.95, 0.72, 0.3, 0.78, 0, 0.3);
      cairo_curve_to(pen, -0.3, 0.78, -0.95, 0.72, -0.95, 0.22);
      cairo_curve_to(pen, -0.95, -0.2, -0.3, -0.5, 0, -1);
      cairo_close_path(pen);
  }
  // The stalk of clubs and spades.
  cairo_move_to(pen, -0.08, 0.1);
  cairo_curve_to(pen, -0.05, 0.6, -0.2, 0.85, -0.42, 0.96);
  cairo_line_to(pen, 0.42, 0.96);
  cairo_curve_to(pen, 0.2, 0.85, 0.05, 0.6, 0.08, 0.1);
  cairo_close_path(pen);
}

// A text that fills the box; letters keep their height and get narrower.
void fillText(cairo_t* pen, const std::string& text, double x, double y, double width, double height,
              const Tone& tone) {
  cairo_save(pen);
  cairo_select_font_face(pen, kRankFont, CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
  cairo_set_font_size(pen, 100);
  cairo_text_extents_t high;
  cairo_text_extents_t extents;
  cairo_text_extents(pen, "8", &high);
  cairo_text_extents(pen, text.c_str(), &extents);
  double scaleY = height / high.height;
  double scaleX = std::min(scaleY * 1.12, width / extents.width);
  cairo_translate(pen, x + (width - extents.width * scaleX) / 2, y);
  cairo_scale(pen, scaleX, scaleY);
  cairo_move_to(pen, -extents.x_bearing, -high.y_bearing);
  cairo_text_path(pen, text.c_str());
  use(pen, tone);
  cairo_fill(pen);
  cairo_restore(pen);
}

void tracePaper(cairo_t* pen, const Request& request) {
  roundedBox(pen, 1.5, 1.5, request.width - 3, request.height - 3, request.width * 0.1);
}

void drawPaper(cairo_t* pen, const Request& request) {
  tracePaper(pen, request);
  outline(pen, 3, kLine.with(0.85));
  useLinear(pen, 0, 0, 0, request.height, {{0, tone("white")}, {1, tone("#eef3f8")}});
  cairo_fill(pen);
}

void drawJoker(cairo_t* pen, const Request& request, double strip) {
  bool big = request.text("joker") == "big";
  Tone ink = tone(big ? "#e0262c" : "#33415c");
  static const std::string kWord = "JOKER";
  double step = (request.height - request.width * 0.14) / static_cast<double>(kWord.size());
  for (size_t i = 0; i < kWord.size(); ++i) {
    fillText(pen, kWord.substr(i, 1), strip * 0.2, request.width * 0.085 + step * static_cast<double>(i),
             strip * 0.62, step * 0.8, ink);
  }
  double size = request.width - strip;
  Request otter = request;
  otter.values = {{"thing", "otter"}, {"hat", "jester"}, {"mood", "happy"}};
  if (!big) otter.values.insert({{"tint", "grey"}, {"soot", "yes"}});
  placeThing(pen, otter, strip * 0.95 + size / 2, request.height * 0.55, size * 0.88);
}

}  // namespace

void fillSuit(cairo_t* pen, int suit, double x, double y, double radius, const Tone& tone) {
  cairo_save(pen);
  cairo_translate(pen, x, y);
  cairo_scale(pen, radius, radius);
  traceSuit(pen, suit);
  use(pen, tone);
  cairo_fill(pen);
  cairo_restore(pen);
}

void drawCard(cairo_t* pen, const Request& request) {
  drawPaper(pen, request);
  double strip = request.number("strip", request.width * 0.4);
  if (request.has("joker")) return drawJoker(pen, request, strip);
  int suit = static_cast<int>(request.number("suit"));
  std::string rank = request.text("rank");
  Tone ink = tone(suit % 2 == 0 ? "#df2430" : "#13233f");
  double inset = strip * 0.12;
  double top = request.width * 0.075;
  double high = strip * 0.86;
  fillText(pen, rank, inset, top, strip - 2 * inset, high, ink);
  fillSuit(pen, suit, strip / 2, top + high + strip * 0.48, strip * 0.32, ink);

  double middle = strip + (request.width - strip) * 0.44;
  double radius = (request.width - strip) * 0.42;
  double foot = request.height - radius * 1.35;
  static const char* const kCourts[] = {"J", "sail", "Q", "pearl", "K", "helm"};
  for (int i = 0; i < 6; i += 2) {
    if (rank != kCourts[i]) continue;
    Request thing = request;
    thing.values["thing"] = kCourts[i + 1];
    placeThing(pen, thing, middle + 2, request.height * 0.42, radius * 1.95);
    radius *= 0.6;
    foot = request.height - radius * 1.6;
  }
  fillSuit(pen, suit, middle, foot, radius, ink);
}

void drawCardBack(cairo_t* pen, const Request& request) {
  drawPaper(pen, request);
  double inset = request.width * 0.07;
  double width = request.width - 2 * inset;
  double height = request.height - 2 * inset;
  roundedBox(pen, inset, inset, width, height, request.width * 0.07);
  useLinear(pen, 0, 0, 0, request.height, {{0, tone("lagoon")}, {1, tone("deep")}});
  cairo_fill_preserve(pen);
  cairo_save(pen);
  cairo_clip(pen);
  // Scales, row by row.
  double scale = width / 5;
  for (int row = -1; row * scale * 0.5 < height + scale; ++row) {
    for (int column = -1; column < 7; ++column) {
      cairo_new_path(pen);
      cairo_arc(pen, inset + (column + (row % 2 ? 0.5 : 0)) * scale, inset + row * scale * 0.5, scale * 0.46,
                0, kTurn / 2);
      outline(pen, std::max(1.0, request.width * 0.016), tone("shallow").with(0.55));
    }
  }
  cairo_restore(pen);
  cairo_new_path(pen);
  if (request.text("star") == "no") return;
  double radius = width * 0.27;
  cairo_arc(pen, request.width / 2, request.height / 2, radius, 0, kTurn);
  outline(pen, request.width * 0.05, tone("gold").lighter(0.3));
  fillFlat(pen, tone("sea"));
  cairo_new_path(pen);
  Request thing = request;
  thing.values["thing"] = "star";
  placeThing(pen, thing, request.width / 2, request.height / 2, radius * 1.7);
}

void drawCardTable(cairo_t* pen, const Request& request) {
  double width = request.width;
  double height = request.height;
  // Sunny water above, sand below.
  useLinear(pen, 0, 0, 0, height,
            {{0, tone("#7fe0ee")}, {0.3, tone("#38b3d8")}, {0.62, tone("#1c7fb6")}, {1, tone("#0f4f8a")}});
  cairo_paint(pen);
  std::mt19937 random(7);
  auto draw = [&](double from, double to) { return std::uniform_real_distribution(from, to)(random); };
  for (int i = 0; i < 9; ++i) {
    double x = width * (i + draw(0.1, 0.9)) / 9;
    double wide = draw(18, 60);
    double lean = (x - width / 2) * 0.5;
    cairo_move_to(pen, x - wide * 0.4, 0);
    cairo_line_to(pen, x + wide * 0.4, 0);
    cairo_line_to(pen, x + lean + wide, height * 0.7);
    cairo_line_to(pen, x + lean - wide, height * 0.7);
    cairo_close_path(pen);
    useLinear(pen, 0, 0, 0, height * 0.7, {{0, {1, 1, 1, draw(0.1, 0.26)}}, {1, {1, 1, 1, 0}}});
    cairo_fill(pen);
  }
  // The table: a round of driftwood with cloth on it, wider than the screen at its near side.
  double middle = width / 2;
  double centre = height * 0.66;
  double reach = width * 0.475;
  double deep = height * 0.5;
  auto disc = [&](double less, double down) {
    cairo_save(pen);
    cairo_translate(pen, middle, centre + down);
    cairo_scale(pen, reach - less, deep - less * 0.8);
    cairo_new_path(pen);
    cairo_arc(pen, 0, 0, 1, 0, kTurn);
    cairo_restore(pen);
  };
  disc(-8, 22);
  useLinear(pen, 0, centre - deep, 0, height, {{0, kLine.with(0.25)}, {1, kLine.with(0.5)}});
  cairo_fill(pen);
  disc(0, 8);
  fillFlat(pen, tone("#6b3d1e"));
  disc(0, 0);
  outline(pen, 5);
  useLinear(pen, 0, centre - deep, 0, height,
            {{0, tone("#e3a766")}, {0.5, tone("#bf7b3e")}, {1, tone("#94562a")}});
  cairo_fill(pen);
  // The growth rings of the wood.
  for (double ring : {7.0, 13.0, 20.0}) {
    disc(ring, 0);
    outline(pen, 1.6, tone("#6b3d1e").with(0.4));
  }
  disc(27, 0);
  outline(pen, 6, kLine.with(0.8));
  disc(27, 0);
  outline(pen, 3, tone("gold").lighter(0.35));
  disc(29, 0);
  useRadial(pen, middle, centre - 40, 30, reach,
            {{0, tone("#2fb6a8")}, {0.55, tone("#1b8f93")}, {1, tone("#0d5f74")}});
  cairo_fill(pen);
  disc(44, 0);
  outline(pen, 2, tone("shallow").with(0.45));
  // A shell woven into the cloth.
  cairo_save(pen);
  cairo_translate(pen, middle, centre - 62);
  for (int rib = -4; rib <= 4; ++rib) {
    double angle = rib * 0.3;
    cairo_move_to(pen, 0, 62);
    cairo_curve_to(pen, 60 * std::sin(angle - 0.16), 62 - 60 * std::cos(angle - 0.16),
                   118 * std::sin(angle - 0.13), 62 - 112 * std::cos(angle), 122 * std::sin(angle),
                   62 - 122 * std::cos(angle));
    cairo_curve_to(pen, 118 * std::sin(angle + 0.13), 62 - 112 * std::cos(angle), 60 * std::sin(angle + 0.16),
                   62 - 60 * std::cos(angle + 0.16), 0, 62);
    use(pen, tone("shallow").with(0.13));
    cairo_fill(pen);
  }
  cairo_restore(pen);
}

void drawCardRoom(cairo_t* pen, const Request& request) {
  Tone ground = tone(request.text("color", "sea"));
  double width = request.width;
  double height = request.height;
  roundedBox(pen, 8, 8, width - 16, height - 20, 30);
  shadow(pen, 5, 7, 0.45);
  outline(pen, 2 * kLineWidth);
  fillLit(pen, tone("gold"));
  cairo_new_path(pen);
  roundedBox(pen, 17, 17, width - 34, height - 38, 23);
  outline(pen, 3, kLine.with(0.6));
  useLinear(pen, 0, 0, 0, height, {{0, ground.lighter(0.45)}, {0.6, ground}, {1, ground.darker(0.45)}});
  cairo_fill_preserve(pen);
  cairo_save(pen);
  cairo_clip(pen);
  // Light that falls in from above.
  for (int i = -2; i <= 2; ++i) {
    cairo_move_to(pen, width / 2 + i * 22 - 8, 0);
    cairo_line_to(pen, width / 2 + i * 22 + 8, 0);
    cairo_line_to(pen, width / 2 + i * 105 + 34, height * 0.8);
    cairo_line_to(pen, width / 2 + i * 105 - 34, height * 0.8);
    cairo_close_path(pen);
    useLinear(pen, 0, 0, 0, height * 0.8, {{0, {1, 1, 1, 0.4}}, {1, {1, 1, 1, 0}}});
    cairo_fill(pen);
  }
  cairo_restore(pen);
  cairo_new_path(pen);
}

void drawAlarm(Figure& figure, const Request&) {
  Tone shell = tone("coral");
  for (double side : {-1.0, 1.0}) {
    figure.limb({{side * 24, 34}, {side * 32, 47}}, 9, 7, polished(tone("steel"), 3, 0.8));
    figure.shape(moved(turned("-15,0! -13,-10 0,-15 13,-10 15,0!", {0, 0}, side * 34), side * 24, -32),
                 polished(tone("gold"), 5));
  }
  figure.shape(oval(0, 4, 41, 41), polished(shell, 8));
  figure.shape(oval(0, 4, 32, 32), {tone("white"), tone("white"), tone("cream"), 4, 0.2, nullptr, 1, 0.6});
}

void drawSiren(Figure& figure, const Request&) {
  figure.shape("-26,30! -26,-6 -18,-34 0,-42 18,-34 26,-6 26,30!", polished(tone("#ff3b30"), 10));
  figure.glow(-8, -18, 12, {1, 1, 1, 0.8});
  figure.shape(roundBox(-36, 22, 36, 42, 7), polished(tone("steel"), 5));
}
