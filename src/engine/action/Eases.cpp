// Actions that run at an uneven pace: slow at one end, springing back, bouncing.

#include <algorithm>
#include <cmath>

#include "engine/action/Action.h"
#include "engine/action/Curves.h"

namespace engine {
namespace {

using namespace curves;

class Ease : public TimedAction {
 public:
  Ease(Action* action, Curve curve, float bend = 0)
      : action_(orNothing(action)), timed_(dynamic_cast<TimedAction*>(action)), curve_(curve), bend_(bend) {
    setDuration(action_->duration());
  }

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
