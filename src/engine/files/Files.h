#pragma once

#include <functional>
#include <string>
#include <vector>

namespace engine {

// Everything that the game reads or writes on the disk goes through here.
//
// Resources are asked for by name and looked for in an ordered list of folders; the first hit counts. What
// the player owns lies in the writable folder and is asked for by full path. A file is always written whole
// under another name and then renamed, so a kill or a power cut at any moment leaves the old file or the new
// one; and what was saved together is old or new together.
//
// A file stored as NAME.xbtq is found in place of NAME and read as it is.
class Files {
 public:
  // Where relative search folders start: the folder with the game's resources, or Package::kRoot.
  static void setRoot(const std::string& folder);
  static const std::string& root();
  // Ends with "/", as the root does. The folder is made if it isn't there, and is not searched for resources.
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

  // All operations from here on take full paths, or names in the writable folder. False: nothing has changed
  // on the disk.
  static bool write(const std::string& path, const std::string& bytes);
  static bool append(const std::string& path, const std::string& bytes);
  static bool rename(const std::string& from, const std::string& to);
  static bool remove(const std::string& path);
  static bool makeFolder(const std::string& path);

  // For files that change many times a second. The text is made when the file is written, at most once a
  // second of real time, or read; everybody sees the change at once. `make` must stay callable until then.
  // Main thread only, unless `make` just holds a finished text.
  static void writeLater(const std::string& path, std::function<std::string()> make);
  // Saves in the background when a second has passed. Every frame calls it.
  static void saveDue();
  // The same without that second: when a screen is left, and right after the player was given something that
  // he can't get again, such as a gift code's gold or a purchase.
  //
  // Call it once, after everything that belongs together has changed (what he gets, and the mark that he got
  // it): the files reach the disk in one turn, and a game that is killed has all of it or nothing. Never
  // before: the mark would be saved without the goods. It doesn't wait for the disk; flush() does.
  static void startSaving();
  // Saves before it returns, when the game goes to the background or ends. False when one of the player's
  // files could not be written; it stays due.
  static bool flush();

  // Call it for a file of the player's with damaged content: it is renamed to NAME.damaged, or NAME.damaged-2
  // where there is one already. A file that can't even be read is renamed to NAME.unreadable by itself. Where
  // renaming fails, NAME is not written any more.
  static void keepAside(const std::string& path);

  // What the player should be told: the new names of the files that were renamed like that in this run, and
  // those of his files that could not be written at the last attempt.
  static std::vector<std::string> keptAside();
  static std::vector<std::string> unsaved();

  // Keeps other games out of the writable folder, since two would overwrite each other's files. False when
  // another one is there already.
  static bool claimWritablePath();
};

}  // namespace engine
