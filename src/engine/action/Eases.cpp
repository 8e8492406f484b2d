// Actions that run at an uneven pace: slow at one end, springing back, bouncing.

#include <cmath>

#include "engine/action/Action.h"
#include "engine/action/Curves.h"

namespace engine {
namespace {

using namespace curves;

class Ease : public TimedAction {
 public:
  Ease(Action* action, Curve curve, float bend)
      : TimedAction(action->duration()), action_(action), curve_(curve), bend_(bend) {}

  void start(Node* node) override {
    TimedAction::start(node);
    action_->start(node);
  }

  void stop() override {
    TimedAction::stop();
    action_->stop();
  }

  void update(float progress) override { action_->update(progress >= 1 ? 1 : curve_(progress, bend_)); }

 private:
  Ref<Action> action_;
  Curve curve_;
  float bend_;
};

Action* eased(Action* action, Curve curve, float bend = 0) {
  action = orNothing(action);
  bool hasPace = action->duration() > 0 && !std::isinf(action->duration());
  return hasPace ? new Ease(action, curve, bend) : action;
}

}  // namespace

Action* easeIn(Action* action, float rate) {
  return eased(action, power, rate);
}
Action* easeOut(Action* action, float rate) {
  return eased(action, root, rate);
}
Action* easeInOut(Action* action, float rate) {
  return eased(action, inOut<power>, rate);
}
Action* easeSineIn(Action* action) {
  return eased(action, sine);
}
Action* easeSineOut(Action* action) {
  return eased(action, out<sine>);
}
Action* easeSineInOut(Action* action) {
  return eased(action, inOut<sine>);
}
Action* easeExponentialIn(Action* action) {
  return eased(action, exponential);
}
Action* easeExponentialOut(Action* action) {
  return eased(action, out<exponential>);
}
Action* easeExponentialInOut(Action* action) {
  return eased(action, inOut<exponential>);
}
Action* easeBackIn(Action* action) {
  return eased(action, back);
}
Action* easeBackOut(Action* action) {
  return eased(action, out<back>);
}
Action* easeBackInOut(Action* action) {
  return eased(action, inOut<back>);
}
Action* easeBounceOut(Action* action) {
  return eased(action, bounceOut);
}
Action* easeElasticOut(Action* action, float period) {
  return eased(action, out<elastic>, period);
}

}  // namespace engine
