#pragma once

#include <vector>

#include "engine/action/SplineMove.h"

// Moves a fish along its track: from point to point at a constant pace, turning it the short way from one
// heading to the next.
class CardinalRotation : public engine::SplineMove {
 public:
  static CardinalRotation* create();

  void addPoint(float x, float y, float heading);  // degrees
  // So many points are to come.
  void reserve(int points);
  // False with fewer than two points: there is no way to go. The next point begins another way.
  bool init(float secondsPerPoint);
  // Where the way begins, for who can't wait for the first step.
  void placeAtStart(engine::Node* node) const;

  void update(float progress) override;

 protected:
  CardinalRotation() = default;

 private:
  std::vector<engine::Vec2> way_;  // until init()
  std::vector<float> headings_;
};
