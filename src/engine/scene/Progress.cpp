#include "engine/scene/Progress.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/draw/Painter.h"

namespace engine {
namespace {

// Which part of a bar shows, along one of its sides: where it starts and how long it is, as shares of the
// side.
std::pair<float, float> shownSide(float midpoint, float rate, float share) {
  float length = 1 - rate + rate * share;
  return {midpoint * (1 - length), length};
}

// Where the hand of a clock, pinned to the picture's middle, meets its border after that share of a round.
Vec2 underHand(Size size, float share) {
  float angle = 2 * std::numbers::pi_v<float> * share;
  float x = std::sin(angle);
  float y = std::cos(angle);
  float reach = 0.5f / std::max(std::abs(x), std::abs(y));
  return {size.width * (0.5f + x * reach), size.height * (0.5f + y * reach)};
}

}  // namespace

Progress* Progress::create(const std::string& picture) {
  return create(Pictures::findOrPlaceholder(picture));
}

Progress* Progress::create(Picture* picture) {
  if (!picture) return nullptr;
  auto* progress = make<Progress>();
  progress->setPicture(picture);
  return progress;
}

Progress::Progress() {
  setAnchor({0.5f, 0.5f});
}

void Progress::setPicture(const std::string& picture) {
  setPicture(Pictures::find(picture));
}

void Progress::setPicture(Picture* picture) {
  if (!picture) return;
  picture_ = picture;
  setSize(picture->size);
}

void Progress::setPercent(float percent) {
  percent_ = std::clamp(percent, 0.0f, 100.0f);
}

void Progress::draw(Painter& painter, const Affine& local) {
  if (!picture_ || percent_ <= 0) return;
  Size whole = picture_->size;
  float share = percent_ / 100;
  if (kind_ == Kind::Bar) {
    auto [left, width] = shownSide(midpoint_.x, changeRate_.x, share);
    auto [bottom, height] = shownSide(midpoint_.y, changeRate_.y, share);
    Rect part = {left * whole.width, bottom * whole.height, width * whole.width, height * whole.height};
    painter.part(*picture_, part, part, local, color(), opacity());
    return;
  }
  // An eighth of a round goes from the middle of a side to a corner, or back, so each piece is a triangle.
  constexpr float kEighth = 0.125f;
  for (float from = 0; from < share; from += kEighth) {
    float to = std::min(from + kEighth, share);
    float direction = reversed_ ? -1 : 1;
    Vec2 middle = {whole.width / 2, whole.height / 2};
    painter.cutting(*picture_, {middle, underHand(whole, direction * from), underHand(whole, direction * to)},
                    local, color(), opacity());
  }
}

}  // namespace engine
