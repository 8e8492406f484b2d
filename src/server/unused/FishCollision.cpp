#include "server/unused/FishCollision.h"

#include <algorithm>
#include <cmath>

namespace FishSpace {
namespace {

// Whether p, on the line through a and b, lies between them.
bool isBetween(CollisionPoint a, CollisionPoint b, double x, double y) {
  return x >= std::min(a.x, b.x) && x <= std::max(a.x, b.x) && y >= std::min(a.y, b.y) &&
         y <= std::max(a.y, b.y);
}

template <class Test>
bool anyEdge(const FishCollision::Polygon& polygon, Test test) {
  for (size_t i = 0; i < polygon.size(); ++i) {
    if (test(polygon[i], polygon[(i + 1) % polygon.size()])) return true;
  }
  return false;
}

}  // namespace

double FishCollision::Mulpti(CollisionPoint a, CollisionPoint b, CollisionPoint c) {
  return double(c.y - a.y) * (b.x - a.x) - double(b.y - a.y) * (c.x - a.x);
}

float FishCollision::FishDistance(CollisionPoint a, CollisionPoint b, CollisionPoint p) {
  double length = std::hypot(b.x - a.x, b.y - a.y);
  if (length == 0) return static_cast<float>(std::hypot(p.x - a.x, p.y - a.y));
  return static_cast<float>(std::abs(Mulpti(a, b, p)) / length);
}

FishCollision::Region FishCollision::PtInRegion(const Polygon& polygon, int x, int y) {
  CollisionPoint p{x, y, 0};
  for (const CollisionPoint& corner : polygon) {
    if (corner.x == x && corner.y == y) return kOnCorner;
  }
  auto isOn = [p](CollisionPoint a, CollisionPoint b) {
    return Mulpti(a, b, p) == 0 && isBetween(a, b, p.x, p.y);
  };
  if (anyEdge(polygon, isOn)) return kOnEdge;
  // A ray towards smaller x leaves the polygon as often as it enters it, and once more from inside. The lower
  // end of an edge belongs to it, the upper doesn't.
  int crossed = 0;
  anyEdge(polygon, [&](CollisionPoint a, CollisionPoint b) {
    if (a.y > b.y) std::swap(a, b);
    if (p.y >= a.y && p.y < b.y && Mulpti(a, b, p) < 0) ++crossed;
    return false;
  });
  return crossed % 2 == 1 ? kInside : kOutside;
}

bool FishCollision::OccurCollision(const Polygon& a, const Polygon& b) {
  auto holdsCorner = [](const Polygon& area, const Polygon& corners) {
    return area.size() >= 3 && std::any_of(corners.begin(), corners.end(), [&](const CollisionPoint& each) {
             return PtInRegion(area, each.x, each.y) != kOutside;
           });
  };
  return holdsCorner(a, b) || holdsCorner(b, a);
}

bool FishCollision::TwoLineIntersect(CollisionPoint a, CollisionPoint b, CollisionPoint c, CollisionPoint d) {
  bool near = std::max(a.x, b.x) >= std::min(c.x, d.x) && std::max(c.x, d.x) >= std::min(a.x, b.x) &&
              std::max(a.y, b.y) >= std::min(c.y, d.y) && std::max(c.y, d.y) >= std::min(a.y, b.y);
  return near && Mulpti(a, b, c) * Mulpti(a, b, d) <= 0 && Mulpti(c, d, a) * Mulpti(c, d, b) <= 0;
}

bool FishCollision::TwoPolygonIntersect(const Polygon& a, const Polygon& b) {
  return anyEdge(a, [&b](CollisionPoint from, CollisionPoint to) {
    return anyEdge(b, [=](CollisionPoint c, CollisionPoint d) { return TwoLineIntersect(from, to, c, d); });
  });
}

bool FishCollision::PtInCircle(const Polygon& polygon, CollisionPoint centre, int radius) {
  return anyEdge(polygon, [=](CollisionPoint a, CollisionPoint b) {
    double length = std::hypot(b.x - a.x, b.y - a.y);
    double distance = FishDistance(a, b, centre);
    if (length == 0 || distance > radius) return false;
    // The circle crosses the line at `foot` - `half` and `foot` + `half`, measured along it from a.
    double alongX = (b.x - a.x) / length;
    double alongY = (b.y - a.y) / length;
    double foot = (centre.x - a.x) * alongX + (centre.y - a.y) * alongY;
    double half = std::sqrt(radius * double(radius) - distance * distance);
    auto isOnEdge = [=](double place) { return place >= 0 && place <= length; };
    return isOnEdge(foot - half) || isOnEdge(foot + half);
  });
}

}  // namespace FishSpace
