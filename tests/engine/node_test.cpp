#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <functional>

#include "engine/EmptyStage.h"
#include "engine/action/Action.h"
#include "engine/base/Log.h"
#include "engine/base/Scheduler.h"

// A function of the address sanitizer, under which every test runs.
extern "C" size_t __sanitizer_get_current_allocated_bytes();

using namespace engine;
using testing::ElementsAre;

namespace {

using Events = std::vector<std::string>;

// Writes down when it enters and leaves.
struct Actor : Node {
  explicit Actor(const std::string& name) { setName(name); }
  void enter() override {
    Node::enter();
    events.push_back(name() + " enters");
    if (onEnter) std::exchange(onEnter, nullptr)();
  }
  void entered() override {
    Node::entered();
    events.push_back(name() + " has entered");
  }
  void leave() override {
    events.push_back(name() + " leaves");
    if (onLeave) std::exchange(onLeave, nullptr)();
    Node::leave();
  }
  void tick(float) { ++ticks; }

  std::function<void()> onEnter;
  std::function<void()> onLeave;
  int ticks = 0;
  static inline Events events;
};

}  // namespace

TEST(Node, ChildrenAreDrawnByZThenByAdding) {
  Scene* scene = openStage();
  Node* a = Node::create();
  Node* b = Node::create();
  Node* c = Node::create();
  scene->add(a, 1);
  scene->add(b, 0);
  scene->add(c, 1);
  EXPECT_THAT(scene->children(), ElementsAre(b, a, c));
  b->setZ(1);
  EXPECT_THAT(scene->children(), ElementsAre(a, b, c));
}

TEST(Node, EntersOnceInsideTheAddCall) {
  Scene* scene = Scene::create();
  Actor* first = new Actor("first");
  Actor* second = new Actor("second");
  Actor* sibling = new Actor("sibling");
  first->onEnter = [&] {
    scene->add(sibling);  // the scene is still entering
    EXPECT_THAT(Actor::events, ElementsAre("first enters", "sibling enters"));
  };
  scene->add(first);
  scene->add(second);
  Director::replaceScene(scene);
  stepFrames(1);
  EXPECT_THAT(Actor::events, ElementsAre("first enters", "sibling enters", "second enters",
                                         "first has entered", "second has entered", "sibling has entered"));

  Actor::events.clear();
  scene->Node::enter();  // does nothing for a node that has entered already
  Actor* late = new Actor("late");
  late->add(new Actor("child"));
  scene->add(late);
  scene->add(late);  // refused
  EXPECT_THAT(Actor::events,
              ElementsAre("child enters", "late enters", "child has entered", "late has entered"));
  EXPECT_EQ(Log::errors(), 1);
}

TEST(Node, LeavesOnceByEveryWayOut) {
  Scene* scene = openStage();
  std::vector<std::function<void(Actor*)>> waysOut = {
      [&](Actor* actor) { scene->remove(actor); },
      [&](Actor*) { scene->removeByTag(7); },
      [&](Actor*) { scene->removeAll(); },
      [&](Actor* actor) { actor->removeFromParent(); },
      [&](Actor* actor) {  // asks to be removed again while it leaves, as pages that close themselves do
        actor->onLeave = [=] { actor->removeFromParent(); };
        scene->removeAll();
      },
      [&](Actor*) {
        Director::replaceScene(Scene::create());
        stepFrames(1);
      },
  };
  for (const auto& wayOut : waysOut) {
    Ref<Actor> actor = new Actor("actor");
    Ref<Actor> child = new Actor("child");
    actor->add(child.get());
    scene->add(actor.get(), 0, 7);
    Actor::events.clear();
    wayOut(actor.get());
    EXPECT_THAT(Actor::events, ElementsAre("actor leaves", "child leaves"));
    EXPECT_FALSE(child->isRunning());
  }
}

TEST(Node, RemovalStopsTimersAndActionsBelowUnlessTheyAreToWait) {
  Scene* scene = openStage();
  for (bool cleanUp : {true, false}) {
    Ref<Actor> parent = new Actor("parent");
    Actor* child = new Actor("child");
    parent->add(child);
    scene->add(parent.get());
    Scheduler::every({child, &Actor::tick});
    child->run(moveBy(1, {60, 0}));
    stepFrames(1);
    scene->remove(parent.get(), cleanUp);
    stepFrames(5);  // off the stage nothing moves
    EXPECT_EQ(child->ticks, 1);
    EXPECT_FLOAT_EQ(child->position().x, 1);
    scene->add(parent.get());
    stepFrames(1);
    EXPECT_EQ(child->ticks, cleanUp ? 1 : 2);
    EXPECT_FLOAT_EQ(child->position().x, cleanUp ? 1 : 2);
    scene->removeAll();
  }
}

TEST(Node, OutlivesItsParentWhereSomebodyHoldsIt) {
  int before = Object::living();
  Ref<Node> child = Node::create();
  Node::create()->add(child.get());
  Object::sweep();
  EXPECT_EQ(child->parent(), nullptr);
  EXPECT_EQ(Object::living(), before + 1);
}

TEST(Node, MayRemoveItselfInItsOwnTimer) {
  struct Guest : Actor {
    using Actor::Actor;
    void go(float) {
      removeFromParent();  // the parent was its last owner
      setName("gone");
    }
  };
  Scene* scene = openStage();
  int before = Object::living();
  Guest* guest = new Guest("guest");
  scene->add(guest);
  Scheduler::every({guest, &Guest::go});
  stepFrames(1);
  EXPECT_EQ(Object::living(), before);
}

TEST(Node, PausingHoldsBackItsOwnTimeOnly) {
  Scene* scene = openStage();
  Actor* parent = new Actor("parent");
  Actor* child = new Actor("child");
  parent->add(child);
  parent->pauseTime();
  scene->add(parent);  // entering doesn't end the pause
  for (Actor* actor : {parent, child}) Scheduler::every({actor, &Actor::tick});
  stepFrames(2);
  EXPECT_EQ(parent->ticks, 0);
  EXPECT_EQ(child->ticks, 2);
  parent->resumeTime();
  stepFrames(1);
  EXPECT_EQ(parent->ticks, 1);
}

TEST(Node, PointsLeadThroughAllParents) {
  Layer* layer = Layer::create();
  layer->setScale(0.5f);
  EXPECT_EQ(layer->toScreen({568, 320}), (Vec2{568, 320}));
  EXPECT_EQ(layer->toScreen({0, 0}), (Vec2{284, 160}));

  Node* node = Node::create();
  node->setSize({100, 40});
  node->setAnchor({0.5f, 0.5f});
  node->setPosition({568, 320});
  node->setRotation(90);  // clockwise: its right side is down
  layer->add(node);
  Vec2 right = node->toScreen({100, 20});
  EXPECT_NEAR(right.x, 568, 0.001);
  EXPECT_NEAR(right.y, 320 - 25, 0.001);
  EXPECT_NEAR(node->toLocal(right).x, 100, 0.001);
  EXPECT_TRUE(node->isUnder({568, 320 + 24}));
  EXPECT_FALSE(node->isUnder({568 + 24, 320}));
}

TEST(Node, LeaveMemoryWhereItWas) {
  Scene* scene = openStage();
  auto showAndDrop = [&] {
    for (int i = 0; i < 1000; ++i) {
      Actor* actor = new Actor("actor");
      actor->add(Node::create());
      scene->add(actor, i % 3);
      actor->run(forever(rotateBy(1, 360)));
      Scheduler::every({actor, &Actor::tick});
    }
    stepFrames(2);
    scene->removeAll();
    stepFrames(1);
    Actor::events.clear();
    return __sanitizer_get_current_allocated_bytes();
  };
  showAndDrop();
  size_t before = showAndDrop();
  EXPECT_EQ(showAndDrop(), before);
}
