#pragma once

#include <vector>

#include "engine/action/SplineMove.h"

// Moves a fish along its track: from point to point at a constant pace, turning it the short way from one
// heading to the next.
class CardinalRotation : public engine::SplineMove {
 public:
  static CardinalRotation* create();

  void addPoint(float x, float y, float heading);  // degrees
  // False with fewer than two points: there is no way to go.
  bool init(float secondsPerPoint);

  void update(float progress) override;

 private:
  CardinalRotation() = default;

  std::vector<engine::Vec2> way_;  // until init()
  std::vector<float> headings_;
};
