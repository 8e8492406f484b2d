#include <gtest/gtest.h>

#include <vector>

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"

using namespace engine;

namespace {

constexpr float kFrame = 1.0f / 60;

struct Listener : Object {
  std::vector<float> calls;
  void tick(float time) { calls.push_back(time); }
  void dropAndUse(float time) {
    owner = nullptr;  // it loses its last owner inside its own timer
    calls.push_back(time);
  }
  static inline Ref<Listener> owner;
};

void stepFor(int frames) {
  for (int i = 0; i < frames; ++i) Scheduler::step(kFrame);
}

}  // namespace

TEST(Object, IsCountedWhateverItsClassCallsRelease) {
  struct Fish : Object {
    void retain() { ++nets; }
    void release() { --nets; }
    int nets = 0;
  };
  Ref<Fish> fish = new Fish;
  Ref<Fish> second = fish;
  EXPECT_EQ(fish->owners(), 2);
  EXPECT_EQ(fish->nets, 0);
}

TEST(Scheduler, CallsAfterWholeIntervals) {
  Ref<Listener> seconds = new Listener;
  Scheduler::every({seconds.get(), &Listener::tick}, 1);
  stepFor(59);
  EXPECT_TRUE(seconds->calls.empty());
  stepFor(1);
  EXPECT_EQ(seconds->calls, std::vector<float>{1});

  Ref<Listener> fast = new Listener;
  Scheduler::every({fast.get(), &Listener::tick}, 0.02f);
  stepFor(60);
  EXPECT_EQ(fast->calls.size(), 50u);

  Ref<Listener> late = new Listener;
  Scheduler::every({late.get(), &Listener::tick}, 1);
  Scheduler::step(3.5f);
  EXPECT_EQ(late->calls, std::vector<float>{3});
  Scheduler::step(0.5f);
  EXPECT_EQ(late->calls.size(), 2u);
}

TEST(Scheduler, StartingAPairAgainChangesOnlyItsInterval) {
  Ref<Listener> listener = new Listener;
  Scheduler::every({listener.get(), &Listener::tick}, 5);
  Scheduler::step(3);
  Scheduler::every({listener.get(), &Listener::tick}, 2);
  stepFor(1);
  EXPECT_EQ(listener->calls.size(), 1u);
}

TEST(Scheduler, TimersMayStopAndStartEachOther) {
  struct Chain : Object {
    void first(float) {
      order += '1';
      Scheduler::stop({this, &Chain::first});  // to go on at another pace
      Scheduler::every({this, &Chain::first}, 2 * kFrame);
      Scheduler::stop({this, &Chain::second});
    }
    void second(float) { order += '2'; }
    void third(float) { order += '3'; }
    std::string order;
  };
  Ref<Chain> chain = new Chain;
  Scheduler::every({chain.get(), &Chain::first});
  Scheduler::every({chain.get(), &Chain::second});
  Scheduler::every({chain.get(), &Chain::third});
  stepFor(3);
  EXPECT_EQ(chain->order, "13331");
  chain->pauseTime();
  stepFor(3);
  chain->resumeTime();
  stepFor(1);
  EXPECT_EQ(chain->order, "133313");
  Scheduler::stopAll(chain.get());
  stepFor(3);
  EXPECT_EQ(chain->order, "133313");
}

TEST(Clock, AScriptedOneMovesWithTheSteps) {
  Clock::startScripted(1772445600);
  for (int i = 0; i < 90; ++i) stepTime(kFrame);
  EXPECT_EQ(Clock::now().seconds, 1772445601);
  EXPECT_NEAR(Clock::now().microseconds, 500000, 2);
  EXPECT_NEAR(Clock::milliseconds(), 1500, 1);
}

TEST(Object, LivesToTheEndOfTheFrameInWhichItLosesItsLastOwner) {
  int before = Object::living();
  Listener* listener = new Listener;
  Listener::owner = listener;
  Scheduler::every({listener, &Listener::dropAndUse});
  stepFor(1);
  EXPECT_EQ(listener->calls.size(), 1u);
  EXPECT_EQ(Object::living(), before + 1);
  Object::sweep();
  EXPECT_EQ(Object::living(), before);
  stepFor(1);
}

TEST(Random, IsTheCommon48BitGenerator) {
  Random::seed(1);
  EXPECT_EQ(Random::next(), 89400484);
  EXPECT_EQ(Random::next(), 976015093);
  EXPECT_EQ(Random::next(), 1792756325);
}

TEST(Random, IsSeededFromTheTimeAndTheRun) {
  auto drawn = [](int64_t run, int64_t time) {
    Random::setRunSeed(run);
    Random::reseed(time);
    return Random::next();
  };
  int32_t first = drawn(9000000000, 1772445600);
  EXPECT_EQ(drawn(9000000000, 1772445600), first);
  EXPECT_NE(drawn(9000000001, 1772445600), first);
  EXPECT_NE(drawn(9000000000, 1772445601), first);
}
