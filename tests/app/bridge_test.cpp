#include <gtest/gtest.h>

#include <thread>
#include <vector>

#include "app/bridge/JniSink.h"
#include "engine/base/Scheduler.h"
#include "engine/shell/Shell.h"

namespace {

struct Listener : engine::Object {
  std::vector<std::string> heard;
  void answered(int number, const std::string& text) { heard.push_back(std::to_string(number) + " " + text); }
};

}  // namespace

TEST(JniSink, HandsOverOneAnswerAFrameInOrder) {
  engine::Ref<Listener> listener = new Listener;
  engine::Ref<Listener> gone = new Listener;
  JniSink* bridge = JniSink::share();
  bridge->addJniRes({listener.get(), &Listener::answered});
  bridge->addJniRes({listener.get(), &Listener::answered});
  bridge->addJniRes({gone.get(), &Listener::answered});
  bridge->destoryJniRes(gone.get());
  EXPECT_EQ(engine::Shell::callBack(20108, "x"), "");
  std::thread([] {
    for (const char* text : {"a", "b", "c"}) EXPECT_EQ(engine::Shell::callBack(20105, text), std::nullopt);
  }).join();
  for (size_t frame = 1; frame <= 3; ++frame) {
    engine::Scheduler::step(0.016f);
    EXPECT_EQ(listener->heard.size(), frame);
  }
  engine::Scheduler::step(0.016f);
  EXPECT_EQ(listener->heard, (std::vector<std::string>{"20105 a", "20105 b", "20105 c"}));
  EXPECT_TRUE(gone->heard.empty());
}

TEST(JniSink, AnswersAGemPurchaseOnALaterFrame) {
  engine::Ref<Listener> listener = new Listener;
  JniSink::share()->SkyPayMoney({listener.get(), &Listener::answered}, "1,12000,126000,0,0,ORDER7,x");
  EXPECT_TRUE(listener->heard.empty());
  engine::Scheduler::step(0.016f);
  EXPECT_EQ(listener->heard, std::vector<std::string>{"20100 ORDER7"});
  JniSink::share()->SkyPayMoney({listener.get(), &Listener::answered}, "");  // an order without any data
  engine::Scheduler::step(0.016f);
  EXPECT_EQ(listener->heard.back(), "20100 ");
}

TEST(JniSink, KnowsWhatIsSold) {
  EXPECT_EQ(JniSink::getPaySign(1, 250, 270000), "qx001");
  EXPECT_EQ(JniSink::getPaySign(1, 120, 126000), "qx004");  // the table has it twice
  EXPECT_EQ(JniSink::getPaySign(1, 1, 1), "N/A");
  int payId = 0, price = 0, amount = 0;
  JniSink::getPayValue("qx009", payId, price, amount);
  JniSink::getPayValue("unknown", payId, price, amount);
  EXPECT_EQ(payId, 6);
  EXPECT_EQ(price, 250);
  EXPECT_EQ(amount, 50);
}
