#pragma once

#include <functional>
#include <string>
#include <vector>

namespace engine {

// The only door to the disk.
//
// Resources are asked for by name and looked for in an ordered list of folders; the first hit counts. What
// the player owns lies in the writable folder and is asked for by full path. A file is always written whole
// under another name and then renamed, so a kill at any moment leaves the old file or the new one.
//
// Scrambled files (NAME.xbtq) count as absent.
class Files {
 public:
  // Where relative search folders start: the folder with the game's resources.
  static void setRoot(const std::string& folder);
  static const std::string& root();
  // Both end with "/". The writable folder is made if it isn't there; it is not searched itself.
  static void setWritablePath(const std::string& folder);
  static const std::string& writablePath();

  // Folders may be missing, listed twice, relative to the root, or lack the last "/".
  static std::vector<std::string> searchPaths();
  static void setSearchPaths(std::vector<std::string> folders);
  static void addSearchPath(const std::string& folder);

  // The path of the first hit; the name itself when nothing is found. Full paths are taken as they are.
  static std::string fullPath(const std::string& name);
  static bool exists(const std::string& name);
  // The whole file; empty when it is missing or empty.
  static std::string read(const std::string& name);

  // The rest takes full paths, or names in the writable folder. False: nothing has changed on the disk.
  static bool write(const std::string& path, const std::string& bytes);
  static bool append(const std::string& path, const std::string& bytes);
  static bool rename(const std::string& from, const std::string& to);
  static bool remove(const std::string& path);
  static bool makeFolder(const std::string& path);

  // For files that change many times a second. The text is made when the file is written, at most once a
  // second of real time, or read; everybody sees the change at once. `make` must stay callable until then.
  // Main thread only.
  static void writeLater(const std::string& path, std::function<std::string()> make);
  // Saves when a second has passed. Every frame calls it.
  static void saveDue();
  // Saves now: when a scene is left, the game goes to the background, or ends. False when a file could not be
  // written; it stays due.
  static bool flush();
};

}  // namespace engine
