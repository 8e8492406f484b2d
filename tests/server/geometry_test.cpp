#include <gtest/gtest.h>

#include "server/sea/VectorHelper.h"

using engine::Vec2;

namespace {

constexpr float kPi = VectorHelper::kPi;

TEST(VectorHelper, ReboundsAtTheNearestEdge) {
  struct Case {
    const char* where;
    Vec2 at;
    float heading;
    float expected;
  };
  const Case kCases[] = {
      {"right edge", {1134, 300}, kPi / 4, 7 * kPi / 4},
      {"left edge", {2, 300}, 7 * kPi / 4, kPi / 4},
      {"top edge", {500, 639}, kPi / 4, 3 * kPi / 4},
      {"bottom edge", {500, 1}, 3 * kPi / 4, kPi / 4},
      {"corner", {1, 1}, 5 * kPi / 4, kPi / 4},
      {"near the right edge", {1100, 300}, kPi / 4, 7 * kPi / 4},
      {"near the bottom edge", {500, 30}, 3 * kPi / 4, kPi / 4},
      {"straight up at the side", {1135, 300}, 0, 2 * kPi},
  };
  for (const Case& c : kCases) {
    float heading = c.heading;
    VectorHelper::rebound(c.at, heading);
    EXPECT_NEAR(heading, c.expected, 1e-5) << c.where;
  }
  float heading = 1;
  EXPECT_FALSE(VectorHelper::rebound(false, false, heading));
  EXPECT_EQ(heading, 1);
}

TEST(VectorHelper, FindsWhereARayLeavesTheScreen) {
  struct Case {
    float heading;
    Vec2 expected;
  };
  const Case kCases[] = {
      {0, {568, 640}},      {kPi / 4, {888, 640}},    {kPi / 2, {1136, 320}},  {3 * kPi / 4, {888, 0}},
      {kPi, {568, 0}},      {5 * kPi / 4, {248, 0}},  {3 * kPi / 2, {0, 320}}, {7 * kPi / 4, {248, 640}},
      {-kPi / 2, {0, 320}}, {1.3f, {1136, 477.685f}},
  };
  for (const Case& c : kCases) {
    Vec2 border = VectorHelper::GetBorderPoint({568, 320}, c.heading);
    EXPECT_NEAR(border.x, c.expected.x, 0.1) << c.heading;
    EXPECT_NEAR(border.y, c.expected.y, 0.1) << c.heading;
  }
}

TEST(VectorHelper, TellsInsideFromOutside) {
  EXPECT_TRUE(VectorHelper::checkborder({1136, 320}, false));
  EXPECT_FALSE(VectorHelper::checkborder({1136, 320}, true));
  EXPECT_FALSE(VectorHelper::checkborder({1137, 320}, false));

  // A fish's box, turned by 45 degrees around (100, 100).
  Vec2 corners[] = {{100, 170}, {170, 100}, {100, 30}, {30, 100}};
  auto contains = [&](Vec2 p) {
    return VectorHelper::isContain(p, corners[0], corners[1], corners[2], corners[3]);
  };
  EXPECT_TRUE(contains({100, 100}));
  EXPECT_TRUE(contains({130, 130}));
  EXPECT_FALSE(contains({150, 150}));
  EXPECT_FALSE(contains({40, 40}));
}

}  // namespace
