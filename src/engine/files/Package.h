#pragma once

#include <string>

struct SDL_RWops;

namespace engine {

// The files in a phone's package, with which the game was installed. They have no place on the disk, but SDL
// reads them. Their full paths begin with kRoot.
class Package {
 public:
  static constexpr const char* kRoot = "package:/";

  static bool holds(const std::string& path) { return path.starts_with(kRoot); }
  static bool has(const std::string& path);
  // The whole file; empty when it is missing.
  static std::string read(const std::string& path);
  // Opens a file to read it bit by bit; null when it is missing. Takes full paths on the disk, too.
  static SDL_RWops* open(const std::string& path);
};

}  // namespace engine
