#include <cmath>

#include "engine/action/Action.h"
#include "engine/scene/Node.h"

namespace engine {
namespace {

// Whole 1/1024 points: adding them up has no rounding, so moves that overlap still end exactly.
Vec2 inSteps(Vec2 way) {
  constexpr float kSteps = 1024;
  return {std::nearbyint(way.x * kSteps) / kSteps, std::nearbyint(way.y * kSteps) / kSteps};
}

// A straight move, and the base of the others. Whatever else moves the node meanwhile adds to it.
class Move : public TimedAction {
 public:
  // The end is a place in the parent, or counted from where the move begins.
  enum Kind { To, By };

  Move(float seconds, Vec2 end, Kind kind) : TimedAction(seconds), end_(end), kind_(kind) {}

  void start(Node* node) override {
    TimedAction::start(node);
    begin_ = last_ = node->position();
    others_ = {};
    way_ = counted(end_);
  }

  void update(float progress) override {
    Vec2 place = begin_ + inSteps(wayAt(progress));
    if (progress == 1) place = kind_ == To ? end_ : begin_ + end_;
    others_ += node()->position() - last_;
    node()->setPosition(place + others_);
    last_ = node()->position();
  }

 protected:
  // A point of the move as counted from its beginning.
  Vec2 counted(Vec2 point) const { return kind_ == To ? point - begin_ : point; }
  Vec2 way() const { return way_; }
  virtual Vec2 wayAt(float progress) const { return way_ * progress; }

 private:
  Vec2 end_;
  Kind kind_;
  Vec2 begin_;
  Vec2 way_;
  Vec2 last_;    // where this move has put the node
  Vec2 others_;  // how far others have moved the node since the beginning
};

class Jump : public Move {
 public:
  Jump(float seconds, Vec2 end, Kind kind, float height, int jumps)
      : Move(seconds, end, kind), height_(height), jumps_(jumps) {}

 protected:
  Vec2 wayAt(float progress) const override {
    float part = progress * static_cast<float>(jumps_);
    part -= std::floor(part);
    return way() * progress + Vec2{0, height_ * 4 * part * (1 - part)};
  }

 private:
  float height_;
  int jumps_;
};

class Bezier : public Move {
 public:
  Bezier(float seconds, Vec2 control1, Vec2 control2, Vec2 end, Kind kind)
      : Move(seconds, end, kind), control1_(control1), control2_(control2) {}

 protected:
  Vec2 wayAt(float t) const override {
    float s = 1 - t;
    return counted(control1_) * (3 * s * s * t) + counted(control2_) * (3 * s * t * t) + way() * (t * t * t);
  }

 private:
  Vec2 control1_;
  Vec2 control2_;
};

}  // namespace

Action* moveTo(float seconds, Vec2 position) {
  return new Move(seconds, position, Move::To);
}

Action* moveBy(float seconds, Vec2 way) {
  return new Move(seconds, way, Move::By);
}

Action* jumpTo(float seconds, Vec2 position, float height, int jumps) {
  return new Jump(seconds, position, Move::To, height, jumps);
}

Action* jumpBy(float seconds, Vec2 way, float height, int jumps) {
  return new Jump(seconds, way, Move::By, height, jumps);
}

Action* bezierTo(float seconds, Vec2 control1, Vec2 control2, Vec2 end) {
  return new Bezier(seconds, control1, control2, end, Move::To);
}

Action* bezierBy(float seconds, Vec2 control1, Vec2 control2, Vec2 end) {
  return new Bezier(seconds, control1, control2, end, Move::By);
}

}  // namespace engine
