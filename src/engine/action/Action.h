#pragma once

#include <cstdint>
#include <initializer_list>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"

namespace engine {

class Node;

// Something that happens to a node over time. Actions are made by the functions below and started with
// Node::run():
//
//   ship->run(sequence({moveBy(1, {100, 0}), call({this, &Harbour::shipArrived})}));
//
// Several run on a node at once, and each ends on its exact value. Time left over in a sequence goes to its
// next member. An action runs on one node at a time; run again, it begins anew. Null, which a missing frame
// animation gives, counts as an action that does nothing.
class Action : public Object {
 public:
  static constexpr int kNoTag = -1;
  static constexpr float kGoesOn = -1;  // what advance() returns before the end

  void setTag(int tag) { tag_ = tag; }
  int tag() const { return tag_; }
  // The node that the action runs on; null before its start and after its end.
  Node* node() const { return node_; }

  // Starts the action on that node, or restarts it. Called in the action's first frame, not by Node::run().
  virtual void start(Node* node);
  // Lets time pass. Returns how much of `dt` is left over once the action has ended, and kGoesOn until then.
  virtual float advance(float dt) = 0;
  // An easing action calls this instead of advance(), to set how far the action has come. The progress may go
  // back, and below 0 or above 1, on the way; the last call has exactly 1.
  virtual void update(float progress);
  // Takes the action off its node, at the end or before it.
  virtual void stop();
  // Seconds; infinity for an action that never ends.
  virtual float duration() const { return 0; }

 protected:
  // Changes with each start() and stop(). An action that advances others compares it afterwards, since a
  // callback may have stopped or restarted this one.
  uint32_t runs() const { return runs_; }

 private:
  friend class Actions;

  Node* node_ = nullptr;
  Action* next_ = nullptr;  // the next action on the same node
  int place_ = -1;          // in the list of all running actions
  int tag_ = kNoTag;
  uint32_t runs_ = 0;
  bool begun_ = false;
};

// An action of a fixed length that is a function of its progress.
class TimedAction : public Action {
 public:
  explicit TimedAction(float duration = 0) : duration_(duration) {}
  void start(Node* node) override;
  float advance(float dt) override;
  float duration() const override { return duration_; }
  void update(float progress) override = 0;

 protected:
  void setDuration(float seconds) { duration_ = seconds; }

 private:
  float duration_;
  double elapsed_ = 0;
};

Action* moveTo(float seconds, Vec2 position);
Action* moveBy(float seconds, Vec2 way);  // overlapping moves add up
Action* jumpTo(float seconds, Vec2 position, float height, int jumps);
Action* jumpBy(float seconds, Vec2 way, float height, int jumps);
// A cubic curve: two control points and the end, absolute or counted from the start.
Action* bezierTo(float seconds, Vec2 control1, Vec2 control2, Vec2 end);
Action* bezierBy(float seconds, Vec2 control1, Vec2 control2, Vec2 end);
Action* place(Vec2 position);
Action* scaleTo(float seconds, float x, float y);
Action* scaleTo(float seconds, float scale);
Action* scaleBy(float seconds, float x, float y);
Action* scaleBy(float seconds, float scale);
Action* rotateTo(float seconds, float degrees);  // the short way round
Action* rotateBy(float seconds, float degrees);
Action* tintTo(float seconds, Color color);
Action* tintBy(float seconds, int red, int green, int blue);
Action* fadeIn(float seconds);  // this and the next two start from the present opacity
Action* fadeOut(float seconds);
Action* fadeTo(float seconds, uint8_t opacity);
Action* blink(float seconds, int times);  // ends as visible as it began
Action* show();
Action* hide();
Action* flipX(bool flipped);
Action* flipY(bool flipped);
Action* delay(float seconds);
Action* call(const Handler<>& handler);
Action* call(const Handler<Node*>& handler);               // the handler gets the node
Action* call(const Handler<void*>& handler, void* value);  // the handler gets `value`
Action* call(const Handler<Node*, void*>& handler, void* value);
Action* removeSelf(bool cleanUp = true);
Action* progressTo(float seconds, float percent);  // of a Progress node

Action* sequence(std::initializer_list<Action*> actions);
Action* sequence(const std::vector<Action*>& actions);
Action* spawn(std::initializer_list<Action*> actions);
Action* spawn(const std::vector<Action*>& actions);
Action* repeat(Action* action, uint32_t times);
Action* forever(Action* action);  // an action that takes no time runs once a frame

// Easing. Actions that take no time, or never end, run without it.
Action* easeIn(Action* action, float rate);
Action* easeOut(Action* action, float rate);
Action* easeInOut(Action* action, float rate);
Action* easeSineIn(Action* action);
Action* easeSineOut(Action* action);
Action* easeSineInOut(Action* action);
Action* easeExponentialIn(Action* action);
Action* easeExponentialOut(Action* action);
Action* easeExponentialInOut(Action* action);
Action* easeBackIn(Action* action);
Action* easeBackOut(Action* action);
Action* easeBackInOut(Action* action);
Action* easeBounceOut(Action* action);
Action* easeElasticOut(Action* action, float period = 0.3f);

// The action itself, or one that does nothing in the place of null.
Action* orNothing(Action* action);

// Runs the actions of all nodes; the director steps it.
class Actions {
 public:
  static Action* run(Action* action, Node* node);
  static void stop(Action* action);
  static void stop(const Node* node, int tag);  // all with that tag
  static void stopAll(const Node* node);
  static Action* find(const Node* node, int tag);
  // Actions that are started between this call and the next step() begin one frame later.
  static void beginFrame();
  static void step(float dt);
};

}  // namespace engine
