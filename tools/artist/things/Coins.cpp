#include "Coins.h"

#include <algorithm>
#include <cmath>

#include "Figure.h"
#include "Marks.h"

const Line kCoinSign =
    "-0.95,0.42! -0.62,0.3 -0.3,-0.2 0.02,-0.62 0.5,-0.62 0.76,-0.26 0.62,0.04! 0.42,-0.22 0.14,-0.18 "
    "0.1,0.14 0.4,0.36 0.95,0.42! 0.5,0.66 -0.4,0.68";

using style::Tone;
using style::tone;

namespace {

struct Metal {
  Tone light;
  Tone plain;
  Tone dark;
};

Metal metalOf(const Request& request) {
  if (request.text("metal", "gold") == "silver") return {tone("#ffffff"), tone("#cfd9e8"), tone("#8394b5")};
  return {tone("#fff3a8"), tone("gold"), tone("#d9780a")};
}

// Wins are written in round, merry digits; small numbers must above all be readable.
const char* digitFont(double height) {
  return height < 30 ? "Comic Neue" : "Leckerli One";
}

}  // namespace

void drawCoin(cairo_t* pen, const Request& request) {
  Metal metal = metalOf(request);
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 1.8, [&](Figure& coin) {
    double radius = std::min(request.width, request.height) / 2 - 3;
    double turn = kTurn / 2 * request.phase;  // both faces are alike
    double open = std::abs(std::cos(turn));
    double wide = std::max(radius * open, 0.8);
    double thick = radius * 0.28 * std::sin(turn) * (std::cos(turn) < 0 ? 1 : -1);
    Skin edge = {metal.light, metal.dark.mixed(metal.plain, 0.6), metal.dark, 0, 0, nullptr, 1, 0.8};
    for (double share : {1.0, 0.5, 0.0, -0.5}) coin.shape(oval(thick * share * 0.5, 0, wide, radius), edge);
    double x = thick * -0.5;
    coin.shape(oval(x, 0, wide, radius), {metal.light, metal.plain, metal.dark.mixed(metal.plain, 0.4),
                                          radius * 0.3, 1.3, nullptr, 1, 0.4});
    if (open < 0.12) return;
    coin.shape(oval(x, 0, wide * 0.76, radius * 0.76),
               {metal.dark.mixed(metal.plain, 0.55), metal.plain, metal.light, 0, 0, nullptr, 1, 0.35});
    Line wave = kCoinSign;
    for (Spot& spot : wave) spot = {x + spot.x * wide * 0.56, spot.y * radius * 0.62, spot.corner};
    coin.shape(wave, {metal.light, metal.light, metal.plain, 3, 0.8, nullptr, 1, 0.4});
    // A gleam wanders over the face as it turns.
    double gleam = x + wide * (1.6 * request.phase - 0.8);
    coin.glow(gleam, -radius * 0.4, radius * 0.45, {1, 1, 1, 0.75 * open});
  });
}

void drawCoinStack(cairo_t* pen, const Request& request) {
  Metal metal = metalOf(request);
  drawFigure(pen, request, {request.width / 2, 0}, 1.3, [&](Figure& stack) {
    double wide = request.width / 2 - 2;
    double high = wide * 0.36;
    int coins = static_cast<int>(request.number("coins", 1));
    double thick = (request.height - 2 * high - 3) / coins;
    double bottom = request.height - high - 1.5;
    for (int i = 0; i <= coins; ++i) {
      double sway = coins > 5 ? std::sin(i * 2.4) * 0.5 : 0;
      double y = bottom - i * thick;
      Tone side = i % 2 == 0 ? metal.plain : metal.dark.mixed(metal.plain, 0.35);
      stack.shape(oval(sway, y, wide - 1, high),
                  {side.lighter(0.25), side, metal.dark, 0, 0, nullptr, 1, i == 0 || i == coins ? 1 : 0.5});
    }
    double top = bottom - coins * thick;
    stack.shape(oval(0, top, wide - 1, high), {metal.light, metal.plain, metal.plain, 3, 1, nullptr, 1, 0.6});
    stack.shape(oval(0, top, wide * 0.66, high * 0.62),
                {metal.plain, metal.plain, metal.light, 0, 0, nullptr, 1, 0.4});
    if (request.has("frames")) stack.sparkle(-wide * 0.4, top - high * 0.3, wide * 0.8, request.phase);
  });
}

void drawGem(cairo_t* pen, const Request& request) {
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 2, [&](Figure& figure) {
    double radius = std::min(request.width, request.height) / 2 - 3;
    figure.gem({0, 0}, radius, static_cast<int>(request.number("sides", 8)),
               tone(request.text("color", "lagoon")));
    figure.sparkle(-radius * 0.35, -radius * 0.4, radius * 0.9, request.phase);
    figure.sparkle(radius * 0.45, radius * 0.2, radius * 0.6, request.phase + 0.5);
  });
}

void drawDigits(cairo_t* pen, const Request& request) {
  std::string signs = "0123456789" + request.text("more");
  double cell = request.width / static_cast<double>(signs.size());
  double line = std::clamp(request.height * 0.05, 1.2, 3.2);
  Tone colour = tone(request.text("color", "gold"));
  double bold = request.height < 30 ? 4 : 0;  // small ones are written several times over each other
  auto write = [&](cairo_t* on, const std::string& text) {
    cairo_select_font_face(on, digitFont(request.height), CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
    cairo_set_font_size(on, 100);
    double x, y;
    cairo_get_current_point(on, &x, &y);
    for (auto [aside, down] : {std::pair{-1, 0}, {1, 0}, {0, -1}, {0, 1}}) {
      if (bold == 0 && aside != 1) continue;
      cairo_move_to(on, x + aside * bold, y + down * bold);
      cairo_text_path(on, text.c_str());
    }
  };
  // All signs are as high as an 8, and the widest fills its cell.
  cairo_select_font_face(pen, digitFont(request.height), CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
  cairo_set_font_size(pen, 100);
  cairo_text_extents_t eight;
  cairo_text_extents(pen, "8", &eight);
  double high = (request.height - 2 * line - 1) / (eight.height + 2 * bold);
  double widest = 0;
  for (char sign : signs) {
    cairo_text_extents_t extents;
    cairo_text_extents(pen, std::string(1, sign).c_str(), &extents);
    widest = std::max(widest, extents.width + 2 * bold);
  }
  double wide = std::min((cell - 2 * line - 0.5) / widest, high * 1.5);
  drawFigure(pen, request, {0, 0}, line, [&](Figure& strip) {
    for (size_t i = 0; i < signs.size(); ++i) {
      std::string sign(1, signs[i]);
      cairo_text_extents_t extents;
      cairo_text_extents(pen, sign.c_str(), &extents);
      double x = cell * (static_cast<double>(i) + 0.5) - (extents.x_bearing + extents.width / 2) * wide;
      double y = request.height / 2 - (eight.y_bearing + eight.height / 2) * high;
      Skin skin = {colour.lighter(0.6), colour, colour.darker(0.12), request.height * 0.1, 0.7};
      strip.shape(
          [&](cairo_t* on) {
            cairo_save(on);
            cairo_translate(on, x, y);
            cairo_scale(on, wide, high);
            cairo_move_to(on, 0, 0);
            write(on, sign);
            cairo_restore(on);
          },
          skin);
    }
  });
}

void drawRing(cairo_t* pen, const Request& request) {
  Tone colour = tone(request.text("color", "gold"));
  int count = static_cast<int>(request.number("marks", 8));
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 1, [&](Figure& ring) {
    double radius = request.width / 2 - 2;
    cairo_t* lines = ring.pen();
    double turn = 360.0 / count * request.phase;
    ring.glow(0, 0, radius, colour.lighter(0.3).with(0.5));
    auto circle = [&](double share, double weight, const Tone& tone) {
      cairo_new_path(lines);
      cairo_arc(lines, 0, 0, radius * share, 0, kTurn);
      cairo_set_line_width(lines, weight);
      style::use(lines, tone);
      cairo_stroke(lines);
    };
    circle(0.86, 9, colour.with(0.35));
    circle(0.86, 3.4, colour.lighter(0.5));
    circle(0.7, 1.6, colour.lighter(0.6).with(0.9));
    for (int i = 0; i < count; ++i) {
      double degrees = 360.0 * i / count + turn;
      // Arrows outside alternate with pearls inside, so that one sees the ring turn.
      Line arrow = turned({{-radius * 0.1, -radius * 0.84, kCorner},
                           {0, -radius * 0.99, kCorner},
                           {radius * 0.1, -radius * 0.84, kCorner},
                           {0, -radius * 0.79, kCorner}},
                          {0, 0}, degrees);
      ring.shape(arrow, {colour.lighter(0.75), colour.lighter(0.4), colour, 3, 0.8, nullptr, 1, 0.8});
      Spot pearl = turned({{0, -radius * 0.7}}, {0, 0}, degrees + 180.0 / count)[0];
      ring.shape(oval(pearl.x, pearl.y, radius * 0.05, radius * 0.05),
                 {Tone{1, 1, 1, 1}, colour.lighter(0.6), colour, 2, 1, nullptr, 1, 0.6});
    }
  });
}

void drawBar(cairo_t* pen, const Request& request) {
  bool frame = request.text("part", "fill") == "frame";
  Tone colour = tone(request.text("color", frame ? "sea" : "gold"));
  drawFigure(pen, request, {0, 0}, 2.2, [&](Figure& bar) {
    auto box = [&](double inset) {
      return [=, &request](cairo_t* on) {
        style::roundedBox(on, inset, inset, request.width - 2 * inset, request.height - 2 * inset,
                          request.height);
      };
    };
    if (!frame) {
      bar.shape(box(1),
                {colour.lighter(0.45), colour, colour.darker(0.15), request.height * 0.4, 1, nullptr, 1, 0});
      return;
    }
    bar.shape(box(3), {colour.lighter(0.3), colour, colour.darker(0.2), 6, 0.9});
    bar.shape(box(request.height * 0.22),
              {tone("abyss"), tone("#123264"), tone("#1d4a86"), 3, 0, nullptr, 1, 0.7});
  });
}
