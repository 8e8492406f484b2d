#include "engine/files/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <map>
#include <mutex>

#include "engine/base/Log.h"

namespace engine {
namespace {

namespace fs = std::filesystem;
using SteadyClock = std::chrono::steady_clock;

constexpr auto kLongestWait = std::chrono::seconds(1);
constexpr const char* kTemporaryEnding = ".new";
constexpr const char* kScrambledEnding = ".xbtq";
constexpr mode_t kOwnerOnlyFolder = 0700;
constexpr mode_t kOwnerOnlyFile = 0600;

// Worker threads read and write files too.
std::recursive_mutex guard;

struct State {
  std::string root = "./";
  std::string writable;
  std::vector<std::string> searched;
  std::map<std::string, std::function<std::string()>> due;
  SteadyClock::time_point dueSince;
};

State& state() {
  static auto* all = new State;
  return *all;
}

std::string asFolder(std::string path) {
  if (!path.ends_with('/')) path += '/';
  return path;
}

bool isFullPath(const std::string& name) {
  return name.starts_with('/');
}

bool isFile(const std::string& path) {
  struct stat info;
  return stat(path.c_str(), &info) == 0 && S_ISREG(info.st_mode);
}

std::string inWritable(const std::string& path) {
  return isFullPath(path) ? path : state().writable + path;
}

void warnAbout(const char* what, const std::string& path) {
  if (Log::firstTime(std::string(what) + path))
    Log::warning("%s %s: %s", what, path.c_str(), strerror(errno));
}

bool writeAll(int file, const std::string& bytes) {
  size_t done = 0;
  while (done < bytes.size()) {
    ssize_t count = ::write(file, bytes.data() + done, bytes.size() - done);
    if (count < 0 && errno == EINTR) continue;
    if (count <= 0) return false;
    done += static_cast<size_t>(count);
  }
  return true;
}

// Leaves the whole text under the temporary name, or nothing there.
bool writeTemporary(const std::string& path, const std::string& bytes) {
  std::string temporary = path + kTemporaryEnding;
  int file = ::open(temporary.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, kOwnerOnlyFile);
  if (file < 0) return false;
  bool written = writeAll(file, bytes);
  int reason = errno;
  bool closed = ::close(file) == 0;
  if (written && closed) return true;
  if (!written) errno = reason;
  reason = errno;
  ::unlink(temporary.c_str());
  errno = reason;
  return false;
}

bool takeOver(const std::string& path) {
  return std::rename((path + kTemporaryEnding).c_str(), path.c_str()) == 0;
}

// Writes the file if it is due, for whoever needs it on the disk.
bool saveNow(const std::string& path) {
  auto entry = state().due.find(path);
  return entry == state().due.end() || Files::write(path, entry->second());
}

}  // namespace

void Files::setRoot(const std::string& folder) {
  std::lock_guard lock(guard);
  // Made absolute, so that a file that is found never answers with its bare name.
  state().root = asFolder(fs::absolute(folder).lexically_normal().string());
}

const std::string& Files::root() {
  return state().root;
}

void Files::setWritablePath(const std::string& folder) {
  std::lock_guard lock(guard);
  flush();
  state().writable = asFolder(fs::absolute(folder).lexically_normal().string());
  makeFolder(state().writable);
}

const std::string& Files::writablePath() {
  return state().writable;
}

std::vector<std::string> Files::searchPaths() {
  std::lock_guard lock(guard);
  return state().searched;
}

void Files::setSearchPaths(std::vector<std::string> folders) {
  std::lock_guard lock(guard);
  state().searched = std::move(folders);
}

void Files::addSearchPath(const std::string& folder) {
  std::lock_guard lock(guard);
  state().searched.push_back(folder);
}

std::string Files::fullPath(const std::string& name) {
  if (name.empty() || isFullPath(name) || name.ends_with(kScrambledEnding)) return name;
  std::lock_guard lock(guard);
  for (const std::string& folder : state().searched) {
    std::string path = asFolder(isFullPath(folder) ? folder : state().root + folder) + name;
    if (state().due.contains(path) || isFile(path)) return path;
  }
  return name;
}

bool Files::exists(const std::string& name) {
  std::lock_guard lock(guard);
  std::string path = fullPath(name);
  return isFullPath(path) && (state().due.contains(path) || isFile(path));
}

std::string Files::read(const std::string& name) {
  std::lock_guard lock(guard);
  std::string path = fullPath(name);
  if (auto entry = state().due.find(path); entry != state().due.end()) return entry->second();
  if (!isFullPath(path) || !isFile(path)) return {};
  std::FILE* file = std::fopen(path.c_str(), "rb");
  if (!file) {
    warnAbout("can't read", path);
    return {};
  }
  std::string bytes;
  char block[65536];
  while (size_t count = std::fread(block, 1, sizeof block, file)) bytes.append(block, count);
  std::fclose(file);
  return bytes;
}

bool Files::write(const std::string& name, const std::string& bytes) {
  std::lock_guard lock(guard);
  std::string path = inWritable(name);
  if (!writeTemporary(path, bytes) || !takeOver(path)) {
    warnAbout("can't write", path);
    return false;
  }
  state().due.erase(path);
  return true;
}

bool Files::append(const std::string& name, const std::string& bytes) {
  std::lock_guard lock(guard);
  std::string path = inWritable(name);
  if (!saveNow(path)) return false;
  int file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, kOwnerOnlyFile);
  bool done = file >= 0 && writeAll(file, bytes);
  if (!done) warnAbout("can't write", path);
  if (file >= 0) done = ::close(file) == 0 && done;
  return done;
}

bool Files::rename(const std::string& from, const std::string& to) {
  std::lock_guard lock(guard);
  std::string source = inWritable(from);
  std::string target = inWritable(to);
  if (!saveNow(source) || std::rename(source.c_str(), target.c_str()) != 0) return false;
  state().due.erase(target);
  return true;
}

bool Files::remove(const std::string& name) {
  std::lock_guard lock(guard);
  std::string path = inWritable(name);
  bool wasDue = state().due.erase(path) > 0;
  return ::unlink(path.c_str()) == 0 || (wasDue && errno == ENOENT);
}

bool Files::makeFolder(const std::string& name) {
  std::lock_guard lock(guard);
  std::string path = asFolder(inWritable(name));
  for (size_t end = path.find('/', 1); end != std::string::npos; end = path.find('/', end + 1)) {
    std::string part = path.substr(0, end);
    if (::mkdir(part.c_str(), kOwnerOnlyFolder) != 0 && errno != EEXIST) {
      warnAbout("can't make folder", path);
      return false;
    }
  }
  return fs::is_directory(path);
}

void Files::writeLater(const std::string& name, std::function<std::string()> make) {
  std::lock_guard lock(guard);
  if (state().due.empty()) state().dueSince = SteadyClock::now();
  state().due[inWritable(name)] = std::move(make);
}

void Files::saveDue() {
  std::lock_guard lock(guard);
  if (!state().due.empty() && SteadyClock::now() - state().dueSince >= kLongestWait) flush();
}

bool Files::flush() {
  std::lock_guard lock(guard);
  // First all new files, then all renames: a kill between them is as unlikely as can be, so that files which
  // belong together mostly stay of one age.
  std::vector<std::string> written;
  for (const auto& [path, make] : state().due) {
    if (writeTemporary(path, make())) {
      written.push_back(path);
    } else {
      warnAbout("can't write", path);
    }
  }
  for (const std::string& path : written) {
    if (takeOver(path)) {
      state().due.erase(path);
    } else {
      warnAbout("can't write", path);
    }
  }
  state().dueSince = SteadyClock::now();
  return state().due.empty();
}

}  // namespace engine
