#include "server/sea/VectorHelper.h"

#include <algorithm>
#include <cmath>

using engine::Vec2;

namespace {

constexpr float kLeft = 0;
constexpr float kRight = engine::kDesignWidth;
constexpr float kBottom = 0;
constexpr float kTop = engine::kDesignHeight;

// Brings a heading back into 0 to 2 pi, both included.
float withinTurn(float heading) {
  if (heading >= 0 && heading <= VectorHelper::kTwoPi) return heading;
  heading = std::fmod(heading, VectorHelper::kTwoPi);
  return heading < 0 ? heading + VectorHelper::kTwoPi : heading;
}

}  // namespace

Vec2 VectorHelper::intersection(Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
  double s = multi(a, d, c);
  double t = multi(b, d, c);
  if (s == t) return {INFINITY, INFINITY};
  return {static_cast<float>((b.x * s - a.x * t) / (s - t)),
          static_cast<float>((b.y * s - a.y * t) / (s - t))};
}

Vec2 VectorHelper::intersection(Vec2 p, float a, Vec2 q, float b) {
  return intersection(p, p + Vec2{std::sin(a), std::cos(a)}, q, q + Vec2{std::sin(b), std::cos(b)});
}

Vec2 VectorHelper::GetBorderPoint(Vec2 p, float heading) {
  heading = withinTurn(heading);
  float side = heading < kPi ? kRight : kLeft;
  Vec2 onSide = intersection(p, heading, {side, kBottom}, 0);
  if (checkborder(onSide, false)) return onSide;
  float edge = heading < kHalfPi || heading >= kThreeHalfPi ? kTop : kBottom;
  return intersection(p, heading, {kLeft, edge}, kHalfPi);
}

bool VectorHelper::checkborder(Vec2 p, bool strict) {
  if (!strict) p = {std::trunc(p.x), std::trunc(p.y)};
  if (strict) return p.x > kLeft && p.x < kRight && p.y > kBottom && p.y < kTop;
  return p.x >= kLeft && p.x <= kRight && p.y >= kBottom && p.y <= kTop;
}

void VectorHelper::rebound(Vec2 p, float& heading) {
  constexpr float kReach = 3;  // points from an edge
  p = {std::trunc(p.x), std::trunc(p.y)};
  float toSide = std::min(std::abs(p.x - kLeft), std::abs(p.x - kRight));
  float toEdge = std::min(std::abs(p.y - kBottom), std::abs(p.y - kTop));
  bool vertical = toSide < kReach;
  bool horizontal = toEdge < kReach;
  if (!vertical && !horizontal) (toSide < toEdge ? vertical : horizontal) = true;
  rebound(vertical, horizontal, heading);
}

bool VectorHelper::rebound(bool vertical, bool horizontal, float& heading) {
  if (!vertical && !horizontal) return false;
  if (vertical && horizontal)
    heading += kPi;
  else
    heading = (vertical ? kTwoPi : kPi) - heading;
  heading = withinTurn(heading);
  return true;
}

double VectorHelper::multi(Vec2 a, Vec2 b, Vec2 c) {
  return (double{a.x} - c.x) * (double{b.y} - c.y) - (double{b.x} - c.x) * (double{a.y} - c.y);
}

bool VectorHelper::off(float a, float b, float c) {
  return std::trunc(std::abs(c)) >= std::trunc(std::abs(a - b));
}

float VectorHelper::distance(Vec2 a, Vec2 b) {
  return engine::distance(a, b);
}

bool VectorHelper::distanceTest(Vec2 a, Vec2 b, float r) {
  return distance(a, b) <= r;
}

Vec2 VectorHelper::rotationPoint(Vec2 p, float a) {
  return {p.x * std::cos(a) - p.y * std::sin(a), p.y * std::cos(a) + p.x * std::sin(a)};
}

float VectorHelper::angel(Vec2 u, Vec2 v) {
  float lengths = engine::length(u) * engine::length(v);
  if (lengths == 0) return 0;
  return std::acos(std::clamp((u.x * v.x + u.y * v.y) / lengths, -1.0f, 1.0f));
}

bool VectorHelper::betweenPoint(Vec2 a, Vec2 b, Vec2 p) {
  return p.x >= std::min(a.x, b.x) && p.x <= std::max(a.x, b.x) && p.y >= std::min(a.y, b.y) &&
         p.y <= std::max(a.y, b.y);
}

bool VectorHelper::isContain(Vec2 p, Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
  return multi(p, a, b) * multi(p, d, c) <= 0 && multi(p, d, a) * multi(p, c, b) <= 0;
}
