#pragma once

#include "engine/base/Geometry.h"

namespace engine {

class Node;

// One finger on the screen, from press to release. Points are those of the design.
struct Touch {
  int finger = 0;
  Vec2 start;
  Vec2 previous;
  Vec2 position;
};

// Who wants to hear of touches. Only who claims a touch in touchBegan() gets the rest of it.
class TouchDelegate {
 public:
  virtual ~TouchDelegate();  // takes the registration away

  virtual bool touchBegan(const Touch& touch) = 0;
  virtual void touchMoved(const Touch&) {}
  virtual void touchEnded(const Touch&) {}
  virtual void touchCancelled(const Touch& touch) { touchEnded(touch); }
  // The node that the delegate stands for, or null. At equal priority a layer is never asked before what
  // hangs in it, and off the stage nobody is asked.
  virtual const Node* touchNode() const = 0;
};

// Who is asked first: the lower priority number; at equal priority the latest registered. A claim by a
// swallowing delegate ends the walk. Who is removed gets nothing more, not even of a touch it has claimed.
class Touches {
 public:
  // Registers anew, as the latest, when the delegate is already there.
  static void add(TouchDelegate* delegate, int priority, bool swallows);
  static void remove(TouchDelegate* delegate);
  static void removeAll();
  static bool has(const TouchDelegate* delegate);
  // Whether a finger is on the screen whose touch it has claimed.
  static bool isFollowing(const TouchDelegate* delegate);

  // Whether the touch may press this button; without one, whether it may do what nobody should do by
  // accident, such as firing a loaded skill. Quick taps at one place press only what the first of them
  // pressed, with the same words on it: who taps twice doesn't mean another button that lies there by now.
  static bool mayPress(const Touch& touch, const Node* button = nullptr);
  // For what mayPress() can't see: a button has sold something and would sell it again, or a window comes or
  // goes by itself. Quick taps that go on from before press nothing, nor does any touch during the rest, in
  // seconds: the player first has to see what has happened.
  static void endQuickTaps(float rest = 0);
  static constexpr float kUnasked = 0.8f;  // s, the rest for what comes by itself

  // What the player's fingers do. It reaches the delegates in the next step.
  static void press(int finger, Vec2 point);
  static void move(int finger, Vec2 point);
  static void release(int finger, Vec2 point);
  static void cancelAll();  // nobody knows what the fingers do now
  // One step's worth of what has come in; the director calls it. While the stage turns, it takes no new
  // touches.
  static void deliver(float dt, bool takesNew);
};

}  // namespace engine
