#include "engine/base/Geometry.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {

float length(Vec2 v) {
  return std::sqrt(v.x * v.x + v.y * v.y);
}

float distance(Vec2 a, Vec2 b) {
  return length(a - b);
}

bool Rect::contains(Vec2 point) const {
  return point.x >= x && point.x <= right() && point.y >= y && point.y <= top();
}

bool Rect::intersects(const Rect& other) const {
  return x <= other.right() && other.x <= right() && y <= other.top() && other.y <= top();
}

Affine Affine::after(const Affine& inner) const {
  return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
          b * inner.c + d * inner.d, a * inner.x0 + c * inner.y0 + x0, b * inner.x0 + d * inner.y0 + y0};
}

Affine Affine::inverse() const {
  float determinant = a * d - b * c;
  if (determinant == 0) return {0, 0, 0, 0, 0, 0};
  float f = 1 / determinant;
  return {d * f, -b * f, -c * f, a * f, (c * y0 - d * x0) * f, (b * x0 - a * y0) * f};
}

Affine turned(float degrees, Vec2 scale) {
  if (degrees == 0) return {scale.x, 0, 0, scale.y, 0, 0};
  float angle = degrees * (std::numbers::pi_v<float> / 180);
  float sine = std::sin(angle);
  float cosine = std::cos(angle);
  return {cosine * scale.x, -sine * scale.x, sine * scale.y, cosine * scale.y, 0, 0};
}

Rect apply(const Affine& affine, const Rect& box) {
  Vec2 corners[] = {affine.apply({box.x, box.y}), affine.apply({box.right(), box.y}),
                    affine.apply({box.x, box.top()}), affine.apply({box.right(), box.top()})};
  Vec2 low = corners[0];
  Vec2 high = corners[0];
  for (Vec2 corner : corners) {
    low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
    high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
  }
  return {low, {high.x - low.x, high.y - low.y}};
}

}  // namespace engine
