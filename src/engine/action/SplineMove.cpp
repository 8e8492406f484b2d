#include "engine/action/SplineMove.h"

#include <algorithm>

#include "engine/scene/Node.h"

namespace engine {

SplineMove* SplineMove::create(float seconds, const std::vector<Vec2>& points, float tension) {
  return make<SplineMove>(seconds, points, tension);
}

bool SplineMove::init(float seconds, const std::vector<Vec2>& points, float tension) {
  setDuration(seconds);
  points_ = points;
  tension_ = tension;
  return points.size() > 1;
}

void SplineMove::update(float progress) {
  int last = static_cast<int>(points_.size()) - 1;
  if (progress >= 1) return placeNode(points_[last]);
  int index = std::clamp(static_cast<int>(progress / stretch()), 0, last - 1);
  auto point = [&](int i) { return points_[std::clamp(i, 0, last)]; };
  Vec2 from = point(index);
  Vec2 to = point(index + 1);
  Vec2 leaving = (to - point(index - 1)) * ((1 - tension_) / 2);
  Vec2 arriving = (point(index + 2) - from) * ((1 - tension_) / 2);
  float t = progress / stretch() - static_cast<float>(index);
  float t2 = t * t;
  float t3 = t2 * t;
  placeNode(from * (2 * t3 - 3 * t2 + 1) + to * (3 * t2 - 2 * t3) + leaving * (t3 - 2 * t2 + t) +
            arriving * (t3 - t2));
}

void SplineMove::placeNode(Vec2 point) {
  node()->setPosition(point);
}

}  // namespace engine
