#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <functional>

#include "core/NotificationCenter.h"

namespace {

using testing::ElementsAre;

std::vector<std::string> heard;

struct Listener : engine::Object {
  explicit Listener(std::string name) : name(std::move(name)) { retain(); }
  void listen() { NotificationCenter::share()->addObserver({this, &Listener::onPost}, "Post"); }
  void onPost(void*) {
    heard.push_back(name);
    if (then) std::exchange(then, nullptr)();
  }
  void onOther(void*) { heard.push_back(name + "!"); }

  std::string name;
  std::function<void()> then;
};

std::vector<std::string> post() {
  heard.clear();
  NotificationCenter::share()->postNotification("Post");
  return heard;
}

TEST(Notifications, ReachEachListenerOnceOldestFirst) {
  Listener a("a"), b("b");
  a.listen();
  b.listen();
  a.listen();
  NotificationCenter::share()->addObserver({&a, &Listener::onOther}, "Post");
  EXPECT_THAT(post(), ElementsAre("a", "b"));
  NotificationCenter::share()->removeObserver(&a, "Else");
  NotificationCenter::share()->removeObserver(&a, "Post");
  EXPECT_THAT(post(), ElementsAre("b"));
}

TEST(Notifications, ListenersComeAndGoDuringAPost) {
  Listener a("a"), b("b"), d("d");
  auto* c = new Listener("c");
  for (Listener* each : {&a, &b, c}) each->listen();
  a.then = [&] {
    NotificationCenter::share()->removeObserver(&b);
    delete c;
    d.listen();
    b.listen();  // anew, so from the next post on
    post();      // of the same name, inside
  };
  EXPECT_THAT(post(), ElementsAre("a", "d", "b"));
  EXPECT_THAT(post(), ElementsAre("a", "d", "b"));
}

}  // namespace
