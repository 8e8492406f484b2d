#pragma once

#include <string>

namespace engine {

// Empties the caches: who leaves a screen leaves its pictures, animations and sounds behind, and a new scene
// drops what nobody shows or hears any more. Only what is named here stays.
class Leftovers {
 public:
  // For good: a sheet, or the file of a single picture.
  static void keep(const std::string& file);
  // It will be seen soon, and outlives the next drop().
  static void keepOnce(const std::string& file);
  static bool isKept(const std::string& file);

  // For what is as large as a scene, but opens over one: some step after it has closed.
  static void drop();
};

}  // namespace engine
