#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Scheduler.h"
#include "engine/scene/Director.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// A running scene that nobody else's state has touched.
Scene* openStage() {
  Scene* scene = Scene::create();
  Director::replaceScene(scene);
  Director::step(Director::kFrameTime);
  return scene;
}

}  // namespace

TEST(Director, ShowsTheFirstSceneAfterTheFirstStep) {
  Director::replaceScene(Scene::create());
  EXPECT_EQ(Director::runningScene(), nullptr);
  Director::step(Director::kFrameTime);
  ASSERT_NE(Director::runningScene(), nullptr);
  EXPECT_TRUE(Director::runningScene()->isRunning());
}

TEST(Node, ChildrenAreDrawnByZThenByAdding) {
  Scene* scene = openStage();
  Node* a = Node::create();
  Node* b = Node::create();
  Node* c = Node::create();
  scene->add(a, 1);
  scene->add(b, 0);
  scene->add(c, 1);
  EXPECT_THAT(scene->children(), ElementsAre(b, a, c));
}
