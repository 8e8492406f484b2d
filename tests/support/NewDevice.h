#pragma once

#include <filesystem>
#include <string>

#include "TestFolders.h"
#include "app/PlayerFeatures.h"
#include "core/DateHelper.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/files/Files.h"
#include "support/TemporaryFolder.h"

// A device on which the game was never played: an empty folder for what the player will own, the game's own
// resources, and a clock that only the test moves. It is a Monday morning.
class NewDevice {
 public:
  NewDevice() {
    engine::Clock::startScripted(DateHelper::StrToTime("2026-3-2 10:00:00"));
    engine::Random::seed(1);
    PlayerFeatures::start();
    engine::Files::setRoot(BUILD_FOLDER);
    engine::Files::setWritablePath(folder_.path());
    engine::Files::setSearchPaths({folder_.path()});
    for (const auto& entry : std::filesystem::directory_iterator(BUILD_FOLDER "/lumaroke")) {
      if (entry.is_directory()) engine::Files::addSearchPath(entry.path().string());
    }
  }

  ~NewDevice() { engine::Files::flush(); }

  const std::string& folder() const { return folder_.path(); }
  // Puts a file in the place of the game's own, or of what an earlier run has left.
  static void put(const std::string& name, const std::string& text) { engine::Files::write(name, text); }
  // The file as the next run will find it.
  static std::string saved(const std::string& name) {
    engine::Files::flush();
    return engine::Files::read(engine::Files::writablePath() + name);
  }
  void wait(double seconds) { engine::stepTime(static_cast<float>(seconds)); }
  void knowTheTime() { DateHelper::share()->setWebTime(static_cast<uint32_t>(engine::Clock::now().seconds)); }

 private:
  TemporaryFolder folder_;
};
