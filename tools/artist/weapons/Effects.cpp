#include "Effects.h"

#include <algorithm>
#include <cmath>
#include <random>

#include "Things.h"

using style::Tone;
using style::tone;

void drawShock(cairo_t* pen, const Request& request) {
  double life = request.phase;
  double outer = (std::min(request.width, request.height) / 2 - 1) * (0.45 + 0.55 * std::sqrt(life));
  double thick = outer * (0.5 - 0.32 * life);
  Tone colour = tone(request.text("color", "gold"));
  double strength = 1 - 0.85 * life;
  cairo_translate(pen, request.width / 2, request.height / 2);
  style::useRadial(pen, 0, 0, outer - thick, outer,
                   {{0, colour.with(0)},
                    {0.55, colour.with(0.45 * strength)},
                    {0.82, colour.lighter(0.75).with(strength)},
                    {0.9, colour.lighter(0.4).with(0.8 * strength)},
                    {1, colour.with(0)}});
  cairo_arc(pen, 0, 0, outer, 0, kTurn);
  cairo_new_sub_path(pen);
  cairo_arc_negative(pen, 0, 0, outer - thick, kTurn, 0);
  cairo_fill(pen);
}

void drawPuff(cairo_t* pen, const Request& request) {
  Tone colour = tone(request.text("color", "honey"));
  Tone core = tone(request.text("core", "cream"));
  std::minstd_rand dice(static_cast<unsigned>(request.number("seed", 1)) * 131 + 7);
  auto random = [&] { return dice() % 1000 / 999.0; };
  double radius = std::min(request.width, request.height) / 2 - 4;
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 1.2, [&](Figure& puff) {
    puff.glow(0, 0, radius, colour.with(0.8));
    constexpr int kLobes = 9;
    Line cloud;
    for (int i = 0; i < kLobes; ++i) {
      double angle = kTurn * i / kLobes;
      double reach = radius * (0.72 + 0.2 * random());
      cloud.push_back({reach * 0.8 * std::sin(angle), -reach * 0.8 * std::cos(angle), kCorner});
      for (double share : {0.28, 0.5, 0.72}) {
        double at = angle + kTurn * share / kLobes;
        double far = reach * (share == 0.5 ? 1.02 : 0.96);
        cloud.push_back({far * std::sin(at), -far * std::cos(at)});
      }
    }
    puff.shape(cloud, {colour.lighter(0.35), colour, colour.darker(0.3), radius * 0.4, 0.5, nullptr, 1, 0});
    puff.glow(-radius * 0.08, -radius * 0.1, radius * 0.72, core.with(0.95));
  });
}

void drawSplinter(cairo_t* pen, const Request& request) {
  Tone colour = tone(request.text("color", "wood"));
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 2, [&](Figure& figure) {
    double x = request.width / 2 - 3;
    double y = request.height / 2 - 3;
    figure.shape({{-x, -y * 0.5, kCorner},
                  {-x * 0.3, -y, kCorner},
                  {x * 0.7, -y * 0.8, kCorner},
                  {x, -y * 0.1, kCorner},
                  {x * 0.5, y * 0.7, kCorner},
                  {-x * 0.5, y, kCorner},
                  {-x * 0.8, y * 0.3, kCorner}},
                 polished(colour, 4));
  });
}

void drawFrost(cairo_t* pen, const Request& request) {
  Tone ice = tone("#a9ecff");
  double width = request.width;
  double height = request.height;
  std::minstd_rand dice(23);
  auto random = [&] { return dice() % 1000 / 999.0; };
  cairo_save(pen);
  cairo_scale(pen, width / height, 1);
  style::useRadial(pen, 0, height, 0, height * 0.98,
                   {{0, tone("white").with(0.85)}, {0.45, ice.with(0.45)}, {1, ice.with(0)}});
  cairo_paint(pen);
  cairo_restore(pen);
  drawFigure(pen, request, {0, height}, 1.6, [&](Figure& frost) {
    // Crystals, the long ones behind, fan out from the corner and stand along both edges.
    auto crystal = [&](double x, double y, double degrees, double length, double wide) {
      Line body = {{-wide, 0, kCorner},
                   {-wide * 0.9, -length * 0.72, kCorner},
                   {0, -length, kCorner},
                   {wide * 0.9, -length * 0.72, kCorner},
                   {wide, 0, kCorner}};
      Line facet = {{-wide * 0.2, 0, kCorner},
                    {-wide * 0.1, -length * 0.66, kCorner},
                    {0, -length, kCorner},
                    {wide * 0.9, -length * 0.72, kCorner},
                    {wide, 0, kCorner}};
      frost.shape(moved(turned(body, {0, 0}, degrees), x, y),
                  {tone("white"), ice.lighter(0.3), ice, 3, 0.9, nullptr, 0.94, 0.5});
      frost.shape(moved(turned(facet, {0, 0}, degrees), x, y),
                  {ice.lighter(0.2), ice, tone("#5fc4f2"), 2, 0.5, nullptr, 0.8, 0});
    };
    constexpr int kAlong = 11;
    for (int i = kAlong; i >= 1; --i) {
      double share = static_cast<double>(i) / kAlong;
      double size = (1 - share * 0.8) * (0.75 + 0.5 * random());
      crystal(width * 0.92 * share, 6, 8 + 26 * random(), height * 0.44 * size, 6 + 11 * size);
      crystal(-6, -height * 0.9 * share, 62 + 22 * random(), width * 0.3 * size, 6 + 11 * size);
    }
    for (auto [degrees, size] : {std::pair{18.0, 0.8}, {74.0, 0.72}, {33.0, 1.0}, {60.0, 0.9}, {46.0, 1.16}})
      crystal(-10, 10, degrees, height * 0.62 * size, 17 * size);
  });
}

void drawChain(cairo_t* pen, const Request& request) {
  Tone steel = tone(request.text("color", "#b9cbe0"));
  double high = request.height / 2 - 3;
  double link = high * 2.3;
  drawFigure(pen, request, {0, request.height / 2}, 1.8, [&](Figure& chain) {
    int index = 0;
    for (double x = link * 0.5; x < request.width + link * 0.4; x += link * 0.72, ++index) {
      if (index % 2 == 1) {  // seen from its edge
        chain.shape(roundBox(x - link * 0.5, -high * 0.24, x + link * 0.5, high * 0.24, 4),
                    polished(steel.darker(0.15), 3));
        continue;
      }
      Line ring;
      for (int i = 0; i <= 16; ++i)
        ring.push_back({x + link * 0.42 * std::sin(kTurn * i / 16), -high * 0.76 * std::cos(kTurn * i / 16)});
      chain.limb(ring, high * 0.46, high * 0.46, polished(steel, 3));
    }
  });
}

void drawTrail(cairo_t* pen, const Request& request) {
  Tone colour = tone(request.text("color", "gold"));
  double half = request.width / 2;
  for (auto [share, light] : {std::pair{1.0, 0.0}, {0.62, 0.45}, {0.28, 0.95}}) {
    trace(pen, {{half, half * (1 - share)},
                {half + half * share, half},
                {half + half * share * 0.5, request.height * 0.5},
                {half, request.height * (0.4 + 0.6 * share), kCorner},
                {half - half * share * 0.5, request.height * 0.5},
                {half - half * share, half}});
    style::useLinear(
        pen, 0, 0, 0, request.height,
        {{0, colour.lighter(light).with(0.3 + 0.6 * light)}, {1, colour.lighter(light).with(0)}});
    cairo_fill(pen);
  }
}

void drawGleam(cairo_t* pen, const Request& request) {
  double radius = request.number("size", request.width) / 2;
  double x = request.width / 2;
  double y = request.height / 2;
  double wide = radius * 0.42;
  // A slanting band from the lower left to the upper right, brightest half way.
  double along = (request.phase * 2 - 1) * (radius + wide);
  double strength = 0.85 * std::sin(kTurn / 2 * std::clamp(request.phase, 0.02, 0.98));
  cairo_arc(pen, x, y, radius, 0, kTurn);
  cairo_clip(pen);
  cairo_translate(pen, x, y);
  cairo_rotate(pen, -0.5);
  Tone light = tone("white");
  style::useLinear(pen, along - wide, 0, along + wide, 0,
                   {{0, light.with(0)}, {0.5, light.with(strength)}, {1, light.with(0)}});
  cairo_rectangle(pen, along - wide, -2 * radius, 2 * wide, 4 * radius);
  cairo_fill(pen);
}

void drawCountdown(cairo_t* pen, const Request& request) {
  double radius = request.number("size", request.width) / 2;
  Tone colour = tone(request.text("color", "ink"));
  cairo_translate(pen, request.width / 2, request.height / 2);
  if (request.text("part") != "ring") {
    cairo_arc(pen, 0, 0, radius, 0, kTurn);
    style::use(pen, colour.with(0.6));
    cairo_fill(pen);
    return;
  }
  for (auto [width, tone] :
       {std::pair{13.0, colour.with(0.2)}, {8.0, colour.with(0.45)}, {3.0, colour.lighter(0.8)}}) {
    cairo_arc(pen, 0, 0, radius - 1, 0, kTurn);
    cairo_set_line_width(pen, width);
    style::use(pen, tone);
    cairo_stroke(pen);
  }
}

void drawSweep(cairo_t* pen, const Request& request) {
  double lean = request.width * 0.4;
  double wide = (request.width - lean) / 2;
  Tone light = tone("white");
  cairo_matrix_t slant;
  cairo_matrix_init(&slant, 1, 0, -lean / request.height, 1, lean, 0);
  cairo_transform(pen, &slant);
  style::useLinear(pen, 0, 0, 2 * wide, 0, {{0, light.with(0)}, {0.5, light.with(0.7)}, {1, light.with(0)}});
  cairo_rectangle(pen, 0, 0, 2 * wide, request.height);
  cairo_fill(pen);
}

void drawGlare(cairo_t* pen, const Request& request) {
  double wide = request.number("wide", 96);
  Tone colour = tone(request.text("color", "coral"));
  cairo_set_fill_rule(pen, CAIRO_FILL_RULE_EVEN_ODD);
  for (double inset = 0; inset < wide; inset += 1) {
    double share = 1 - inset / wide;
    cairo_rectangle(pen, 0, 0, request.width, request.height);
    style::roundedBox(pen, inset, inset, request.width - 2 * inset, request.height - 2 * inset,
                      inset * 0.9 + 4);
    style::use(pen, colour.lighter(0.5 * share * share).with(0.035 * share));
    cairo_fill(pen);
  }
  cairo_set_fill_rule(pen, CAIRO_FILL_RULE_WINDING);
}

void drawFoam(cairo_t* pen, const Request& request) {
  double radius = std::min(request.width, request.height) / 2;
  std::minstd_rand dice(static_cast<unsigned>(request.number("seed", 3)) * 7919 + 5);
  auto random = [&] { return dice() % 1000 / 999.0; };
  cairo_translate(pen, request.width / 2, request.height / 2);
  constexpr int kBalls = 30;
  for (int i = 0; i < kBalls; ++i) {  // the small ones lie on top, further out
    double share = static_cast<double>(i) / kBalls;
    double size = radius * (0.4 - 0.26 * share);
    double way = (radius - size - 1) * std::sqrt(0.1 + 0.9 * random());
    double angle = kTurn * (i * 0.382 + 0.1 * random());
    double x = way * std::cos(angle);
    double y = way * std::sin(angle);
    // Lit from above left, blue where it turns away.
    cairo_pattern_t* ball =
        cairo_pattern_create_radial(x - size * 0.3, y - size * 0.35, size * 0.1, x, y, size);
    for (auto [at, tone] : {std::pair{0.0, tone("white")},
                            {0.55, tone("foam")},
                            {0.82, tone("#bdeaf6")},
                            {0.94, tone("shallow").with(0.7)},
                            {1.0, tone("lagoon").with(0)}})
      cairo_pattern_add_color_stop_rgba(ball, at, tone.red, tone.green, tone.blue, tone.alpha);
    cairo_set_source(pen, ball);
    cairo_arc(pen, x, y, size, 0, kTurn);
    cairo_fill(pen);
    cairo_pattern_destroy(ball);
  }
}
