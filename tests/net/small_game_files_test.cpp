#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <memory>
#include <thread>

#include "core/config/Settings.h"
#include "core/saved/Md5.h"
#include "engine/base/Busy.h"
#include "net/download/UpdateSmallGameHelper.h"
#include "support/NewDevice.h"
#include "support/WebServer.h"

using testing::ElementsAre;

namespace {

// The loading screen of a mini-game.
struct Screen : engine::Object {
  std::vector<int> progress;
  int finished = 0;
  int failed = 0;

  Screen() {
    retain();
    notice::SmallGameDownLoadProgress.listen({this, &Screen::onProgress});
    notice::SmallGameDownLoadFinish.listen({this, &Screen::onFinish});
    notice::SmallGameDownLoadFailed.listen({this, &Screen::onFailed});
  }
  void onProgress(int percent) { progress.push_back(percent); }
  void onFinish() { ++finished; }
  void onFailed() { ++failed; }
};

// A game of three files, of which the device has one already.
class SmallGameFiles : public testing::Test {
 protected:
  SmallGameFiles() {
    engine::Files::setSearchPaths({AsynDownloadThread::getUpdatePath()});
    engine::Files::makeFolder(AsynDownloadThread::getUpdatePath());
    engine::Files::write(AsynDownloadThread::getUpdatePath() + "old.png", "old");
    server_ = std::make_unique<WebServer>([this](const WebServer::Request& request) {
      std::string path = request.path();
      if (path.ends_with("check_5.dat")) return WebServer::answer(404, "");
      if (path.ends_with("check_4.dat")) {
        // The first digest is in small letters, as md5sum writes it.
        return WebServer::answer(200, "game/old.png,149603e6c03516362a8da23f624db945\r\ngame/a.png," +
                                          md5_str("a") + "\r\n\r\ngame/b.png," + md5_str("b") + "\r\n");
      }
      if (path.ends_with("a.png") && refusals_-- > 0) return WebServer::answer(404, "");
      return WebServer::answer(200, path.substr(path.size() - 5, 1));
    });
    Settings::set("download.server", server_->address());
  }

  void check(int game = 4) {
    UpdateSmallGameHelper::share()->check(game);
    for (int quiet = 0; quiet < 10;) {
      quiet = engine::Busy::count() == 0 ? quiet + 1 : 0;
      if (quiet == 0) std::this_thread::sleep_for(std::chrono::milliseconds(1));
      device_.wait(1.0 / 60);
    }
  }

  NewDevice device_;
  Screen screen_;
  std::atomic<int> refusals_ = 0;
  std::unique_ptr<WebServer> server_;
};

}  // namespace

TEST_F(SmallGameFiles, AreFetchedOnceWhereTheyAreMissing) {
  refusals_ = 3;
  check();
  EXPECT_THAT(screen_.progress, ElementsAre(50, 100));
  EXPECT_EQ(screen_.finished, 1);
  EXPECT_EQ(engine::Files::read("b.png"), "b");
  size_t asked = server_->requests().size();
  EXPECT_EQ(asked, 6u);
  UpdateSmallGameHelper::share()->check(4);
  EXPECT_EQ(screen_.finished, 2);
  EXPECT_EQ(server_->requests().size(), asked);
}

TEST_F(SmallGameFiles, AreGivenUpAfterFourFailures) {
  refusals_ = 4;
  check();
  EXPECT_EQ(screen_.failed, 1);
  EXPECT_EQ(screen_.finished, 0);
  check();
  EXPECT_EQ(screen_.finished, 1);
}

TEST_F(SmallGameFiles, AreWholeAsTheyAreWhenTheServerHasNoListOfThem) {
  check(5);
  EXPECT_EQ(screen_.finished, 1);
  EXPECT_EQ(screen_.failed, 0);
}
