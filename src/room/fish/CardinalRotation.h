#pragma once

#include <span>

#include "engine/action/Action.h"
#include "server/sea/books/FishTrack.h"

// Moves a fish along its track: from point to point at a constant pace, turning it the short way from one
// heading to the next.
class CardinalRotation : public engine::TimedAction {
 public:
  static CardinalRotation* create();

  // `way` isn't copied and has to stay valid, as the tracks of the book do. Without `turns` the fish stays
  // upright. False with fewer than two points.
  bool init(std::span<const FishSpace::TrackPoint> way, engine::Vec2 offset, float secondsPerPoint,
            bool turns = true);
  // Puts the node where the way begins, before the first step.
  void placeAtStart(engine::Node* node) const;

  void update(float progress) override;

 protected:
  CardinalRotation() = default;

 private:
  engine::Vec2 place(size_t point) const;
  float heading(size_t point) const;  // degrees

  std::span<const FishSpace::TrackPoint> way_;
  engine::Vec2 offset_;
  bool turns_ = true;
};
