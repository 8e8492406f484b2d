// Actions that run at an uneven pace: slow at one end, springing back, bouncing.

#include <algorithm>
#include <cmath>

#include "engine/action/Action.h"

namespace engine {
namespace {

constexpr float kPi = 3.14159265358979f;

// Progress 0 to 1 in, bent progress out. The second argument is the rate or the period, where there is one.
using Curve = float (*)(float t, float bend);

class Ease : public TimedAction {
 public:
  Ease(Action* action, Curve curve, float bend = 0)
      : TimedAction(action->duration()),
        action_(action),
        timed_(dynamic_cast<TimedAction*>(action)),
        curve_(curve),
        bend_(bend) {}

  void start(Node* node) override {
    TimedAction::start(node);
    action_->start(node);
    spent_ = 0;
  }

  void stop() override {
    TimedAction::stop();
    action_->stop();
  }

  void update(float progress) override {
    float bent = progress >= 1 ? 1 : curve_(progress, bend_);
    if (timed_) {
      timed_->update(bent);
    } else {
      letPass(bent * duration());
    }
  }

 private:
  // Sequences and the like only go forward.
  void letPass(float until) {
    if (until <= spent_ && until < duration()) return;
    float dt = std::max(0.0f, until - spent_);
    spent_ = until;
    action_->advance(dt);
  }

  Ref<Action> action_;
  TimedAction* timed_;
  Curve curve_;
  float bend_;
  float spent_ = 0;
};

// The same curve the other way round, and both ends put together.
template <Curve In>
float out(float t, float bend) {
  return 1 - In(1 - t, bend);
}

template <Curve In>
float inOut(float t, float bend) {
  return t < 0.5f ? In(2 * t, bend) / 2 : 1 - In(2 - 2 * t, bend) / 2;
}

float power(float t, float rate) {
  return std::pow(t, rate);
}

float root(float t, float rate) {
  return std::pow(t, 1 / rate);
}

float sine(float t, float) {
  return 1 - std::cos(t * kPi / 2);
}

float exponential(float t, float) {
  return t <= 0 ? 0 : std::pow(2.0f, 10 * (t - 1));
}

float back(float t, float) {
  constexpr float kOvershoot = 1.70158f;  // a tenth of the way
  return t * t * ((kOvershoot + 1) * t - kOvershoot);
}

float bounceOut(float t, float) {
  constexpr float kSteepness = 7.5625f;
  constexpr float kWidth = 2.75f;
  struct Arc {
    float end, middle, floor;
  };
  constexpr Arc kArcs[] = {{1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {kWidth, 2.625f, 0.984375f}};
  for (const Arc& arc : kArcs) {
    if (t * kWidth >= arc.end) continue;
    float x = t - arc.middle / kWidth;
    return kSteepness * x * x + arc.floor;
  }
  return 1;
}

float elastic(float t, float period) {
  if (t <= 0) return 0;
  return -std::pow(2.0f, 10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * kPi / period);
}

}  // namespace

Action* easeIn(Action* action, float rate) {
  return new Ease(action, power, rate);
}
Action* easeOut(Action* action, float rate) {
  return new Ease(action, root, rate);
}
Action* easeInOut(Action* action, float rate) {
  return new Ease(action, inOut<power>, rate);
}
Action* easeSineIn(Action* action) {
  return new Ease(action, sine);
}
Action* easeSineOut(Action* action) {
  return new Ease(action, out<sine>);
}
Action* easeSineInOut(Action* action) {
  return new Ease(action, inOut<sine>);
}
Action* easeExponentialIn(Action* action) {
  return new Ease(action, exponential);
}
Action* easeExponentialOut(Action* action) {
  return new Ease(action, out<exponential>);
}
Action* easeExponentialInOut(Action* action) {
  return new Ease(action, inOut<exponential>);
}
Action* easeBackIn(Action* action) {
  return new Ease(action, back);
}
Action* easeBackOut(Action* action) {
  return new Ease(action, out<back>);
}
Action* easeBackInOut(Action* action) {
  return new Ease(action, inOut<back>);
}
Action* easeBounceIn(Action* action) {
  return new Ease(action, out<bounceOut>);
}
Action* easeBounceOut(Action* action) {
  return new Ease(action, bounceOut);
}
Action* easeElasticIn(Action* action, float period) {
  return new Ease(action, elastic, period);
}
Action* easeElasticOut(Action* action, float period) {
  return new Ease(action, out<elastic>, period);
}

}  // namespace engine
