// Actions that change a value of a node over time: its scale, rotation, colour, opacity or progress.

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>

#include "engine/action/Action.h"
#include "engine/scene/Progress.h"

namespace engine {
namespace {

template <size_t N>
using Values = std::array<float, N>;

struct Scale {
  using Value = Values<2>;
  static Value read(const Node& node) { return {node.scaleX(), node.scaleY()}; }
  static void write(Node& node, const Value& value) { node.setScale(value[0], value[1]); }
};

struct Rotation {
  using Value = Values<1>;
  static Value read(const Node& node) { return {node.rotation()}; }
  static void write(Node& node, const Value& value) { node.setRotation(value[0]); }
};

uint8_t byte(float value) {
  return static_cast<uint8_t>(std::lround(std::clamp(value, 0.0f, 255.0f)));
}

struct Tint {
  using Value = Values<3>;
  static Value read(const Node& node) {
    Color color = node.color();
    return {float(color.red), float(color.green), float(color.blue)};
  }
  static void write(Node& node, const Value& value) {
    node.setColor({byte(value[0]), byte(value[1]), byte(value[2])});
  }
};

struct Opacity {
  using Value = Values<1>;
  static Value read(const Node& node) { return {float(node.opacity())}; }
  static void write(Node& node, const Value& value) { node.setOpacity(byte(value[0])); }
};

struct Percent {
  using Value = Values<1>;
  static Value read(const Node& node) {
    auto* progress = dynamic_cast<const Progress*>(&node);
    return {progress ? progress->percent() : 0};
  }
  static void write(Node& node, const Value& value) {
    if (auto* progress = dynamic_cast<Progress*>(&node)) progress->setPercent(value[0]);
  }
};

// Changes a property over time. The plan gets its present value as both `from` and `to`, and changes
// `to` or both.
template <class Property>
class Change : public TimedAction {
 public:
  using Value = typename Property::Value;
  using Plan = std::function<void(Value& from, Value& to)>;

  Change(float seconds, Plan plan) : TimedAction(seconds), plan_(std::move(plan)) {}

  void start(Node* node) override {
    TimedAction::start(node);
    from_ = to_ = Property::read(*node);
    plan_(from_, to_);
  }

  void update(float progress) override {
    Value now = to_;
    if (progress != 1) {
      for (size_t i = 0; i < now.size(); ++i) now[i] = from_[i] + (to_[i] - from_[i]) * progress;
    }
    Property::write(*node(), now);
  }

 private:
  Plan plan_;
  Value from_{};
  Value to_{};
};

template <class Property>
Action* changeTo(float seconds, typename Property::Value end) {
  return new Change<Property>(seconds, [=](auto&, auto& to) { to = end; });
}

// The way from one direction to another, at most half a turn.
float shortWay(float from, float to) {
  return std::remainder(to - from, 360.0f);
}

// Whole turns are taken off now and then, so that a node that turns for hours keeps its precision.
constexpr float kManyTurns = 100 * 360;

}  // namespace

Action* scaleTo(float seconds, float x, float y) {
  return changeTo<Scale>(seconds, {x, y});
}

Action* scaleTo(float seconds, float scale) {
  return scaleTo(seconds, scale, scale);
}

Action* scaleBy(float seconds, float x, float y) {
  return new Change<Scale>(seconds, [=](auto& from, auto& to) { to = {from[0] * x, from[1] * y}; });
}

Action* scaleBy(float seconds, float scale) {
  return scaleBy(seconds, scale, scale);
}

Action* rotateTo(float seconds, float degrees) {
  return new Change<Rotation>(seconds, [=](auto& from, auto& to) {
    to = {degrees};
    from = {degrees - shortWay(from[0], degrees)};
  });
}

Action* rotateBy(float seconds, float degrees) {
  return new Change<Rotation>(seconds, [=](auto& from, auto& to) {
    if (std::abs(from[0]) >= kManyTurns) from[0] = std::fmod(from[0], 360.0f);
    to = {from[0] + degrees};
  });
}

Action* tintTo(float seconds, Color color) {
  return changeTo<Tint>(seconds, {float(color.red), float(color.green), float(color.blue)});
}

Action* tintBy(float seconds, int red, int green, int blue) {
  return new Change<Tint>(seconds, [=](auto& from, auto& to) {
    to = {from[0] + float(red), from[1] + float(green), from[2] + float(blue)};
  });
}

Action* fadeIn(float seconds) {
  return fadeTo(seconds, 255);
}

Action* fadeOut(float seconds) {
  return fadeTo(seconds, 0);
}

Action* fadeTo(float seconds, uint8_t opacity) {
  return changeTo<Opacity>(seconds, {float(opacity)});
}

Action* progressTo(float seconds, float percent) {
  return changeTo<Percent>(seconds, {percent});
}

}  // namespace engine
