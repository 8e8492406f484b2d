#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <cstring>
#include <functional>
#include <memory>
#include <thread>

#include "TestFolders.h"
#include "core/DateHelper.h"
#include "core/config/Settings.h"
#include "engine/base/Busy.h"
#include "engine/base/Clock.h"
#include "engine/base/Scheduler.h"
#include "engine/files/Files.h"
#include "net/service/GameService.h"
#include "net/service/LobbySocketSink.h"
#include "net/service/TcpClientSocket.h"
#include "support/Listener.h"
#include "support/TemporaryFolder.h"

namespace {

using namespace std::chrono_literals;
using RealClock = std::chrono::steady_clock;

constexpr float kFrame = 1.0f / 60;
constexpr int64_t kNow = 1772445600;  // 2026-03-02 10:00:00 UTC

// What may happen to an answer on its way.
enum Fate { kWhole, kInPieces, kTwice, kLate, kTooLarge, kGarbled, kCutOff, kNever };

class BadLine : public GameService {
 public:
  using GameService::GameService;
  ~BadLine() override { stop(); }

  std::vector<Fate> fates;  // of the first answers; the later ones arrive whole
  std::atomic<size_t> answers = 0;

 protected:
  bool send(const Socket& socket, const std::string& bytes) override {
    std::string changed = bytes;
    size_t count = answers++;
    switch (count < fates.size() ? fates[count] : kWhole) {
      case kWhole:
        break;
      case kInPieces:
        for (char byte : bytes) {
          GameService::send(socket, std::string(1, byte));
          std::this_thread::sleep_for(2ms);
        }
        return true;
      case kTwice:
        changed += bytes;  // the second one no longer fits the key
        break;
      case kLate:
        std::this_thread::sleep_for(300ms);
        break;
      case kTooLarge:
        changed[3] = '\x7F';
        break;
      case kGarbled:
        changed[9] = static_cast<char>(changed[9] + 1);
        break;
      case kCutOff:
        GameService::send(socket, bytes.substr(0, 9));
        return false;
      case kNever:
        return true;
    }
    return GameService::send(socket, changed);
  }
};

class TcpTest : public testing::Test {
 protected:
  TcpTest() {
    engine::Clock::startScripted(kNow);
    engine::Files::setRoot(BUILD_FOLDER);
    engine::Files::setWritablePath(folder_.path());
    EXPECT_TRUE(service_.start());
    Settings::set("tcp.host", "127.0.0.1");
    Settings::set("tcp.port", std::to_string(service_.port()));
  }

  // Runs the game as a script does: every frame takes the same time, and waits until all requests are
  // answered.
  bool runUntil(const std::function<bool()>& done, int frames = 60 * 60) {
    auto end = RealClock::now() + 20s;
    while (!done() && frames-- > 0 && RealClock::now() < end) {
      while (engine::Busy::count() > 0 && RealClock::now() < end) std::this_thread::sleep_for(1ms);
      engine::stepTime(kFrame);
      ++frames_;
    }
    return done();
  }

  TemporaryFolder folder_;
  BadLine service_{folder_.path() + "codes.txt"};
  int frames_ = 0;
};

// Keeps the packets that it receives.
class Page : public TcpCallback {
 public:
  std::vector<Packet> heard;
  std::function<void()> then = [] {};
  bool isShut = false;

  bool OnEventTCPSocketShut() override { return isShut = true; }
  bool OnEventTCPSocketRead(CMD_Command command, const void* data, uint16_t size) override {
    heard.push_back({command, {static_cast<const char*>(data), size}});
    then();
    return true;
  }
};

TEST_F(TcpTest, NetworkTimeArrivesAndRunsOn) {
  Listener arrived(notice::NetTimeFinish);
  EXPECT_EQ(DateHelper::GetWebTime(), 0u);
  DateHelper::share()->onForeground();
  ASSERT_TRUE(runUntil([] { return DateHelper::GetWebTime() != 0; }));
  EXPECT_LT(frames_, 10);
  EXPECT_EQ(DateHelper::GetWebTime(), kNow);
  runUntil([] { return false; }, 60 * 60);
  EXPECT_EQ(DateHelper::GetWebTime(), kNow + 60);
  EXPECT_EQ(service_.answers, 1u);  // nothing is asked for again
  EXPECT_EQ(arrived.heard, 1);

  DateHelper::share()->onForeground();
  runUntil([] { return false; }, 60 * 60);
  EXPECT_EQ(service_.answers, 2u);
}

TEST_F(TcpTest, AGameWithoutAServiceGetsOneOfItsOwn) {
  Settings::set("tcp.host", "");
  GameService::standIn();
  DateHelper::share();
  EXPECT_TRUE(runUntil([] { return DateHelper::GetWebTime() == kNow; }, 10));
  EXPECT_EQ(service_.answers, 0u);
}

// Gift cards are money: nobody else on the machine may order them.
TEST_F(TcpTest, AGamesOwnServiceHearsNoOtherProgram) {
  Settings::set("tcp.host", "");
  GameService::standIn();
  std::string order(20, '\0');
  order[16] = 1;  // one card
  auto isAnswered = [&] {
    TcpClientSocket client;
    std::vector<Packet> packets;
    client.ConnectServer(Settings::text("tcp.host"), static_cast<uint16_t>(Settings::number("tcp.port")));
    client.SendData({LobbySocketSink::kMobile, LobbySocketSink::kGiftCards}, order);
    while (packets.empty() && client.RecvPack(packets)) std::this_thread::sleep_for(1ms);
    return !packets.empty();
  };
  EXPECT_TRUE(isAnswered());
  pid_t other = fork();
  if (other == 0) _exit(isAnswered() ? 1 : 0);
  int status = -1;
  waitpid(other, &status, 0);
  EXPECT_EQ(status, 0);
}

// Asks after 0, 3, 9 and 18 s of game time until an answer gets through.
TEST_F(TcpTest, NetworkTimeSurvivesABadLine) {
  service_.fates = {kTooLarge, kGarbled, kCutOff};
  DateHelper::share();
  ASSERT_TRUE(runUntil([] { return DateHelper::GetWebTime() != 0; }));
  EXPECT_EQ(service_.answers, 4u);
  EXPECT_NEAR(frames_ * kFrame, 18, 0.2);
}

TEST_F(TcpTest, WaitsForAServiceThatIsDeadAtFirst) {
  uint16_t port = service_.port();
  service_.stop();
  DateHelper::share();
  EXPECT_FALSE(runUntil([] { return DateHelper::GetWebTime() != 0; }, 60));
  ASSERT_TRUE(service_.start(port));
  EXPECT_TRUE(runUntil([] { return DateHelper::GetWebTime() != 0; }));
  EXPECT_NEAR(frames_ * kFrame, 3, 0.2);
}

TEST_F(TcpTest, AServiceMayDieAndComeBack) {
  Page page;
  auto ask = [&](size_t heard, int frames) {
    LobbySocketSink::share()->SendMobileData(&page, LobbySocketSink::kNetTime);
    return runUntil([&] { return page.heard.size() == heard; }, frames);
  };
  EXPECT_TRUE(ask(1, 60));
  uint16_t port = service_.port();
  service_.stop();
  EXPECT_FALSE(ask(2, 60));
  ASSERT_TRUE(service_.start(port));
  EXPECT_TRUE(ask(2, 60));
}

TEST_F(TcpTest, AnswersReachThePageHoweverTheyArrive) {
  for (Fate fate : {kWhole, kInPieces, kTwice, kLate}) {
    service_.answers = 0;
    service_.fates = {fate};
    Page page;
    LobbySocketSink::share()->SendMobileData(&page, LobbySocketSink::kNetTime);
    EXPECT_TRUE(runUntil([&] { return page.heard.size() == 1; })) << fate;
    EXPECT_FALSE(runUntil([&] { return page.heard.size() > 1; }, 10)) << fate;
  }
}

TEST_F(TcpTest, ARequestDoesNotCutOffTheOneBefore) {
  service_.fates = {kLate};
  Page page;
  for (int i = 0; i < 3; ++i) LobbySocketSink::share()->SendMobileData(&page, LobbySocketSink::kNetTime);
  EXPECT_TRUE(runUntil([&] { return page.heard.size() == 3; }));
}

TEST_F(TcpTest, WhoGetsNoAnswerIsTold) {
  service_.fates = {kNever};
  Page page;
  LobbySocketSink::share()->SendMobileData(&page, LobbySocketSink::kGiftCode, "CODE");
  EXPECT_TRUE(runUntil([&] { return page.isShut; }));
}

TEST_F(TcpTest, APageMayCloseAnotherWhenItHears) {
  auto first = std::make_unique<Page>();
  auto second = std::make_unique<Page>();
  Page third;
  first->then = [&] { second.reset(); };
  LobbySocketSink::share()->addRcvLayer(first.get());
  LobbySocketSink::share()->addRcvLayer(second.get());
  LobbySocketSink::share()->SendMobileData(&third, LobbySocketSink::kNetTime);
  EXPECT_TRUE(runUntil([&] { return third.heard.size() == 1; }));
}

TEST(TcpClientSocket, AnswersKeepAlivesWithWhatTheyHold) {
  engine::Files::setRoot(BUILD_FOLDER);
  Socket listening = Socket::listen(0);
  TcpClientSocket client;
  ASSERT_TRUE(client.ConnectServer("localhost", listening.port()));
  Socket service = listening.accept();
  PacketCodec codec(PacketCodec::kService);
  Packet packet;
  auto receive = [&] {
    std::string bytes;
    while (bytes.empty() && service.receive(bytes)) std::this_thread::sleep_for(1ms);
    codec.receive(bytes);
    return codec.next(packet) == PacketCodec::kPacket;
  };
  client.SendData({5, 2});
  ASSERT_TRUE(receive());
  std::string joined = codec.encode({0, 1}, "12345");
  joined += codec.encode({0, 7}, "ignored");
  joined += codec.encode({5, 2}, "answer");
  service.send(joined, 1s);
  std::vector<Packet> packets;
  while (packets.empty() && client.RecvPack(packets)) std::this_thread::sleep_for(1ms);
  ASSERT_EQ(packets.size(), 1u);
  EXPECT_EQ(packets[0].payload, "answer");
  ASSERT_TRUE(receive());
  EXPECT_EQ(packet.command, (CMD_Command{0, 1}));
  EXPECT_EQ(packet.payload, "12345");
}

// A card that was ordered is worth its gold and gems once.
TEST_F(TcpTest, GiftCardsAreGrantedOnce) {
  Page page;
  auto ask = [&](uint16_t request, const std::string& payload) {
    page.heard.clear();
    LobbySocketSink::share()->SendMobileData(&page, request, payload);
    EXPECT_TRUE(runUntil([&] { return page.heard.size() == 1; }));
    return page.heard.empty() ? "" : page.heard[0].payload;
  };
  auto numberAt = [](const std::string& bytes, size_t place) {
    int32_t number = -1;
    if (bytes.size() >= place + sizeof number) std::memcpy(&number, bytes.data() + place, sizeof number);
    return number;
  };

  std::string order(20, '\0');
  order[1] = 2;   // 512 gold
  order[8] = 7;   // gems
  order[16] = 2;  // cards
  std::string cards = ask(LobbySocketSink::kGiftCards, order);
  ASSERT_EQ(cards.size(), 4 + 2 * 32u);
  EXPECT_EQ(page.heard[0].command.sub, 3);
  EXPECT_EQ(numberAt(cards, 0), 2);

  std::string code = cards.substr(4, 32);
  std::string granted = ask(LobbySocketSink::kGiftCode, code);
  EXPECT_EQ(granted[0], 0);
  EXPECT_EQ(numberAt(granted, 129), 512);
  EXPECT_EQ(numberAt(granted, 133), 7);
  EXPECT_EQ(ask(LobbySocketSink::kGiftCode, code)[0], 1);
  EXPECT_EQ(ask(LobbySocketSink::kGiftCode, std::string(32, '\0'))[0], 1);
  EXPECT_EQ(ask(LobbySocketSink::kGiftCode, cards.substr(36))[0], 0);

  order[16] = 101;  // more than the service makes at a time
  EXPECT_EQ(numberAt(ask(LobbySocketSink::kGiftCards, order), 0), 0);
  std::string open;
  for (int i = 0; i < 5000; ++i) open += "CODE 1 1\n";
  engine::Files::write("codes.txt", open);
  order[16] = 1;
  EXPECT_EQ(numberAt(ask(LobbySocketSink::kGiftCards, order), 0), 0);
}

}  // namespace
