#include <gtest/gtest.h>

#include "GameView/SmallGame/fruit/Box.h"
#include "GameView/SmallGame/fruit/GameLogic.h"
#include "support/Stage.h"

using Fruit::Box;

namespace {

struct Watch : engine::Node {
  bool arrived = false;
  void arrive() { arrived = true; }
};

}  // namespace

TEST_F(Stage, TheFruitLightStopsWhereItShall) {
  Box* light = Box::create("Fruit_box0.png");
  Watch* watch = new Watch;
  layer_->add(light);
  layer_->add(watch);
  for (int from = 0; from < Fruit::kLamps; ++from) {
    for (int to = 0; to < Fruit::kLamps; to += from % 5 + 1) {
      watch->arrived = false;
      light->runBox(from, to, {{}, {}, {watch, &Watch::arrive}});
      int frames = 0;
      while (!watch->arrived && ++frames < 400) pass(kFrame);
      EXPECT_EQ(light->lamp(), to) << "from " << from;
      EXPECT_GE(frames, 60 * (119 * 0.03 + 0.5) - 3);
      EXPECT_LE(frames, 60 * (142 * 0.03 + 0.5) + 3);
    }
  }
}
