#pragma once

#include <map>
#include <string>
#include <vector>

namespace engine {

// Files that are read and written as a whole, by full path. Writes are atomic.
//
// A text first lies under another name until it has reached the disk. So a kill at any moment leaves the old
// file or the new one.
class WholeFiles {
 public:
  enum class Outcome { Read, Absent, Failed };

  static bool isThere(const std::string& path);
  // Folders that stand where the file has to go: it can't be written until they are gone.
  static std::vector<std::string> foldersInTheWay(const std::string& path);
  // Failed: there is a file, but not all of it can be read.
  static Outcome read(const std::string& path, std::string& bytes);

  // Texts by path.
  using Texts = std::map<std::string, std::string>;
  // A transaction: files of one folder take their new texts all together or not at all, so that what belongs
  // together is always of one age: where the disk has no room for one, all stay as they are. Returns the
  // paths that could not be written. With `safely` the files outlive a power cut, too; that takes longer than
  // a frame.
  static std::vector<std::string> write(const Texts& texts, bool safely);
  // Completes the transaction of a game that was killed in the middle of it.
  static void finishTurn(const std::string& folder);

  // The steps of write(): open() returns a file to write to, below 0 when that fails, and put() writes all
  // bytes.
  static int open(const std::string& path, int way);
  static bool put(int file, const std::string& bytes);
  // A log line with the system's reason, once for each file.
  static void warnAbout(const char* what, const std::string& path);
};

}  // namespace engine
