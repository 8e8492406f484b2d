#include "Figure.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <tuple>

using style::kLine;
using style::Tone;

namespace {

void fillFromBackToBelly(cairo_t* pen, const Skin& skin) {
  double left, top, right, bottom;
  cairo_path_extents(pen, &left, &top, &right, &bottom);
  style::useLinear(pen, 0, top, 0, bottom,
                   {{0.08, skin.back}, {0.46, skin.side}, {0.62, skin.side}, {0.94, skin.belly}});
  cairo_fill_preserve(pen);
}

// The figure is drawn `fine` times larger and then shrunk, for smooth edges and shading.
void drawFinely(cairo_t* pen, const Request& request, int fine, const Spot& origin, double scale, double line,
                const std::function<void(Figure&)>& draw) {
  Figure figure(static_cast<int>(request.width * fine), static_cast<int>(request.height * fine),
                origin.x * fine, origin.y * fine, scale * fine, line);
  draw(figure);
  figure.finish().paintOn(pen, 1.0 / fine);
}

}  // namespace

Figure::Figure(int width, int height, double noseX, double spineY, double scale, double line)
    : noseX_(noseX),
      spineY_(spineY),
      scale_(scale),
      line_(line),
      lines_(width, height),
      paint_(width, height) {
  place(lines_.pen(), 0, 0);
  place(paint_.pen(), 0, 0);
}

void Figure::place(cairo_t* pen, double left, double top) const {
  cairo_translate(pen, noseX_ - left, spineY_ - top);
  cairo_scale(pen, scale_, scale_);
  cairo_set_line_join(pen, CAIRO_LINE_JOIN_ROUND);
  cairo_set_line_cap(pen, CAIRO_LINE_CAP_ROUND);
}

void Figure::shape(const std::function<void(cairo_t*)>& trace, const Skin& skin) {
  cairo_t* lines = lines_.pen();
  cairo_new_path(lines);
  trace(lines);
  double left, top, right, bottom;
  cairo_path_extents(lines, &left, &top, &right, &bottom);
  if (skin.line > 0) {
    cairo_set_line_width(lines, 2 * line_ * skin.line);
    style::use(lines, kLine);
    if (skin.opacity > 0.97) cairo_fill_preserve(lines);
    cairo_stroke(lines);
  }
  cairo_new_path(lines);

  // The part is painted on a sheet of its own that is just large enough, lit there, and laid onto the others.
  constexpr double kMargin = 3;
  double sheetLeft = std::floor(noseX_ + left * scale_ - kMargin);
  double sheetTop = std::floor(spineY_ + top * scale_ - kMargin);
  int width = static_cast<int>(std::ceil((right - left) * scale_ + 2 * kMargin)) + 1;
  int height = static_cast<int>(std::ceil((bottom - top) * scale_ + 2 * kMargin)) + 1;
  Surface sheet(width, height);
  cairo_t* pen = sheet.pen();
  place(pen, sheetLeft, sheetTop);
  trace(pen);
  cairo_save(pen);
  fillFromBackToBelly(pen, skin);
  if (skin.marks) {
    cairo_clip(pen);
    skin.marks(pen);
  }
  cairo_restore(pen);
  if (skin.round > 0) swell(sheet, {skin.round * scale_, 1, skin.gloss}, lamp_);

  cairo_t* all = paint_.pen();
  if (skin.line > 0) {  // a finer line where it lies over other parts
    trace(all);
    cairo_set_line_width(all, 1.1 * line_ * skin.line);
    style::use(all, kLine.with(0.75));
    cairo_stroke(all);
  }
  cairo_save(all);
  cairo_identity_matrix(all);
  cairo_set_source_surface(all, sheet.get(), sheetLeft, sheetTop);
  cairo_paint_with_alpha(all, skin.opacity);
  cairo_restore(all);
}

void Figure::shape(const Line& outline, const Skin& skin) {
  shape([&](cairo_t* pen) { trace(pen, outline); }, skin);
}

void Figure::limb(const Line& middle, double from, double to, const Skin& skin) {
  shape(taper(middle, from, to), skin);
}

void Figure::fin(const Fin& fin) {
  Line edge = fin.edge;
  if (fin.jagged > 0) {  // between two rays the skin hangs back towards the root
    edge.clear();
    for (int ray = 0; ray <= fin.rays; ++ray) {
      double share = static_cast<double>(ray) / fin.rays;
      Spot tip = along(fin.edge, share);
      edge.push_back({tip.x, tip.y, kCorner});
      if (ray == fin.rays) break;
      double middle = share + 0.5 / fin.rays;
      Spot out = along(fin.edge, middle);
      Spot in = along(fin.root, middle);
      double way = std::max(1e-9, std::hypot(out.x - in.x, out.y - in.y));
      edge.push_back(between(out, in, std::min(0.6, fin.jagged / way)));
    }
  }
  auto outline = [&](cairo_t* pen) {
    trace(pen, fin.root, false);
    Line back(edge.rbegin(), edge.rend());
    traceOn(pen, back);
    cairo_close_path(pen);
  };
  auto marks = [&](cairo_t* pen) {
    Spot from = along(fin.root, 0.5);
    Spot to = along(fin.edge, 0.5);
    style::useLinear(pen, from.x, from.y, to.x, to.y, {{0, fin.inner}, {1, fin.outer}});
    cairo_paint(pen);
    if (fin.marks) fin.marks(pen);
    cairo_set_line_width(pen, line_ * 0.55);
    for (int ray = 1; ray < fin.rays; ++ray) {
      double share = static_cast<double>(ray) / fin.rays;
      Spot root = along(fin.root, share);
      Spot tip = along(fin.edge, share);
      cairo_move_to(pen, root.x, root.y);
      cairo_line_to(pen, tip.x, tip.y);
      style::use(pen, fin.inner.darker(0.45).with(0.55));
      cairo_stroke(pen);
    }
  };
  Skin skin = {fin.inner, fin.inner, fin.inner, 3, 0.2, marks, fin.opacity};
  shape(outline, skin);
}

void Figure::eye(const Eye& eye) {
  cairo_t* all = pen();
  cairo_save(all);
  cairo_translate(all, eye.x, eye.y);
  double size = eye.size;
  auto disc = [all](double x, double y, double radius) {
    cairo_new_sub_path(all);
    cairo_arc(all, x, y, radius, 0, kTurn);
  };
  disc(0, 0, size + line_ * 0.75);
  style::use(all, kLine);
  cairo_fill(all);
  disc(0, 0, size);
  cairo_clip(all);
  style::use(all, {1, 1, 1, 1});
  cairo_paint(all);
  // The eye looks ahead and a little up.
  double x = -size * 0.14;
  double y = -size * 0.04;
  double iris = size * std::min(0.98, eye.pupil + 0.22);
  disc(x, y, iris);
  style::useLinear(all, 0, -iris, 0, iris, {{0.1, eye.iris.darker(0.45)}, {0.9, eye.iris.lighter(0.35)}});
  cairo_fill(all);
  disc(x, y, size * eye.pupil);
  style::use(all, Tone{0.02, 0.05, 0.13, 1});
  cairo_fill(all);
  // The lid casts a shadow on the upper part.
  disc(0, size * 0.5, size * 1.35);
  disc(0, 0, size * 2);
  cairo_set_fill_rule(all, CAIRO_FILL_RULE_EVEN_ODD);
  style::use(all, kLine.with(0.22));
  cairo_fill(all);
  cairo_set_fill_rule(all, CAIRO_FILL_RULE_WINDING);
  // The lid hangs straight when it is sleepy, and comes down towards the nose when it is fierce.
  bool hasLid = eye.mood == Mood::kFierce || eye.mood == Mood::kSleepy;
  Line lid = eye.mood == Mood::kFierce ? Line{{-size * 1.15, -size * 0.02}, {size * 1.05, -size * 0.82}}
                                       : Line{{-size * 1.1, -size * 0.3}, {size * 1.1, -size * 0.3}};
  if (hasLid) {
    trace(all, {lid[0], lid[1], {size * 1.3, -size * 1.3, kCorner}, {-size * 1.3, -size * 1.3, kCorner}});
    style::use(all, eye.lid.value_or(eye.iris.darker(0.6)));
    cairo_fill(all);
  }
  disc(x - size * 0.2, y - size * 0.3, size * 0.27);
  style::use(all, {1, 1, 1, 1});
  cairo_fill(all);
  disc(x + size * 0.26, y + size * 0.28, size * 0.13);
  style::use(all, {1, 1, 1, 0.85});
  cairo_fill(all);
  cairo_restore(all);
  if (hasLid) {
    for (Spot& spot : lid) spot = {spot.x + eye.x, spot.y + eye.y};
    stroke(lid, std::max(0.9, size * 0.22 / line_));
  }
}

void Figure::eyes(const Eye& one) {
  eye(one);
  Eye other = one;
  other.y = -one.y;
  eye(other);
}

void Figure::teeth(const Line& jaw, int count, double length) {
  Tone ivory = style::tone("#fffdf2");
  for (int i = 0; i < count; ++i) {
    double half = 0.46 / count;
    double middle = (i + 0.5) / count;
    Spot from = along(jaw, middle - half);
    Spot to = along(jaw, middle + half);
    double size = length * (1 - 0.35 * std::abs(2 * middle - 1));
    Spot tip = {(from.x + to.x) / 2, (from.y + to.y) / 2 + size};
    shape({{from.x, from.y, kCorner}, {to.x, to.y, kCorner}, {tip.x, tip.y, kCorner}},
          {ivory, ivory, style::tone("#d9dcec"), 0, 0, nullptr, 1, 0.4});
  }
}

void Figure::sparkle(double x, double y, double size, double phase) {
  double flare = std::pow(0.5 + 0.5 * std::cos(kTurn * phase), 3);
  if (flare < 0.05) return;
  double reach = size * flare;
  glow(x, y, reach * 0.8, {1, 1, 1, 0.8});
  Line star;
  for (int i = 0; i < 8; ++i) {
    double radius = i % 2 == 0 ? reach : reach * 0.16;
    star.push_back({x + radius * std::sin(kTurn * i / 8), y + radius * std::cos(kTurn * i / 8), kCorner});
  }
  trace(pen(), star);
  style::use(pen(), {1, 1, 1, 1});
  cairo_fill(pen());
}

void Figure::gem(const Spot& middle, double radius, int sides, const Tone& tone) {
  auto corner = [&](double share, int i) {
    double angle = kTurn * (i + 0.5) / sides;
    return Spot{middle.x + radius * share * std::sin(angle), middle.y - radius * share * std::cos(angle),
                kCorner};
  };
  Line girdle;
  for (int i = 0; i < sides; ++i) girdle.push_back(corner(1, i));
  shape(girdle, {tone, tone, tone, 0, 0, [&](cairo_t* pen) {
                   for (int i = 0; i < sides; ++i) {
                     // Facets that look up catch the light; those that look down glow from inside.
                     double up = std::cos(kTurn * (i + 1.0) / sides) * 0.8 -
                                 std::sin(kTurn * (i + 1.0) / sides) * 0.45;
                     Tone facet = up > 0 ? tone.lighter(0.62 * up) : tone.darker(-0.55 * up);
                     trace(pen, {corner(1, i), corner(1, i + 1), corner(0.55, i + 1), corner(0.55, i)});
                     style::use(pen, facet);
                     cairo_fill(pen);
                   }
                   Line table;
                   for (int i = 0; i < sides; ++i) table.push_back(corner(0.56, i));
                   trace(pen, table);
                   style::useLinear(pen, middle.x - radius / 2, middle.y - radius / 2, middle.x + radius / 2,
                                    middle.y + radius / 2,
                                    {{0.1, tone.lighter(0.7)}, {0.5, tone}, {1, tone.darker(0.12)}});
                   cairo_fill(pen);
                 }});
}

void Figure::halo(double radius, const Tone& tone) {
  halo_ = radius;
  haloTone_ = tone;
}

void Figure::within(double x, double y, double scale, const std::function<void()>& draw) {
  std::array outside = {noseX_, spineY_, scale_, line_};
  noseX_ += x * scale_;
  spineY_ += y * scale_;
  scale_ *= scale;
  line_ /= std::sqrt(scale);  // small things keep a firm line
  for (cairo_t* pen : {lines_.pen(), paint_.pen()}) {
    cairo_save(pen);
    cairo_translate(pen, x, y);
    cairo_scale(pen, scale, scale);
  }
  draw();
  for (cairo_t* pen : {lines_.pen(), paint_.pen()}) cairo_restore(pen);
  std::tie(noseX_, spineY_, scale_, line_) = std::tuple_cat(outside);
}

void Figure::stroke(const Line& line, double weight, const Tone& tone) {
  trace(pen(), line, false);
  cairo_set_line_width(pen(), line_ * weight);
  style::use(pen(), tone);
  cairo_stroke(pen());
}

void Figure::glow(double x, double y, double radius, const Tone& tone) {
  style::useRadial(pen(), x, y, 0, radius,
                   {{0, tone}, {0.35, tone.with(tone.alpha * 0.45)}, {1, tone.with(0)}});
  cairo_arc(pen(), x, y, radius, 0, kTurn);
  cairo_fill(pen());
}

Surface Figure::finish() {
  cairo_t* pen = lines_.pen();
  cairo_identity_matrix(pen);
  cairo_set_source_surface(pen, paint_.get(), 0, 0);
  cairo_paint(pen);
  if (halo_ > 0) shineAround(lines_, halo_ * scale_, haloTone_);
  return std::move(lines_);
}

void drawFigure(cairo_t* pen, const Request& request, const Spot& origin, double line,
                const std::function<void(Figure&)>& draw) {
  drawFigure(pen, request, origin, 1, line, draw);
}

void drawFigure(cairo_t* pen, const Request& request, const Spot& origin, double scale, double line,
                const std::function<void(Figure&)>& draw) {
  drawFinely(pen, request, 4, origin, scale, line, draw);
}

void drawInBox(cairo_t* pen, const Request& request, const Spot& middle, double size,
               const std::function<void(Figure&)>& draw) {
  constexpr double kBox = 106;  // with the line around it
  double scale = size / kBox;
  drawFinely(pen, request, 3, middle, scale, std::max(2.6, 2 / scale), draw);
}
