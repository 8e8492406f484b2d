#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>

#include <chrono>
#include <filesystem>
#include <map>

#include "core/config/Settings.h"
#include "engine/base/Busy.h"
#include "engine/base/Scheduler.h"
#include "net/download/AsynDownloadHelper.h"
#include "server/sea/books/StageFiles.h"
#include "support/NewDevice.h"
#include "support/WebServer.h"

namespace {

using testing::ElementsAre;

constexpr size_t kLargeFile = 300000;
constexpr std::string_view kServerFolder = "/tidewickOnlineGJ/";

// Runs the game until nothing works in the background any more. False when that takes too long.
bool waitForAll() {
  int quiet = 0;
  for (int i = 0; i < 20000 && quiet < 10; ++i) {
    quiet = engine::Busy::count() == 0 ? quiet + 1 : 0;
    if (quiet == 0) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    engine::stepTime(1.0f / 60);
  }
  return quiet == 10;
}

struct Listener : AsynDownloadCallback {
  std::vector<bool> results;
  void downloadFinish(const std::string&, bool ok) override { results.push_back(ok); }
};

class DownloadTest : public testing::Test {
 protected:
  // The game finds only the files that the test writes.
  DownloadTest() { engine::Files::setSearchPaths({device_.folder()}); }
  void serve(WebServer::Answer answer) {
    server_ = std::make_unique<WebServer>(std::move(answer));
    Settings::set("download.server", server_->address());
    Settings::set("download.patience", "1");
  }
  std::vector<std::string> asked() {
    std::vector<std::string> paths;
    for (const WebServer::Request& request : server_->requests())
      paths.push_back(request.path().substr(kServerFolder.size()));
    return paths;
  }

  NewDevice device_;
  std::unique_ptr<WebServer> server_;
};

TEST_F(DownloadTest, OnlyWholeFilesReplaceOldOnes) {
  const std::string large(kLargeFile, 'n');
  serve([&](const WebServer::Request& request) {
    std::string path = request.path();
    std::string whole = WebServer::answer(200, large);
    if (path.ends_with("moved"))
      return WebServer::answer(302, "moved", "Location: /tidewickOnlineGJ/whole\r\n");
    if (path.ends_with("gone")) return WebServer::answer(404, "no such file");
    if (path.ends_with("page")) return WebServer::answer(200, "log in", "Content-Type: text/html\r\n");
    if (path.ends_with("PAGE")) return WebServer::answer(200, "log in", "Content-Type: Text/HTML\r\n");
    if (path.ends_with("untold")) return WebServer::answer(200, "\n<!DOCTYPE HTML>\nlog in");
    if (path.ends_with("empty")) return WebServer::answer(200, "");
    if (path.ends_with("endless")) return "HTTP/1.1 200 X\r\nConnection: close\r\n\r\n" + large;
    if (path.ends_with("pieces"))
      return "HTTP/1.1 200 X\r\nTransfer-Encoding: chunked\r\n\r\n493E0\r\n" + large + "\r\n0\r\n\r\n";
    if (path.ends_with("cut")) return whole.substr(0, whole.size() / 2);
    if (path.ends_with("silent")) return std::string();
    return whole;
  });
  Listener listener;
  engine::Ref<AsynDownloadThread> thread = new AsynDownloadThread(&listener);
  const std::string folder = AsynDownloadThread::getUpdatePath();
  struct Case {
    const char *path, *stored;
    bool ok;
  };
  for (const Case& each : {Case{"whole", "whole", true},
                           {"smallGame/1/check_1.dat?x=/y", "check_1.dat", true},
                           {"a\\b", "b", true},
                           {"moved", "moved", false},
                           {"gone", "gone", false},
                           {"page", "page", false},
                           {"PAGE", "PAGE", false},
                           {"untold", "untold", false},
                           {"empty", "empty", false},
                           {"endless", "endless", false},
                           {"pieces", "pieces", true},
                           {"cut", "cut", false},
                           {"silent", "silent", false}}) {
    thread->downloadUrl("first");  // makes the folder
    waitForAll();
    engine::Files::write(folder + each.stored, "old");
    thread->downloadUrl(each.path);
    waitForAll();
    EXPECT_EQ(listener.results.back(), each.ok) << each.path;
    EXPECT_EQ(engine::Files::read(folder + each.stored), each.ok ? large : "old") << each.path;
  }
}

TEST_F(DownloadTest, AConfigurationIsReplacedOnlyByOneThatKnowsAsMuch) {
  serve([](const WebServer::Request& request) {
    return WebServer::answer(200, request.path().find("half") != std::string::npos
                                      ? "[FISH]\nlife=2\n"
                                      : "[FISH]\nlife=2\n[SEA]\n[NEW]\n");
  });
  device_.put("Game.ini", "[SEA]\nfish=1\n[FISH]\nlife=1\n");
  Listener listener;
  engine::Ref<AsynDownloadThread> thread = new AsynDownloadThread(&listener);
  for (const char* name : {"half/Game.ini", "half/Game.ini.xbtq", "whole/Game.ini.xbtq"})
    thread->downloadUrl(name);
  waitForAll();
  EXPECT_THAT(listener.results, ElementsAre(false, false, true));
}

TEST_F(DownloadTest, NamesDoNotLeaveTheFolder) {
  serve([](const WebServer::Request&) { return WebServer::answer(200, "x"); });
  Listener listener;
  engine::Ref<AsynDownloadThread> thread = new AsynDownloadThread(&listener);
  for (const char* name : {"", "a/", "..", "a/..", "a\\..", ".", "../../escaped", "..\\escaped"})
    thread->downloadUrl(name);
  waitForAll();
  EXPECT_THAT(listener.results, ElementsAre(false, false, false, false, false, false, true, true));
  EXPECT_TRUE(engine::Files::exists(AsynDownloadThread::getUpdatePath() + "escaped"));
  EXPECT_FALSE(engine::Files::exists(engine::Files::writablePath() + "escaped"));
}

TEST_F(DownloadTest, AFullDiskKeepsTheOldFile) {
  serve([](const WebServer::Request&) { return WebServer::answer(200, std::string(kLargeFile, 'n')); });
  Listener listener;
  engine::Ref<AsynDownloadThread> thread = new AsynDownloadThread(&listener);
  const std::string folder = AsynDownloadThread::getUpdatePath();
  engine::Files::makeFolder(folder);
  engine::Files::write(folder + "a", "old");
  signal(SIGXFSZ, SIG_IGN);
  rlimit room{kLargeFile / 2, RLIM_INFINITY};
  setrlimit(RLIMIT_FSIZE, &room);
  thread->downloadUrl("a");
  waitForAll();
  room.rlim_cur = RLIM_INFINITY;
  setrlimit(RLIMIT_FSIZE, &room);
  EXPECT_THAT(listener.results, ElementsAre(false));
  EXPECT_EQ(engine::Files::read(folder + "a"), "old");
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder), {}), 1);  // nothing half-written stays
}

TEST_F(DownloadTest, FetchesConfigurationNewsAndWhatStagesLack) {
  device_.put("Channel.json", R"({"channel": 811})");
  device_.put("toll.conf", "[1]\nTOLL_GATE_BACKGROUND = 4,5\n");
  device_.put("toll_bg_5.png", "here");
  device_.put("toll2_fish.conf",
              "[0]\nPLIST_NAME = cod.plist\nANIM_NAME = swim\n[1]\nPLIST_NAME = cod.plist\n");
  device_.put("toll2_task.ini", "[6]\nPLIST_NAME = boss.plist\n");
  device_.put("boss.plist", "here");
  std::map<std::string, int> failures{
      {"NoticeString811_3.txt", 1}, {"NoticeString811_20.txt", 99}, {"boss.png.xbtq", 99}};
  serve([&](const WebServer::Request& request) {
    int& left = failures[request.path().substr(kServerFolder.size())];
    return left-- > 0 ? WebServer::answer(500, "") : WebServer::answer(200, "new");
  });
  AsynDownloadHelper::share()->downloadCfg(StageFiles::missing);
  waitForAll();
  std::vector<std::string> paths = asked();
  ASSERT_EQ(paths.size(), 1 + 21 + 2 + 1 + 4 + 10u);
  EXPECT_THAT(std::vector(paths.begin(), paths.begin() + 7),
              ElementsAre("GameConfig.ini.xbtq", "NoticeString811_0.txt", "NoticeString811_1.txt",
                          "NoticeString811_2.txt", "NoticeString811_3.txt", "NoticeString811_4.txt",
                          "NoticeString811_3.txt"));
  // The boss's picture gets ten more tries.
  EXPECT_THAT(std::vector(paths.begin() + 22, paths.begin() + 30),
              ElementsAre("NoticeString811_20.txt", "NoticeString811_20.txt", "toll_bg_4.png.xbtq",
                          "cod.plist", "cod.png.xbtq", "boss.png.xbtq", "swim.plist", "boss.png.xbtq"));
  EXPECT_EQ(engine::Files::read("cod.plist"), "new");
  EXPECT_FALSE(AsynDownloadHelper::checkUpdate("cod.png.xbtq"));
}

TEST_F(DownloadTest, WithoutANetworkItEndsIdle) {
  for (int stage : {1, 2, 3}) {
    device_.put("toll" + std::to_string(stage) + "_fish.conf", "[0]\nPLIST_NAME = a\n[1]\nPLIST_NAME = b\n");
  }
  Settings::set("download.server", "http://127.0.0.1:1");
  AsynDownloadHelper::share()->downloadCfg(StageFiles::missing);
  EXPECT_TRUE(waitForAll());
}

}  // namespace
