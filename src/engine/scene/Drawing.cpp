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
  polygon({{box.x, box.y}, {box.right(), box.y}, {box.right(), box.top()}, {box.x, box.top()}}, color,
          opacity);
}

void Drawing::polygon(const std::vector<Vec2>& corners, Color color, uint8_t opacity) {
  for (size_t i = 2; i < corners.size(); ++i)
    for (Vec2 point : {corners[0], corners[i - 1], corners[i]})
      triangles_.push_back(corner(point, color, opacity));
}

void Drawing::draw(Painter& painter, const Affine& local) {
  onScreen_ = triangles_;
  for (Vertex& vertex : onScreen_) vertex.position = local.apply(vertex.position);
  painter.triangles(nullptr, onScreen_, blend_);
}

}  // namespace engine
