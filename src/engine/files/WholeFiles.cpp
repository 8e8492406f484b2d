#include "engine/files/WholeFiles.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstring>
#include <sstream>

#include "engine/base/Log.h"

namespace engine {
namespace {

constexpr const char* kDraftEnding = ".new";
// Lists the files whose complete drafts are just replacing them. Afterwards it is removed.
constexpr const char* kTurn = "taking-over";

std::string folderOf(const std::string& path) {
  return path.substr(0, path.rfind('/') + 1);
}

bool isWritten(bool done, const std::string& path) {
  if (!done) WholeFiles::warnAbout("can't write", path);
  return done;
}

// A text on its way to the disk, under another name.
struct Draft {
  const std::string& path;
  int file;
  bool good;

  Draft(const std::string& path, const std::string& bytes)
      : path(path), file(WholeFiles::open(name(), O_TRUNC)), good(file >= 0 && WholeFiles::put(file, bytes)) {
    isWritten(good, path);
  }
  std::string name() const { return path + kDraftEnding; }

  void finish(bool safely) {
    if (safely) good = good && isWritten(::fdatasync(file) == 0, path);
    if (file >= 0) good = isWritten(::close(file) == 0, path) && good;
  }
  bool takeOver() {
    good = good && isWritten(std::rename(name().c_str(), path.c_str()) == 0, path);
    if (!good) drop();
    return good;
  }
  void drop() const {
    if (file >= 0) ::unlink(name().c_str());
  }
};

// Commits the transaction: if the game is killed from now on, finishTurn() puts all drafts in their places.
bool beginTurn(const std::string& folder, const std::vector<Draft>& drafts) {
  std::string names;
  for (const Draft& draft : drafts) {
    if (folderOf(draft.path) == folder) names += draft.path.substr(folder.size()) + '\n';
  }
  std::string path = folder + kTurn;
  Draft list(path, names);
  list.finish(true);
  return list.takeOver();
}

}  // namespace

int WholeFiles::open(const std::string& path, int way) {
  constexpr mode_t kOwnerOnly = 0600;
  return ::open(path.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC | way, kOwnerOnly);
}

bool WholeFiles::put(int file, const std::string& bytes) {
  size_t done = 0;
  while (done < bytes.size()) {
    ssize_t count = ::write(file, bytes.data() + done, bytes.size() - done);
    if (count < 0 && errno == EINTR) continue;
    if (count <= 0) return false;
    done += static_cast<size_t>(count);
  }
  return true;
}

bool WholeFiles::isThere(const std::string& path) {
  struct stat info;
  return stat(path.c_str(), &info) == 0 && S_ISREG(info.st_mode);
}

std::vector<std::string> WholeFiles::foldersInTheWay(const std::string& path) {
  std::vector<std::string> found;
  struct stat info;
  for (const std::string& name : {path, folderOf(path) + kTurn}) {
    for (const std::string& place : {name, name + kDraftEnding})
      if (lstat(place.c_str(), &info) == 0 && S_ISDIR(info.st_mode)) found.push_back(place);
  }
  return found;
}

WholeFiles::Outcome WholeFiles::read(const std::string& path, std::string& bytes) {
  struct stat info = {};
  if (stat(path.c_str(), &info) == 0 ? !S_ISREG(info.st_mode) : errno == ENOENT || errno == ENOTDIR)
    return Outcome::Absent;
  std::FILE* file = std::fopen(path.c_str(), "rb");
  bytes.reserve(static_cast<size_t>(info.st_size));
  char block[65536];
  while (size_t count = file ? std::fread(block, 1, sizeof block, file) : 0) bytes.append(block, count);
  bool whole = file && !std::ferror(file);
  if (!whole) {
    warnAbout("can't read", path);
    bytes.clear();
  }
  if (file) std::fclose(file);
  return whole ? Outcome::Read : Outcome::Failed;
}

std::vector<std::string> WholeFiles::write(const Texts& texts, bool safely) {
  std::vector<Draft> drafts;
  drafts.reserve(texts.size());
  for (const auto& [path, bytes] : texts) drafts.emplace_back(path, bytes);
  for (Draft& draft : drafts) draft.finish(safely);
  bool whole = std::all_of(drafts.begin(), drafts.end(), [](const Draft& draft) { return draft.good; });
  std::string folder = drafts.size() > 1 ? folderOf(drafts.front().path) : "";
  whole = whole && (folder.empty() || beginTurn(folder, drafts));
  std::vector<std::string> failed;
  for (Draft& draft : drafts) {
    if (!whole) draft.drop();
    if (!whole || !draft.takeOver()) failed.push_back(draft.path);
  }
  if (whole && !folder.empty()) ::unlink((folder + kTurn).c_str());
  return failed;
}

void WholeFiles::finishTurn(const std::string& folder) {
  std::string names;
  if (read(folder + kTurn, names) != Outcome::Read) return;
  std::istringstream lines(names);
  for (std::string name; std::getline(lines, name);) {
    std::string path = folder + name;
    std::rename((path + kDraftEnding).c_str(), path.c_str());  // some have taken their place already
  }
  ::unlink((folder + kTurn).c_str());
}

void WholeFiles::warnAbout(const char* what, const std::string& path) {
  if (Log::firstTime(std::string(what) + path))
    Log::warning("%s %s: %s", what, path.c_str(), strerror(errno));
}

}  // namespace engine
