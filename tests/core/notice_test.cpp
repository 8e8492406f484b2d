#include "core/Notice.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <functional>

#include "engine/scene/Node.h"

namespace {

using testing::ElementsAre;

Notice<int> news;
std::vector<std::string> heard;

struct Reader : engine::Object {
  explicit Reader(std::string name) : name(std::move(name)) { retain(); }
  void listen() { news.listen({this, &Reader::onNews}); }
  void onNews(int page) {
    heard.push_back(name + std::to_string(page));
    if (then) std::exchange(then, nullptr)();
  }
  void onOther(int) { heard.push_back(name + "!"); }

  std::string name;
  std::function<void()> then;
};

std::vector<std::string> post(int page) {
  heard.clear();
  news.post(page);
  return heard;
}

TEST(Notices, ReachEachListenerOnceOldestFirst) {
  Reader a("a"), b("b");
  a.listen();
  b.listen();
  a.listen();
  news.listen({&a, &Reader::onOther});
  EXPECT_THAT(post(1), ElementsAre("a1", "b1"));
  news.leave(&a);
  EXPECT_THAT(post(2), ElementsAre("b2"));
}

TEST(Notices, ListenersComeAndGoDuringAPost) {
  Reader a("a"), b("b"), d("d");
  auto* c = new Reader("c");
  for (Reader* each : {&a, &b, c}) each->listen();
  a.then = [&] {
    news.leave(&b);
    delete c;
    d.listen();
    b.listen();  // b has just left, so it hears only later posts
    post(2);     // posts the same notice inside its own post
  };
  EXPECT_THAT(post(1), ElementsAre("a2", "d2", "b2"));
  EXPECT_THAT(post(3), ElementsAre("a3", "d3", "b3"));
}

TEST(Notices, NodesHearThemOnTheStageOnly) {
  struct Page : engine::Node {
    Page() { news.listen({this, &Page::onNews}); }
    void onNews(int page) { heard.push_back(std::to_string(page)); }
  };
  engine::Ref<Page> page = new Page;
  EXPECT_THAT(post(1), ElementsAre());
  page->enter();
  EXPECT_THAT(post(2), ElementsAre("2"));
  page->leave();
  EXPECT_THAT(post(3), ElementsAre());
  page->enter();
  EXPECT_THAT(post(4), ElementsAre("4"));
  page->leave();
}

}  // namespace
