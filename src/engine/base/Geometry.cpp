#include "engine/base/Geometry.h"

#include <cmath>

namespace engine {

float length(Vec2 v) { return std::sqrt(v.x * v.x + v.y * v.y); }

float distance(Vec2 a, Vec2 b) { return length(a - b); }

bool Rect::contains(Vec2 point) const {
  return point.x >= x && point.x <= right() && point.y >= y && point.y <= top();
}

bool Rect::intersects(const Rect& other) const {
  return x <= other.right() && other.x <= right() && y <= other.top() && other.y <= top();
}

}  // namespace engine
