#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <functional>

#include "engine/EmptyStage.h"
#include "engine/action/SplineMove.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/Progress.h"

using namespace engine;
using testing::ElementsAre;

// A function of the address sanitizer, under which every test runs.
extern "C" int __sanitizer_install_malloc_and_free_hooks(void (*allocated)(const volatile void*, size_t),
                                                         void (*freed)(const volatile void*));

namespace {

struct Player : Node {
  void note() { notes.push_back(frame); }
  void again() {
    note();
    run(flight.get());
  }
  void vanish() { removeFromParent(); }
  void count(float) { ++frame; }

  int frame = 0;
  std::vector<int> notes;
  Ref<Action> flight;
};

Player* openPlayer() {
  Scene* scene = openStage();
  Player* player = new Player;
  scene->add(player);
  Scheduler::every({player, &Player::count});
  return player;
}

int allocations = 0;

}  // namespace

TEST(Actions, EndExactly) {
  Player* player = openPlayer();
  struct Case {
    Ref<Action> action;
    std::function<bool()> holds;
  };
  Vec2 odd = {33.3f, 0.1f};
  const Case cases[] = {
      {moveTo(0.3f, odd), [=] { return player->position() == odd; }},
      {easeBackOut(moveBy(0.3f, {10, 20})), [=] { return player->position() == odd + Vec2{10, 20}; }},
      {easeElasticOut(moveTo(0.3f, {0, 0})), [=] { return player->position() == Vec2{}; }},
      {easeBackIn(easeIn(moveBy(0.3f, {0, 0}), 2.5f)), [=] { return player->position() == Vec2{}; }},
      {jumpBy(0.3f, {50, 0}, 100, 2), [=] { return player->position() == Vec2{50, 0}; }},
      {jumpTo(0.3f, odd, 100, 3), [=] { return player->position() == odd; }},
      {bezierBy(0.3f, {0, 100}, {100, 100}, {100, 0}),
       [=] { return player->position() == odd + Vec2{100, 0}; }},
      {bezierTo(0.3f, {0, 100}, {100, 100}, odd), [=] { return player->position() == odd; }},
      {SplineMove::create(0.3f, {{0, 0}, {100, 100}, {200, 0}}),
       [=] { return player->position() == Vec2{200, 0}; }},
      {easeBounceOut(scaleTo(0.3f, 0.7f, -1.1f)),
       [=] { return player->scaleX() == 0.7f && player->scaleY() == -1.1f; }},
      {rotateTo(0.3f, 350), [=] { return player->rotation() == 350; }},
      {rotateTo(0.3f, 10), [=] { return player->rotation() == 10; }},
      {rotateBy(0.3f, 720), [=] { return player->rotation() == 730; }},
      {easeSineOut(fadeTo(0.3f, 77)), [=] { return player->opacity() == 77; }},
      {tintTo(0.3f, {255, 0, 0}), [=] { return player->color() == Color{255, 0, 0}; }},
      {tintBy(0.3f, 0, 255, 300), [=] { return player->color() == Color{255, 255, 255}; }},
      {blink(0.3f, 3), [=] { return player->isVisible(); }},
  };
  for (const Case& one : cases) {
    player->run(one.action.get());
    stepFrames(17);
    EXPECT_NE(one.action->node(), nullptr) << &one - cases;
    stepFrames(1);
    EXPECT_TRUE(one.holds()) << &one - cases;
    EXPECT_EQ(one.action->node(), nullptr);
  }

  Progress* ring = Progress::create(new Picture);
  player->add(ring);
  ring->run(progressTo(0.3f, 70));
  stepFrames(18);
  EXPECT_EQ(ring->percent(), 70);
}

// An ease that overshoots its end does so in the parts of a composed action, too. Calls come when the eased
// time reaches them.
TEST(Actions, EasesLeadComposedActions) {
  Player* player = openPlayer();
  auto note = [=] { return call({player, &Player::note}); };
  struct Case {
    Ref<Action> action;
    float end;
    bool swings;
    std::vector<int> notes;
  };
  const Case cases[] = {
      {easeBackOut(spawn({rotateBy(1, 360), note()})), 360, true, {1}},
      {easeElasticOut(sequence({delay(0.5f), rotateBy(0.5f, 360), note()})), 360, true, {60}},
      {easeElasticOut(sequence({note(), rotateBy(1, 360)})), 360, true, {1}},
      {easeBackOut(repeat(rotateBy(0.25f, 90), 4)), 360, true, {}},
      {easeBackOut(spawn({rotateBy(0.5f, 360), delay(1)})), 360, false, {}},
      {easeIn(sequence({delay(0.25f), note(), delay(0.75f)}), 2), 0, false, {30}},
      {easeBackIn(easeBackOut(spawn({rotateBy(1, 360)}))), 360, true, {}},
  };
  for (const Case& one : cases) {
    player->frame = 0;
    player->notes.clear();
    player->setRotation(0);
    player->run(one.action.get());
    float highest = 0;
    for (int frame = 0; frame < 60; ++frame) {
      stepFrames(1);
      highest = std::max(highest, player->rotation());
    }
    EXPECT_EQ(player->rotation(), one.end) << &one - cases;
    EXPECT_EQ(highest > one.end + 1, one.swings) << &one - cases;
    EXPECT_EQ(player->notes, one.notes) << &one - cases;
    EXPECT_EQ(one.action->node(), nullptr) << &one - cases;
  }
}

TEST(Actions, MovesThatOverlapAddUp) {
  Player* player = openPlayer();
  player->run(moveBy(1, {100, 0}));
  stepFrames(30);
  player->run(moveBy(1, {100, 0}));
  player->run(jumpBy(0.7f, {-1000, 0}, 33, 3));
  player->run(moveBy(0.3f, {1000, 0}));
  stepFrames(70);
  EXPECT_EQ(player->position(), (Vec2{200, 0}));
}

TEST(Actions, TimeLeftOverGoesOn) {
  Player* player = openPlayer();
  auto note = [=] { return call({player, &Player::note}); };
  player->run(sequence({delay(0.1f), note(), delay(0.1f), note()}));
  Director::step(0.25f);
  EXPECT_EQ(player->notes.size(), 2u);

  player->notes.clear();
  player->run(repeat(sequence({delay(0.1f), note()}), 4));
  Director::step(0.25f);
  EXPECT_EQ(player->notes.size(), 2u);
  Director::step(5);
  EXPECT_EQ(player->notes.size(), 4u);

  player->notes.clear();
  player->run(sequence({spawn({delay(0.1f), delay(0.2f)}), note(), delay(0.05f), note()}));
  Director::step(0.22f);
  EXPECT_EQ(player->notes.size(), 1u);
}

TEST(Actions, OfNoLengthDoOneRoundAFrame) {
  Player* player = openPlayer();
  player->flight = sequence({moveBy(0, {1, 0}), call({player, &Player::again})});
  player->run(player->flight.get());
  EXPECT_TRUE(player->notes.empty());
  stepFrames(3);
  EXPECT_THAT(player->notes, ElementsAre(1, 2, 3));
  EXPECT_EQ(player->position().x, 3);
  player->stopAllActions();

  player->notes.clear();
  player->run(forever(call({player, &Player::note})));
  stepFrames(2);
  EXPECT_THAT(player->notes, ElementsAre(4, 5));
  player->stopAllActions();

  player->notes.clear();
  player->run(repeat(call({player, &Player::note}), 4294967295));
  stepFrames(1);
  player->stopAllActions();
  player->run(repeat(call({player, &Player::note}), 3));
  player->notes.clear();
  stepFrames(1);
  EXPECT_THAT(player->notes, ElementsAre(7, 7, 7));
}

TEST(Actions, AMissingOneDoesNothing) {
  Player* player = openPlayer();
  player->run(forever(animate(nullptr)))->setTag(1);
  player->run(nullptr)->setTag(2);
  player->run(sequence({easeBackOut(nullptr), repeat(nullptr, 2), nullptr, call({player, &Player::note})}));
  stepFrames(1);
  EXPECT_EQ(player->notes.size(), 1u);
  EXPECT_NE(player->action(1), nullptr);
  EXPECT_EQ(player->action(2), nullptr);
}

TEST(Actions, StopAtOnce) {
  Player* player = openPlayer();
  Ref<Player> held = player;
  player->run(sequence({call({player, &Player::vanish}), call({player, &Player::note})}));
  player->run(forever(spawn({call({player, &Player::vanish}), call({player, &Player::note})})));
  stepFrames(2);
  EXPECT_TRUE(player->notes.empty());

  Director::runningScene()->add(player);
  for (int tag : {1, 2, 2}) player->run(moveBy(1, {60, 0}))->setTag(tag);
  player->stopAction(2);
  stepFrames(1);
  EXPECT_FLOAT_EQ(player->position().x, 1);
  EXPECT_NE(player->action(1), nullptr);
  EXPECT_EQ(player->action(2), nullptr);
}

TEST(Actions, AllocateNothingInSteadyFrames) {
  Scene* scene = openStage();
  for (int i = 0; i < 100; ++i) {
    Node* node = Node::create();
    node->run(forever(sequence({moveBy(0.1f, {10, 0}), spawn({moveBy(0.1f, {-10, 0}), scaleTo(0.1f, 2)})})));
    node->run(forever(easeSineOut(rotateBy(0.07f, 90))));
    scene->add(node, i % 7);
  }
  stepFrames(30);
  __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { ++allocations; },
                                            [](const volatile void*) {});
  stepFrames(60);
  EXPECT_EQ(allocations, 0);
  Node::create();
  EXPECT_GT(allocations, 0);  // the hook does count
}
