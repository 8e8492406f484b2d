#pragma once

#include "engine/base/Geometry.h"

// Plane geometry of the room: where bullets fly, how they rebound from the screen's edges, and what they hit.
//
// Angles are radians. A heading points along (sin a, cos a): 0 is straight up, pi / 2 to the right.
class VectorHelper {
 public:
  static constexpr float kPi = 3.1415925f;
  static constexpr float kTwoPi = 6.283185f;
  static constexpr float kHalfPi = 1.5707963f;
  static constexpr float kThreeHalfPi = 4.712389f;

  // Where the line through a and b meets that through c and d; not finite when they are parallel.
  static engine::Vec2 intersection(engine::Vec2 a, engine::Vec2 b, engine::Vec2 c, engine::Vec2 d);
  // The same for two points with headings.
  static engine::Vec2 intersection(engine::Vec2 p, float a, engine::Vec2 q, float b);
  // Where a ray leaves the screen.
  static engine::Vec2 GetBorderPoint(engine::Vec2 p, float heading);
  // Whether a point is on the screen: strictly inside, or in whole points with the edges included.
  static bool checkborder(engine::Vec2 p, bool strict);

  // Reflects a heading at the edge of the screen that p has reached.
  static void rebound(engine::Vec2 p, float& heading);
  // Reflects a heading at a vertical edge, a horizontal one, or both. False for neither.
  static bool rebound(bool vertical, bool horizontal, float& heading);

  // The cross product of a - c and b - c.
  static double multi(engine::Vec2 a, engine::Vec2 b, engine::Vec2 c);
  static bool off(float a, float b, float c);
  static float distance(engine::Vec2 a, engine::Vec2 b);
  static bool distanceTest(engine::Vec2 a, engine::Vec2 b, float r);
  // p turned by a, counterclockwise, about the origin.
  static engine::Vec2 rotationPoint(engine::Vec2 p, float a);
  // The angle between two vectors, 0 to pi.
  static float angel(engine::Vec2 u, engine::Vec2 v);
  // Whether p lies in the box between two corners, borders included.
  static bool betweenPoint(engine::Vec2 a, engine::Vec2 b, engine::Vec2 p);
  // Whether p lies in the quadrilateral whose corners follow each other as a, b, c, d.
  static bool isContain(engine::Vec2 p, engine::Vec2 a, engine::Vec2 b, engine::Vec2 c, engine::Vec2 d);
};
