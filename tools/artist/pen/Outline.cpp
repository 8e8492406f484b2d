#include "Outline.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

namespace {

double distance(const Spot& a, const Spot& b) {
  return std::hypot(a.x - b.x, a.y - b.y);
}

// The handle that leads from a point towards its neighbour: along the line between the point's two
// neighbours.
Spot handle(const Spot& point, const Spot& next, const Spot& other) {
  double length = distance(point, next) / 3;
  Spot heading =
      point.corner ? Spot{next.x - point.x, next.y - point.y} : Spot{next.x - other.x, next.y - other.y};
  double way = std::hypot(heading.x, heading.y);
  if (way < 1e-9) return point;
  return {point.x + heading.x / way * length, point.y + heading.y / way * length};
}

void traceSegments(cairo_t* pen, const Line& line, bool closed) {
  size_t count = line.size();
  size_t segments = closed ? count : count - 1;
  for (size_t i = 0; i < segments; ++i) {
    const Spot& from = line[i];
    const Spot& to = line[(i + 1) % count];
    const Spot& before = closed ? line[(i + count - 1) % count] : line[i == 0 ? 0 : i - 1];
    const Spot& after = closed ? line[(i + 2) % count] : line[std::min(i + 2, count - 1)];
    Spot leave = handle(from, to, before);
    Spot arrive = handle(to, from, after);
    cairo_curve_to(pen, leave.x, leave.y, arrive.x, arrive.y, to.x, to.y);
  }
}

}  // namespace

Line::Line(const char* points) {
  int read = 0;
  for (Spot spot; std::sscanf(points, " %lf,%lf%n", &spot.x, &spot.y, &read) == 2; points += read) {
    spot.corner = points[read] == '!';
    read += spot.corner;
    push_back(spot);
  }
}

Spot between(const Spot& from, const Spot& to, double share) {
  return {from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share};
}

Spot along(const Line& line, double share) {
  double whole = 0;
  for (size_t i = 1; i < line.size(); ++i) whole += distance(line[i - 1], line[i]);
  double left = whole * std::clamp(share, 0.0, 1.0);
  for (size_t i = 1; i < line.size(); ++i) {
    double length = distance(line[i - 1], line[i]);
    if (left <= length && length > 0) return between(line[i - 1], line[i], left / length);
    left -= length;
  }
  return line.back();
}

void trace(cairo_t* pen, const Line& line, bool closed) {
  cairo_new_sub_path(pen);
  cairo_move_to(pen, line[0].x, line[0].y);
  traceSegments(pen, line, closed);
  if (closed) cairo_close_path(pen);
}

void traceOn(cairo_t* pen, const Line& line) {
  cairo_line_to(pen, line[0].x, line[0].y);
  traceSegments(pen, line, false);
}

Line mirrored(Line line) {
  for (Spot& spot : line) spot.y = -spot.y;
  return line;
}

Line symmetric(const Line& half) {
  Line whole = half;
  for (auto spot = half.rbegin(); spot != half.rend(); ++spot) {
    if (spot->y != 0) whole.push_back({spot->x, -spot->y, spot->corner});
  }
  return whole;
}

Line turned(Line line, const Spot& about, double degrees) {
  double angle = degrees / 360 * kTurn;
  for (Spot& spot : line) {
    double x = spot.x - about.x;
    double y = spot.y - about.y;
    spot.x = about.x + x * std::cos(angle) - y * std::sin(angle);
    spot.y = about.y + x * std::sin(angle) + y * std::cos(angle);
  }
  return line;
}

Line oval(double x, double y, double wide, double high, int points) {
  Line line;
  for (int i = 0; i < points; ++i) {
    double angle = kTurn * i / points;
    line.push_back({x + wide * std::sin(angle), y - high * std::cos(angle)});
  }
  return line;
}

Line taper(const Line& middle, double from, double to) {
  Line shape;
  Line back;
  size_t last = middle.size() - 1;
  for (size_t i = 0; i <= last; ++i) {
    const Spot& before = middle[i == 0 ? 0 : i - 1];
    const Spot& after = middle[std::min(i + 1, last)];
    double way = std::max(1e-9, distance(before, after));
    double half = (from + (to - from) * static_cast<double>(i) / static_cast<double>(last)) / 2;
    double x = -(after.y - before.y) / way * half;
    double y = (after.x - before.x) / way * half;
    shape.push_back({middle[i].x + x, middle[i].y + y});
    back.push_back({middle[i].x - x, middle[i].y - y});
    if (i == last) {
      shape.push_back(
          {middle[i].x + (after.x - before.x) / way * half, middle[i].y + (after.y - before.y) / way * half});
    }
  }
  shape.insert(shape.end(), back.rbegin(), back.rend());
  return shape;
}

void allAround(double width, double x, double reach, const std::function<void(double)>& draw) {
  draw(x);
  if (x < reach) draw(x + width);
  if (x > width - reach) draw(x - width);
}
