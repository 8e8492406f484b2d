#include "Notices.h"

#include <algorithm>
#include <cstdio>

#include "Things.h"

using style::Tone;
using style::tone;

namespace {

// A box that the sheet's text gives from the picture's lower left corner.
struct Place {
  double left;
  double top;
  double width;
  double height;
};

Place placeOf(const Request& request, const std::string& key) {
  Place place = {0, 0, request.width, request.height};
  if (!request.has(key)) return place;
  double y = 0;
  if (std::sscanf(request.text(key).c_str(), "%lf,%lf,%lf,%lf", &place.left, &y, &place.width,
                  &place.height) != 4)
    refuse(request, key + "=X,Y,WIDTH,HEIGHT");
  place.top = request.height - y - place.height;
  return place;
}

void drawWellOn(Figure& plate, const Place& place) {
  plate.shape(roundBox(place.left, place.top, place.left + place.width, place.top + place.height,
                       place.height * 0.45),
              {tone("abyss"), tone("#123264"), tone("#1d4a86"), 3, 0, nullptr, 1, 0.6});
}

}  // namespace

void drawRibbon(cairo_t* pen, const Request& request) {
  Tone colour = tone(request.text("color", "sea"));
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 2.6, [&](Figure& ribbon) {
    double wide = request.width / 2 - 5;
    double high = request.height / 2 - 6;
    double end = std::min(high * 1.1, wide * 0.2);
    bool hasEnds = request.text("ends", "yes") == "yes";
    if (hasEnds) {
      for (double side : {-1.0, 1.0}) {
        ribbon.shape({{side * (wide - 1.6 * end), -high * 0.5, kCorner},
                      {side * wide, -high * 0.5, kCorner},
                      {side * (wide - 0.5 * end), high * 0.25, kCorner},
                      {side * wide, high, kCorner},
                      {side * (wide - 1.6 * end), high, kCorner}},
                     {colour.darker(0.25), colour.darker(0.35), colour.darker(0.5), 5, 0.5});
      }
    }
    double middle = hasEnds ? wide - end * 0.9 : wide;
    double foot = hasEnds ? high * 0.76 : high;
    ribbon.shape(roundBox(-middle, -high, middle, foot, high * 0.34),
                 {tone("#fff0a8"), tone("gold"), tone("honey"), 5, 1});
    ribbon.shape(roundBox(-middle + 5, -high + 5, middle - 5, foot - 5, high * 0.26),
                 {colour.lighter(0.22), colour, colour.darker(0.3), 7, 0.6, nullptr, 1, 0.5});
  });
}

void drawFrame(cairo_t* pen, const Request& request) {
  Tone colour = tone(request.text("color", "sea"));
  Tone rim = tone(request.text("rim", "gold"));
  double radius = request.number("radius", 16);
  drawFigure(pen, request, {0, 0}, 2.4, [&](Figure& plate) {
    auto box = [&](double inset) {
      return roundBox(inset, inset, request.width - inset, request.height - inset,
                      std::max(3.0, radius - inset));
    };
    plate.shape(box(4), {rim.lighter(0.5), rim, rim.darker(0.3), 4, 1});
    plate.shape(box(8.5), {colour.lighter(0.2), colour, colour.darker(0.28), 8, 0.5, nullptr, 1, 0.5});
    for (const char* key : {"well", "well2"}) {
      if (request.has(key)) drawWellOn(plate, placeOf(request, key));
    }
  });
  double x, y, size;
  if (!request.has("thing")) return;
  if (std::sscanf(request.text("at").c_str(), "%lf,%lf,%lf", &x, &y, &size) != 3)
    refuse(request, "at=X,Y,SIZE");
  placeThing(pen, request, x, request.height - y, size);
}

void drawBubbleBox(cairo_t* pen, const Request& request) {
  Tone colour = tone(request.text("color", "#1d4a78"));
  bool down = request.text("tail") == "down";
  drawFigure(pen, request, {0, 0}, 2.4, [&](Figure& bubble) {
    double width = request.width;
    double height = request.height;
    double left = down ? 4 : 34;
    double foot = down ? height - 22 : height - 4;
    auto outline = [=](double inset) {
      return [=](cairo_t* on) {
        style::roundedBox(on, left + inset, 4 + inset, width - left - 4 - 2 * inset, foot - 4 - 2 * inset,
                          14 - inset);
        Line tail = down ? Line{{width / 2 - 16 + inset, foot - inset - 1, kCorner},
                                {width / 2, height - 4 - 1.7 * inset, kCorner},
                                {width / 2 + 16 - inset, foot - inset - 1, kCorner}}
                         : Line{{left + inset + 1, 12 + inset, kCorner},
                                {5 + 2.2 * inset, 5 + inset, kCorner},
                                {left + inset + 1, 34 - inset, kCorner}};
        if (!down) std::reverse(tail.begin(), tail.end());
        std::reverse(tail.begin(), tail.end());
        trace(on, tail);
      };
    };
    bubble.shape(outline(0), {tone("#fff0a8"), tone("gold"), tone("honey"), 3, 0.9});
    bubble.shape(outline(3.6), {colour.lighter(0.2), colour, colour.darker(0.25), 6, 0.4, nullptr, 1, 0.3});
  });
}

void drawWell(cairo_t* pen, const Request& request) {
  Place place = placeOf(request, "box");
  constexpr double kRim = 2.5;
  drawFigure(pen, request, {0, 0}, 2, [&](Figure& figure) {
    drawWellOn(figure,
               {place.left + kRim, place.top + kRim, place.width - 2 * kRim, place.height - 2 * kRim});
  });
}

void drawBanner(cairo_t* pen, const Request& request) {
  Tone ground = tone("#0d3566");
  Tone gold = tone("gold");
  auto band = [&](double top, double bottom, const Tone& tone, double opacity) {
    style::useLinear(
        pen, 0, 0, request.width, 0,
        {{0, tone.with(0)}, {0.2, tone.with(opacity)}, {0.8, tone.with(opacity)}, {1, tone.with(0)}});
    cairo_rectangle(pen, 0, top, request.width, bottom - top);
    cairo_fill(pen);
  };
  band(1, request.height - 1, ground, 0.82);
  band(1, 3, gold.lighter(0.4), 1);
  band(request.height - 3, request.height - 1, gold, 1);
}

void drawSlider(cairo_t* pen, const Request& request) {
  double radius = request.height / 2 - 3;
  style::roundedBox(pen, 3, 3, request.width - 6, request.height - 6, radius);
  style::useLinear(pen, 0, 0, 0, request.height,
                   {{0, tone("#2a6cab").with(0.82)}, {1, tone("#0d2f5c").with(0.82)}});
  cairo_fill_preserve(pen);
  style::outline(pen, 4.5, style::kLine.with(0.9));
  style::outline(pen, 2, tone("shallow"));
  cairo_new_path(pen);
}

void drawOutline(cairo_t* pen, const Request& request) {
  constexpr double kRim = 8;
  Tone colour = tone(request.text("color", "gold"));
  for (auto [width, tone] :
       {std::pair{14.0, colour.with(0.25)}, {9.0, colour.with(0.5)}, {4.0, colour.lighter(0.75)}}) {
    style::roundedBox(pen, kRim, kRim, request.width - 2 * kRim, request.height - 2 * kRim,
                      request.number("radius", 16));
    cairo_set_line_width(pen, width);
    style::use(pen, tone);
    cairo_stroke(pen);
  }
}

void drawBead(cairo_t* pen, const Request& request) {
  double radius = std::min(request.width, request.height) / 2 - 3;
  Tone colour = tone(request.text("color", "coral"));
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 1.8, [&](Figure& bead) {
    bead.shape(oval(0, 0, radius, radius),
               {colour.lighter(0.3), colour, colour.darker(0.25), radius * 0.5, 1.1});
  });
}
