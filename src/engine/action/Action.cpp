#include "engine/action/Action.h"

#include <algorithm>

#include "engine/base/Prefetch.h"
#include "engine/scene/Node.h"

namespace engine {
namespace {

// Sixty steps of 1/60 s are one second, whatever the rounding.
constexpr double kRounding = 1e-5;

// All running actions, in the order of their start. One that stops leaves a gap until the end of the step.
std::vector<Ref<Action>>& running() {
  static auto* all = new std::vector<Ref<Action>>;
  return *all;
}

// How much to prefetch before an action: the parts of a sequence are allocated right before it.
constexpr int kMembers = 384;  // bytes

constexpr size_t kNoFrame = static_cast<size_t>(-1);
size_t frameEnd = kNoFrame;  // actions from here on wait for the next frame
bool hasGaps = false;

}  // namespace

void Action::start(Node* node) {
  node_ = node;
  ++runs_;
}

void Action::stop() {
  node_ = nullptr;
  ++runs_;
}

void Action::update(float progress) {
  if (progress == 1) advance(0);
}

void TimedAction::start(Node* node) {
  Action::start(node);
  elapsed_ = 0;
}

float TimedAction::advance(float dt) {
  elapsed_ += dt;
  double left = elapsed_ - duration_;
  if (left < -kRounding) {
    update(static_cast<float>(elapsed_ / duration_));
    return kGoesOn;
  }
  update(1);
  return static_cast<float>(std::max(left, 0.0));
}

Action* Actions::run(Action* action, Node* node) {
  action = orNothing(action);
  stop(action);
  action->node_ = node;
  action->begun_ = false;
  action->next_ = node->firstAction_;
  node->firstAction_ = action;
  action->place_ = static_cast<int>(running().size());
  running().push_back(action);
  return action;
}

void Actions::stop(Action* action) {
  if (!action || action->place_ < 0) return;
  Action** link = &action->node_->firstAction_;
  while (*link != action) link = &(*link)->next_;
  *link = action->next_;
  int place = std::exchange(action->place_, -1);
  hasGaps = true;
  action->stop();
  running()[place] = nullptr;
}

void Actions::stop(const Node* node, int tag) {
  for (Action* action = node->firstAction_; action;) {
    Action* next = action->next_;
    if (action->tag_ == tag) stop(action);
    action = next;
  }
}

void Actions::stopAll(const Node* node) {
  while (node->firstAction_) stop(node->firstAction_);
}

Action* Actions::find(const Node* node, int tag) {
  Action* action = node->firstAction_;
  while (action && action->tag_ != tag) action = action->next_;
  return action;
}

void Actions::beginFrame() {
  frameEnd = running().size();
}

void Actions::step(float dt) {
  std::vector<Ref<Action>>& all = running();
  size_t end = std::min(frameEnd, all.size());
  for (size_t i = 0; i < end; ++i) {
    prefetch(all, i, kMembers, sizeof(Action));
    Action* action = all[i].get();
    if (!action || !action->node_->hearsTime()) continue;
    if (!std::exchange(action->begun_, true)) action->start(action->node_);
    float left = action->advance(dt);
    if (left >= 0 && all[i] == action) stop(action);
  }
  frameEnd = kNoFrame;
  if (!std::exchange(hasGaps, false)) return;
  std::erase(running(), nullptr);
  for (size_t i = 0; i < running().size(); ++i) running()[i]->place_ = static_cast<int>(i);
}

}  // namespace engine
