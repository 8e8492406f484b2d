#pragma once

#include <string>

#include "TestFolders.h"
#include "engine/files/Files.h"
#include "support/TemporaryFolder.h"

// A game folder and a player's folder of the test's own. Resources of the build are found behind those that
// the test puts there.
class GameFolders {
 public:
  GameFolders() {
    engine::Files::setRoot(BUILD_FOLDER);
    engine::Files::setWritablePath(player_.path());
    engine::Files::setSearchPaths({resources_.path(), "lumaroke", "lumaroke/conf"});
  }
  ~GameFolders() { engine::Files::flush(); }

  void addResource(const std::string& name, const std::string& bytes) {
    engine::Files::write(resources_.path() + name, bytes);
  }
  void addState(const std::string& name, const std::string& bytes) {
    engine::Files::write(player_.path() + name, bytes);
  }
  // As it is on the disk.
  std::string state(const std::string& name) {
    engine::Files::flush();
    return engine::Files::read(player_.path() + name);
  }

 private:
  TemporaryFolder resources_;
  TemporaryFolder player_;
};
