#pragma once

#include <vector>

#include "server/sea/FishConfInfo.h"

namespace FishSpace {

// Nothing in the game calls this: the rooms find their hits by other means (VectorHelper). Hit tests on
// polygons, whose corners are the collision points of a fish type, closed from the last back to the first.
class FishCollision {
 public:
  using Polygon = std::vector<CollisionPoint>;
  enum Region { kOutside = 0, kInside = 1, kOnCorner = 2, kOnEdge = 3 };

  static Region PtInRegion(const Polygon& polygon, int x, int y);
  // Whether a corner of one lies in the other or on it.
  static bool OccurCollision(const Polygon& a, const Polygon& b);
  // Whether the line segments from a to b and from c to d meet.
  static bool TwoLineIntersect(CollisionPoint a, CollisionPoint b, CollisionPoint c, CollisionPoint d);
  static bool TwoPolygonIntersect(const Polygon& a, const Polygon& b);
  // Whether a circle touches an edge.
  static bool PtInCircle(const Polygon& polygon, CollisionPoint centre, int radius);

  // The distance from p to the line through a and b.
  static float FishDistance(CollisionPoint a, CollisionPoint b, CollisionPoint p);
  // Above 0 when a, b, c turn to the left, 0 when they lie on one line.
  static double Mulpti(CollisionPoint a, CollisionPoint b, CollisionPoint c);
};

}  // namespace FishSpace
