#include "room/fish/CardinalRotation.h"

#include <algorithm>

#include "engine/scene/Node.h"

using namespace engine;

namespace {

constexpr float kStraight = 1;       // spline tension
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

void CardinalRotation::addPoint(float x, float y, float heading) {
  if (way_.empty()) headings_.clear();
  way_.push_back({x, y});
  headings_.push_back(heading);
}

void CardinalRotation::reserve(int points) {
  way_.reserve(points);
  headings_.reserve(points);
}

bool CardinalRotation::init(float secondsPerPoint) {
  if (way_.size() < 2) return false;
  SplineMove::init(secondsPerPoint * static_cast<float>(way_.size()), way_, kStraight);
  way_.clear();
  return true;
}

void CardinalRotation::placeAtStart(Node* node) const {
  node->setPosition(points().front());
  node->setRotation(headings_.front() + kPictureTurn);
}

void CardinalRotation::update(float progress) {
  const std::vector<Vec2>& way = points();
  size_t last = way.size() - 1;
  size_t from = progress >= 1 ? last : static_cast<size_t>(progress / stretch());
  size_t to = std::min(from + 1, last);
  float share = progress >= 1 ? 1 : (progress - stretch() * static_cast<float>(from)) / stretch();
  node()->setRotation(headings_[from] + share * turn(headings_[from], headings_[to]) + kPictureTurn);
  placeNode(way[from] + (way[to] - way[from]) * share);
}
