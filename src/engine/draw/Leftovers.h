#pragma once

#include <string>

namespace engine {

// Empties the caches of pictures, animations and sounds: each new scene drops what nothing uses any more.
// Only files that are named here stay.
class Leftovers {
 public:
  // Keeps a sheet, or the file of a single picture, for good.
  static void keep(const std::string& file);
  // The file is needed soon: it outlives the next drop().
  static void keepOnce(const std::string& file);
  static bool isKept(const std::string& file);

  // Each change of scene calls it. Call it also after something as large as a scene, such as a mini-game, has
  // closed.
  static void drop();
};

}  // namespace engine
