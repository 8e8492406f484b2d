#include "Fish.h"

#include <algorithm>
#include <cmath>

#include "Marks.h"

namespace {

double lengthOf(const Line& line) {
  double length = 0;
  for (size_t i = 1; i < line.size(); ++i)
    length += std::hypot(line[i].x - line[i - 1].x, line[i].y - line[i - 1].y);
  return length;
}

void drawFin(Figure& figure, const Line& root, const Line& edge, const FinPaint& paint) {
  Marks marks = [&](cairo_t* pen) {
    if (paint.marks) paint.marks(pen);
    if (paint.rimWidth > 0) marks::stripe(pen, edge, 2 * paint.rimWidth, paint.rim);
  };
  int rays = paint.rays > 0 ? paint.rays : std::clamp(static_cast<int>(lengthOf(edge) / 5), 4, 12);
  figure.fin({root, edge, paint.inner, paint.outer, rays, paint.opacity, marks, paint.jagged});
}

// Where the outline of a body lies at x: the upper edge, or the lower one.
double edgeAt(const Line& body, double x, bool upper) {
  double edge = 0;
  for (size_t i = 0; i < body.size(); ++i) {
    const Spot& from = body[i];
    const Spot& to = body[(i + 1) % body.size()];
    if ((x < from.x) == (x < to.x)) continue;
    double y = between(from, to, (x - from.x) / (to.x - from.x)).y;
    edge = upper ? std::min(edge, y) : std::max(edge, y);
  }
  return edge;
}

// The root of a fin with that edge: along the body, a little inside, where the body hides it.
Line rootOf(const Line& body, const Line& edge, bool upper) {
  Line root;
  double from = edge.front().x;
  double to = edge.back().x;
  for (int i = 0; i <= 4; ++i) {
    double x = from + (to - from) * i / 4;
    root.push_back({x, edgeAt(body, x, upper) * 0.72});
  }
  return root;
}

}  // namespace

void drawFish(Figure& figure, const Fish& fish, double phase) {
  if (!fish.tail.empty()) {
    auto rear =
        std::max_element(fish.body.begin(), fish.body.end(), [](auto& a, auto& b) { return a.x < b.x; });
    double x = rear->x - 5;
    Line root = {{x, edgeAt(fish.body, x, true) * 0.7}, {x, edgeAt(fish.body, x, false) * 0.7}};
    drawFin(figure, root, fish.tail, fish.fins);
  }
  if (!fish.back.empty()) drawFin(figure, rootOf(fish.body, fish.back, true), fish.back, fish.fins);
  if (!fish.belly.empty()) drawFin(figure, rootOf(fish.body, fish.belly, false), fish.belly, fish.fins);
  if (!fish.chest.empty()) drawFin(figure, rootOf(fish.body, fish.chest, false), fish.chest, fish.fins);
  figure.shape(fish.body, fish.skin);
  if (!fish.mouth.empty()) figure.stroke(fish.mouth, 0.8);
  Eye eye = fish.eye;
  if (!eye.lid) eye.lid = fish.skin.back;
  figure.eye(eye);
  if (!fish.side.empty()) {
    Spot hinge = between(fish.side.front(), fish.side.back(), 0.5);
    Line edge = turned(fish.side, hinge, 14 * std::sin(kTurn * phase));
    drawFin(figure, {edge.front(), edge.back()}, edge, fish.sideFin.value_or(fish.fins));
  }
}
