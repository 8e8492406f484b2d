#include "Portraits.h"

#include <algorithm>
#include <cmath>

#include "Outline.h"
#include "Style.h"

using namespace style;

namespace {

enum class Hat { kNone, kSailor, kCaptain, kScarf, kDiver, kStraw };
enum class Hair { kShort, kLong, kBun, kCurls };

struct Person {
  const char* ground;
  const char* skin;
  const char* hair;
  const char* coat;
  Hair cut;
  Hat hat;
  bool beard = false;
};

constexpr Person kPeople[] = {
    {"shallow", "#ffd9b8", "#c2592b", "coral", Hair::kLong, Hat::kSailor},
    {"rose", "#e8b088", "#3a2430", "violet", Hair::kBun, Hat::kNone},
    {"lime", "#ffe0c4", "#f2c24a", "kelp", Hair::kLong, Hat::kStraw},
    {"lagoon", "#9c6543", "#2a1c24", "gold", Hair::kCurls, Hat::kScarf},
    {"violet", "#ffd9b8", "#6b3f8f", "lagoon", Hair::kLong, Hat::kDiver},
    {"gold", "#ffd9b8", "#8a4b22", "sea", Hair::kShort, Hat::kSailor},
    {"sea", "#f0c09a", "#e9edf2", "deep", Hair::kShort, Hat::kCaptain, true},
    {"kelp", "#9c6543", "#231a20", "coral", Hair::kCurls, Hat::kNone},
    {"coral", "#ffe0c4", "#d8862c", "kelp", Hair::kShort, Hat::kScarf},
    {"shallow", "#e8b088", "#3a2430", "honey", Hair::kShort, Hat::kDiver},
};

void blob(cairo_t* pen, double x, double y, double wide, double high) {
  cairo_save(pen);
  cairo_translate(pen, x, y);
  cairo_scale(pen, wide, high);
  cairo_new_sub_path(pen);
  cairo_arc(pen, 0, 0, 1, 0, kTurn);
  cairo_restore(pen);
}

void inked(cairo_t* pen, const Tone& tone) {
  outline(pen, 0.09);
  fillLit(pen, tone);
  cairo_new_path(pen);
}

void drawHairBehind(cairo_t* pen, const Person& who) {
  Tone hair = tone(who.hair);
  if (who.cut == Hair::kLong) {
    roundedBox(pen, -0.56, -0.5, 1.12, 1.25, 0.42);
    inked(pen, hair.darker(0.12));
  } else if (who.cut == Hair::kCurls) {
    for (int i = 0; i < 9; ++i)
      blob(pen, 0.56 * std::sin(i * 0.7 - 2.8), -0.12 - 0.5 * std::cos(i * 0.7 - 2.8), 0.25, 0.25);
    inked(pen, hair);
  } else if (who.cut == Hair::kBun) {
    blob(pen, 0, -0.78, 0.24, 0.22);
    inked(pen, hair);
  }
}

void drawFace(cairo_t* pen, const Person& who) {
  Tone skin = tone(who.skin);
  for (double side : {-1.0, 1.0}) blob(pen, side * 0.5, 0.02, 0.1, 0.13);
  inked(pen, skin);
  blob(pen, 0, 0, 0.5, 0.54);
  inked(pen, skin);
  for (double side : {-1.0, 1.0}) {
    blob(pen, side * 0.3, 0.16, 0.12, 0.08);
    fillFlat(pen, tone("coral").with(0.35));
    cairo_new_path(pen);
    blob(pen, side * 0.19, 0.0, 0.065, 0.095);
    fillFlat(pen, kLine);
    cairo_new_path(pen);
    blob(pen, side * 0.19 + 0.02, -0.035, 0.024, 0.03);
    fillFlat(pen, tone("white"));
    cairo_new_path(pen);
  }
  if (who.beard) {
    cairo_move_to(pen, -0.48, 0.05);
    cairo_curve_to(pen, -0.42, 0.75, 0.42, 0.75, 0.48, 0.05);
    cairo_curve_to(pen, 0.36, 0.24, 0.2, 0.2, 0, 0.2);
    cairo_curve_to(pen, -0.2, 0.2, -0.36, 0.24, -0.48, 0.05);
    inked(pen, tone(who.hair));
  }
  cairo_arc(pen, 0, 0.16, 0.17, 0.35, kTurn / 2 - 0.35);
  outline(pen, 0.06, who.beard ? tone("coral").darker(0.2) : kLine);
  cairo_new_path(pen);
}

void drawFringe(cairo_t* pen, const Person& who) {
  cairo_move_to(pen, -0.53, 0.02);
  cairo_curve_to(pen, -0.6, -0.8, 0.6, -0.8, 0.53, 0.02);
  cairo_curve_to(pen, 0.42, -0.12, 0.36, -0.22, 0.3, -0.3);
  cairo_curve_to(pen, 0.05, -0.16, -0.2, -0.18, -0.32, -0.26);
  cairo_curve_to(pen, -0.4, -0.16, -0.44, -0.08, -0.53, 0.02);
  inked(pen, tone(who.hair));
}

void drawHat(cairo_t* pen, const Person& who) {
  switch (who.hat) {
    case Hat::kNone:
      break;
    case Hat::kSailor:
      blob(pen, 0, -0.62, 0.42, 0.2);
      inked(pen, tone("white"));
      roundedBox(pen, -0.5, -0.62, 1.0, 0.24, 0.12);
      inked(pen, tone("sea"));
      break;
    case Hat::kCaptain:
      blob(pen, 0, -0.66, 0.58, 0.24);
      inked(pen, tone("white"));
      roundedBox(pen, -0.48, -0.62, 0.96, 0.22, 0.06);
      inked(pen, tone("ink").lighter(0.15));
      blob(pen, 0, -0.52, 0.11, 0.1);
      inked(pen, tone("gold"));
      break;
    case Hat::kScarf:
      cairo_move_to(pen, -0.55, -0.2);
      cairo_curve_to(pen, -0.58, -0.92, 0.58, -0.92, 0.55, -0.2);
      cairo_curve_to(pen, 0.2, -0.42, -0.2, -0.42, -0.55, -0.2);
      inked(pen, tone("coral"));
      for (double x : {-0.26, 0.0, 0.26}) blob(pen, x, -0.52 - 0.1 * (x == 0), 0.055, 0.055);
      fillFlat(pen, tone("white"));
      cairo_new_path(pen);
      break;
    case Hat::kDiver:
      roundedBox(pen, -0.46, -0.62, 0.92, 0.34, 0.15);
      inked(pen, tone("gold"));
      roundedBox(pen, -0.36, -0.55, 0.72, 0.2, 0.1);
      inked(pen, tone("shallow"));
      break;
    case Hat::kStraw:
      blob(pen, 0, -0.42, 0.78, 0.15);
      inked(pen, tone("sand"));
      cairo_move_to(pen, -0.42, -0.44);
      cairo_curve_to(pen, -0.4, -0.95, 0.4, -0.95, 0.42, -0.44);
      cairo_close_path(pen);
      inked(pen, tone("sand").lighter(0.15));
      roundedBox(pen, -0.42, -0.58, 0.84, 0.14, 0.05);
      inked(pen, tone("coral"));
      break;
  }
}

}  // namespace

void drawPortrait(cairo_t* pen, const Request& request) {
  const Person& who = kPeople[static_cast<int>(request.number("who")) % std::size(kPeople)];
  double radius = std::min(request.width, request.height) / 2 - 5;
  cairo_translate(pen, request.width / 2, request.height / 2);
  cairo_scale(pen, radius, radius);
  cairo_arc(pen, 0, 0, 1, 0, kTurn);
  cairo_save(pen);
  useLinear(pen, 0, -1, 0, 1, {{0, tone(who.ground).lighter(0.55)}, {1, tone(who.ground)}});
  cairo_fill_preserve(pen);
  cairo_clip(pen);
  cairo_translate(pen, 0, 0.12);
  drawHairBehind(pen, who);
  roundedBox(pen, -0.72, 0.58, 1.44, 0.9, 0.36);
  inked(pen, tone(who.coat));
  drawFace(pen, who);
  drawFringe(pen, who);
  drawHat(pen, who);
  cairo_restore(pen);
  cairo_new_path(pen);
  cairo_arc(pen, 0, 0, 1, 0, kTurn);
  outline(pen, 0.16, kLine);
  outline(pen, 0.09, tone("gold"));
  cairo_new_path(pen);
}
