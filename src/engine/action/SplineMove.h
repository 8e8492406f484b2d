#pragma once

#include <vector>

#include "engine/action/Action.h"

namespace engine {

// Moves a node along a smooth line through points, with the same time for each stretch between two of them.
//
// A game class may replace update(), the step that is made each frame, to move its node in another way.
class SplineMove : public TimedAction {
 public:
  static SplineMove* create(float seconds, const std::vector<Vec2>& points, float tension = 0);
  // False when there are fewer than two points.
  bool init(float seconds, const std::vector<Vec2>& points, float tension);

  // The progress goes from 0 to 1 and is exactly 1 at the end.
  void update(float progress) override;
  const std::vector<Vec2>& points() const { return points_; }
  // The progress that one stretch takes.
  float stretch() const { return 1 / static_cast<float>(points_.size() - 1); }

 protected:
  // Puts the node at a point of the way.
  virtual void placeNode(Vec2 point);

 private:
  std::vector<Vec2> points_;
  float tension_ = 0;  // 0 = round, 1 = straight from point to point
};

}  // namespace engine
