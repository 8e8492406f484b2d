#pragma once

#include <string>

#include "engine/files/Files.h"
#include "support/TemporaryFolder.h"

// A resource folder of the test's own, with the fish data that the test writes into it.
class FishFolder {
 public:
  FishFolder() {
    engine::Files::setWritablePath(folder_.path() + "player/");
    engine::Files::setSearchPaths({folder_.path()});
  }

  void write(const std::string& name, const std::string& text) {
    size_t folder = name.find('/');
    if (folder != std::string::npos) engine::Files::makeFolder(folder_.path() + name.substr(0, folder));
    engine::Files::write(folder_.path() + name, text);
  }

  // A track of that many points, on a straight line to the right.
  void writeTrack(const std::string& name, const std::string& types, int points) {
    std::string text = types + "\n";
    for (int i = 0; i < points; ++i) text += "(" + std::to_string(10 * i) + ",320,90,0)\n";
    write(name, text);
  }

 private:
  TemporaryFolder folder_;
};
