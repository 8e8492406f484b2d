#pragma once

#include <string>

struct SDL_RWops;

namespace engine {

// What came with the game in a phone's package. It has no place on the disk, but SDL reads it: the full paths
// of such files begin with kRoot.
class Package {
 public:
  static constexpr const char* kRoot = "package:/";

  static bool holds(const std::string& path) { return path.starts_with(kRoot); }
  static bool has(const std::string& path);
  // The whole file; empty when it is missing.
  static std::string read(const std::string& path);
  // For whoever reads a file bit by bit; null when it is missing. Takes full paths on the disk, too.
  static SDL_RWops* open(const std::string& path);
};

}  // namespace engine
