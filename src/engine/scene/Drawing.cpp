#include "engine/scene/Drawing.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr float kFringe = 1;  // points over which edges fade out

Vertex corner(Vec2 point, Color color, uint8_t opacity) {
  return {point, {}, multiplied(color, opacity), opacity};
}

// A vector of the fringe's width, at right angles to an edge and away from the polygon's middle.
Vec2 outward(Vec2 from, Vec2 to, Vec2 middle) {
  float far = distance(from, to);
  if (far == 0) return {};
  Vec2 away = Vec2{from.y - to.y, to.x - from.x} * (kFringe / far);
  Vec2 side = from - middle;
  return away.x * side.x + away.y * side.y < 0 ? -away : away;
}

}  // namespace

Drawing* Drawing::create() {
  return make<Drawing>();
}

void Drawing::dot(Vec2 middle, float radius, Color color, uint8_t opacity) {
  int sides = std::clamp(static_cast<int>(radius * 2), 12, 96);
  std::vector<Vec2> corners;
  for (int i = 0; i < sides; ++i) {
    float angle = 2 * std::numbers::pi_v<float> * i / sides;
    corners.push_back({middle.x + radius * std::cos(angle), middle.y + radius * std::sin(angle)});
  }
  polygon(corners, color, opacity);
}

void Drawing::line(Vec2 from, Vec2 to, float width, Color color, uint8_t opacity) {
  float far = distance(from, to);
  if (far == 0) return;
  Vec2 side = Vec2{from.y - to.y, to.x - from.x} * (width / 2 / far);
  polygon({from - side, to - side, to + side, from + side}, color, opacity);
}

void Drawing::box(const Rect& box, Color color, uint8_t opacity) {
  fill({{box.x, box.y}, {box.right(), box.y}, {box.right(), box.top()}, {box.x, box.top()}}, color, opacity);
}

void Drawing::polygon(const std::vector<Vec2>& corners, Color color, uint8_t opacity) {
  fill(corners, color, opacity);
  soften(corners, color, opacity);
}

void Drawing::fill(const std::vector<Vec2>& corners, Color color, uint8_t opacity) {
  for (size_t i = 2; i < corners.size(); ++i) {
    for (Vec2 point : {corners[0], corners[i - 1], corners[i]}) {
      hard_.push_back(corner(point, color, opacity));
      soft_.push_back(hard_.back());
    }
  }
}

// A narrow strip around the polygon, from its colour to nothing.
void Drawing::soften(const std::vector<Vec2>& corners, Color color, uint8_t opacity) {
  if (corners.size() < 3) return;
  Vec2 middle;
  for (Vec2 point : corners) middle += point / static_cast<float>(corners.size());
  for (size_t i = 0; i < corners.size(); ++i) {
    Vec2 from = corners[i];
    Vec2 to = corners[(i + 1) % corners.size()];
    Vec2 out = outward(from, to, middle);
    Vertex strip[] = {corner(from, color, opacity), corner(to, color, opacity), corner(to + out, color, 0),
                      corner(from + out, color, 0)};
    for (int k : {0, 1, 2, 0, 2, 3}) soft_.push_back(strip[k]);
  }
}

void Drawing::clear() {
  hard_.clear();
  soft_.clear();
}

void Drawing::draw(Painter& painter, const Affine& local) {
  // With Blend::Replace, soft edges would leave half-clear pixels on the screen.
  onScreen_ = blend_ == Blend::Replace ? hard_ : soft_;
  for (Vertex& vertex : onScreen_) vertex.position = local.apply(vertex.position);
  painter.triangles(nullptr, onScreen_, blend_);
}

}  // namespace engine
