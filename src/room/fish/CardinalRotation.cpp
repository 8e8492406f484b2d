#include "room/fish/CardinalRotation.h"

#include <algorithm>

#include "engine/scene/Node.h"

using namespace engine;
using FishSpace::TrackPoint;

namespace {

constexpr float kPictureTurn = 180;  // fish pictures have the head down

// From one heading to another, the short way round.
float turn(float from, float to) {
  float difference = to - from;
  if (difference > 180) return difference - 360;
  if (difference < -180) return difference + 360;
  return difference;
}

}  // namespace

CardinalRotation* CardinalRotation::create() {
  return new CardinalRotation;
}

bool CardinalRotation::init(std::span<const TrackPoint> way, Vec2 offset, float secondsPerPoint, bool turns) {
  way_ = way;
  offset_ = offset;
  turns_ = turns;
  setDuration(secondsPerPoint * static_cast<float>(way.size()));
  return way.size() > 1;
}

Vec2 CardinalRotation::place(size_t point) const {
  return Vec2{static_cast<float>(way_[point].x), static_cast<float>(way_[point].y)} + offset_;
}

float CardinalRotation::heading(size_t point) const {
  constexpr float kUpright = 180;
  return turns_ ? static_cast<float>(way_[point].angle) : kUpright;
}

void CardinalRotation::placeAtStart(Node* node) const {
  node->setPosition(place(0));
  node->setRotation(heading(0) + kPictureTurn);
}

void CardinalRotation::update(float progress) {
  size_t last = way_.size() - 1;
  float passed = progress * static_cast<float>(last);  // points
  size_t from = std::min(static_cast<size_t>(passed), last);
  size_t to = std::min(from + 1, last);
  float share = passed - static_cast<float>(from);
  node()->setRotation(heading(from) + share * turn(heading(from), heading(to)) + kPictureTurn);
  node()->setPosition(place(from) + (place(to) - place(from)) * share);
}
