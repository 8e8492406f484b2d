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

// Receives touches. Only a delegate that claims a touch in touchBegan() gets the rest of it.
class TouchDelegate {
 public:
  virtual ~TouchDelegate();  // unregisters it

  virtual bool touchBegan(const Touch& touch) = 0;
  virtual void touchMoved(const Touch&) {}
  virtual void touchEnded(const Touch&) {}
  virtual void touchCancelled(const Touch& touch) { touchEnded(touch); }
  // The node that the delegate belongs to, or null. At equal priority, the delegates inside a layer are asked
  // before the layer. A delegate whose node is off the stage isn't asked.
  virtual const Node* touchNode() const = 0;
};

// Offers each touch to one delegate after the other: the lowest priority number first, at equal priority the
// latest registered. It stops at a swallowing delegate that claims the touch. A delegate that is removed gets
// nothing more, not even of a touch that it has claimed.
class Touches {
 public:
  // Registers anew, as the latest, when the delegate is already there.
  static void add(TouchDelegate* delegate, int priority, bool swallows);
  static void remove(TouchDelegate* delegate);
  static void removeAll();
  static bool has(const TouchDelegate* delegate);
  // Whether the delegate has claimed the touch of a finger that is still on the screen.
  static bool isFollowing(const TouchDelegate* delegate);

  // Whether the touch may press this button. Guards against double taps: a tap within half a second of the
  // last one, at the same place, presses no other button that has come there meanwhile, nor the same one if
  // its text has changed. Without a button: whether the touch may do what must not happen by accident, such
  // as firing a loaded skill.
  static bool mayPress(const Touch& touch, const Node* button = nullptr);
  // Call it when a button has sold something, or a window opens or closes by itself. Taps that continue a
  // quick series press nothing from now on, and no touch presses anything for `rest` seconds: the player
  // first has to see what has happened.
  static void endQuickTaps(float rest = 0);
  static constexpr float kUnasked = 0.8f;  // s, the rest when a window opens by itself

  // What the player's fingers do. It reaches the delegates in the next step.
  static void press(int finger, Vec2 point);
  static void move(int finger, Vec2 point);
  static void release(int finger, Vec2 point);
  static void cancelAll();  // call it when releases may have been missed
  // Hands out what has come in; the director calls it each step. While the scene flips over, no new touches
  // are taken.
  static void deliver(float dt, bool takesNew);
};

}  // namespace engine
